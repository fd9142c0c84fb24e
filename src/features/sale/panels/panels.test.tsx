/*
 * Tests the sale screen as a whole, with real stores and the layout for a tablet or a phone. The
 * helper open fills the stores, chooses the layout by width and renders it; the tests then press
 * and type as a user would. They check the outcome in the rendered texts or in the current ticket
 * of the store. Two tests also measure how much is drawn again, by recording the calls of AppText.
 */
import { renderSale } from '@dev/testing/renderSale';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { DepartmentType } from '@/core/types/departmentType';
import type { Product } from '@/data/menu/menuTypes';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import * as appText from '@/ui/controls/AppText';
import { SaleMobileView } from '../screen/SaleMobileView';
import { SaleScreenView } from '../screen/SaleScreenView';

// The lists set state from timers, which would otherwise fire between the tests.
jest.useFakeTimers();

const { AlaCarte, Package, Takeaway } = DepartmentType;
const DRINKS = { id: 'drinks', name: 'İçecekler' };
/**
 * The product price of 999 differs from the portion price of 25 on purpose: a card or line that
 * used the wrong one would show in the expected amounts.
 */
const MENU: Product[] = Array.from({ length: 2000 }, (_, index) => ({
  id: `product-${index}`,
  name: `Ürün ${index}`,
  price: 999,
  categoryId: DRINKS.id,
  portions: [{ id: `portion-${index}`, name: 'Normal', price: 25 }],
}));

/**
 * Prepares everything before rendering, so the first render already sees the window, role,
 * department, menu and ticket of the case. The defaults are a table department, a wide window and
 * all rights.
 */
function open(
  ticket: Partial<Ticket>,
  { type = AlaCarte as DepartmentType, width = 1280, role = allFlags(true) } = {},
) {
  Dimensions.set({ window: { width, height: 800, scale: 1, fontScale: 1 } });
  useRoleStore.setState({ roleUserRole: role });
  useDepartmentStore.setState({
    deptSelectedDepartment: { id: 'department', name: 'Servis', type },
    deptDepartments: [{ id: 'hall', name: 'Salon', type: AlaCarte }],
    deptIsPackSaleScreen: type === Package || type === Takeaway,
  });
  // Stores outlive a single test, so the old screen state is cleared first. Resetting after the
  // next call could wipe the menu again.
  useSaleStore.getState().resetSaleScreenState();
  useSaleStore.setState({
    saleParentCategories: [DRINKS],
    saleProducts: MENU,
    saleFilteredProducts: MENU,
  });
  useTicketProductSelectionStore.getState().tktResetTicketAndClearSelection(makeTicket(ticket));
  // The layout is chosen here, while the window size set above serves components that read the
  // dimensions themselves.
  const Layout = width < 768 ? SaleMobileView : SaleScreenView;
  return renderSale(<Layout loading={false} />);
}

/**
 * Reads the store anew at each call, so a test sees the ticket as it is after its last action.
 */
const ticket = () => useTicketProductSelectionStore.getState().tktCurrentTicket;
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

/** Every card, row and button contains a text, so the texts that render show what has re-rendered. */
function textsRenderedBy(action: () => void): unknown[] {
  // Clearing the recorded calls drops the first render and earlier actions, so just the texts
  // drawn during this action are returned. Children may be a single value or an array, and both
  // are joined into one string.
  spy.mockClear();
  action();
  return spy.mock.calls.map(([{ children }]) => [children].flat().join(''));
}
/**
 * The spy still calls the real component. It is set up when the module loads, before any test uses
 * the helper above.
 */
const spy = jest.spyOn(appText, 'AppText');

describe('with 30 lines and 2,000 products', () => {
  beforeEach(() => {
    const products = Array.from({ length: 30 }, (_, index) =>
      makeLine({ transactionId: `line-${index}`, productName: `Çay ${index}`, isNew: true }),
    );
    open({ products });
    // The lists render the rows beyond the viewport a moment later.
    act(() => jest.advanceTimersByTime(1000));
  });

  // The lines cost 50 each, so 30 of them and the new one at 25 make 1,525. The exact list fails
  // as soon as an old row or another card is drawn again.
  test('a product tap renders only the new row and the total', () => {
    expect(textsRenderedBy(() => fireEvent.press(screen.getByText('Ürün 1')))).toEqual([
      ...['1', 'Ürün 1', '₺25,00', 'Normal'],
      ...['Toplam Tutar', '₺1.525,00'],
    ]);
  });

  // The product that matches was not on screen before, so its two texts are drawn. The second
  // search matches nothing and draws the message alone.
  test('typing in the search renders only the products that it finds', () => {
    const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Arama...'), text);
    expect(textsRenderedBy(() => search('ürün 1999'))).toEqual(['Ürün 1999', '₺25,00']);
    expect(textsRenderedBy(() => search('pizza'))).toEqual(['Ürün bulunamadı']);
  });
});

// Ties the stored amount to the displayed one. The lines of 75 and 25 plus a fee of 10 make 110;
// the 10 percent discount takes 11 and the payment 9, which leaves 90.
test('the footer shows the same remaining amount as the ticket stores, and explains it', () => {
  open({
    products: [makeLine({ transactionId: 'line', price: 75 })],
    discounts: [{ discountType: 'Rate', value: 10 }],
    payments: [{ amount: 9, paymentTypeName: 'Nakit' }],
    tags: [
      {
        tagGroupName: 'Servis',
        tagName: '10',
        ticketTagGroupType: TicketTagGroupType.ServiceFree,
        ticketTagGroupServiceFreeType: ServiceFreeType.Amount,
      },
    ],
  });
  fireEvent.press(screen.getByText('Ürün 1'));
  press(/Toplam Tutar/);
  expect(ticket()?.remainingAmount).toBe(90);
  // The pattern also fixes the order: tag, total, remaining amount, payments, discounts, fee and
  // at last the pay button.
  expect(screen.getByTestId('payment-footer')).toHaveTextContent(
    /^Servis : 10.*Toplam Tutar₺110,00Kalan Tutar₺90,00Nakit₺9,00.*İndirimler-₺11,00.*Hizmet Bedeli\+₺10,00ÖDEME AL/,
  );
});

// After the name come the ticket fields, the department type, the changeTable right, the expected
// label, the button's name and whether it is enabled. The missing right disables the button for a
// table but not for takeaway, and another holder's lock disables it despite the right.
test.each([
  ['a table', { tableId: 'table', tableName: 'Masa 5' }, AlaCarte, true, 'Masa 5', 'Degistir', true],
  ['a table, without the right', { tableId: 'table' }, AlaCarte, false, 'Yeni Siparis', 'Degistir', false],
  ['takeaway, without the right', {}, Takeaway, false, 'GEL-AL', 'Masa Sec', true],
  [
    'a locked package order',
    { isLocked: true, lockedBy: 'other' },
    Package,
    true,
    'Servis',
    'Masa Sec',
    false,
  ],
])('the top bar for %s', (_name, fields, type, changeTable, label, button, isEnabled) => {
  open(
    { id: 'ticket', products: [makeLine()], ...fields },
    { type, role: { ...allFlags(false), changeTable } },
  );
  expect(screen.getByTestId('order-label')).toHaveTextContent(label);
  const bar = within(screen.getByTestId('sale-top-bar'));
  expect(bar.getByRole('button', { name: button, disabled: !isEnabled })).toBeOnTheScreen();
});

// Each change reaches the ticket directly, without a confirming press.
test("a package order's inputs write the customer into the ticket", () => {
  open({}, { type: Package });
  fireEvent.changeText(screen.getByPlaceholderText('Ad Soyad'), 'Ali');
  fireEvent.changeText(screen.getByPlaceholderText('Telefon'), '0532');
  fireEvent.changeText(screen.getByPlaceholderText('Adres'), 'Moda');
  expect(ticket()).toMatchObject({ customerName: 'Ali', phoneNumber: '0532', address: 'Moda' });
});

// The message can appear only if the search has switched from the basket to the products. Seeing
// "Ürün 1" after closing shows that the filter is gone, not just the input.
test('on a phone, the search leaves the basket for its matches, and closing it clears it', () => {
  open({}, { width: 400 });
  fireEvent.press(screen.getByRole('tab', { name: 'Sepet' }));
  press('Ara');
  fireEvent.changeText(screen.getByPlaceholderText('Arama...'), 'pizza');
  expect(screen.getByText('Ürün bulunamadı')).toBeOnTheScreen();
  press('Aramayı kapat');
  expect(screen.queryByPlaceholderText('Arama...')).toBeNull();
  expect(screen.getByText('Ürün 1')).toBeOnTheScreen();
});

test('on a phone, the numpad and the rail with its overflow act on the selected line', () => {
  open({ products: [makeLine({ transactionId: 'line', isNew: true })] }, { width: 400 });
  fireEvent.press(screen.getByText('Sepet (1)'));
  fireEvent.press(screen.getByTestId('basket-line'));
  act(() => useSaleStore.getState().setSaleShowProductActions(true));
  press('Numaratör');
  // The keys 4 and 7 followed by the delete key must leave 4 rather than 47, and (+) then has to
  // end at a quantity of 5.
  for (const key of ['4', '7', 'Sil']) press(key);
  press('(+)');
  expect(ticket()?.products[0]?.quantity).toBe(5);

  // The price button is absent from the row until the overflow is opened, which shows that it is
  // not drawn twice.
  expect(screen.queryByText('Fiyat Degistir')).toBeNull();
  press('Daha Fazla');
  expect(screen.getByText('Fiyat Degistir')).toBeOnTheScreen();
});
