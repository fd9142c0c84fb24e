// A minimal API for hosts with their own server. The till uses `httpService`.

interface RequestOptions {
  body?: unknown;
  headers?: Record<string, string>;
}

/**
 * Shared by all services below and read for each request, so a new address applies from the next
 * request on.
 */
let baseUrl = '';

export function setApiBaseUrl(url: string): void {
  baseUrl = url;
}

/**
 * The one way to the server for all services below. It resolves to the parsed JSON, and rejects if
 * the connection fails, the status is an error or the answer is not JSON, which includes an empty
 * one.
 */
async function request(
  method: string,
  path: string,
  { body, headers }: RequestOptions = {},
): Promise<unknown> {
  // The caller's headers are spread last and win over the content type. Without a body the option
  // is left out entirely, whereas null is a body and is sent as the text 'null'.
  const response = await fetch(baseUrl + path, {
    method,
    headers: { 'Content-Type': 'application/json', ...headers },
    ...(body === undefined ? {} : { body: JSON.stringify(body) }),
  });
  // `fetch` also resolves for an error status, so the status has to be checked here, before the
  // body is parsed. The message carries the status and nothing of the answer.
  if (!response.ok) throw new Error(`HTTP error! status: ${response.status}`);
  return response.json();
}

/**
 * Keeps a value from changing the structure of the address: 'a/b' becomes 'a%2Fb' and stays a
 * single path segment.
 */
const enc = encodeURIComponent;

export const authService = {
  login: (username: string, password: string) =>
    request('POST', '/auth/login', { body: { username, password } }),
  logout: () => request('POST', '/auth/logout'),
  // The token goes into a header, and the request has no body. The answer is just returned:
  // nothing here stores a token or adds it to other requests.
  refreshToken: (token: string) =>
    request('POST', '/auth/refresh', { headers: { Authorization: `Bearer ${token}` } }),
};

export const productsService = {
  getAll: () => request('GET', '/products'),
  getById: (id: string) => request('GET', `/products/${enc(id)}`),
  getByCategory: (categoryId: string) => request('GET', `/products?category=${enc(categoryId)}`),
  search: (text: string) => request('GET', `/products/search?q=${enc(text)}`),
};

export const categoriesService = {
  getAll: () => request('GET', '/categories'),
};

export const ordersService = {
  getAll: () => request('GET', '/orders'),
  getById: (id: string) => request('GET', `/orders/${enc(id)}`),
  create: (order: object) => request('POST', '/orders', { body: order }),
  // Sends the whole object that it is given, while `updateStatus` sends the status alone.
  update: (id: string, order: object) => request('PUT', `/orders/${enc(id)}`, { body: order }),
  updateStatus: (id: string, status: unknown) =>
    request('PATCH', `/orders/${enc(id)}/status`, { body: { status } }),
};

export const tablesService = {
  getAll: () => request('GET', '/tables'),
  updateStatus: (id: string, status: unknown) =>
    request('PATCH', `/tables/${enc(id)}/status`, { body: { status } }),
};
