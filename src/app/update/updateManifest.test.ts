/*
 * Runs `checkUpdate` against a replaced `fetch`, with bundle `0190-b` as the running one. The
 * cases cover which bundle is chosen, how its address is built, and that bad answers, addresses
 * without HTTPS and silence all end in null instead of an error.
 */
import { buildSettings } from '@/core/config/buildSettings';
import { checkUpdate } from './updateManifest';

const running = { channel: 'production', platform: 'android', bundleId: '0190-b' };
/**
 * The bucket `bundles` equals the last segment of the update address set below, which is what lets
 * `checkUpdate` turn the storage URI into a web address.
 */
const bundle = (id: string, changes = {}) => ({
  id,
  enabled: true,
  platform: 'android',
  storageUri: `s3://bundles/${id}/bundle.zip`,
  fileHash: `hash of ${id}`,
  ...changes,
});

/**
 * With an empty `url` the manifest reader checks the requested address instead of a redirected
 * one.
 */
const respond = (status: number, body: unknown, url = '') =>
  jest.spyOn(globalThis, 'fetch').mockResolvedValue({ status, url, json: async () => body } as Response);

// One test changes `updateUrl`, so it is set again each time. Its trailing slash also checks that
// no double slash ends up in the addresses.
beforeEach(() => {
  jest.restoreAllMocks();
  buildSettings.updateUrl = 'https://updates.example/bundles/';
  jest.spyOn(console, 'info').mockImplementation();
});

// The disabled, the iOS and the id-less entries drop out; comparing an undefined id with text is
// false. Of c, e and d, the greatest id wins although it is not last in the list.
test('takes the newest bundle meant for this device', async () => {
  const fetched = respond(200, [
    bundle('0190-c'),
    bundle('0190-e', { message: 'Yeni' }),
    bundle('0190-d'),
    bundle('0190-f', { enabled: false }),
    bundle('0190-g', { platform: 'ios' }),
    { ...bundle('x'), id: undefined },
  ]);
  expect(await checkUpdate(running)).toEqual({
    id: '0190-e',
    shouldForceUpdate: true,
    status: 'UPDATE',
    fileUrl: 'https://updates.example/bundles/0190-e/bundle.zip',
    fileHash: 'hash of 0190-e',
    message: 'Yeni',
  });
  expect(fetched.mock.calls[0]![0]).toMatch(
    /^https:\/\/updates\.example\/bundles\/production\/android\/1\.0\.0\/update\.json\?t=\d+$/,
  );
});

test('leaves the address of a bundle in another storage as it is', async () => {
  respond(200, [bundle('0190-c', { storageUri: 'https://other.example/b.zip' })]);
  expect(await checkUpdate(running)).toMatchObject({ fileUrl: 'https://other.example/b.zip', message: '' });
});

// The first case leaves nothing after filtering. The other two throw inside `checkUpdate`, on
// `filter` of an object and `replace` of undefined, and its catch turns that into null.
test.each([
  ['the running bundle is the newest', 200, [bundle('0190-b'), bundle('0190-a')]],
  ['the response is not a list', 200, { error: 'x' }],
  ['the newest bundle has no address', 200, [bundle('0190-c', { storageUri: undefined })]],
])('no update when %s', async (_case, status, body) => {
  respond(status, body);
  expect(await checkUpdate(running)).toBeNull();
});

test.each([
  ['HTTP 304', { status: 304 }],
  ['http://updates.example/', { base: 'http://updates.example/bundles' }],
  ['http://redirected.example/', { redirect: 'http://redirected.example/update.json' }],
  ['http://other.example/', { storageUri: 'http://other.example/b.zip' }],
])('no update, and a trace, for %s', async (traced, given: Record<string, string | number>) => {
  // Each case overrides one value and keeps working defaults for the rest, so only that value can
  // be the cause.
  const { status = 200, base, redirect = '', storageUri = 's3://bundles/b.zip' } = given;
  if (base) buildSettings.updateUrl = String(base);
  const fetched = respond(Number(status), [bundle('0190-c', { storageUri })], String(redirect));
  expect(await checkUpdate(running)).toBeNull();
  expect(String(jest.mocked(console.info).mock.lastCall)).toContain(traced);
  // An update address without HTTPS is refused before any request; the other cases fail only after
  // the manifest was requested.
  expect(fetched).toHaveBeenCalledTimes(base ? 0 : 1);
});

test('the till opens after eight seconds without a response', async () => {
  jest.useFakeTimers();
  try {
    jest.spyOn(globalThis, 'fetch').mockImplementation(
      (_url, options) =>
        new Promise((_resolve, reject) => {
          // This request settles only when it is aborted, so nothing but the timeout can end the
          // check.
          options?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
        }),
    );
    // Not awaited yet: the timer is already set when the call returns, and the clock must be moved
    // while the check is pending.
    const check = checkUpdate(running);
    jest.advanceTimersByTime(8000);
    expect(await check).toBeNull();
  } finally {
    jest.useRealTimers();
  }
});
