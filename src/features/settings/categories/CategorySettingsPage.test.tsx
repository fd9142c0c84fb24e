/*
 * Drives the whole category page through its visible controls and checks the requests it sends and
 * the alerts it raises. Reads are answered from a mutable cloud object, so a test can play another
 * till by replacing its categories between two steps. Most tests open the page with openPage,
 * press or type, save, and then compare the recorded bodies in full.
 */
import { answer, refusal } from '@dev/testing/answers';
import { press, renderCataloguePage } from '@dev/testing/cataloguePage';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeMap, makeTemplate, servePrinterData } from '@dev/testing/printing';
import { chooseCardAction, settle } from '@dev/testing/renderSettingsPage';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { MenuCategory } from '@/data/catalogue/catalogueTypes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import CategorySettingsPage from './CategorySettingsPage';

/**
 * The name defaults to the id, so a test can find a card by its id on the screen.
 */
const category = (id: string, order: number, parentCategoryId: string | null = null, name = id) => ({
  id,
  category: { name },
  order,
  parentCategoryId,
});
const TOPS = [category('A', 1), category('B', 2), category('C', 3)];
const TREE = [...TOPS, category('A1', 1, 'A'), category('A2', 2, 'A')];

async function openPage(categories: MenuCategory[] = TREE) {
  const cloud = { categories };
  // A URL containing "MenuId" is answered with the categories and any other with a single menu.
  // The categories are read from cloud at each request, so a later reassignment shows up in the
  // next read.
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => answer(url.includes('MenuId') ? cloud.categories : [{ id: 'm' }]));
  // The alerts are hooked before the page renders, so those raised by the first load are recorded
  // too.
  const page = { cloud, alerts: hearAlerts(), sent: renderCataloguePage(CategorySettingsPage) };
  // Waits for the first card or for the empty text, so that no test starts on the skeleton.
  await screen.findByText(categories.length ? 'A' : 'Henuz kategori bulunmuyor');
  return page;
}

async function enterNames(...names: string[]) {
  for (const name of names) {
    // The pattern matches the end of the placeholder, which lets the helper serve the dialogs of
    // both levels.
    fireEvent.changeText(screen.getByPlaceholderText(/adini girin\.\.\.$/), name);
    await press('Ekle');
    // Entry ids are made from the time.
    await act(() => new Promise((resolve) => setTimeout(resolve, 2)));
  }
}

test('the whole order is saved with each level numbered from 1, also during a search', async () => {
  const { sent } = await openPage();
  await press('C yukarı taşı');
  await press('A alt kategorileri');
  await press('A1 aşağı taşı');
  fireEvent.changeText(screen.getByPlaceholderText('Kategori Ara'), 'a2');
  // A stays because its sub-category A2 matches, and A1 stays with it. B is hidden, yet it must
  // still be in the saved order below.
  expect([screen.queryByText('B'), screen.queryByText('A1')]).toEqual([null, expect.anything()]);
  await press('Kaydet');
  // The keys are in sending order, each parent before its sub-categories: C moved above B gives C
  // 2 and B 3, and A1 moved below A2 gives A2 1 and A1 2.
  const orders = Object.entries({ A: 1, A2: 1, A1: 2, C: 2, B: 3 });
  expect(sent).toEqual([orders.map(([categoryId, order]) => ({ categoryId, order }))]);
  expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(true);
});

test('an order saved by another till stays, beside the own moves', async () => {
  const { sent, cloud } = await openPage([...TOPS, category('D', 4)]);
  // Replaced after the page has loaded, so only the read at the start of the save can bring in
  // this order.
  cloud.categories = [category('D', 1), category('A', 2), category('B', 3), category('C', 4)];
  await press('C yukarı taşı');
  await press('Kaydet');
  // The other till's order D, A, B, C is the base, and the own move puts C above B, which gives D
  // 1, A 2, C 3, B 4.
  const orders = Object.entries({ D: 1, A: 2, C: 3, B: 4 });
  expect(sent).toEqual([orders.map(([categoryId, order]) => ({ categoryId, order }))]);
});

test('a reopened page shows the order that another till has saved', async () => {
  const { cloud } = await openPage(TOPS);
  screen.unmount();
  cloud.categories = [category('C', 1), category('A', 2), category('B', 3)];
  renderCataloguePage(CategorySettingsPage);
  await screen.findByText('A');
  // The card of A may come from the cached list, so the test lets the fresh read finish before it
  // looks at the order.
  await settle();
  // C is now first and cannot move up. In the old order it was last and could.
  expect(screen.getByLabelText('C yukarı taşı')).toBeDisabled();
});

test('no order is sent for an empty list, which may be a failed read', async () => {
  const { sent, alerts } = await openPage([]);
  // The menu picker must be there first; without a menu the save would stop for that reason and
  // the test would prove nothing about the empty list.
  await screen.findByLabelText(/^Menü:/);
  await press('Kaydet');
  expect([sent, alerts]).toEqual([[], []]);
});

test('new sub-categories are numbered after the existing ones and shown expanded', async () => {
  const { sent, alerts, cloud } = await openPage();
  await chooseCardAction('A', 'Alt Kategori Ekle');
  // " A3 " is trimmed, "a3" is refused as a duplicate regardless of case, and the blank name is
  // refused as missing. Two names remain.
  await enterNames(' A3 ', 'a3', ' ', 'A4');
  cloud.categories = [...TREE, category('A3', 3, 'A'), category('A4', 4, 'A')];
  await press('Kaydet');
  // A already has two sub-categories, so the new ones get 3 and 4.
  const categories = [3, 4].map((order) => ({ name: `A${order}`, order, parentCategoryId: 'A' }));
  expect(sent).toEqual([{ categories }]);
  expect(alerts).toEqual([
    'Bu alt kategori zaten listede',
    'Alt kategori adi zorunludur',
    '2 alt kategori basariyla olusturuldu',
  ]);
  // A was never expanded by hand, so A4 is visible only because the save expands its parent.
  await screen.findByText('A4');
});

test('a rename with the return key keeps the parent and the stored order, and its reload keeps unsaved moves', async () => {
  const { sent, cloud } = await openPage();
  await press('A alt kategorileri');
  await press('A2 yukarı taşı');
  await chooseCardAction('A2', 'Duzenle');
  fireEvent.changeText(screen.getByLabelText('Alt Kategori Adi'), ' Ayran ');
  // Set before the submit, so that the reload after the write already returns the new name.
  cloud.categories = [...TOPS, category('A1', 1, 'A'), category('A2', 2, 'A', 'Ayran')];
  await settle(() => fireEvent(screen.getByLabelText('Alt Kategori Adi'), 'submitEditing'));
  // The order is the stored 2, although the unsaved move has put A2 first in the list.
  expect(sent).toEqual([
    { categoryId: 'A2', name: 'Ayran', order: 2, isActive: true, parentCategoryId: 'A' },
  ]);
  // A disabled up button shows that the renamed entry is still first, so the reload has not undone
  // the move.
  expect(await screen.findByLabelText('Ayran yukarı taşı')).toBeDisabled();
});

test('a save takes the name that is typed but not in the list yet', async () => {
  const { sent } = await openPage();
  await press('Yeni Kategori Ekle');
  await enterNames('Meze');
  fireEvent.changeText(screen.getByPlaceholderText(/adini girin\.\.\.$/), 'Salata');
  await press('Kaydet');
  expect(sent.at(-1)).toMatchObject({ categories: [{ name: 'Meze' }, { name: 'Salata' }] });
});

// In the first case the only kitchen map is bound to category A, so a new category reaches no
// kitchen printer and one warning is due. The bill map covers all categories but has another
// trigger and does not count. In the second case the grill map has no category and takes the new
// one too.
test.each([
  ['only by category', [makeMap('bar', 'kitchen', { menuCategoryId: 'A' }), makeMap('bar', 'bill')], 1],
  [
    'also for all categories',
    [makeMap('bar', 'kitchen', { menuCategoryId: 'A' }), makeMap('grill', 'kitchen')],
    0,
  ],
])(
  'a new category that no printer gets is named: kitchen slips are redirected %s',
  async (_, maps, count) => {
    const { alerts } = await openPage();
    const templates = [
      makeTemplate('kitchen', { printTrigger: 2 }),
      makeTemplate('bill', { printTrigger: 1 }),
    ];
    servePrinterData([], templates, maps);
    await press('Yeni Kategori Ekle');
    await enterNames('Meze');
    await press('Kaydet');
    expect(alerts.filter((text) => text.includes('mutfak yazıcısına gitmiyor'))).toHaveLength(count);
  },
);

test('without a menu, a new category is kept and the reason is given', async () => {
  // Each read returns an empty list, so there is no menu to select and the add stops before any
  // request.
  jest.spyOn(httpService, 'get').mockResolvedValue(answer([]));
  const alerts = hearAlerts();
  renderCataloguePage(CategorySettingsPage);
  await screen.findByLabelText('Yeni Kategori Ekle');
  await press('Yeni Kategori Ekle');
  await enterNames('Meze');
  await press('Kaydet');
  expect(alerts).toEqual([expect.stringContaining('menü')]);
  // This is the check itself: getByDisplayValue throws if the typed name is gone.
  screen.getByDisplayValue('Meze');
});

test("a failed save of a menu's first categories keeps the names", async () => {
  await openPage([]);
  await screen.findByLabelText(/^Menü:/);
  // The refusal comes after 30 ms, which leaves time for the page to swap to the skeleton while
  // the first save is pending. The wait of 60 ms below outlasts it.
  jest
    .mocked(httpService.post)
    .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 30, refusal())));
  await screen.findByLabelText('Yeni Kategori Ekle');
  await press('Yeni Kategori Ekle');
  await enterNames('Meze');
  await press('Kaydet');
  await act(() => new Promise((resolve) => setTimeout(resolve, 60)));
  expect(screen.getByDisplayValue('Meze')).toBeOnTheScreen();
});
