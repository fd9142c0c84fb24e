/*
 * Runs openTicket against a mocked httpService.get and checks which status it returns and which
 * lines it marks as new. The print flags come from the store of unconfirmed writes, which the
 * tests fill through the storage adapter or directly with the persisted record. The signed-in
 * company, the demo mode and the clock then decide whether that record still counts. The store and
 * the session are shared by the tests, so each one sets the state it depends on.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { httpService } from '@/core/http/httpService';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { trackWrite } from '@/data/tickets/writes/unconfirmedWrites';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { openTicket } from './openTicket';

const get = jest.spyOn(httpService, 'get');
/**
 * Line a is due in the kitchen and line b has no record, so a record that still counts gives
 * [true, false] and a dropped one [false, false].
 */
const persisted = {
  companyId: 'ours',
  storedLines: [{ ticketId: 't1', lineId: 'a', kitchen: 'due' as const, time: Date.now() }],
};

const signIn = (companyId?: string) =>
  useAuthCoreStore.setState({ authUser: companyId ? ({ companyId } as AuthUser) : null });

/**
 * Returns false instead of the flags if the ticket did not open, so a failed read cannot pass for
 * lines that are not new.
 */
async function openNewFlags(fields: Partial<Ticket> = {}) {
  const products = [makeLine({ id: 'a' }), makeLine({ id: 'b' })];
  get.mockResolvedValue(answer(makeTicket({ id: 't1', products, ...fields })));
  const opened = await openTicket({ ticketId: 't1' });
  return opened.status === 'opened' && opened.ticket.products.map((line) => line.isNew);
}

test('a ticket opened right after a restart waits for the persisted print flags', async () => {
  const record = JSON.stringify({ state: persisted, version: 0 });
  const ignore = async () => undefined;
  initializeStorage({
    // The record arrives 20 ms late. A ticket that opened without waiting for it would show line a
    // as printed.
    getItem: (key) =>
      new Promise((resolve) => setTimeout(resolve, 20, key.endsWith('Writes') ? record : null)),
    setItem: ignore,
    removeItem: ignore,
    clear: ignore,
  });
  expect(await openNewFlags()).toEqual([true, false]);
});

test.each([
  { after: 'signing in again', companyId: 'ours', hours: 23, isNew: true },
  { after: 'a day', companyId: 'ours', hours: 25, isNew: false },
  { after: 'another company has signed in', companyId: 'theirs', hours: 0, isNew: false },
])('after $after an unprinted line has isNew $isNew', async ({ companyId, hours, isNew }) => {
  useUnconfirmedWritesStore.setState(persisted);
  // Opens the ticket once while nobody is signed in. This must not drop the record, or the 23-hour
  // case would find nothing after the sign-in.
  signIn();
  await openNewFlags();
  signIn(companyId);
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + hours * 60 * 60_000);
  const flags = await openNewFlags();
  // Restored before the check, so that a failing one does not leave the later tests with a shifted
  // clock.
  now.mockRestore();
  expect(flags).toEqual([isNew, false]);
});

test('an unprinted line stays due on the ticket into which another till has merged its own', async () => {
  useUnconfirmedWritesStore.setState(persisted);
  signIn('ours');
  // The record names t1 but the ticket read is t2, so the flag has to be found by the id of the
  // line.
  expect(await openNewFlags({ id: 't2' })).toEqual([true, false]);
});

test('the kitchen lacks every line of an order on hold', async () => {
  signIn('ours');
  // Line b has no kitchen state, so isMissing falls back to the hold and counts it as missing.
  expect(await openNewFlags({ orderStatus: 'Pending' })).toEqual([true, true]);
});

test('a look at the demo keeps the record of the company that uses the till', async () => {
  useUnconfirmedWritesStore.setState(persisted);
  const visit = (companyId: string, isDemo: boolean) => {
    // The mode is set before the sign-in, so the change of company already happens as a demo.
    registerSandboxModeProvider(() => isDemo);
    signIn(companyId);
    return openNewFlags();
  };
  expect(await visit('demo', true)).toEqual([false, false]);
  expect(await visit('ours', false)).toEqual([true, false]);
  // A demo between the two companies must not hide the change: the record of ours is gone once
  // theirs has signed in.
  await visit('demo', true);
  await visit('theirs', false);
  expect(await visit('ours', false)).toEqual([false, false]);
});

test.each([
  { response: answer(null), status: 'unknown' },
  { response: { ...noAnswer, status: 404 }, status: 'unknown' },
  { response: { ...noAnswer, status: 500 }, status: 'failed' },
  { response: noAnswer, status: 'failed' },
])('a read with status $response.status and no ticket is "$status"', async ({ response, status }) => {
  get.mockResolvedValue(response);
  expect(await openTicket({ ticketId: 't1' })).toEqual({ status });
});

test('a bill shows the lines that this till has merged into it while it was opened', async () => {
  const lines = [makeLine({ id: 'a' })];
  get.mockImplementation(async (url) => {
    // Copies the lines, so that the first response keeps line a alone although b is added before
    // it is returned.
    const response = answer(makeTicket({ id: 't1', products: [...lines] }));
    // The length check lets the merge happen once, during the first read. Line b can then reach
    // the screen only through a second read.
    if (url.includes('tickets/t1') && lines.length === 1)
      await trackWrite({ kind: 'change', ticketId: 't2' }, async (settle) => {
        lines.push(makeLine({ id: 'b' }));
        settle();
      });
    return response;
  });
  expect(await openTicket({ ticketId: 't1' })).toMatchObject({
    ticket: { products: [{ id: 'a' }, { id: 'b' }] },
  });
});

test.each<[string, Partial<Ticket>, { id: string }[], string | null, string]>([
  ['is open there, but not listed', {}, [], 't1', 'opened'],
  ['was cancelled', {}, [], null, 'gone'],
  ['was paid', { isPaid: true }, [], null, 'gone'],
  ['was paid, but reopened', { isPaid: true }, [{ id: 't1' }], 't1', 'opened'],
  ['was merged into another', { products: [] }, [], 't2', 'gone'],
  ['was moved to another table', { tableId: 'other' }, [{ id: 't1' }], null, 'gone'],
])('a ticket tapped on the table plan that %s', async (_, fields, openTickets, currentTicketId, status) => {
  // The plan names the table's current ticket. It decides for an open ticket that the list lacks,
  // while a listed one still has to be on the tapped table.
  const plan = [{ id: 'hall', tables: [{ id: 'table', currentTicketId }] }];
  const ticket = makeTicket({ id: 't1', tableId: 'table', products: [makeLine({ id: 'a' })], ...fields });
  get.mockImplementation(async (url) => {
    if (url.includes('regions')) return answer(plan);
    return answer(url.includes('open-tickets') ? openTickets : ticket);
  });
  expect((await openTicket({ ticketId: 't1', tableId: 'table' })).status).toBe(status);
});
