/*
 * Checks for many settings dialogs that a save keeps what another till has stored meanwhile.
 * `CASES` describes each dialog as data: its page, its paths, a record and the edits made by both
 * sides. One plain object plays the server's record: reads answer from it and writes are merged
 * into it. The first test lets both sides change it and then breaks the connection, the second
 * deletes the record while it is being edited. The last one cancels a dialog in the middle of a
 * save.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useOpenQuestions } from '@/ui/feedback/askChoice';
import { BranchSettingsPageInner } from './branches/BranchSettingsPage';
import { BranchGroupListInner } from './branches/groups/BranchGroupList';
import CategorySettingsPage from './categories/CategorySettingsPage';
import CustomerScreenSettingsPage from './customerDisplay/CustomerScreenSettingsPage';
import { CustomerSettingsPageInner } from './customers/CustomerSettingsPage';
import DepartmentSettingsPage from './departments/DepartmentSettingsPage';
import IntegrationSettingsPage from './integrations/page/IntegrationSettingsPage';
import MenuSettingsPage from './menus/MenuSettingsPage';
import PriceTagSettingsPage from './priceLists/PriceTagSettingsPage';
import PrinterSettingsPage from './printers/PrinterSettingsPage';
import ProductSettingsPage from './products/ProductSettingsPage';
import FeatureGroupSettingsPage from './propertyGroups/FeatureGroupSettingsPage';
import GiftVoidSettingsPage from './reasons/GiftVoidSettingsPage';
import { RestaurantSettingsPageInner } from './restaurant/RestaurantSettingsPage';
import { useSettingsUI1Store } from './store/ui1/settingsUI1Store';
import { useSettingsUI2Store } from './store/ui2/settingsUI2Store';
import TableSettingsPage from './tables/TableSettingsPage';
import TicketLabelSettingsPage from './ticketLabels/TicketLabelSettingsPage';
import { UserSettingsPageInner } from './users/UserSettingsPage';

type Members = Record<string, unknown>;
/**
 * The second part lists the members that the record must show after the save. They are compared
 * with `toMatchObject`, so members left out are not checked, but an array must have exactly the
 * listed length and order.
 */
type Edit = [edit: () => unknown, saved: Members];

/**
 * To add a dialog, give it an entry in `CASES`. The optional members exist for pages whose paths,
 * bodies or way of opening differ from the usual.
 */
interface Case {
  page: ComponentType;
  /** The path that lists the record. */
  path: string;
  /** The response of that path. */
  listOf?: (record: Members) => unknown;
  /**
   * Comes without an id. The tests add the id "r", which is also the end of the path for a single
   * read.
   */
  record: Members;
  /** Finds the record in the body of a write. */
  sent?: (body: never) => Members;
  /**
   * Lists that the page needs besides its own, by path. For the user the other till picks the role
   * "cashier", which is not among the roles given here, so a role that cannot be offered has to
   * survive as well.
   */
  otherReads?: Record<string, unknown>;
  /**
   * Brings the dialog or form onto the screen. Without it, `edit` goes through the card's menu.
   */
  open?: () => unknown;
  /**
   * What this till types first, while the other till's change is not on its screen yet.
   */
  mine: Edit;
  /** What another till saves while the dialog is open. */
  theirs: Members;
  /** Changes the other till's member. Missing for a dialog that offers no save after a failed read. */
  later?: Edit;
}

/**
 * Returns a function, so the field is looked up when the step runs and not when the table is
 * built. The last match is taken, which matters where a label occurs more than once, as with the
 * rows of a list.
 */
const type = (label: string, text: string) => () =>
  fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text);
const press = (label: string) => () => fireEvent.press(screen.getAllByLabelText(label).at(-1)!);

/**
 * Opens the first card's menu and answers it through the store of open questions instead of
 * pressing a rendered choice. If no question is open, nothing happens here and the test fails at
 * the next field it looks for.
 */
async function edit() {
  fireEvent.press((await screen.findAllByLabelText(/ işlemleri$/))[0]!);
  const [question] = useOpenQuestions.getState();
  // Both spellings, with "ü" and with "u", occur as labels.
  const choice = question?.choices.find(({ text }) => /^D[uü]zenle$/.test(text));
  await settle(() => question?.settle(choice?.answer));
}

/**
 * This integration keeps its settings as JSON text in one member. Two tills that change different
 * settings thus change the same `value`, and the merge has to look inside it.
 */
const callerId = (webhookUrl: string, isLogEnable: boolean) =>
  JSON.stringify({ isEnable: true, webhookUrl, isLogEnable });

const priceOf = (portionId: string, price: number) => ({
  portionId,
  price,
  isSalable: true,
  useThisPrice: true,
});

/**
 * The id "m" is also part of the product paths, so the cases that use this list depend on it.
 */
const MENUS = { menus: [{ id: 'm', name: 'Menü' }] };

/**
 * The property as the other till leaves it, with price 7 instead of 5. It is used for that till's
 * change and for the expected result alike.
 */
const HOT = { id: 'aci', name: 'Acı', price: 7 };

/**
 * `theirs` and `mine` mostly touch different members. Where they share a list, as in the property
 * group, the expected value holds the other till's entries and the new one. For the category and
 * the product the expected `name` stands at the top level, where the write puts it, although the
 * record that is read nests it.
 */
const CASES: Record<string, Case> = {
  customer: {
    page: CustomerSettingsPageInner,
    path: 'customers',
    record: { firstName: 'Can', lastName: 'Öz', phoneNumber: '+905551112233' },
    mine: [type('Ad *', 'Ali'), { firstName: 'Ali' }],
    theirs: { lastName: 'Er' },
    later: [type('Soyad *', 'Su'), { lastName: 'Su' }],
  },
  menu: {
    page: MenuSettingsPage,
    path: 'menus',
    record: { name: 'Kış', isActive: true, useOnline: false },
    mine: [type('Menü Adı', 'Yaz'), { name: 'Yaz' }],
    theirs: { useOnline: true },
    later: [press('Menü Aktif/Pasif'), { isActive: false }],
  },
  user: {
    page: UserSettingsPageInner,
    path: 'users',
    record: {
      fullName: 'Can',
      email: 'can@x.co',
      phoneNumber: '5551112233',
      pinCode: '1111',
      roleId: 'waiter',
      branches: [],
    },
    otherReads: { roles: [{ id: 'waiter', name: 'Garson' }] },
    mine: [type('Telefon *', '5554443322'), { phoneNumber: '5554443322' }],
    theirs: { pinCode: '2222', roleId: 'cashier' },
    later: [type('E-Mail *', 'ali@x.co'), { email: 'ali@x.co' }],
  },
  'property group': {
    page: FeatureGroupSettingsPage,
    path: 'menus/property-groups',
    record: { name: 'Sos', code: 'SOS', properties: [{ id: 'aci', name: 'Acı', price: 5 }] },
    mine: [
      async () => {
        // The dialog was opened with one property, so the new row is the second on this screen.
        // The server already holds a second one, "tatli", and the result must list all three.
        await pressText('Özellik Ekle');
        type('2. özellik adı', 'Ekşi')();
        press('Adet seçimi aktif')();
      },
      { propertyQuantity: true, properties: [HOT, { id: 'tatli' }, { name: 'Ekşi' }] },
    ],
    theirs: { includeProductPrice: false, properties: [HOT, { id: 'tatli', name: 'Tatlı', price: 3 }] },
    later: [press('Fiyat ürüne dahil edilsin'), { includeProductPrice: true }],
  },
  category: {
    page: CategorySettingsPage,
    path: 'menus/categories',
    record: { category: { name: 'Çorba' }, order: 1, isActive: true, parentCategoryId: null },
    otherReads: MENUS,
    mine: [type('Kategori Adi', 'Çorbalar'), { name: 'Çorbalar' }],
    theirs: { order: 4 },
    later: [type('Kategori Adi', 'Sıcaklar'), { name: 'Sıcaklar' }],
  },
  reason: {
    page: GiftVoidSettingsPage,
    path: 'definitions/lookups',
    record: { type: 'GiftReason', value: 'Özür' },
    mine: [type('İkram Nedeni *', 'Geç kaldı'), { value: 'Geç kaldı' }],
    theirs: {},
    later: [type('İkram Nedeni *', 'Soğuk'), { value: 'Soğuk' }],
  },
  table: {
    page: TableSettingsPage,
    path: 'layout/regions/salon/tables',
    record: { name: 'Masa 1', isActive: true },
    // Tables are written as a list inside the body. The single entry is the edited record.
    sent: ({ tables }: { tables: [Members] }) => tables[0],
    otherReads: { 'layout/regions': [{ id: 'salon', name: 'Salon', isActive: true }] },
    mine: [type('Masa Adı', 'Köşe'), { name: 'Köşe' }],
    theirs: { isActive: false },
    later: [press('Pasif'), { isActive: true }],
  },
  'ticket label': {
    page: TicketLabelSettingsPage,
    path: 'tags/ticket-tags',
    record: {
      name: 'Servis',
      ticketTagGroupType: 'ServiceFree',
      ticketTags: [{ id: 'pay', name: 'Pay', price: 10, serviceFreeType: 'Round' }],
    },
    mine: [
      () => pressText('Zorunlu Seçim'),
      { forceValue: true, useWithPermission: false, freeTagging: false },
    ],
    theirs: { terminalActive: true, posActive: true },
    later: [type('Değer', '12'), { ticketTags: [{ id: 'pay', price: 12 }] }],
  },
  area: {
    page: TableSettingsPage,
    path: 'layout/regions',
    record: { name: 'Salon', isActive: true, order: 1 },
    // Areas are wrapped in the same way, under `regions`.
    sent: ({ regions }: { regions: [Members] }) => regions[0],
    // Areas have no card of their own here. They are edited together in a dialog reached from the
    // table page.
    open: () => pressText('Alanları Düzenle'),
    mine: [type('1. alanın adı', 'Bahçe'), { name: 'Bahçe' }],
    theirs: { order: 3 },
    later: [press('Salon aktif'), { isActive: false }],
  },
  printer: {
    page: PrinterSettingsPage,
    path: 'printers',
    record: { name: 'Bar', ipAddress: '10.0.0.5', port: 9100, isActive: true },
    // The printer's menu shows its choices on the screen, so they are pressed there.
    // `findByLabelText` accepts a single match, which holds because one printer is listed.
    open: async () => {
      fireEvent.press(await screen.findByLabelText(/ işlemleri$/));
      await pressText('Düzenle');
    },
    mine: [type('Yazıcı Adı *', 'Mutfak'), { name: 'Mutfak' }],
    theirs: { ipAddress: '10.0.0.6', hasCashDrawer: true },
    later: [type('Yazıcı Adı *', 'Teras'), { name: 'Teras' }],
  },
  department: {
    page: DepartmentSettingsPage,
    path: 'departments',
    record: { name: 'Salon', type: 1, posMenuId: 'm', terminalMenuId: 'm', isActive: true },
    otherReads: { menus: [{ id: 'm' }, { id: 'gece' }], 'layout/regions': [], 'tags/ticket-tags': [] },
    mine: [press('Ürünleri Ayırarak İşlem Yap'), { isSplitTicketItems: true }],
    theirs: { posMenuId: 'gece' },
    later: [type('Departman Adı *', 'Teras'), { name: 'Teras' }],
  },
  branch: {
    page: BranchSettingsPageInner,
    path: 'branches',
    record: { name: 'Moda', isActive: true, currencyId: 'tl' },
    otherReads: {
      'definitions/currencies': [
        { id: 'tl', name: 'Lira' },
        { id: 'eur', name: 'Euro' },
      ],
    },
    mine: [type('Şube Adı *', 'Bebek'), { name: 'Bebek' }],
    theirs: { currencyId: 'eur' },
    later: [type('Adres', 'Sahil'), { address: 'Sahil' }],
  },
  'branch group': {
    page: BranchGroupListInner,
    path: 'branch-groups',
    record: { name: 'İç', color: '#111111', isActive: true, branches: [{ branchId: 'moda' }] },
    // A write names the branches by id only, whereas a read gives objects. Turning the ids back
    // into objects lets the next read and the comparison see the usual shape.
    sent: ({ branchIds, ...group }: Members & { branchIds: string[] }) => ({
      ...group,
      branches: branchIds.map((branchId) => ({ branchId })),
    }),
    otherReads: {
      branches: ['moda', 'bebek', 'kadikoy'].map((id) => ({ id, name: id, isActive: true })),
    },
    mine: [
      () => pressText('bebek'),
      { branches: [{ branchId: 'moda' }, { branchId: 'kadikoy' }, { branchId: 'bebek' }] },
    ],
    theirs: { color: '#222222', branches: [{ branchId: 'moda' }, { branchId: 'kadikoy' }] },
  },
  'price list': {
    page: PriceTagSettingsPage,
    path: 'tags/price-tags',
    record: { name: 'Gece', menuId: 'm', isActive: true, priceTagProducts: [priceOf('cay', 30)] },
    // The prices are called `products` in the body and `priceTagProducts` in the record.
    sent: ({ products, ...list }: Members) => ({ ...list, priceTagProducts: products }),
    otherReads: {
      ...MENUS,
      'menus/m/products': ['cay', 'kahve'].map((id) => ({
        product: { name: id },
        portions: [{ id, name: 'Tek', price: 20 }],
      })),
    },
    mine: [
      type('kahve Tek fiyatı', '45'),
      {
        priceTagProducts: [
          { portionId: 'cay', price: 35 },
          { portionId: 'kahve', price: 45 },
        ],
      },
    ],
    theirs: { name: 'Gece 2', priceTagProducts: [priceOf('cay', 35)] },
  },
  'customer display': {
    page: CustomerScreenSettingsPage,
    path: 'branches/screen',
    // The path answers with the display itself and not with a list.
    listOf: (display) => display,
    record: { businessName: 'Deniz', subTitle: 'Balık', logo: '/a.png', images: [] },
    open: () => pressText('Düzenle'),
    mine: [type('İşletme Adı *', 'Derya'), { businessName: 'Derya' }],
    theirs: { generalFontSize: 20, images: [{ id: 'a', imageUrl: '/b.png', imageOrder: 1 }] },
    later: [type('Genel Yazı Boyutu *', '22'), { generalFontSize: 22 }],
  },
  'restaurant settings record': {
    page: RestaurantSettingsPageInner,
    path: 'branches/settings',
    // One settings record per branch, wrapped in `settings`.
    listOf: (settings) => ({ settings }),
    record: {
      generalSettings: {
        restaurantName: 'Deniz',
        openingTime: '08:00',
        closingTime: '23:00',
        socketAddress: 'x',
        initialTicketNumber: 1,
        initialDailyTicketNumber: 1,
      },
      usedPaymentTypes: [{ id: 'n', name: 'Nakit' }],
      usedCurrencies: [{ id: 't', name: 'TL' }],
      usedVats: [{ id: 'v', name: 'KDV' }],
    },
    // The form is part of the page, so opening means no more than waiting for its first field.
    open: () => screen.findByLabelText('Restoran Adı *'),
    mine: [type('Restoran Adı *', 'Derya'), { generalSettings: { restaurantName: 'Derya' } }],
    theirs: {
      usedPaymentTypes: [
        { id: 'n', name: 'Nakit' },
        { id: 'k', name: 'Kart' },
      ],
    },
    later: [type('Gün Bitiş *', '22:30'), { generalSettings: { closingTime: '22:30' } }],
  },
  'caller ID integration': {
    page: IntegrationSettingsPage,
    path: 'integrations',
    record: { integrationCompanyType: 'CallerId', isActive: true, value: callerId('http://a', false) },
    // The action is chosen by the card's title, and the wait for the field is needed because the
    // edits that follow look it up at once.
    open: async () => {
      await chooseCardAction('Caller ID', 'Düzenle');
      await screen.findByLabelText('CallerID URL *');
    },
    mine: [type('CallerID URL *', 'http://b'), { value: callerId('http://b', true) }],
    theirs: { value: callerId('http://a', true) },
    later: [press('Log Kaydı'), { value: callerId('http://b', false) }],
  },
  product: {
    page: ProductSettingsPage,
    path: 'menus/m/categories/c/products',
    record: {
      product: { name: 'Çay' },
      code: 'CAY',
      price: 10,
      portions: [{ id: 'p', name: 'Tek', portionCode: 'T', price: 10 }],
    },
    otherReads: { ...MENUS, 'menus/categories': [{ id: 'c', category: { name: 'İçecek' } }] },
    mine: [
      async () => {
        // Portions are on the details tab. After the new row is added, the last "Ad *" and "Kod *"
        // belong to it, so the existing portion "p" stays untouched.
        await pressText('Detaylar');
        await pressText('Porsiyon Ekle');
        type('Ad *', 'Duble')();
        type('Kod *', 'D')();
      },
      { portions: [{ id: 'p', price: 12 }, { name: 'Duble' }] },
    ],
    theirs: { price: 12, portions: [{ id: 'p', name: 'Tek', portionCode: 'T', price: 12 }] },
    later: [type('Ürün Adı *', 'Demli Çay'), { name: 'Demli Çay' }],
  },
};

// The cache is shared by the tests and all of them use the id "r", so a leftover entry could
// answer for another case.
afterEach(() => queryClient.clear());

test.each(Object.entries(CASES))(
  'two tills that edit a %s keep what the other has saved',
  async (_, example) => {
    // By default the body of a write has the shape of the record, and the dialog is opened from
    // the card's menu.
    const { page: Page, path, sent = (body: Members) => body, open = edit, mine, theirs, later } = example;
    const { listOf = (record: Members) => ({ dataList: [record] }) } = example;
    const alerts = hearAlerts();
    useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
    // Drafts, open dialogs and search texts survive in these stores, and the same page can appear
    // in more than one case.
    useSettingsUI1Store.getState().resetSettingsUI1State();
    useSettingsUI2Store.getState().resetSettingsUI2State();
    // Plays the server's copy. The spread creates a new object, so the case in `CASES` keeps its
    // original values for the deletion test. Answers carry a JSON copy of it, so a later change
    // here does not leak into data that the page has already received.
    const record: Members = { id: 'r', ...example.record };
    // Reads work until the first write, fail after it, and work again once this is true.
    let isBackOnline = false;
    // The first save is carried out, but the list cannot be read after it.
    const read = (data: unknown) => () =>
      writes.length > 0 && !isBackOnline ? refusal() : answer(JSON.parse(JSON.stringify(data)));
    const readList = (dataList: unknown) => read({ dataList });
    const otherReads = Object.entries(example.otherReads ?? {});
    // The handlers use `writes`, which gets its value from this very call. They must therefore not
    // run before `renderSettingsPage` has returned.
    const writes: [string, unknown][] = renderSettingsPage(<Page />, {
      ...Object.fromEntries(otherReads.map(([other, data]) => [`GET ${other}`, readList(data)])),
      // The list and the single read serve the same object, so it does not matter which of them a
      // dialog uses to refresh its record.
      [`GET ${path}`]: () => read(listOf(record))(),
      [`GET ${path}/r`]: () => read(record)(),
    });
    // Presses the last save button and then merges what was sent, as the server would. The merge
    // is shallow: a list or nested object in the body replaces the stored one completely, so a
    // body with outdated entries would wipe out the other till's.
    const save = async () => {
      // Remembered so that a write from an earlier save is not merged again.
      const count = writes.length;
      await settle(() => fireEvent.press(screen.getAllByLabelText(/^(Kaydet|G[uü]ncelle)$/).at(-1)!));
      for (const [, body] of writes.slice(count)) Object.assign(record, sent(body as never));
    };

    await open();
    // Happens after the dialog has read the record and without telling the page, so the screen
    // shows old values when the typing starts.
    Object.assign(record, theirs);
    await mine[0]();
    await settle();
    await save();
    // `mine` is spread last because it states the combined result for members that both tills
    // changed. For the price list that is 35 for "cay", set by the other till, and 45 for "kahve",
    // typed here.
    expect(record).toMatchObject({ ...theirs, ...mine[1] });

    if (!later) return;
    // From here on reads are refused, because a write has been made. The dialog can open with the
    // list that is still in the cache.
    const count = writes.length;
    await open();
    await later[0]();
    await settle();
    await save();
    // The record cannot be compared with the server's, so the save has to stop and say so rather
    // than send outdated members.
    expect(writes).toHaveLength(count);
    expect(alerts.at(-1)).toMatch('Kaydedilmedi');
    isBackOnline = true;
    // The dialog is still open with the typed text, and saving again is enough once the server
    // answers.
    await save();
    // The spread is shallow too. For the restaurant settings `later` replaces the expected
    // `generalSettings` of `mine`, so the closing time is checked at the end and the name is not.
    expect(record).toMatchObject({ ...theirs, ...mine[1], ...later[1] });
  },
);

// An integration without a record gets one.
const DELETABLE = Object.entries(CASES).filter(
  ([name, { listOf }]) => !listOf && name !== 'caller ID integration',
);

// Covers the dialogs whose record is an entry of a list. Those with a `listOf` have a single
// record that belongs to the branch.
test.each(DELETABLE)('a %s that another till has deleted is not stored again', async (_, example) => {
  const { page: Page, path, open = edit, mine } = example;
  const alerts = hearAlerts();
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  useSettingsUI1Store.getState().resetSettingsUI1State();
  useSettingsUI2Store.getState().resetSettingsUI2State();
  const record = { id: 'r', ...example.record };
  // Switches both reads together: the list becomes empty and the single read is refused. Either
  // way of refreshing must lead to the same result.
  let isDeleted = false;
  const otherReads = Object.entries(example.otherReads ?? {});
  const writes = renderSettingsPage(<Page />, {
    ...Object.fromEntries(
      otherReads.map(([other, dataList]) => [`GET ${other}`, () => answer({ dataList })]),
    ),
    [`GET ${path}`]: () => answer({ dataList: isDeleted ? [] : [record] }),
    [`GET ${path}/r`]: () => (isDeleted ? refusal('Bulunamadı') : answer(record)),
  });
  await open();
  await mine[0]();
  await settle();
  // Set after the typing, so the dialog is open and filled, and the read made for the save is the
  // one that discovers the deletion.
  isDeleted = true;
  await settle(() => fireEvent.press(screen.getAllByLabelText(/^(Kaydet|G[uü]ncelle)$/).at(-1)!));
  // Exactly one alert and no write. Sending the record anyway could bring back what the other till
  // has removed.
  expect([writes, alerts]).toEqual([[], ['Kaydedilmedi: değiştirdiğiniz kayıt silinmiş.']]);
});

test('a dialog that is cancelled while its record is read again saves nothing', async () => {
  const alerts = hearAlerts();
  useSettingsUI2Store.getState().resetSettingsUI2State();
  const menus = answer({ dataList: [{ id: 'r', name: 'Kış', isActive: true }] });
  // While undefined, the list is answered at once. Once set, every further read waits for this one
  // promise.
  let reading: Promise<typeof menus> | undefined;
  // Replaced by the promise's executor, which runs immediately, so the real function is in place
  // before the save is pressed.
  let finish = () => {};
  const writes = renderSettingsPage(<MenuSettingsPage />, { 'GET menus': () => reading ?? menus });
  await edit();
  await settle(type('Menü Adı', 'Yaz'));
  // Has to come after the dialog is open, or the page would never show its card.
  reading = new Promise((resolve) => (finish = () => resolve(menus)));
  await settle(press('Kaydet'));
  // The save is waiting for its read at this point and has sent nothing yet.
  await settle(press('İptal'));
  // The answer arrives after the cancel. A save that did not check for this would now go on and
  // write "Yaz".
  await settle(() => finish());
  // The user is told that the changes were dropped, since the save had already been pressed.
  expect([writes, alerts]).toEqual([[], [expect.stringContaining('değişiklikler kaydedilmedi')]]);
});
