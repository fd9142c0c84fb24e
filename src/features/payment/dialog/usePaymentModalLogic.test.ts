/*
 * Drives the whole payment dialog hook with short scripts of keys and taps and compares the
 * amount, the keyed text and the selected units. `openDialog` renders the hook and returns
 * `enter`, which plays a script step by step. The cart store is shared by the tests and outlives
 * each rendered hook, so what one dialog leaves behind is there when the next one opens. The
 * terminal service is replaced by spies where a test needs a terminal.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { dispatchSaleFloatingNumpadKey } from '@/features/ticket/dialogs/floatingNumpad';
import { pavoService } from '../terminal/pavoService';
import { groupPaymentTypes } from './paymentTypeGroups';
import { usePaymentModalLogic } from './usePaymentModalLogic';

/**
 * Three soups make 90 and ten teas make 50, which gives the 140 of the ticket. The amounts
 * expected below follow from these prices.
 */
const LINES = {
  soup: makeLine({ id: 'soup', price: 30, quantity: 3, isSendDb: true }),
  tea: makeLine({ id: 'tea', price: 5, quantity: 10, isSendDb: true }),
};
const TICKET = makeTicket({ products: Object.values(LINES), totalAmount: 140, remainingAmount: 140 });

/**
 * `isOpen` stays true here, so a test closes the dialog by unmounting and reopens it with a second
 * call. `rerender` takes a whole ticket, not just the changed fields.
 */
function openDialog(
  fields: Partial<Ticket> = {},
  { isOtherPaymentMode = false, paymentTypes = [] as PaymentType[] } = {},
) {
  const callbacks = { onClose: jest.fn(), onPaymentComplete: jest.fn(), onOpenDiscount: jest.fn() };
  const hook = renderHook(
    (ticket: Ticket) =>
      usePaymentModalLogic({
        isOpen: true,
        ticket,
        paymentTypes,
        currencies: [],
        isOtherPaymentMode,
        ...callbacks,
      }),
    { initialProps: { ...TICKET, ...fields } },
  );
  /** Steps are separated by spaces: a key, "C", "+10" for a quick amount, "1/n", "all", or a line's name. */
  function enter(steps: string) {
    // Without the filter, an empty script would yield one empty step and press a key. With it, the
    // script shows the dialog as it opens.
    for (const step of steps.split(' ').filter(Boolean)) {
      // Read again for each step, so that a step uses the handlers and figures of the render that
      // the previous one caused.
      const dialog = hook.result.current;
      act(() => {
        if (step === 'soup' || step === 'tea') dialog.handleSelectItem(LINES[step]);
        else if (step === '1/n') dialog.handleRatioCalculate();
        else if (step === 'all') dialog.handleSelectTotal();
        else if (step.startsWith('+')) dialog.handleQuickAmount(Number(step));
        else dialog.handleNumpadClick(step === 'C' ? '' : step);
      });
    }
    // A result read earlier is a snapshot of its render. This one includes the last step.
    return hook.result.current;
  }
  return { ...hook, ...callbacks, enter };
}

// The spies sit on the shared `pavoService`. Left in place, they would give later tests a terminal
// too.
afterEach(() => jest.restoreAllMocks());

// The first column is the script. A comma counts as the decimal point, a second separator is
// ignored and a third decimal is dropped, so 5 , 5 . 0 reads 5.50 and 1 . 2 5 0 reads 1.25. After
// a share or a total, the next key starts a new number.
test.each([
  ['', '140', '0'],
  ['5 , 5 . 0', '5.5', '5.50'],
  ['1 . 2 5 0', '1.25', '1.25'],
  ['0 . 0 0', '0', '0'],
  ['. 0 5', '0.05', '0.05'],
  ['1 2 3 4 5 6 7 8 9 0 1 . backspace', '123456789', '123456789'],
  ['7 backspace', '0', '0'],
  ['C +10 +25', '35', '35'],
  ['+200', '200', '200'],
  ['soup +50 +5', '55', '55'],
  ['3 1/n', '46.67', ''],
  ['3 1/n .', '0', '0.'],
  ['C 1/n', '0', '0'],
  ['7 all', '140', '0'],
  ['all 4 0', '40', '40'],
  ['soup 2 0', '20', '20'],
  ['1/n', '140', '0'],
])('the keys "%s" give the amount %s and the text "%s"', (steps, amount, currentAmount) => {
  // The bill is open and no payment is running, so only a zero amount can disable the payment.
  expect(openDialog().enter(steps)).toMatchObject({
    amount,
    currentAmount,
    isPaymentDisabled: amount === '0',
  });
});

// A number keyed before a tap gives the units, and 1/n then divides the selected lines: three teas
// are 15, and 3 1/n makes 5. Units are listed in the order in which the lines were first tapped.
test.each([
  ['soup soup', '60', [2]],
  ['soup soup soup soup', '90', []],
  ['2 soup', '60', [2]],
  ['5 soup', '30', [1]],
  ['. 5 soup', '15', [0.5]],
  ['tea tea tea', '15', [3]],
  ['1 . 2 5 0 soup', '37.5', [1.25]],
  ['tea tea tea 3 1/n', '5', [3]],
  ['soup tea soup', '65', [2, 1]],
  ['soup C', '0', []],
  ['3 soup all 2 1/n', '45', [3]],
])('the taps "%s" give the amount %s and the units %j', (steps, amount, units) => {
  const dialog = openDialog().enter(steps);
  expect([dialog.amount, dialog.selectedItems.map((line) => line.selectedQuantity)]).toEqual([amount, units]);
});

// Three soups cost 90 but only 70 is left, so both the amount and the selected total stop at 70.
// The gifted line and the one with no units left are not offered.
test('selected lines never ask for more than is left, and only payable lines are offered', () => {
  const products = [LINES.soup, makeLine({ isGifted: true }), makeLine({ remainingQuantity: 0 })];
  const dialog = openDialog({ products, remainingAmount: 70 }).enter('3 soup');
  expect(dialog).toMatchObject({ amount: '70', selectedItemsTotal: 70, payableItems: [LINES.soup] });
});

test('a part stays entered while the rest of the bill changes, but never above it; reopening drops it', () => {
  const { enter, rerender, result, unmount } = openDialog();
  enter('soup');
  rerender({ ...TICKET, remainingAmount: 90 });
  expect(result.current.amount).toBe('30');
  // Below the entered 30, so the amount drops to the rest, rounded up to a whole kuruş. The soup
  // stays selected.
  rerender({ ...TICKET, remainingAmount: 12.341 });
  expect([result.current.amount, result.current.selectedItems.length]).toEqual(['12.35', 1]);
  unmount();
  expect(openDialog().result.current).toMatchObject({ amount: '140', selectedItems: [] });
});

// One tea and three soups are 95 at first. With one soup and no tea left the selection is worth
// 30, and the amount falls to that although 70 is still open.
test('units that another till has paid leave the selection', () => {
  const { enter, rerender, result } = openDialog();
  enter('tea 3 soup');
  const products = [
    { ...LINES.soup, remainingQuantity: 1 },
    { ...LINES.tea, remainingQuantity: 0 },
  ];
  rerender({ ...TICKET, products, remainingAmount: 30 + 40 });
  const { amount, selectedItems } = result.current;
  expect([amount, selectedItems.map(({ id, selectedQuantity }) => [id, selectedQuantity])]).toEqual([
    '30',
    [['soup', 1]],
  ]);
});

// A selection is enough for an offer, even with nothing keyed: one soup offers 30. The total key
// clears the keyed 20, so the last script gets no offer instead of one of 140.
test.each([
  ['', []],
  ['2 0', [[20]]],
  ['soup', [[30]]],
  ['C 2 0 all', []],
])('after the keys "%s", discounts are offered for %j', (steps, offered) => {
  hearAlerts();
  const { enter, onOpenDiscount } = openDialog();
  const dialog = enter(steps);
  act(() => dialog.handleOpenDiscount());
  expect(onOpenDiscount.mock.calls).toEqual(offered);
});

test('the floating numpad types into the dialog only while it is open', () => {
  const { result, unmount } = openDialog();
  // `void` drops the returned boolean, because `act` expects a callback that returns nothing or a
  // promise.
  act(() => void dispatchSaleFloatingNumpadKey('8'));
  expect(result.current.amount).toBe('8');
  unmount();
  // Unmounting has removed the dialog's handler, so no one takes the key and the call returns
  // false.
  expect(dispatchSaleFloatingNumpadKey('8')).toBe(false);
});

// Selection is locked in one of the four cases only: the terminal takes no parts and the dialog is
// not in the other payment mode. The payment has an amount but no lines, and 94.5 of 140 leaves
// 45.5.
test.each([
  { isPartial: false, isOtherPaymentMode: false, selected: 0 },
  { isPartial: false, isOtherPaymentMode: true, selected: 1 },
  { isPartial: true, isOtherPaymentMode: false, selected: 1 },
  { isPartial: true, isOtherPaymentMode: true, selected: 1 },
])('with a terminal, after a payment by amount: %j', ({ isPartial, isOtherPaymentMode, selected }) => {
  jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(true);
  jest.spyOn(pavoService, 'pavoPartialControl').mockReturnValue(isPartial);
  const { enter } = openDialog(
    { payments: [{ amount: 94.5 }], remainingAmount: 45.5 },
    { isOtherPaymentMode },
  );
  expect(enter('soup')).toMatchObject({ isSelectionLocked: !selected, selectedItems: { length: selected } });
  // Where the terminal splits the bill, C brings back 45.5 but leaves nothing keyed. So +10 gives
  // 10 and not 55.5, and the keys 4 0 give 40.
  expect(enter('C +10').amount).toBe('10');
  expect(enter('C 4 0').amount).toBe('40');
});

test('each payment type goes to the first group that it fits', () => {
  const type = (name: string, id: number, value: string | number): PaymentType => ({
    id: name,
    name,
    method: { id, value },
  });
  const [cash, card, account] = [
    type('Nakit', 1, 'Cash'),
    type('Yemek', 3, 3),
    type('Açık Hesap', 5, 'Credit'),
  ];
  // Has the method of a food card, yet it is expected as the type without payment. İkram is
  // expected in no group.
  const free = type('Ödenmez', 3, 'FoodCard');
  expect(groupPaymentTypes([cash, type('İkram', 5, 'Other'), card, account, free])).toEqual({
    regularPaymentTypes: [cash],
    foodCardPaymentTypes: [card],
    openAccountPaymentType: account,
    noPaymentPaymentType: free,
  });
});

// The flag is in the cart store and not in the hook, so unmounting alone does not clear it. The
// role must allow choosing customers, or the dialog would not open the choice at all.
test('a customer choice that was open when the dialog closed does not open with the next one', () => {
  useRoleStore.setState({ roleUserRole: allFlags(true) });
  const { result, unmount } = openDialog();
  act(() => result.current.handleOpenCustomerSelect());
  expect(result.current.isCustomerSelectOpen).toBe(true);
  unmount();
  expect(openDialog().result.current.isCustomerSelectOpen).toBe(false);
});

test('without the right to choose customers, nothing is booked on the account of one', () => {
  useRoleStore.setState({ roleUserRole: allFlags(false) });
  const alerts = hearAlerts();
  const { result } = openDialog({}, { paymentTypes: [{ id: 'acik', name: 'Açık Hesap' }] });
  act(() => result.current.handleOpenCustomerSelect());
  act(() => void result.current.handleOpenAccountPayment());
  expect(result.current.isCustomerSelectOpen).toBe(false);
  // Two calls are refused, and two alerts are expected in all.
  expect(alerts).toHaveLength(2);
});

test('while the guest pays a part on the terminal, the dialog shows that part', async () => {
  let stop = () => {};
  jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(true);
  // Holds the payment at its first wait, before `takePayment` is called. The executor runs at
  // once, so `stop` is already the reject function when the test calls it.
  jest.spyOn(pavoService, 'ensurePavoSettings').mockReturnValue(new Promise((_, reject) => (stop = reject)));
  const { enter, result } = openDialog();
  // Taken from the render after the keys, so the payment is for 40.
  const { handleAddPayment } = enter('4 0');
  let payment: Promise<void> | undefined;
  act(() => {
    payment = handleAddPayment({ id: 'card', name: 'Kredi Kartı', method: { id: 1, value: 'CreditCard' } });
  });
  // The rest is still 140, because a terminal payment is taken off the shown bill only once it has
  // been charged.
  expect(result.current).toMatchObject({ amount: '40', ticketRemainingAmount: 140 });
  stop();
  // The rejection is caught inside the payment, so this promise resolves. The wait is within `act`
  // because the end of the payment still changes state.
  await act(async () => payment);
});
