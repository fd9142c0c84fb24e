export { fail, okMsg } from '@/demo/demoResponses';
export { registerDemoRoute } from '@/demo/demoRouteTable';
export { demoRoleActions, isDemoCredentials } from '@/demo/demoSession';
export { getDemoProducts } from '@/demo/fixtures/menu';
export { demoTables } from '@/demo/fixtures/tables';
