/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderSale } from '@dev/testing/renderSale';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { SaleDepartment } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import { SaleScreenModals } from '../SaleScreenModals';

const cloud = setUpCloud();
/**
 * Counts the openSale calls, so that each one opens a branch under a name of its own.
 */
let companies = 0;
afterAll(() => queryClient.clear());

/**
 * A function, so that each use reads the ticket the store holds now and not one kept from before
 * an action.
 */
const ticket = () => useTicketProductSelectionStore.getState().tktCurrentTicket as Ticket;
const line = () => ticket().products[0] as TicketItem;
const shownTotal = () => screen.getByTestId('running-total');
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

/** Presses the controls with these texts or labels in turn. */
async function press(...names: (string | RegExp)[]) {
  // One press at a time, each in its own act, because a later control may appear only once the
  // earlier press has rendered, as "Kola" does after "İçecek".
  for (const name of names) {
    // Text is tried first. The label query throws when it finds nothing either, so a missing
    // control fails the test here.
    await act(async () => fireEvent.press(screen.queryByText(name) ?? screen.getByLabelText(name)));
  }
}

/**
 * The stores outlive a single test, so products, role, dialog state and ticket are all set anew
 * before the screen renders. Rights are granted in full unless a test passes another role.
 */
async function openSale(role = allFlags(true)) {
  const branch = await cloud.openBranch(`lines-${++companies}.test`);
  const [hall] = (await departmentService.getAllDepartments()) as [SaleDepartment];
  const { products } = await departmentService.getSalesCategories(hall.id);
  useSaleStore.getState().setSaleProducts(products);
  useRoleStore.setState({ roleUserRole: role });
  useUiStore.setState(useUiStore.getInitialState());
  startTicket({ ...emptyTicketOf(hall), businessDate: '2026-01-01' });
  const alerts = hearAlerts();
  const { actions } = renderSale(<SaleScreenModals />);
  return {
    actions,
    alerts,
    // Hands the product straight to the screen's handler, so no product grid has to be rendered.
    // An unknown id would select nothing.
    tap: (productId: string) =>
      act(() => products.filter(({ id }) => id === productId).forEach(actions.handleProductSelect)),
    openOnLine: (open: () => void) =>
      act(() => {
        // The selection comes first, so that `open` runs with the ticket's first line selected.
        actions.setSelectedTicketItems([line()]);
        open();
      }),
    /** Stores the ticket, checks its total everywhere and returns the cloud's line. */
    expectCharged: async (total: number) => {
      // The ticket has to be stored before the branch is read, or there would be no line to
      // return.
      await act(() => storeTicket(ticket()));
      const [stored] = await branch.tickets();
      expect(ticket().products).toHaveLength(1);
      // The till's amount is compared with a tolerance and the stored one exactly: a
      // floating-point rest may stay in the ticket but must not reach the cloud.
      expect(ticket().remainingAmount).toBeCloseTo(total);
      expect(stored?.remainingAmount).toBe(total);
      return stored?.products[0];
    },
  };
}

test('charges the total shown for a portion with included and separate properties', async () => {
  const { tap, alerts, expectCharged } = await openSale();
  tap('iskender');
  // This 1 does not survive, because choosing the portion next sets the price to that of the
  // portion.
  type('Birim Fiyat', '1');
  await press(/Bir Buçuk/, /Pilav \(/, /Lavaş \(/, 'Lavaş artır', 'Ekle');
  expect(alerts).toEqual(['"Acı" grubundan en az 1 adet seçmelisiniz.']);

  // The second choice in this group replaces the first, so just "Acılı" is among the stored
  // properties at the end.
  await press(/Acısız/, /Acılı/);
  type('Miktar', '1,5');
  type('Not', 'Az yağlı');
  // 1.5 × 565 = 847.50. Of the 565, 550 is stored as the line's price, and the other 15 come from
  // properties charged beside it.
  expect(shownTotal()).toHaveTextContent('₺847,50');
  await press('Ekle');

  expect(line().totalAmount).toBe(847.5);
  const stored = await expectCharged(847.5);
  expect(stored).toMatchObject({ portionName: 'Bir Buçuk', price: 550, note: 'Az yağlı' });
  expect(stored?.properties?.map(({ propertyName }) => propertyName)).toEqual(['Pilav', 'Lavaş', 'Acılı']);
});

test('charges combo extras once, also after an edit', async () => {
  const { tap, actions, openOnLine, expectCharged } = await openSale();
  tap('menu');
  await press(
    'Tavuk Şiş',
    /Köz Biber/,
    'Izgara Köfte',
    /Pilav \(/,
    /Lavaş \(/,
    'İçecek',
    'Kola',
    'Büyük (+₺35,00)',
  );
  expect(shownTotal()).toHaveTextContent('₺472,50');
  await press('Ekle');

  openOnLine(actions.handleEditProduct);
  // The field leaves out the extras: 472.50 - 390 = 82.50, of which 35 is for the large drink. If
  // saving counted them twice or dropped them, the 2 × 472.50 = 945 below would not come out.
  expect(screen.getByLabelText('Birim Fiyat')).toHaveDisplayValue('390');
  type('Miktar', '2');
  expect(shownTotal()).toHaveTextContent('₺945,00');
  await press('Düzenle');
  await expectCharged(945);
});

test('an edit counts included and extra properties once and does not reopen', async () => {
  const { tap, actions, openOnLine, expectCharged } = await openSale();
  tap('kofte');
  await press(/Pilav \(/, 'Ekle');
  openOnLine(actions.handleExtraFeature);
  // The spaces around the name are typed on purpose; the stored property is expected without them.
  type('Açıklama', ' Yoğurt ');
  // The field must refuse "-3" and "x" and keep 12.50, which the totals below contain.
  for (const text of ['12,50', '-3', 'x']) type('Fiyat', text);
  await press('Kaydet');

  openOnLine(actions.handleEditProduct);
  expect(screen.getByLabelText('Birim Fiyat')).toHaveDisplayValue('310');
  // 310 for the product, 12.50 for the yoghurt and 40 for the rice make 362.50.
  expect(shownTotal()).toHaveTextContent('₺362,50');
  await press(/Pilav \(/, /Patates \(/);
  // The dot groups thousands and the comma starts the decimals, so this is 1000.50. With 12.50 for
  // the yoghurt and 50 for the potatoes, which replace the rice, the total is 1063.
  type('Birim Fiyat', '1.000,5');
  expect(shownTotal()).toHaveTextContent('₺1.063,00');
  await press('Düzenle');

  // Selects the line again without asking for a dialog. An edit dialog that was still marked as
  // open would show up here.
  openOnLine(() => undefined);
  expect(screen.queryByText('Düzenle')).toBeNull();
  const stored = await expectCharged(1063);
  expect(stored?.properties?.map(({ propertyName }) => propertyName)).toEqual(['Yoğurt', 'Patates']);
});

test('sells a chosen unit in a converted quantity', async () => {
  const { tap, actions, expectCharged } = await openSale();
  tap('peynir');
  await press('Kilogram (kg)');
  act(() => actions.handleChangeQuantity(line()));
  fireEvent.press(await screen.findByText('Dönüşüm'));
  await press('2', '5');
  // The last digit comes through the sale screen's own key handler. While the dialog is open it
  // must join the 25 there to make 250, and leave the line's quantity at 1 until "Kaydet".
  act(() => actions.onNumpadKeyPress('0'));
  // 250 g is 0.25 kg, and 120 for that amount means 480 per kg.
  expect(screen.getByText('= 0,250 kg → 120,00 TL')).toBeTruthy();
  expect(line().quantity).toBe(1);
  await press('Kaydet');

  expect(await expectCharged(120)).toMatchObject({
    quantity: 0.25,
    unitId: 'kg',
    productUnitId: 'peynir-kg',
  });
  act(() => actions.setSelectedTicketItems([]));
  // With the dialog closed and no line selected, keys go to the sale screen's own number again.
  act(() => actions.onNumpadKeyPress('7'));
  expect(useSaleStore.getState().saleNumpadValue).toBe('7');
});

test('a weighed portion keeps its conversion and is sold by amount', async () => {
  const { tap, actions, openOnLine, expectCharged } = await openSale();
  tap('lokum');
  type('Miktar', '0,35');
  // 0.35 kg at 600 per kg is 210, and the 0.4 kg set by the edit makes 240.
  expect(shownTotal()).toHaveTextContent('₺210,00');
  await press('Ekle');
  expect(line().totalAmount).toBe(210);
  openOnLine(actions.handleEditProduct);
  type('Miktar', '0,4');
  await press('Düzenle');
  expect(line().totalAmount).toBe(240);
  openOnLine(actions.handleChangePrice);
  // The dialog opens with 240,00 filled in by the till, so the first key starts a new number and
  // the two keys give 50.
  for (const key of '50') act(() => actions.onNumpadKeyPress(key));
  expect(screen.getByLabelText('Tutar (TL)')).toHaveDisplayValue('50');
  type('Tutar (TL)', '100');
  // At 600 per kg a gram costs 0.60, so 100 buys 166.67 g. The unit price stays, and the quantity
  // follows the amount.
  expect(screen.getByLabelText('Birim (g)')).toHaveDisplayValue('166.67');
  await press('Kaydet');
  expect(await expectCharged(100)).toMatchObject({ unitConversionId: 'kg-g', unitName: 'kg' });
});

test.each([
  ['kofte', 'Ekle'],
  ['peynir', 'Porsiyon (prs)'],
])('a double tap adds %s once', async (productId, text) => {
  const { tap } = await openSale();
  tap(productId);
  const control = screen.getByText(text);
  await act(async () => {
    fireEvent.press(control);
    // Lets a turn of the timer queue pass, so that the second press meets whatever the first has
    // already set going. The control is the one found before the first press.
    await new Promise((resolve) => setTimeout(resolve));
    fireEvent.press(control);
  });
  expect(ticket().products).toHaveLength(1);
});

test.each([
  ['Birim Fiyat', '1.234.567', 'Tutar okunamadı. Örnek: 1250,50'],
  ['Miktar', '2-5', 'Miktar okunamadı. Örnek: 1,5'],
])('neither dialog saves "%s" typed as %s', async (label, text, warning) => {
  const { tap, actions, openOnLine, alerts } = await openSale();
  const mistype = () => {
    type(label, text);
    fireEvent(screen.getByLabelText(label), 'blur');
  };
  tap('kofte');
  mistype();
  await press('Ekle');
  // An emptied field is no mistyped one: this add goes through without a warning and leaves the
  // price at 310. The two expected alerts are thus one from each dialog.
  type(label, '');
  await press('Ekle');
  openOnLine(actions.handleEditProduct);
  mistype();
  await press('Düzenle');
  expect(alerts).toEqual([warning, warning]);
  expect(line().price).toBe(310);
});

test('cancelling adds nothing and forgets the properties', async () => {
  const { tap } = await openSale();
  tap('kofte');
  await press(/Pilav \(/, 'İptal');
  expect(ticket().products).toEqual([]);
  tap('tavuk');
  // Rice left over from the cancelled dialog would raise this total.
  expect(shownTotal()).toHaveTextContent('₺280,00');
});

test('without the right to change prices, neither dialog takes a typed price', async () => {
  const { tap, actions, openOnLine } = await openSale(allFlags(false));
  tap('kofte');
  // The price field is not editable without the right, so the typed 1 is dropped, here as in the
  // edit dialog.
  type('Birim Fiyat', '1');
  await press('Ekle');
  openOnLine(actions.handleEditProduct);
  type('Birim Fiyat', '1');
  await press('Düzenle');
  expect(line().price).toBe(310);
});
