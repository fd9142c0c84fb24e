/*
 * Renders rows and cards from tickets mapped the way the app maps them, and checks which buttons
 * appear, what they call and which payment text is shown. The show helper supplies a base ticket
 * and mock handlers and returns them with the mapped order for the assertions.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { mapTicketToPackageOrder } from '../model/packageOrder';
import { PackageOrderCard } from './PackageOrderCard';
import { PackageOrderRow } from './PackageOrderRow';

/**
 * The card fits the row's type because both take the same props. The given ticket fields are
 * spread last and replace the base values.
 */
function show(Order: typeof PackageOrderRow, ticket: Partial<Ticket>, hasCourierTagGroup = true) {
  const order = mapTicketToPackageOrder({ id: 't1', ticketNumber: '7', customerName: 'Can', ...ticket });
  const handlers = { onOpenDetails: jest.fn(), onChangeStatus: jest.fn(), onSelectCourier: jest.fn() };
  render(
    <Order
      order={order}
      statusLabel=""
      isDark={false}
      hasCourierTagGroup={hasCourierTagGroup}
      {...handlers}
    />,
  );
  return { order, ...handlers };
}

/**
 * Labels come in render order, so comparing the arrays also checks the sequence of the buttons.
 * The query variant returns an empty list where a get would throw, which the paid row needs.
 */
const buttons = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel);
const DETAILS = 'Sipariş detayı';

// The cases cover each condition on its own: cancel needs a new Trendyol order, and assign needs
// couriers, no courier on the order and a status before delivery.
test.each<[Partial<Ticket>, boolean, string[]]>([
  [
    { orderStatus: 'New', platformName: 'TrendyolYemek' },
    true,
    [DETAILS, 'Iptal Et', 'Paketci Ata', 'Kabul Et'],
  ],
  [{ orderStatus: 'New', platformName: 'GetirYemek' }, false, [DETAILS, 'Kabul Et']],
  [{ orderStatus: 'Prepared', platformName: 'Trendyol' }, true, [DETAILS, 'Paketci Ata', 'Yola Çıkar']],
  [{ orderStatus: 'Prepared', courier: { id: 'c1', name: 'Murat' } }, true, [DETAILS, 'Yola Çıkar']],
  [{ orderStatus: 'OnDelivery' }, true, [DETAILS, 'Teslim Et']],
  [{ orderStatus: 'Delivered' }, true, [DETAILS, 'Ödeme Al']],
  [{ orderStatus: 'IsPaid' }, true, []],
])('the row of %j, with couriers %j, offers %j', (ticket, hasCouriers, expected) => {
  show(PackageOrderRow, ticket, hasCouriers);
  expect(buttons()).toEqual(expected);
});

// Presses both buttons before touching the card, so a press that leaked through to the card's
// target would show up in onOpenDetails.
test('the buttons of a card act by themselves, and the card opens the order', async () => {
  const card = show(PackageOrderCard, { orderStatus: 'New', platformName: 'Trendyol' });
  for (const button of ['Iptal', 'Kabul Et'])
    await act(async () => void fireEvent.press(screen.getByText(button)));
  // The second call must hold the order alone, since a further argument could turn the step into a
  // cancellation.
  expect(card.onChangeStatus.mock.calls).toEqual([[card.order, true], [card.order]]);
  expect(card.onOpenDetails).not.toHaveBeenCalled();

  // The label is built from the ticket number 7 and the customer name Can of the base ticket.
  fireEvent.press(screen.getByLabelText('Sipariş 7 Can'));
  expect(card.onOpenDetails).toHaveBeenCalledWith(card.order);
});

const PAID_ONLINE = JSON.stringify({ payment: { paymentType: 'PAY_WITH_CARD' } });

// The stored card payment wins over Cash only for Trendyol. Broken JSON must not throw and falls
// back to the method, and for Getir the same stored text is ignored.
test.each([
  ['TrendyolYemek', PAID_ONLINE, 'Cash', ['Kredi Kartı']],
  ['TrendyolYemek', '{broken', 'Cash', ['Nakit']],
  ['GetirYemek', PAID_ONLINE, 'Cash', ['Nakit']],
  ['Paket', '', 'CreditCard', ['Kredi Kartı']],
  ['Paket', '', 'None', []],
])('%s with %s and the method %s shows: %j', (platformName, integrationOrderId, paymentMethod, shown) => {
  show(PackageOrderRow, { platformName, integrationOrderId, paymentMethod, totalAmount: 2750.5 });
  // None is part of the pattern so that the raw method name would be caught if it were ever shown.
  expect(screen.queryAllByText(/Nakit|Kart|None/).map(({ props }) => props.children)).toEqual(shown);
  expect(screen.getByText('₺ 2.750,50')).toBeTruthy();
});
