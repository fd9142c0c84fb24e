/*
 * Checks the basket at two levels. toBasketEntries is called directly for the order of headers and
 * lines, while the other tests render SaleBasket and look at its text, its selection and the
 * dialog flag. For those, a ticket with a single line is put in the selection store before
 * rendering, so the component reads it from there and needs no props.
 */
import { renderSale } from '@dev/testing/renderSale';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { fireEvent, screen } from '@testing-library/react-native';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import { toBasketEntries } from './basket/basketEntries';
import { SaleBasket } from './SaleBasket';

// The list sets state from timers, which would otherwise fire between the tests.
jest.useFakeTimers();

const NEW = { isNew: true };
const GETIR = { productName: 'Varsayılan Getir Ürünü', note: 'Lahmacun' };
const COMBO = {
  isComboMenu: true,
  portionName: 'Normal',
  comboMenuProducts: [
    {
      productName: 'Köfte',
      productPortionName: 'Tam',
      extraPrice: 20,
      comboMenuProductDetailProperties: [{ propertyName: 'Kaşar', price: 5 }],
    },
  ],
};

/**
 * Only the toppings of Demlik, the product named in the line's note, are expected; Ayran is there
 * to be passed over. The price is a string and is shown for one unit: 2 at "7.5" reads ₺7,50.
 */
const PLATFORM_PRODUCTS = [
  { name: 'Ayran', selectedToppings: [{ name: 'Tuz' }] },
  { name: 'Demlik', selectedToppings: [{ name: 'Nane', quantity: 2, price: '7.5' }] },
];

function showLine(fields: Partial<TicketItem>, ticket: Partial<Ticket> = {}) {
  // The fields are spread last, so a test can override the defaults, as the tap test does with
  // isSendDb.
  const products = [makeLine({ transactionId: 'line', isSendDb: true, ...fields })];
  useTicketProductSelectionStore
    .getState()
    .tktResetTicketAndClearSelection(makeTicket({ ...ticket, products }));
  renderSale(<SaleBasket />);
}

// Clears the invalid line ids that the tap test sets, so they do not reach another test.
beforeEach(() => useSaleStore.getState().resetSaleScreenState());

test('lists new lines first, then the rounds from the newest to the oldest', () => {
  const sent = (id: string, orderNumber: string, fields = {}) =>
    makeLine({ id, orderNumber, isSendDb: true, waiterName: 'Ayşe', ...fields });
  // The order is mixed on purpose. "unprinted" has a round number but is new, "d" has no date of
  // its own, and the last line belongs to neither group and must be left out.
  const lines = [
    sent('a', 'Paket'),
    sent('b', '#2', { createdDate: '2026-08-30T09:05:00' }),
    sent('c', '#10'),
    sent('unprinted', '#10', NEW),
    sent('d', '#2'),
    makeLine({ id: 'neither new nor sent' }),
  ];
  // Reduces each entry to one string, so that headers and lines can be compared in a single list.
  const entries = toBasketEntries(lines, '2026-08-30T10:30:00').map((entry) =>
    entry.type === 'item' ? entry.line.id : entry.type === 'orderHeader' ? entry.title : entry.type,
  );
  // #10 comes before #2, so rounds are ordered by number and not as text, and "Paket", which has
  // no number, comes last. A round without a created date shows the last order date. Times appear
  // three hours later than given: 09:05 becomes 12 : 05.
  expect(entries).toEqual([
    ...['newHeader', 'unprinted'],
    ...['#10 - Ayşe - 13 : 30', 'c'],
    ...['#2 - Ayşe - 12 : 05', 'b', 'd'],
    ...['Paket - Ayşe - 13 : 30', 'a'],
  ]);
});

// The row's texts are joined without spaces. The amount uses the exact quantity, not the displayed
// one: 0.3333 at 50 gives 16,67 beside "0.33", and 1.5 gives 75,00 beside a rounded "2". Limon
// shows 3 × 2 = 6,00, while Şeker, included in the product price, shows no amount.
test.each<[Partial<TicketItem>, string]>([
  [{ quantity: 0.3333, unitName: 'kg', portionName: 'Tam' }, '0.33 kgÇay₺16,67Tam'],
  [{ quantity: 1.5, decimalPrecision: 0 }, '2Çay₺75,00'],
  [{ isGifted: true, isReturned: true, stateQuantity: 1 }, '1[İADE] Çay₺50,00'],
  [{ quantity: 5, stateQuantity: 2, note: 'açık' }, '5Çay (2)₺250,00'],
  [GETIR, '1Varsayılan Getir Ürünü₺50,00Lahmacun'],
  [{ ...GETIR, ...NEW, stateQuantity: 1 }, 'Varsayılan Getir Ürünü₺50,00'],
  [
    {
      properties: [
        { propertyName: 'Limon', quantity: 3, price: 2 },
        { name: 'Şeker', price: 1, includeProductPrice: true },
      ],
    },
    '1Çay₺50,00Limon x3₺6,00Şeker',
  ],
])('draws the line %j', (fields, text) => {
  showLine(fields);
  expect(screen.getByTestId('basket-line')).toHaveTextContent(text);
});

// The last check is anchored at both ends, so it only finds a text that is exactly "1" or "Normal"
// and ignores digits within prices.
test.each([
  [NEW, 'Köfte - (Tam - ₺20,00) • Kaşar (₺5,00)'],
  [{}, 'Köfte Tam - (₺20,00) • Kaşar (₺5,00)'],
])('a combo line %j lists its selections instead of a quantity and a portion', (fields, text) => {
  showLine({ ...COMBO, ...fields });
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.queryByText(/^(1|Normal)$/)).toBeNull();
});

// orderInfo is JSON held as a string inside JSON, so it takes two parses. An id that cannot be
// parsed must still leave the row drawn, just without toppings.
test.each([
  [JSON.stringify({ orderInfo: JSON.stringify({ products: PLATFORM_PRODUCTS }) }), '. Nane (2x) - ₺7,50'],
  ['an order id that is not JSON', ''],
])('shows the toppings of a platform order (%#)', (integrationOrderId, toppings) => {
  showLine({ note: 'Yemeksepeti: Demlik' }, { integrationOrderId });
  expect(screen.getByTestId('basket-line')).toHaveTextContent(`1Çay₺50,00${toppings}`);
});

test('a tap on the row selects the line, and a tap on the badge of a new line opens its quantity', () => {
  // The id matches the transactionId that showLine gives its line, which makes the warning text
  // appear for the first tap.
  useSaleStore.getState().setSaleInvalidPropertyTransactionIds(['line']);
  showLine({ ...NEW, isSendDb: false });
  fireEvent.press(screen.getByText('Zorunlu özellik eksik'));
  expect(screen.getByTestId('basket-line')).toBeSelected();
  expect(useUiStore.getState().mdlShowChangeQuantityModal).toBe(false);

  // The line is already selected here, so this also checks that the badge does not toggle the
  // selection off.
  fireEvent.press(screen.getByLabelText('Miktar: 1'));
  expect(screen.getByTestId('basket-line')).toBeSelected();
  expect(useUiStore.getState().mdlShowChangeQuantityModal).toBe(true);
});
