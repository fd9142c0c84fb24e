/*
 * Checks what a new line costs and where a tap on a product leads. The price cases call toNewLine
 * directly; the tap cases run the hook with callbacks that record one result, which is the added
 * line, the opened dialog or the text of a warning. The unit choice is read from its store after
 * the tap. The UI stores outlive a case, so each case sets them before it taps.
 */
import { makeTicket } from '@dev/testing/tickets';
import { renderHook } from '@testing-library/react-native';
import type { Product } from '@/data/menu/menuTypes';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { useUiStore } from '@/ui/store/uiStore';
import { useSaleModalStore } from '../dialogs/saleModalStore';
import { type LineChoice, toNewLine } from './newLine';
import { useProductSelection } from './useProductSelection';

const KILO = { fromUnitId: 'kg', fromUnitShortName: 'kg' };
/**
 * Only the large portion has a unit. A line with the default small one therefore has no unit
 * unless the product's own units supply it.
 */
const tea: Product = {
  id: 'tea',
  name: 'Çay',
  portions: [
    { id: 'small', name: 'Küçük', price: 20 },
    { id: 'large', name: 'Büyük', price: 30, unitConversionId: 'c1', unitConversion: KILO },
  ],
};

// With included properties the price is 20 + 5 × 2 = 30. The property of 3 stays outside it, so
// two pieces cost 2 × (30 + 3) = 66.
test.each<{ rule: string; choice: LineChoice; price: number; total: number }>([
  { rule: 'the first portion is the default', choice: {}, price: 20, total: 20 },
  {
    rule: 'a typed price replaces that of the portion',
    choice: { unitPrice: 25, portion: { id: 'large', name: 'Büyük', price: 30 }, quantity: 2 },
    price: 25,
    total: 50,
  },
  {
    rule: 'included properties go into the price, the others on top',
    choice: {
      quantity: 2,
      properties: [{ price: 5, quantity: 2, includeProductPrice: true }, { price: 3 }],
    },
    price: 30,
    total: 66,
  },
  {
    rule: 'a combo menu costs its extras and every property inside',
    choice: {
      unitPrice: 50,
      comboSelections: [
        { selectedExtraPrice: 4, comboMenuProductDetailProperties: [{ price: 1.5 }, { price: 1.5 }] },
      ],
    },
    price: 57,
    total: 57,
  },
])('price of a new line: $rule', ({ choice, price, total }) => {
  const line = toNewLine(tea, choice, 1);
  expect(line).toMatchObject({ price, mainPrice: price, totalAmount: total });
  // The ticket adds up its lines separately, so this fails if the line's own total and the
  // ticket's sum drift apart.
  expect(ticketTotals(makeTicket({ products: [line] })).gross).toBe(total);
});

test('a portion picked in a dialog keeps its unit from the menu', () => {
  // The picked portion has no conversion of its own, so these values can only come from looking up
  // its id in the menu.
  const line = toNewLine(tea, { portion: { id: 'large', name: 'Büyük', price: 30 } }, 1);
  expect(line).toMatchObject({ unitId: 'kg', unitName: 'kg', unitConversionId: 'c1', unitConversion: KILO });
});

/**
 * One of these units is applied without asking, while both together open the unit choice.
 */
const units = [
  { id: 'u1', unitId: 'glass', unitShortName: 'bd' },
  { id: 'u2', unitId: 'pot', unitShortName: 'dm' },
];
const propertyGroups = [{ id: 'g', name: 'Şeker', properties: [] }];
const priceless = [{ id: 'p', name: 'Tam', price: 0 }];
/**
 * Canceled lines count towards the limit but cost nothing, which is why adding the 50th line still
 * expects a ticket total of 20.
 */
const fifty = Array.from({ length: 50 }, () => ({ isCanceled: true }) as TicketItem);

// An object as the outcome lists fields of the line that must be added. A string names what opens
// or the warning shown, and undefined means that nothing happens at all.
test.each<{
  tap: string;
  product?: Partial<Product>;
  lines?: TicketItem[];
  isLocked?: boolean;
  isDialogOpen?: boolean;
  outcome: unknown;
}>([
  { tap: 'adds a plain product', outcome: { unitId: undefined } },
  {
    tap: 'adds one with a single unit in that unit',
    product: { productUnits: units.slice(0, 1) },
    outcome: { unitId: 'glass', unitName: 'bd', productUnitId: 'u1' },
  },
  {
    tap: 'asks for the unit first, whatever else there is to choose',
    product: { productUnits: units, propertyGroups },
    outcome: 'unit choice',
  },
  { tap: 'opens the dialog for properties', product: { propertyGroups }, outcome: 'dialog' },
  {
    tap: 'opens the dialog where the menu says so',
    product: { isAutomaticSelection: true },
    outcome: 'dialog',
  },
  { tap: 'adds a combo menu as it is', product: { isComboMenu: true, propertyGroups }, outcome: {} },
  { tap: 'refuses a product without portions', product: { portions: [] }, outcome: 'Porsiyon bulunamadı' },
  { tap: 'refuses a free product', product: { portions: priceless }, outcome: 'Ürün fiyatı 0 olamaz' },
  {
    tap: 'refuses the 51st line',
    lines: fifty,
    outcome: 'Bir adisyona en fazla 50 ürün eklenebilir.',
  },
  { tap: 'adds the 50th', lines: fifty.slice(1), outcome: {} },
  {
    tap: 'does not replace the product in the dialog',
    product: { propertyGroups },
    isDialogOpen: true,
    outcome: 'Çay eklenmedi. Lütfen yeniden seçin.',
  },
  { tap: 'adds a plain product beside it', isDialogOpen: true, outcome: {} },
  { tap: 'does nothing on a locked ticket', isLocked: true, outcome: undefined },
])('a tap $tap', ({ product, lines = [], isLocked = false, isDialogOpen = false, outcome }) => {
  let result: unknown;
  let ticket = makeTicket({ products: lines });
  const triggerTicketChange = jest.fn();
  // The case that asks for a unit leaves the popover visible, and without this the cases after it
  // would also read as a unit choice.
  useSaleModalStore.getState().smfHideUnitSelectPopover();
  useUiStore.getState().mdlSetShowSelectProductModal(isDialogOpen);
  const { handleProductSelect } = renderHook(() =>
    useProductSelection({
      isLocked,
      ticket,
      lastOrderIndex: 7,
      setSelectedTicketItems: () => undefined,
      setIsEmpty: () => undefined,
      setSelectedProduct: () => undefined,
      // Called only when a line is added: the last index is 7, so the line must take 8.
      setLastOrderIndex: (index) => expect(index).toBe(8),
      triggerTicketChange,
      setShowSelectProductModal: () => {
        result = 'dialog';
      },
      onWarn: (text) => {
        result = text;
      },
      // New lines go to the front, so the first product is the one just added. No case has a
      // selected line, so clearing the selection does not end up here.
      setTicket: (change) => {
        ticket = change(ticket);
        result = ticket.products[0];
      },
    }),
  ).result.current;
  // The results are read directly after this call, so the tap has to run synchronously when no
  // other is under way.
  handleProductSelect({ ...tea, ...product });
  if (useSaleModalStore.getState().smfUnitSelectPopover.visible) result = 'unit choice';
  // Other panels are told of a change exactly once for an added line, and not for a dialog or a
  // refusal.
  expect(triggerTicketChange).toHaveBeenCalledTimes(typeof outcome === 'object' ? 1 : 0);
  if (typeof outcome === 'object') {
    expect(result).toMatchObject({
      ...outcome,
      productId: 'tea',
      orderIndex: 8,
      isNew: true,
      isSendDb: false,
    });
    expect([ticket.totalAmount, ticket.products.length]).toEqual([20, lines.length + 1]);
  } else {
    expect(result).toBe(outcome);
    // Compares by identity: a tap that adds nothing must leave the very same list in place.
    expect(ticket.products).toBe(lines);
  }
});
