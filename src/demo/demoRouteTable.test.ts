/*
 * Tests route matching against a small table of its own, which is filled first and cleared at the
 * end. The rows cover precedence, captured and query values, and handlers that return nothing or
 * fail. No HTTP client takes part.
 */
import { any, clearDemoRoutes, get, matchDemoRoute, post, registerDemoRoutes } from './demoRouteTable';

const BACK_OFFICE = 'https://cloud.example/backoffice/v1';

// `categories` must stand before `:menuId`, which would otherwise capture it as an id. `any`
// stands last, or it would take the POST paths.
beforeAll(() =>
  registerDemoRoutes([
    get('backoffice/v1/menus/categories', () => ({ success: true, status: 200, data: 'categories' })),
    get('backoffice/v1/menus/:menuId', ({ params, query }) => ({
      success: true,
      status: 200,
      data: { ...params, ...query },
    })),
    post('backoffice/v1/nothing', () => null),
    post('backoffice/v1/error', () => {
      throw new Error('kasa kapalı');
    }),
    post('backoffice/v1/text', () => Promise.reject('kasa kapalı')),
    any('backoffice/v1/:last', () => ({ success: true, status: 200, data: 'last' })),
  ]),
);
afterAll(clearDemoRoutes);

// POST to `/nothing` gives undefined rather than 'last': a handler's null ends the search.
test.each([
  ['GET', '/menus/categories', 'categories'],
  ['GET', '//menus/m-1/', { menuId: 'm-1' }],
  ['GET', '/menus/m%201?a=1&a=2&&b&c=x%20+y&d=k=v', { menuId: 'm%201', a: '2', b: '', c: 'x +y', d: 'k=v' }],
  ['GET', '/menus/m-1?rate=%', { menuId: 'm-1', rate: '%' }],
  ['GET', '/Menus/m-1', undefined],
  ['GET', '/menus/m-1/products', undefined],
  ['PATCH', '/menus/m-1', undefined],
  ['PATCH', '/nothing', 'last'],
  ['POST', '/nothing', undefined],
])('%s %s returns %j', async (method, path, data) => {
  expect((await matchDemoRoute(method, BACK_OFFICE + path))?.data).toEqual(data);
});

// A rejection with a plain text ends in the fallback text, not in the rejected one.
test.each([
  ['error', 'kasa kapalı'],
  ['text', 'Demo handler hatasi'],
])('a route that throws an %s returns a failed result', async (path, error) => {
  expect(await matchDemoRoute('POST', `${BACK_OFFICE}/${path}`)).toEqual({
    success: false,
    status: 500,
    error,
  });
});
