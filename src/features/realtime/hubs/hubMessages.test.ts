/*
 * Hands raw messages to the handlers of five hub services and checks which callbacks run and with
 * what arguments. The inputs range from proper lists to JSON text and malformed values, because
 * the handlers accept `unknown`. State such as the selected terminal or the current branch is set
 * before the messages go in, since the outcome depends on it.
 */
import { ExternalSignalrService } from './externalSignalrService';
import { IntegrationSignalrService } from './integrationSignalrService';
import { KitchenScreenSignalrService } from './kitchenScreenSignalrService';
import { TerminalSignalrService } from './terminalSignalrService';
import { UserSignalrService } from './userSignalrService';

/** No hub address is configured here, so messages go straight to the handler. */
function receive(hub: object, ...messages: unknown[]) {
  // `handleMessage` is protected in classes such as `TerminalSignalrService`, so the cast is there
  // for the compiler; at run time the method is an ordinary one.
  for (const message of messages) (hub as { handleMessage(message: unknown): void }).handleMessage(message);
}

// With "kasa" selected, a list without it counts as a take-over, and so does the empty list.
// `[{}]` has an entry without an id and `{ data: [] }` is no list, so both are ignored rather than
// read as a lost terminal.
test.each([
  [[{ id: 'kasa' }, { id: 'bar' }], 0],
  [[{ id: 'bar' }], 1],
  [[], 1],
  [[{}], 0],
  [{ data: [] }, 0],
])('the terminal message %j reports %i take-overs', (message, count) => {
  const hub = new TerminalSignalrService();
  const onTerminalDisconnect = jest.fn();
  hub.setCallbacks({ onTerminalDisconnect });
  hub.setSelectedTerminalId('kasa');
  receive(hub, message);
  expect(onTerminalDisconnect).toHaveBeenCalledTimes(count);
});

// Sending the message twice shows what is remembered. After "moved to c" the current branch is c,
// which the repeat contains, so nothing more happens; an empty list leaves the current branch as
// it was and signs out again.
test.each([
  ['["b"]', []],
  ['["c","a"]', ['moved to c']],
  ['[]', ['signed out', 'signed out']],
  ['[null]', []],
  ['not json', []],
])('a user who went from branch a to b receives %s twice', async (branches, expected) => {
  const hub = new UserSignalrService();
  const events: string[] = [];
  await hub.initialize('user', 'a');
  // The second call must replace branch a: `["c","a"]` still contains a, so no move would be
  // reported if a were still current.
  await hub.initialize('user', 'b');
  hub.setCallbacks({
    onBranchAutoChanged: (id) => events.push(`moved to ${id}`),
    onNoAuthorization: () => events.push('signed out'),
  });
  receive(hub, { branches }, { branches });
  expect(events).toEqual(expected);
});

test('an external order is new once per branch, and empty fields fall back', async () => {
  const hub = new ExternalSignalrService();
  const callbacks = { onOrderReceived: jest.fn(), onOrderUpdated: jest.fn() };
  // The empty name gives way to `customer.name`, the zero `totalAmount` to `orderTotal`, and the
  // absent payment method becomes "None".
  const order = { id: 'o1', customerName: '', customer: { name: 'Ece' }, totalAmount: 0, orderTotal: 12 };
  for (const branchId of ['a', 'b']) {
    await hub.initialize(branchId);
    hub.setCallbacks(callbacks);
    // In each branch the first copy is received and the second updated, while the empty id
    // triggers neither: two calls of each callback over both branches.
    receive(hub, order, order, { id: '' });
  }
  const info = expect.objectContaining({ customerName: 'Ece', orderTotal: 12, paymentMethod: 'None' });
  expect(callbacks.onOrderReceived.mock.calls).toEqual([[info], [info]]);
  expect(callbacks.onOrderUpdated).toHaveBeenCalledTimes(2);
});

test('integration exchanges are decoded where possible, and those of Pavo are dropped', () => {
  const hub = new IntegrationSignalrService();
  const onIntegrationUpdate = jest.fn();
  hub.setCallbacks({ onIntegrationUpdate });
  // The lone brace is not valid JSON and stays text, whereas the response becomes an object.
  receive(hub, { integrationCompanyType: 'Pavo' }, { id: 1, request: '{', response: '{"ok":true}' });
  expect(onIntegrationUpdate.mock.calls).toEqual([[{ id: 1, request: '{', response: { ok: true } }]]);
});

test.each([
  [[{ id: 't1' }], { data: [{ id: 't1' }], statusCode: 200, isSuccessful: true }],
  [
    { data: [], statusCode: 500 },
    { data: [], statusCode: 500 },
  ],
  [{ statusCode: 500 }, { data: [], statusCode: 200, isSuccessful: true }],
])('the kitchen message %j becomes a response', (message, response) => {
  const hub = new KitchenScreenSignalrService();
  const onKitchenScreenUpdate = jest.fn();
  hub.setCallbacks({ onKitchenScreenUpdate });
  // The leading null is dropped, so exactly one call is expected.
  receive(hub, null, message);
  expect(onKitchenScreenUpdate.mock.calls).toEqual([[response]]);
});
