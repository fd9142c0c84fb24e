/*
 * Presses the back, table and package buttons of the sale screen and compares what happens with
 * tables of rules. The callbacks given to the hook record their calls in one list, so the
 * destination and the order of the steps are both checked. Confirmations are declined, which means
 * that a question ends the action. The stubbed reads play the server, whose open tickets may
 * differ from the ticket on the screen. The last tests check that leaving waits for a running
 * ticket operation.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeTicket } from '@dev/testing/tickets';
import { renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { sleep } from '@/core/utils/timing';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '../departmentStore';
import { withTicketLock } from '../saleVisit';
import { useSaleNavigationActions } from './useSaleNavigationActions';

const HALL: SaleDepartment = { id: 'hall', name: 'Salon', type: 1 };
const PACKAGE: SaleDepartment = { id: 'package', name: 'Paket', type: 2 };
const COUNTER: SaleDepartment = { id: 'counter', name: 'Gel-Al', type: 3 };
/**
 * The hall is deliberately not the first entry, so a lookup that ignored the type and took the
 * first department would fail.
 */
const ALL = [COUNTER, HALL, PACKAGE];

/**
 * For these tests, isSendDb is what separates a line that was sent from one that would be lost.
 */
const sent = { id: 'a', isSendDb: true } as TicketItem;
const unsent = { transactionId: 'temp-1' } as TicketItem;
const ON_TABLE = { id: 't1', tableId: 'v2', departmentId: 'hall' };
const QUESTION = 'Gönderilmemiş ürünleriniz var, devam etmek istiyor musunuz?';

type Case = {
  rule: string;
  from: SaleDepartment;
  departments?: SaleDepartment[];
  ticket?: Partial<Ticket>;
  isTagMissing?: boolean;
  /** The expected alert, and the navigation after declining. */
  alerts?: string;
  /**
   * The expected steps in order. If left out, the action must not navigate or select anything.
   */
  to?: unknown[];
};

/**
 * The server's view: t1 is open at the counter, 'taken' is in the hall, and an id that is not
 * listed, such as 'closed', is no longer open.
 */
const OPEN_TICKETS = [
  { id: 't1', departmentId: 'counter' },
  { id: 'taken', departmentId: 'hall' },
];
// The list and single tickets are served from the same data, so the two kinds of read agree. For
// an unknown id the answer is successful but carries no ticket.
jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
  const ticket = OPEN_TICKETS.find(({ id }) => url.includes(`tickets/${id}?`));
  return answer(url.includes('get-all-open') ? OPEN_TICKETS : ticket && makeTicket(ticket));
});

/** Declines every confirmation. */
async function press(
  action: 'handleBack' | 'handleChangeTable' | 'handleNavigateToPackage',
  { from, departments = ALL, ticket, isTagMissing }: Case,
) {
  const steps: unknown[] = [];
  // The handler records the text and returns false, so a question appears in alerts like a warning
  // does and is declined. It may refer to alerts because it runs only after the assignment.
  const alerts = hearAlerts(async (text) => {
    alerts.push(text);
    return false;
  });
  // A call without a parameter is recorded as the bare name, otherwise as a pair: going to the
  // tables gives 'tables', selecting the hall gives ['select', 'hall'].
  const step = (name: string) => (params?: unknown) => void steps.push(params ? [name, params] : name);
  const { result } = renderHook(() =>
    useSaleNavigationActions({
      ticket: makeTicket(ticket),
      departments,
      selectedDepartment: from,
      setSelectedDepartment: ({ id }) => step('select')(id),
      forceTicketTagGroupControl: () => !isTagMissing,
      setShowTicketTagsModal: step('tags'),
      callbacks: {
        navigateToPackageOrder: step('package'),
        navigateToTableList: step('tables'),
        navigateToTableListWithChangeMode: step('tables'),
        navigateToHome: step('home'),
        goBack: step('back'),
      },
    }),
  );
  await result.current[action]();
  return { steps, alerts };
}

// The counter cases turn on whether the order still waits for its payment there. On hold, paid,
// closed, emptied by a split or taken to the hall, it lets the user go. The same t1 with a sent
// line and none of these conditions is still open at the counter, so back is refused with an
// alert. Where the hall is the destination, it must be selected before the tables open.
test.each<Case>([
  { rule: 'the table list', from: HALL, ticket: { ...ON_TABLE, products: [sent] }, to: ['back'] },
  {
    rule: 'nowhere from the second round of a table, unless the user says so',
    from: HALL,
    ticket: { ...ON_TABLE, products: [unsent, sent] },
    alerts: QUESTION,
  },
  {
    rule: 'the hall from an order on hold',
    from: COUNTER,
    ticket: { id: 't1', orderStatus: 'Pending', products: [sent] },
    to: [['select', 'hall'], 'tables'],
  },
  { rule: 'the package orders', from: PACKAGE, to: [['package', 'package']] },
  { rule: 'the hall from the counter', from: COUNTER, to: [['select', 'hall'], 'tables'] },
  { rule: 'home where there is no hall', from: COUNTER, departments: [COUNTER], to: ['home'] },
  {
    rule: 'the tags, while a mandatory one is missing',
    from: HALL,
    isTagMissing: true,
    to: [['tags', true]],
  },
  {
    rule: 'the hall from an open order whose dishes were all split off',
    from: COUNTER,
    ticket: { id: 't1' },
    to: [['select', 'hall'], 'tables'],
  },
  {
    rule: 'the hall from an order that another till has paid',
    from: COUNTER,
    ticket: { id: 't1', products: [sent], isPaid: true },
    to: [['select', 'hall'], 'tables'],
  },
  {
    rule: 'the hall from an order that another till has closed, although this screen does not show it yet',
    from: COUNTER,
    ticket: { id: 'closed', products: [sent] },
    to: [['select', 'hall'], 'tables'],
  },
  {
    rule: 'the hall from an order that another till has taken there',
    from: COUNTER,
    ticket: { id: 't1', departmentId: 'hall', products: [sent] },
    to: [['select', 'hall'], 'tables'],
  },
  {
    rule: 'the hall from an order that another till has taken there, although this screen does not show it yet',
    from: COUNTER,
    ticket: { id: 'taken', departmentId: 'counter', products: [sent] },
    to: [['select', 'hall'], 'tables'],
  },
  {
    rule: 'nowhere from an order that waits for its payment',
    from: COUNTER,
    ticket: { id: 't1', products: [sent] },
    alerts: 'Bu sipariş için ödeme alınması veya askıya alınması gerekmektedir.',
  },
  ...[HALL, PACKAGE, COUNTER].map((from) => ({
    rule: `nowhere from unsent lines, unless the user says so (${from.name})`,
    from,
    ticket: { products: [unsent] },
    alerts: QUESTION,
  })),
])('back leads to $rule', async ({ to = [], alerts, ...given }) => {
  // The alerts are compared exactly, so an unexpected question fails a case even if the steps are
  // right.
  expect(await press('handleBack', given)).toEqual({ steps: to, alerts: alerts ? [alerts] : [] });
});

// What is passed on depends on the ticket. On a table, its id, table and department are sent;
// without a table, its id alone. An empty counter ticket has no id to pass, so a table must be
// chosen for it.
test.each<Case>([
  {
    rule: 'a saved ticket opens the table selection',
    from: HALL,
    ticket: { ...ON_TABLE, products: [sent] },
    to: [
      [
        'tables',
        { changeTableMode: true, originalTicketId: 't1', currentTableId: 'v2', departmentId: 'hall' },
      ],
    ],
  },
  {
    rule: 'an empty takeaway ticket must choose a table',
    from: COUNTER,
    to: [
      ['select', 'hall'],
      ['tables', { changeTableMode: true, forceTableSelection: true }],
    ],
  },
  {
    rule: 'a saved ticket that has no table yet can still get one',
    from: HALL,
    ticket: { ...ON_TABLE, tableId: null },
    to: [['tables', { changeTableMode: true, originalTicketId: 't1' }]],
  },
  {
    rule: 'an unsaved ticket is rejected',
    from: HALL,
    alerts: 'Masa değiştirmek için aktif bir adisyon gerekli.',
  },
  {
    rule: 'a locked ticket is rejected',
    from: HALL,
    ticket: { ...ON_TABLE, isLocked: true },
    alerts: 'Kilitli adisyonun masası değiştirilemez.',
  },
  {
    rule: 'unsent lines are not lost (counter)',
    from: COUNTER,
    ticket: { products: [unsent] },
    alerts: QUESTION,
  },
  {
    rule: 'unsent lines are not lost (hall)',
    from: HALL,
    ticket: { ...ON_TABLE, products: [unsent, sent] },
    alerts: QUESTION,
  },
])('table change: $rule', async ({ to = [], alerts, ...given }) => {
  expect(await press('handleChangeTable', given)).toEqual({ steps: to, alerts: alerts ? [alerts] : [] });
});

test.each([
  ["the package orders, not the counter's tickets", {}, [['package', 'package']]],
  ['the package orders from an order on hold', { orderStatus: 'Pending' }, [['package', 'package']]],
  ['nowhere from an unpaid order', { orderStatus: 'New' }, []],
])("the counter's package button leads to %s", async (_, fields, steps) => {
  // The row without an order status stands for an empty, unsaved ticket. The other two get a saved
  // order with a sent line, so just the status tells them apart.
  const ticket = 'orderStatus' in fields ? { id: 't1', products: [sent], ...fields } : {};
  const pressed = await press('handleNavigateToPackage', { rule: '', from: COUNTER, ticket });
  // Either the press navigates without an alert, or it stays and shows exactly one.
  expect([pressed.steps, pressed.alerts.length]).toEqual([steps, steps.length ? 0 : 1]);
});

test.each(['handleBack', 'handleNavigateToPackage'] as const)(
  '%s waits for a running step',
  async (action) => {
    let isDone = false;
    // Not awaited, so the lock is held for 100 ms while the button is pressed. An action that did
    // not wait would return with isDone still false.
    void withTicketLock(async () => {
      await sleep(100);
      isDone = true;
    });
    const { steps } = await press(action, { rule: '', from: COUNTER });
    expect([isDone, steps.length > 0]).toEqual([true, true]);
  },
);
