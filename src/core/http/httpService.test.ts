/** @jest-environment node */
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import axios from 'axios';
import { apiConfigService } from '../config/apiConfigService';
import { log, logService } from '../log/logService';
import { initializeStorage } from '../ports/storageAdapter';
import { registerSandboxModeProvider } from './demoMode';
import { httpService } from './httpService';
import type { AuthToken } from './httpTypes';
import { registerHttpServiceStores, sessionProof } from './sessionSource';

// The platform's fetch has no native implementation under jest.
globalThis.fetch = (async (url: string, { body, headers }: { body: string; headers: object }) => {
  // fetch resolves for a refusal and hands over raw text, while axios would reject and parse.
  // Accepting each status and converting with String imitates fetch.
  const options = { headers: { ...headers }, validateStatus: () => true, transformResponse: String };
  const { status, data } = await axios.post(url, body, options);
  return { ok: status < 300, status, text: async () => data };
}) as unknown as typeof fetch;

const ayse = { id: 'ayse', companyId: 'A' };
const session = {
  authUser: ayse,
  authToken: null as AuthToken | null,
  authBranchId: 'own-branch',
  setAuthToken: (token: AuthToken) => {
    session.authToken = token;
  },
  setAuthBranchId: () => {},
  authLogout: jest.fn(),
};
/**
 * Called as soon as a refresh reaches the server, before the answer is sent, so a test can change
 * the session while a refresh is under way.
 */
const onRefresh = jest.fn();
const lock = { isLocked: false, isPinLoading: false };
registerHttpServiceStores({
  authCoreStore: { getState: () => session },
  btmStore: { getState: () => ({ selectedBranch: null }) },
  lockScreenStore: { getState: () => lock },
});

const tokenOf = (accessToken: string, expirationDate = '2099-01-01'): AuthToken => ({
  accessToken,
  refreshToken: `renews-${accessToken}`,
  expirationDate,
});

/**
 * Runs a server that accepts only the token "new" and echoes the body posted to "/echo". Status 0 drops the
 * refresh.
 */
async function withCloud(
  run: (address: string, requests: IncomingMessage[]) => Promise<void>,
  renewal: { status: number; body: object | string } = {
    status: 200,
    body: { data: { token: tokenOf('new') } },
  },
) {
  const requests: IncomingMessage[] = [];
  const server = createServer(async (request, response) => {
    requests.push(request);
    let text = '';
    for await (const part of request) text += part;
    const respond = (status: number, body: unknown) => {
      response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
    };
    // Checked before the token, since the refresh is posted without one.
    if (request.url?.endsWith('/refresh-token')) {
      onRefresh();
      // Destroying the socket leaves the client without an HTTP status. A text body goes out at
      // once with no content type; an object waits 20 ms, so other requests can run into the
      // refresh.
      if (renewal.status === 0) request.socket.destroy();
      else if (typeof renewal.body === 'string') response.writeHead(renewal.status).end(renewal.body);
      else setTimeout(() => respond(renewal.status, renewal.body), 20);
    } else if (request.url === '/slow') setTimeout(() => respond(401, {}), 60);
    else if (request.url === '/cut')
      response.setHeader('Content-Type', 'application/json').end('{"data":[{"token":"HIDDEN","id');
    else if (request.url === '/page') response.setHeader('Content-Type', 'text/html').end('<h1>Bakım</h1>');
    else if (request.url === '/untyped-page') response.end('\n<!DOCTYPE html><html></html>');
    else if (request.url === '/echo') respond(JSON.parse(text).status ?? 200, JSON.parse(text).body);
    else if (request.headers.authorization === 'Bearer new') respond(200, { data: 'served' });
    else respond(401, {});
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  try {
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    apiConfigService.getConfig().SERVER_CREDENTIALS = `${address}/credentials/v1/`;
    // Discards the client of the previous test; a new one is created on the first request.
    httpService.setStore();
    await run(address, requests);
  } finally {
    server.close();
    server.closeAllConnections();
  }
}

const refreshes = (requests: IncomingMessage[]) =>
  requests.filter(({ url }) => url === '/credentials/v1/refresh-token').length;

beforeEach(() => {
  // No wait between refreshes.
  jest.spyOn(Math, 'random').mockReturnValue(0);
  session.authUser = ayse;
  session.authToken = tokenOf('old');
  session.authLogout.mockClear();
  Object.assign(lock, { isLocked: false, isPinLoading: false });
});

test.each([
  { when: 'rejected together', token: tokenOf('old') },
  { when: 'sent with a token about to expire', token: tokenOf('old', '2020-01-01T10:00:00Z') },
])('requests $when share one refresh and all succeed', ({ token }) =>
  withCloud(async (address, requests) => {
    session.authToken = token;
    const sent = [1, 2, 3, 4, 5].map((table) => httpService.get(`${address}/tables/${table}`));
    // 10 ms is less than the 20 ms the server holds back the refresh, so the request to /late is
    // made while the refresh is running and has to join it.
    await new Promise((resolve) => setTimeout(resolve, 10));
    const results = await Promise.all([...sent, httpService.get(`${address}/late`)]);
    expect(results.map(({ data }) => data)).toEqual(Array(6).fill('served'));
    expect(refreshes(requests)).toBe(1);
  }),
);

test.each([
  { refresh: 'a refused refresh', status: 401, state: {}, logouts: 1 },
  { refresh: 'a refresh refused in plain text', status: 401, state: {}, logouts: 1, body: 'Unauthorized' },
  { refresh: 'a refused refresh of a locked session', status: 403, state: { isLocked: true }, logouts: 0 },
  {
    refresh: 'a refused refresh for a PIN',
    status: 400,
    state: { isLocked: true, isPinLoading: true },
    logouts: 1,
  },
])('$refresh causes $logouts sign-outs', ({ status, state, logouts, body = { message: 'Oturum doldu' } }) =>
  withCloud(
    async (address) => {
      Object.assign(lock, state);
      // The caller gets the 401 of its own request, even in the rows where the refresh was refused
      // with 403 or 400.
      expect(await httpService.get(`${address}/tables`)).toMatchObject({ success: false, status: 401 });
      expect(session.authLogout).toHaveBeenCalledTimes(logouts);
    },
    { status, body },
  ),
);

test('a download that the cloud refuses in demo mode neither refreshes a token nor ends the demo', () =>
  withCloud(async (address, requests) => {
    registerSandboxModeProvider(() => true);
    // getBlob has no demo branch, so it contacts the server, while the verbs would be answered
    // from demo routes. The 401 then stops at the demo check in the response interceptor.
    await expect(httpService.getBlob(`${address}/menu`)).rejects.toThrow();
    // The provider stays registered between tests, so later ones would get demo answers without
    // this.
    registerSandboxModeProvider(() => false);
    expect(refreshes(requests)).toBe(0);
    expect(session.authLogout).not.toHaveBeenCalled();
  }));

// None of these counts as a refusal by the cloud. The last two rows carry refusal codes, but a 403
// text that is not JSON and a 401 text that is HTML are taken for a page, unlike the plain
// 'Unauthorized' above.
test.each([
  { failure: 'a dropped connection', status: 0 },
  { failure: 'a server error', status: 503 },
  { failure: "a Wi-Fi portal's response", status: 200 },
  { failure: "a proxy's error page", status: 403, body: 'error code: 1020' },
  { failure: "a Wi-Fi portal's sign-in page", status: 401, body: '<html>Wi-Fi</html>' },
])('keeps the session however often the refresh fails with $failure', async ({ status, body = {} }) => {
  await withCloud(
    async (address) => {
      for (let attempt = 1; attempt <= 4; attempt++) {
        expect((await httpService.get(`${address}/tables`)).success).toBe(false);
      }
      expect(session.authLogout).not.toHaveBeenCalled();
    },
    { status, body },
  );
  // A second server with the default renewal shows that the kept session can still be renewed: old
  // is exchanged for new and the request is resent.
  await withCloud(async (address) =>
    expect((await httpService.get(`${address}/tables`)).data).toBe('served'),
  );
});

// An undefined renewal selects withCloud's default, which is a 200 with the token new.
test.each([
  { outcome: 'new token', renewal: undefined },
  { outcome: 'refusal', renewal: { status: 401, body: {} } },
])("a refresh's $outcome that arrives after the next sign-in leaves that session alone", ({ renewal }) =>
  withCloud(async (address) => {
    const next = tokenOf('of the next user');
    // The next user's token is stored when the refresh arrives, 20 ms before its answer, so the
    // answer belongs to a session that is already gone.
    onRefresh.mockImplementationOnce(() => session.setAuthToken(next));
    // The request fails instead of being resent, since it would otherwise go out with the next
    // user's token.
    expect((await httpService.get(`${address}/tables`)).success).toBe(false);
    expect(session.authToken).toBe(next);
    expect(session.authLogout).not.toHaveBeenCalled();
  }, renewal),
);

test.each([
  { after: 'a sign-out', token: null },
  { after: 'the next sign-in', token: tokenOf('of another') },
])('a 401 that arrives after $after is not retried and does not end a session', ({ token }) =>
  withCloud(async (address, requests) => {
    const result = httpService.post(`${address}/slow`, {});
    // The 401 from /slow comes after 60 ms. Changing the token at 30 ms means that it no longer
    // matches the one the request carried.
    await new Promise((resolve) => setTimeout(resolve, 30));
    session.authToken = token;
    expect(await result).toMatchObject({ success: false, status: 401 });
    // One entry means that neither a refresh nor a resend took place.
    expect(requests).toHaveLength(1);
    if (!token) expect((await httpService.get(`${address}/tables`)).success).toBe(false);
    expect(session.authLogout).not.toHaveBeenCalled();
  }),
);

test.each([
  { verb: 'get', after: 'a sign-out', user: null, isDropped: true },
  { verb: 'get', after: 'a colleague signs in', user: { id: 'can', companyId: 'A' }, isDropped: true },
  { verb: 'get', after: 'the same user unlocks', user: ayse, isDropped: false },
  { verb: 'post', after: 'another company signs in', user: { id: 'ece', companyId: 'B' }, isDropped: true },
  { verb: 'post', after: 'a colleague signs in', user: { id: 'can', companyId: 'A' }, isDropped: false },
] as const)('response to a $verb after $after: dropped is $isDropped', ({ verb, user, isDropped }) =>
  withCloud(async (address) => {
    session.authToken = tokenOf('new');
    const result = httpService[verb](`${address}/branches`);
    // Lets the request leave with the token new. If the token changed sooner, the server would
    // answer 401 and the test would no longer be about a late response.
    await new Promise((resolve) => setTimeout(resolve));
    // A sign-out takes away only the token and leaves authUser in place, so the drop in that row
    // rests on the missing token.
    session.authToken = user && tokenOf('next');
    if (user) session.authUser = user;
    expect(await result).toMatchObject(
      isDropped ? { success: false, status: 0, error: 'Oturum kapandı.' } : { data: 'served' },
    );
  }),
);

// An inner data of null returns the whole body, so its message survives. Null entries leave a list
// unless it holds a number, as in [1, null, 2]; a null member such as note stays. For errors the
// first usable text wins: the empty errors list joins to an empty text and gives way to 'Masa
// dolu'.
test.each([
  [200, { data: { id: 1 } }, { success: true, data: { id: 1 } }],
  [200, { data: null, message: 'ok' }, { success: true, data: { data: null, message: 'ok' } }],
  [200, [1, null, 2], { success: true, data: [1, null, 2] }],
  [
    200,
    { data: [null, { lines: [{}, null], note: null }] },
    { success: true, data: [{ lines: [{}], note: null }] },
  ],
  [400, { errors: ['Ad boş', 'Fiyat boş'], detail: 'x' }, { success: false, error: 'Ad boş, Fiyat boş' }],
  [409, { errors: [], detail: 'Masa dolu' }, { success: false, error: 'Masa dolu' }],
  [
    422,
    { message: 'Stok yok', metadata: { left: 2 } },
    { success: false, error: 'Stok yok', metadata: { left: 2 } },
  ],
  [500, 'down', { success: false, error: 'Sunucu isteği yerine getiremedi (500).' }],
])('converts the response %i %j to a result', (status, body, result) =>
  withCloud(async (address) => {
    expect(await httpService.post(`${address}/echo`, { status, body })).toEqual({ ...result, status });
  }),
);

test('sends the token and the branch header unless the options override them', () =>
  withCloud(async (address, requests) => {
    // /echo replies with 200 whatever the token, so old is not refreshed and the three posts stay
    // the only requests.
    await httpService.post(`${address}/echo`, {});
    // Spelled in another letter case than the client's own x-branch-key, because header names must
    // match regardless of case.
    await httpService.post(`${address}/echo`, {}, { headers: { 'X-Branch-Key': 'master' } });
    await httpService.post(`${address}/echo`, {}, { skipAuth: true });
    const sent = requests.map(({ headers }) => [headers.authorization, headers['x-branch-key']]);
    expect(sent).toEqual([
      ['Bearer old', 'own-branch'],
      ['Bearer old', 'master'],
      [undefined, undefined],
    ]);
  }));

test('reports no response, a truncated body and an HTML page as a connection error, and a missing setting', async () => {
  httpService.setStore();
  const unreachable = await httpService.get('http://127.0.0.1:1/tables');
  expect(unreachable).toMatchObject({
    success: false,
    status: 0,
    error: 'Bağlantı hatası. Lütfen tekrar deneyin.',
  });
  await withCloud(async (address) => {
    // Each path replies with 200. The body of cut is typed as JSON but does not parse, page is
    // known by its content type, and untyped-page by its opening tag after a line break.
    for (const path of ['cut', 'page', 'untyped-page']) {
      expect(await httpService.get(`${address}/${path}`)).toEqual(unreachable);
      expect(await httpService.post(`${address}/${path}`, {})).toEqual(unreachable);
    }
  });
  // A path without a host is what an unset address setting leaves. The check throws before
  // anything is sent, and its message reaches the caller as the error.
  const unset = await httpService.get('/backoffice/v1/branches');
  expect(unset.error).toContain('EXPO_PUBLIC_CLOUD');
});

test('keeps secrets out of the log', () =>
  withCloud(async (address) => {
    const device = new Map<string, unknown>();
    initializeStorage({
      getItem: async (key) => device.get(key) ?? null,
      setItem: async (key, value) => void device.set(key, value),
      removeItem: async (key) => void device.delete(key),
      clear: async () => device.clear(),
    });
    await logService.setEnabled(true);
    // The secrets sit where a check of member names alone would miss them: in a query string, in a
    // name and value pair, and in JSON within a string.
    const relay = {
      url: 'https://platform.example/orders?poscompanykey=HIDDEN',
      headers: [{ headerKey: 'token', headerValue: 'HIDDEN' }],
      data: JSON.stringify({ appSecretKey: 'HIDDEN', restaurant: 'seen' }),
    };
    const integration = { code: 'Getir', value: JSON.stringify([{ apiKey: 'HIDDEN', branchKey: 'seen' }]) };
    for (const body of [relay, integration, { username: 'seen', password: 'HIDDEN', pinCode: 'HIDDEN' }]) {
      await httpService.post(`${address}/echo`, { body });
    }
    // HIDDEN has 6 letters, so 2,000 repeats make the 12000 characters whose length is expected in
    // the log below.
    await httpService.post(`${address}/echo`, { video: 'HIDDEN'.repeat(2_000) });
    await httpService.get(`${address}/tables?poscompanykey=HIDDEN&page=seen`);
    await httpService.get(`${address}/cut`);
    log('Getir', 'error', 'Token alınamadı', { body: 'user=seen&password=HIDDEN', error: new Error('seen') });
    await logService.add('Getir', 'error', 'GET https://platform.example/orders?token=HIDDEN');
    await logService.setEnabled(false);

    await logService.flush();
    const logged = JSON.stringify(device.get('zuvori_logs'));
    expect(logged).not.toContain('HIDDEN');
    // The three echoed bodies appear in both request and response, which gives 6. The address with
    // page=seen adds 1, because its first 401 is not logged and only the resend is. The direct log
    // call adds 2, in its body and its error.
    expect(logged.match(/seen/g)).toHaveLength(9);
    expect(logged).toContain('12000 karakter');
  }));

test('only a request of the session shows that the cloud accepts it', () =>
  withCloud(async (address) => {
    session.authToken = tokenOf('new');
    sessionProof.isGiven = false;
    const accepted = [];
    // skipAuth comes first: once a session request has set the flag, it would stay true and hide a
    // wrong result.
    for (const skipAuth of [true, false]) {
      await httpService.post(`${address}/echo`, { body: {} }, { skipAuth });
      accepted.push(sessionProof.isGiven);
    }
    expect(accepted).toEqual([false, true]);
  }));
