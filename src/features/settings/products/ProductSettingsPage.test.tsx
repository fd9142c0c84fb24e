/*
 * These tests render the whole product settings page, act on it through presses and typed text,
 * and check the service calls and the alerts that follow. renderPage stubs the menu, lookup,
 * category and product reads, waits for the first product and returns the list of alerts. The
 * tests stub the writes themselves, mostly with one refused or successful answer. The query client
 * and both stores are shared by the whole module, so they are emptied after each test.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { menuService } from '@/data/catalogue/menuService';
import { productService, productServiceExtended } from '@/data/catalogue/productService';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { CardGrid } from '../shared/CardGrid';
import { useProductsSettingsStore } from '../store/productsSettingsStore';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import ProductSettingsPage from './ProductSettingsPage';

// The real grid still renders; the jest.fn around it merely records calls, which lets a test check
// that typing in a dialog does not redraw the grid. Jest hoists this call above the imports, so
// the factory fetches the real module itself.
jest.mock('../shared/CardGrid', () => ({
  CardGrid: jest.fn(jest.requireActual('../shared/CardGrid').CardGrid),
}));

jest.mock('@/ui/dialogs/sort/DragSortList', () => ({ DragSortList: () => null }));

/**
 * The outer id and the nested category id differ on purpose: a call that passed "other-corba"
 * instead of "corba" would fail the expectations below.
 */
const category = (id: string, order: number) => ({ id, order, category: { id: `other-${id}`, name: id } });
/**
 * Listed against their order: "corba" has order 1 and must come first, although "tatli" stands
 * before it.
 */
const CATEGORIES: Record<string, object[]> = {
  online: [category('tatli', 2), category('corba', 1)],
  empty: [],
};

const press = (name: string) => settle(() => fireEvent.press(screen.getByLabelText(name)));

/**
 * The spies have to be in place before render, because the page starts reading as soon as it
 * mounts.
 */
async function renderPage() {
  const menus = [
    { id: 'empty', name: 'Boş' },
    { id: 'online', name: 'Paket', useOnline: true },
  ];
  jest.spyOn(httpService, 'get').mockImplementation(async (...request) => {
    // String joins the arguments with commas, so the path is found whatever its position among
    // them. A request that matches none of the three fragments gets the menus.
    const path = String(request);
    if (path.includes('currencies')) return answer([{ id: 'eur' }, { id: 'tl', isDefault: true }]);
    if (path.includes('vats')) return answer({ dataList: [{ id: 'vat', name: '%10' }] });
    return answer(path.includes('property-groups') ? [] : menus);
  });
  jest
    .spyOn(menuService, 'getMenuCategories')
    .mockImplementation(async (menuId) => answer(CATEGORIES[menuId]));
  // Id and name are derived from the category asked for, "corba" giving "corba-1" and "Bir corba",
  // so a test can tell whose products are on screen.
  jest
    .spyOn(productService, 'getCategoryProducts')
    .mockImplementation(async (_, id) =>
      answer([{ id: `${id}-1`, product: { name: `Bir ${id}`, code: 'K' }, isActive: true }]),
    );
  render(
    <QueryClientProvider client={queryClient}>
      <ProductSettingsPage />
    </QueryClientProvider>,
  );
  // Seeing this product means that the menu and the category with the lowest order were selected
  // without a press.
  await screen.findByText('Bir corba');
  return hearAlerts();
}

// Without this, cached lists and the selected menu or category of one test would decide what the
// next one shows.
afterEach(() => {
  queryClient.clear();
  useProductsSettingsStore.getState().prodSClearProductSettings();
  useSettingsUI1Store.getState().resetProductSettState();
});

test('a menu of another branch gives way to the online menu, and a refused product keeps its form', async () => {
  // Set before rendering, and with an id that the stubbed menus do not contain, so the page has to
  // replace it.
  useProductsSettingsStore.getState().prodSSetSelectedMenu({ id: 'elsewhere', name: 'Eski' });
  const create = jest.spyOn(productService, 'createProduct').mockResolvedValueOnce(refusal());
  const alerts = await renderPage();

  // Forgets the calls of the first rendering; the check after the typing then counts just those
  // caused by the open dialog.
  jest.mocked(CardGrid).mockClear();
  fireEvent.press(screen.getByText('Ürün Ekle'));
  fireEvent.changeText(screen.getByLabelText('Ürün Adı *'), 'Çay Bardağı');
  fireEvent.changeText(screen.getByLabelText('Fiyat *'), '1.250,50');
  expect(CardGrid).not.toHaveBeenCalled();
  await press('Kaydet');
  // Nothing is typed again before the second save, so the values expected below prove that the
  // refused form kept its content.
  create.mockResolvedValueOnce(answer({}));
  await press('Kaydet');

  // "1.250,50" is read with a dot for thousands and a comma for decimals, giving 1250.5. The code
  // comes from the name, and "tl" is the currency marked as default.
  const sent = { code: 'CAYBARDAGI', price: 1250.5, vatTemplateId: 'vat', currencyId: 'tl' };
  expect(create).toHaveBeenLastCalledWith('online', 'corba', expect.objectContaining(sent));
  expect(alerts).toEqual(['Ürün oluşturulurken bir hata oluştu', 'Ürün başarıyla oluşturuldu']);
  expect(screen.queryByText('Kaydet')).toBeNull();
});

test('a switch writes to the category shown, and a menu without categories offers no action', async () => {
  const updateStatus = jest.spyOn(productServiceExtended, 'updateProductStatus').mockResolvedValue(refusal());
  const alerts = await renderPage();
  await press('tatli');
  await screen.findByText('Bir tatli');
  await press('Bir tatli aktif');
  // The product starts out active, so the switch sends false, under the category chosen last and
  // not the one the page opened with.
  expect(updateStatus).toHaveBeenCalledWith('online', 'tatli', 'tatli-1', false);
  expect(alerts).toEqual(['Ürün güncellenirken bir hata oluştu']);

  await press('Menü: Paket');
  fireEvent.press(screen.getByText('Boş'));
  await screen.findByText('Bu menüde kategori bulunmuyor');
  expect(screen.queryByText('Ürün Ekle')).toBeNull();
  expect(useProductsSettingsStore.getState().prodSSelectedCategory).toBeNull();
});

test('a product list that could not be read is not saved as an empty order', async () => {
  const order = jest.spyOn(productServiceExtended, 'orderProducts').mockResolvedValue(answer({}));
  const alerts = await renderPage();
  // Replaced only after the page has loaded "corba", so the read that is refused is the one for
  // "tatli".
  jest.mocked(productService.getCategoryProducts).mockResolvedValue(refusal());
  await press('tatli');
  // A refused read looks the same as an empty category here, which is why the sort dialog must not
  // save what it was given.
  await screen.findByText('Bu kategoride ürün bulunmuyor');
  fireEvent.press(screen.getByText('Sırala'));
  await press('Kaydet');
  expect(order).not.toHaveBeenCalled();
  expect(alerts).toEqual([]);
});

test('a combo menu with an unfilled row is refused, and the row shows in its closed group', async () => {
  // The spy may already exist from an earlier test, with its calls. They are cleared because the
  // calls are compared with an empty list below.
  const create = jest.spyOn(productService, 'createProduct').mockClear();
  const alerts = await renderPage();
  fireEvent.press(screen.getByText('Kombo Menü'));
  fireEvent.changeText(screen.getByLabelText('Ürün Adı *'), 'Menü 1');
  // This tab opens only when name and code are filled in. Typing the name was enough, as the code
  // follows from it.
  await pressText('Menü Ürünleri');
  expect(screen.getByText(/sorulması için/)).toBeOnTheScreen();
  await pressText('Ürün Grubu Ekle');
  fireEvent.changeText(screen.getByPlaceholderText('Grup adını giriniz'), 'Ana');
  await pressText('Ekle');
  await pressText('ANA');
  expect(screen.getByRole('button', { name: 'ANA' })).toBeCollapsed();
  // Leaves the groups tab with the group collapsed, so the save has to bring back both the tab and
  // the open group.
  await pressText('Genel');
  await press('Kaydet');
  expect([alerts, create.mock.calls]).toEqual([['Ana grubunda seçilmemiş ürün var'], []]);
  expect(screen.getByRole('button', { name: 'ANA' })).toBeExpanded();
});

test('an edit with an unreadable price is not sent', async () => {
  const update = jest.spyOn(productService, 'updateProduct').mockResolvedValue(answer({}));
  const alerts = await renderPage();
  await chooseCardAction('Bir corba', 'Düzenle');
  // Two dots and no comma: the text must count as unreadable and not be turned into some nearby
  // amount.
  fireEvent.changeText(screen.getByLabelText('Fiyat'), '1.250.00');
  await press('Kaydet');
  expect(update).not.toHaveBeenCalled();
  expect(alerts).toEqual([UNREADABLE_AMOUNT]);
});
