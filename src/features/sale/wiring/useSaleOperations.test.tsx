/*
 * Runs the joined sale operations against the real stores, with the cloud calls replaced where a
 * case needs a certain answer. Each test opens a ticket through the same helper, acts through the
 * returned actions and then looks at the edited ticket, the alerts or the navigation calls. The
 * cases cover the numpad, discounts, locks, customer removal, line states and screens that have
 * been left.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderSale } from '@dev/testing/renderSale';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { customerService } from '@/data/customers/customerService';
import type { Product } from '@/data/menu/menuTypes';
import { TicketTagGroupType } from '@/data/tags/tagTypes';
import * as reads from '@/data/tickets/readBill';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import {
  popSaleFloatingNumpadHandler,
  pushSaleFloatingNumpadHandler,
} from '@/features/ticket/dialogs/floatingNumpad';
import { NO_DISCOUNT_NUMBER } from '@/features/ticket/discounts/discountOptions';
import { useSaleStore } from '@/features/ticket/saleStore';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { startTicket } from '@/features/ticket/sending/ticketOperation';
import { useUiStore } from '@/ui/store/uiStore';
import { getSaleScreenState } from '../useSaleScreenState';
import { navigateToTarget } from './saleNavigation';

/**
 * B differs from A in its transaction id alone, so the tests tell the two apart by their position
 * in the ticket.
 */
const A = makeLine({ transactionId: 'a', price: 50, quantity: 1, isSendDb: false });
const B = { ...A, transactionId: 'b' };
const SENT = { ...A, id: 'sent', transactionId: 'c', isSendDb: true };
const TEA = { id: 'tea', name: 'Çay', portions: [{ id: 'cup', name: 'Bardak', price: 25 }] } as Product;

const edited = () => getSaleScreenState().ticket;
const quantities = () => edited().products.map((line) => line.quantity);

/**
 * The reset comes first, so that no selection or typed number of an earlier test reaches this
 * ticket.
 */
function open(fields: Partial<Ticket> = {}) {
  useSaleStore.getState().resetSaleScreenState();
  startTicket(makeTicket({ products: [A, B, SENT], ...fields }));
  const sale = renderSale(null);
  // Presses the keys one at a time: "12" is a press of 1 and then of 2.
  const type = (keys: string) => [...keys].map(sale.actions.onNumpadKeyPress);
  return { ...sale, type, alerts: hearAlerts() };
}

// The expected lists give the quantities of A, B and the sent line in this order. The keys "12"
// build one number, and the comma is the decimal separator, so "1,5" gives 1.5. Neither "," nor
// "0,0" makes a usable quantity, so the line keeps its 1.
describe('numpad', () => {
  test.each([
    [[A], '12', [12, 1, 1]],
    [[A], '1,5', [1.5, 1, 1]],
    [[A], ',', [1, 1, 1]],
    [[A], '0,0', [1, 1, 1]],
    [[A, B], '3', [1, 1, 1]],
    [[SENT], '3', [1, 1, 1]],
  ])('case %#: sets the quantity of a single unsent line only', (selection, keys, expected) => {
    const { actions, type } = open();
    for (const line of selection) actions.handleTicketItemSelect(line);
    type(keys);
    expect(quantities()).toEqual(expected);
  });

  test('keeps the service fee, and starts a new number for the next line', () => {
    const fee: TicketTagEntry = {
      tagGroupName: 'Servis',
      tagName: '%10',
      note: '10',
      ticketTagGroupType: TicketTagGroupType.ServiceFree,
      ticketTagGroupServiceFreeType: 'Round',
    };
    const { actions, type } = open({ products: [A, B], tags: [fee] });
    actions.handleTicketItemSelect(A);
    type('2');
    // Two of A at 50 and one B at 50 make 150, and the fee of 10 percent adds 15.
    expect(edited()).toMatchObject({ totalAmount: 165, remainingAmount: 165 });
    // The second tap on A takes it out of the selection, which leaves B as the single line. Its
    // quantity becomes 3 and not 23, because the number typed for A has ended.
    actions.handleTicketItemSelect(A);
    actions.handleTicketItemSelect(B);
    type('3');
    expect(quantities()).toEqual([2, 3]);
  });

  test('changes no line while a dialog takes the keys or the ticket is being sent', async () => {
    const { actions, type } = open();
    actions.handleTicketItemSelect(A);
    // While this handler is pushed it receives the keys, so the 2 does not reach the selected
    // line.
    pushSaleFloatingNumpadHandler(() => undefined);
    type('2');
    popSaleFloatingNumpadHandler();
    // The key is pressed while the lock is held, as it is during a send.
    await withTicketLock(async () => void type('3'));
    expect(quantities()).toEqual([1, 1, 1]);
  });
});

test('discounts are offered for a number typed for this ticket, and only once', async () => {
  const saved = { id: 'first', currencyId: 'try', products: [SENT] };
  const { actions, type, alerts } = open(saved);
  const ui = useUiStore.getState;
  // Returns the amount offered, or false if the dialog did not open. It closes the dialog again,
  // so that the next call cannot see the earlier one still open.
  const openDiscount = async () => {
    await actions.handleOpenDiscount();
    const offered = ui().mdlShowDiscountModal && ui().mdlDiscountAmount;
    ui().mdlCloseModal('mdlShowDiscountModal');
    return offered;
  };
  type('12,5');
  // The first opening uses up the 12.5, so the second has no number to offer.
  expect([await openDiscount(), await openDiscount()]).toEqual([12.5, false]);
  type('7');
  // The 7 belongs to the first ticket and must not become a discount on the second.
  startTicket(makeTicket({ ...saved, id: 'second' }));
  expect(await openDiscount()).toBe(false);
  actions.handleTicketItemSelect(SENT);
  type('3');
  // Clearing the selection also drops the 3 that was typed for the line.
  actions.setSelectedTicketItems([]);
  expect(await openDiscount()).toBe(false);
  // The refusals repeat one alert, so the distinct texts are compared and not their number.
  expect(new Set(alerts)).toEqual(new Set([NO_DISCOUNT_NUMBER]));
});

test.each([
  ['this-branch', 4],
  ['Ayşe', 3],
])('a product tap on a ticket locked by %s leaves %i lines', (lockedBy, lineCount) => {
  // A lock in the name of the own branch does not block, so the tea becomes the fourth line. Under
  // another name the three lines stay as they are.
  useBTMStore.setState({ selectedBranch: { id: 'this-branch' } as Branch });
  open({ isLocked: true, lockedBy }).actions.handleProductSelect(TEA);
  expect(edited().products).toHaveLength(lineCount);
});

// A ticket without an id loses its customer even though the cloud would refuse. A saved one
// depends on the answer: a refusal keeps the customer and shows the error.
test.each([
  [undefined, false, undefined, []],
  ['saved', true, undefined, []],
  ['saved', false, 'ayse', ['Cari iptal edilemedi']],
])(
  'removing the customer of ticket %s, accepted by the cloud: %s',
  async (id, isAccepted, customerId, errors) => {
    jest.spyOn(customerService, 'cancelCustomer').mockResolvedValue(isAccepted);
    const { actions, alerts } = open({ id, customerId: 'ayse' });
    await actions.onCancelCustomer();
    expect([edited().customerId, alerts]).toEqual([customerId, errors]);
  },
);

test.each([
  ['closed', { isPaid: true }],
  ['merged', { isListed: false, products: [] }],
])('the customer of a bill that another till has %s stays', async (_, change) => {
  // The cloud would accept the removal, so it is the bill read afresh, paid or emptied, that keeps
  // the customer.
  jest.spyOn(customerService, 'cancelCustomer').mockResolvedValue(true);
  const { actions } = open({ id: 'saved', customerId: 'ayse', products: [SENT] });
  const ticket = { ...edited(), ...change };
  jest.spyOn(reads, 'readBill').mockResolvedValue(ticket);
  await actions.onCancelCustomer();
  expect(edited().customerId).toBe('ayse');
});

test('a local line state replaces the previous one, also in the send rounds', () => {
  const { actions } = open({
    ticketOrders: [{ orderName: '#1', waiterName: '', createdDate: '', products: [SENT] }],
  });
  actions.localGiftAction(['a', 'sent'], 'r1');
  actions.localVoidAction(['sent'], 'r2', 'Soğuk');
  // The sent line was gifted first, so `isGifted` must be false again and the reason must be the
  // second one.
  const returned = { isGifted: false, isReturned: true, isVoided: true, voidReason: 'Soğuk', reasonId: 'r2' };
  expect(edited().products).toMatchObject([{ isGifted: true, giftReason: '' }, B, returned]);
  // The send round holds its own entry for the line, which has to change along with the one in the
  // ticket.
  expect(edited().ticketOrders?.[0]?.products).toMatchObject([returned]);
});

test('operations of a screen that was left neither navigate nor change the next ticket', () => {
  const { actions, popTo, unmount } = open({ id: 'first' });
  unmount();
  open({ id: 'second' });
  // These actions belong to the first screen, while the store already holds the second ticket.
  actions.onPaymentTicketUpdated(makeTicket({ id: 'first' }));
  actions.onPaymentError('TicketIsPaid');
  expect([edited().id, popTo.mock.calls]).toEqual(['second', []]);
});

test.each([
  ['/table-order', undefined, ['TableListScreen', undefined]],
  ['/table-list', { splitMode: true, forceTableSelection: true }, ['TableListScreen', { splitMode: true }]],
  ['/package-order-screen', { departmentId: 'd' }, ['PackageOrderScreen', { departmentId: 'd' }]],
  ['/', undefined, ['MainTabs']],
])('the target %s opens its route', (target, params, route) => {
  const popTo = jest.fn();
  navigateToTarget({ popTo }, target, params);
  // `toEqual` ignores keys that are undefined, so the params copied without a value do not matter.
  // A `forceTableSelection` that was passed on would fail the second case.
  expect(popTo.mock.calls).toEqual([route]);
});
