export { fail, okMsg } from '@/demo/demoAnswers';
export { registerDemoRoute } from '@/demo/demoRouteTable';
export { demoRoleActions, isDemoCredentials } from '@/demo/demoSession';
export { getDemoProducts } from '@/demo/fixtures/menu';
export { demoTables } from '@/demo/fixtures/tables';
