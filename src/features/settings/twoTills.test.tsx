import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useOpenQuestions } from '@/ui/feedback/askChoice';
import { BranchSettingsPageInner } from './branches/BranchSettingsPage';
import CategorySettingsPage from './categories/CategorySettingsPage';
import { CustomerSettingsPageInner } from './customers/CustomerSettingsPage';
import DepartmentSettingsPage from './departments/DepartmentSettingsPage';
import IntegrationSettingsPage from './integrations/page/IntegrationSettingsPage';
import MenuSettingsPage from './menus/MenuSettingsPage';
import PrinterSettingsPage from './printers/PrinterSettingsPage';
import ProductSettingsPage from './products/ProductSettingsPage';
import FeatureGroupSettingsPage from './propertyGroups/FeatureGroupSettingsPage';
import GiftVoidSettingsPage from './reasons/GiftVoidSettingsPage';
import { useSettingsUI1Store } from './store/ui1/settingsUI1Store';
import { useSettingsUI2Store } from './store/ui2/settingsUI2Store';
import TableSettingsPage from './tables/TableSettingsPage';
import TicketLabelSettingsPage from './ticketLabels/TicketLabelSettingsPage';
import { UserSettingsPageInner } from './users/UserSettingsPage';

type Members = Record<string, unknown>;
type Edit = [edit: () => unknown, saved: Members];

interface Case {
  page: ComponentType;
  /** The path that lists the record. */
  path: string;
  record: Members;
  /** Finds the record in the body of a write. */
  sent?: (body: never) => Members;
  otherReads?: Record<string, unknown>;
  open?: () => unknown;
  mine: Edit;
  /** What another till saves while the dialog is open. */
  theirs: Members;
  /** Changes the other till's member. */
  later: Edit;
}

const type = (label: string, text: string) => () => fireEvent.changeText(screen.getByLabelText(label), text);
const press = (label: string) => () => fireEvent.press(screen.getAllByLabelText(label).at(-1)!);

async function edit() {
  fireEvent.press((await screen.findAllByLabelText(/ işlemleri$/))[0]!);
  const [question] = useOpenQuestions.getState();
  const choice = question?.choices.find(({ text }) => /^D[uü]zenle$/.test(text));
  await settle(() => question?.settle(choice?.answer));
}

const callerId = (webhookUrl: string, isLogEnable: boolean) =>
  JSON.stringify({ isEnable: true, webhookUrl, isLogEnable });

const MENUS = { menus: [{ id: 'm', name: 'Menü' }] };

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
    mine: [type('Özellik Grubu Adı*', 'Soslar'), { name: 'Soslar' }],
    theirs: {
      properties: [
        { id: 'aci', name: 'Acı', price: 7 },
        { id: 'tatli', name: 'Tatlı', price: 3 },
      ],
    },
    later: [type('Özellik Grubu Kodu*', 'SOS2'), { code: 'SOS2' }],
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
    mine: [type('Adisyon Etiketi Adı *', 'Servis Payı'), { name: 'Servis Payı' }],
    theirs: { forceValue: true },
    later: [type('Değer', '12'), { ticketTags: [{ id: 'pay', price: 12 }] }],
  },
  area: {
    page: TableSettingsPage,
    path: 'layout/regions',
    record: { name: 'Salon', isActive: true, order: 1 },
    sent: ({ regions }: { regions: [Members] }) => regions[0],
    open: () => pressText('Alanları Düzenle'),
    mine: [type('1. alanın adı', 'Bahçe'), { name: 'Bahçe' }],
    theirs: { order: 3 },
    later: [press('Salon aktif'), { isActive: false }],
  },
  printer: {
    page: PrinterSettingsPage,
    path: 'printers',
    record: { name: 'Bar', ipAddress: '10.0.0.5', port: 9100, isActive: true },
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
    mine: [type('Departman Adı *', 'Bar'), { name: 'Bar' }],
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
  'caller ID integration': {
    page: IntegrationSettingsPage,
    path: 'integrations',
    record: { integrationCompanyType: 'CallerId', isActive: true, value: callerId('http://a', false) },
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
    mine: [type('Ürün Kodu *', 'CAY2'), { code: 'CAY2' }],
    theirs: { price: 12, portions: [{ id: 'p', name: 'Tek', portionCode: 'T', price: 12 }] },
    later: [type('Ürün Adı *', 'Demli Çay'), { name: 'Demli Çay' }],
  },
};

afterEach(() => queryClient.clear());

test.each(Object.entries(CASES))(
  'two tills that edit a %s keep what the other has saved',
  async (_, example) => {
    const { page: Page, path, sent = (body: Members) => body, open = edit, mine, theirs, later } = example;
    const alerts = hearAlerts();
    useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
    useSettingsUI1Store.getState().resetSettingsUI1State();
    useSettingsUI2Store.getState().resetSettingsUI2State();
    const record: Members = { id: 'r', ...example.record };
    let isBackOnline = false;
    // The first save is carried out, but the list cannot be read after it.
    const read = (data: unknown) => () =>
      writes.length > 0 && !isBackOnline ? refusal() : answer(JSON.parse(JSON.stringify(data)));
    const readList = (dataList: unknown) => read({ dataList });
    const otherReads = Object.entries(example.otherReads ?? {});
    const writes: [string, unknown][] = renderSettingsPage(<Page />, {
      ...Object.fromEntries(otherReads.map(([other, data]) => [`GET ${other}`, readList(data)])),
      [`GET ${path}`]: () => readList([record])(),
      [`GET ${path}/r`]: () => read(record)(),
    });
    const save = async () => {
      const count = writes.length;
      await settle(() => fireEvent.press(screen.getAllByLabelText(/^(Kaydet|G[uü]ncelle)$/).at(-1)!));
      for (const [, body] of writes.slice(count)) Object.assign(record, sent(body as never));
    };

    await open();
    Object.assign(record, theirs);
    await settle(mine[0]);
    await save();
    expect(record).toMatchObject({ ...theirs, ...mine[1] });

    const count = writes.length;
    await open();
    await settle(later[0]);
    await save();
    expect(writes).toHaveLength(count);
    expect(alerts.at(-1)).toMatch('Kaydedilmedi');
    isBackOnline = true;
    await save();
    expect(record).toMatchObject({ ...theirs, ...mine[1], ...later[1] });
  },
);

test('a record that another till has deleted is not stored again', async () => {
  const alerts = hearAlerts();
  useSettingsUI2Store.getState().resetSettingsUI2State();
  const menus = [{ id: 'r', name: 'Kış', isActive: true }];
  const writes = renderSettingsPage(<MenuSettingsPage />, {
    'GET menus': () => answer({ dataList: [...menus] }),
  });
  await edit();
  await settle(type('Menü Adı', 'Yaz'));
  menus.length = 0;
  await settle(press('Kaydet'));
  expect([writes, alerts]).toEqual([[], ['Kaydedilmedi: bu kayıt silinmiş.']]);
});

test('a dialog that is cancelled while its record is read again saves nothing', async () => {
  const alerts = hearAlerts();
  useSettingsUI2Store.getState().resetSettingsUI2State();
  const menus = answer({ dataList: [{ id: 'r', name: 'Kış', isActive: true }] });
  let reading: Promise<typeof menus> | undefined;
  let finish = () => {};
  const writes = renderSettingsPage(<MenuSettingsPage />, { 'GET menus': () => reading ?? menus });
  await edit();
  await settle(type('Menü Adı', 'Yaz'));
  reading = new Promise((resolve) => (finish = () => resolve(menus)));
  await settle(press('Kaydet'));
  await settle(press('İptal'));
  await settle(() => finish());
  expect([writes, alerts]).toEqual([[], [expect.stringContaining('değişiklikler kaydedilmedi')]]);
});
