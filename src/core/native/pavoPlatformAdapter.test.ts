/*
 * Tests the payment adapter against a faked native module: which intent a method becomes, which
 * defaults fill the gaps and how a rejection turns into a result or null. Before each test the
 * module is set to succeed and a package name is configured; a test then overrides what it needs.
 */
import { configurePavoPlatformAdapter, pavoPlatformAdapter } from './pavoPlatformAdapter';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockModule = { sendPavoRequest: jest.fn(), networkPing: jest.fn() };
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({
    // The wrapper looks up the fake at the time of the call. The adapter asks for the module while
    // it is being imported, when `mockModule` has no value yet.
    sendPavoRequest: (request: unknown) => mockModule.sendPavoRequest(request),
    networkPing: (host: string, count: number) => mockModule.networkPing(host, count),
  }),
}));

const failure = (message: string, code?: string) => Object.assign(new Error(message), { code });

beforeEach(() => {
  // `more` stands for a field that the adapter does not know; the expected results show that it is
  // not passed on.
  mockModule.sendPavoRequest
    .mockReset()
    .mockResolvedValue({ success: true, data: { HasError: false }, more: 1 });
  configurePavoPlatformAdapter(() => 'com.example.pay');
});

test.each([
  ['SendPavo', 'pavopay.intent.action.restaurant.sale', 'Sale'],
  ['CompleteSale', 'pavopay.intent.action.complete.sale', 'Sale'],
  ['PrintOut', 'pavopay.intent.action.print.out', 'Print'],
])('%s is sent as %s', async (Method, Action, ExtraKey) => {
  // The package name in the request has to be ignored in favour of the configured one.
  const request = { Method, Body: '{"a": 1}', Timeout: 60000, PackageName: 'not.this.one' };
  const result = await pavoPlatformAdapter.sendRequest(request);
  // `toEqual` disregards fields that are undefined, such as the `error` and `errorCode` that the
  // adapter copies.
  expect(result).toEqual({ success: true, data: { HasError: false } });
  expect(mockModule.sendPavoRequest).toHaveBeenCalledWith({
    Action,
    PackageName: 'com.example.pay',
    ExtraKey,
    Body: '{"a": 1}',
    Timeout: 60000,
  });
});

test('a payment without a time limit waits five minutes, also without a known package', async () => {
  configurePavoPlatformAdapter(() => undefined);
  // A time limit of 0 counts as none: 5 * 60 * 1000 = 300000 ms.
  await pavoPlatformAdapter.sendRequest({ Method: 'Pairing', Body: '', Timeout: 0 });
  expect(mockModule.sendPavoRequest.mock.calls[0][0]).toMatchObject({ Timeout: 300000, PackageName: '' });
});

// The code decides, not the text: a message about a missing activity without the code stays an
// error. A rejection that is not an Error has no message, so it gets a fixed one.
test.each([
  { rejection: failure('none', 'APP_NOT_FOUND'), result: null },
  { rejection: failure('No Activity found'), result: { success: false, error: 'No Activity found' } },
  { rejection: 'lost', result: { success: false, error: 'Pavo istegi gonderilemedi' } },
])('a rejection with $rejection returns $result', async ({ rejection, result }) => {
  jest.spyOn(console, 'info').mockImplementation();
  mockModule.sendPavoRequest.mockRejectedValue(rejection);
  expect(await pavoPlatformAdapter.sendRequest({ Method: 'Pairing', Body: '' })).toEqual(result);
});

test('returns null for a method that has no intent action', async () => {
  // Method names are case-sensitive: 'Pairing' has an action, 'pairing' has none.
  expect(await pavoPlatformAdapter.sendRequest({ Method: 'pairing', Body: '' })).toBeNull();
  expect(mockModule.sendPavoRequest).not.toHaveBeenCalled();
});

test('a failed ping means unreachable', async () => {
  mockModule.networkPing.mockRejectedValue(failure('x'));
  expect(await pavoPlatformAdapter.networkPing('10.0.0.9', 0)).toEqual({
    success: false,
    isReachable: false,
  });
  // The requested count of 0 reaches the module as 1.
  expect(mockModule.networkPing).toHaveBeenCalledWith('10.0.0.9', 1);
});
