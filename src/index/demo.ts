export { fail, okMsg } from '@/demo/demoResponses';
export { registerDemoRoute } from '@/demo/demoRouteTable';
export { demoRoleActions, isDemoCredentials } from '@/demo/demoSession';
export { getDemoProducts } from '@/demo/fixtures/menu';
export { demoTables } from '@/demo/fixtures/tables';
export { createGetirOrderObject } from '@/features/platforms/samples/getirSample';
export { createTrendyolOrderObject } from '@/features/platforms/samples/trendyolSample';
export { useDemoOrderOperations } from '@/features/platforms/samples/useDemoOrderOperations';
export { createYemeksepetiOrderObject } from '@/features/platforms/samples/yemeksepetiSample';
