/*
 * Tests the API functions against a faked `fetch`: the address and options that they pass to it,
 * and what they do with an error status.
 */
import { authService, ordersService, productsService, setApiBaseUrl } from './fetchApi';

/**
 * Kept so that the real function can be put back after the last test.
 */
const platformFetch = globalThis.fetch;
const fakeFetch = jest.fn();

beforeEach(() => {
  // Creates a new response for each call, since the body of a response can be read only once.
  globalThis.fetch = fakeFetch.mockReset().mockImplementation(async () => new Response('{"id":"o1"}'));
  setApiBaseUrl('https://till.test');
});
afterAll(() => {
  globalThis.fetch = platformFetch;
});

test('encodes values in paths and queries', async () => {
  await productsService.search('çay & su?');
  expect(fakeFetch.mock.calls[0][0]).toBe('https://till.test/products/search?q=%C3%A7ay%20%26%20su%3F');
  expect(await ordersService.updateStatus('a/b', 2)).toEqual({ id: 'o1' });
  expect(fakeFetch.mock.calls[1]).toEqual([
    'https://till.test/orders/a%2Fb/status',
    { method: 'PATCH', headers: { 'Content-Type': 'application/json' }, body: '{"status":2}' },
  ]);
});

test('throws on an error status without refreshing the token', async () => {
  fakeFetch.mockResolvedValue(new Response('', { status: 401 }));
  await expect(authService.logout()).rejects.toThrow('HTTP error! status: 401');
  // A single call shows that status 401 leads to neither a refresh nor a second attempt.
  expect(fakeFetch).toHaveBeenCalledTimes(1);
});
