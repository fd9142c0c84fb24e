/*
 * Runs the customer page against canned responses and checks the alerts shown and the requests
 * written. The tests go through the visible labels and buttons, so they cover the dialogs, the
 * rules and the store together; the last one calls searchCustomers directly. Query cache and store
 * outlive a test and are therefore emptied after each.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CustomerSettingsPageInner } from './CustomerSettingsPage';
import { searchCustomers } from './customerRules';

/**
 * Has no first phone, so the edit form must move the others up. The leading 0, the balance and the
 * false isActive each serve the edit test, which expects the first kept, the second left out and
 * the third turned to true.
 */
const CAN = {
  id: 'can',
  firstName: 'Can',
  lastName: 'Öz',
  phoneNumber2: '5551112233',
  phoneNumber3: '02161112233',
  email: 'can@x.co',
  balance: 450,
  isActive: false,
};
/**
 * What an address form without input sends: empty strings, not missing members.
 */
const NO_ADDRESS = { addressTitle: '', address: '', addressDirection: '' };

/**
 * Entries in more replace the default of the same key, because they are spread last.
 */
function show(more: Parameters<typeof renderSettingsPage>[1] = {}) {
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  const responses = { 'GET customers': () => answer([CAN]), ...more };
  return { alerts: hearAlerts(), writes: renderSettingsPage(<CustomerSettingsPageInner />, responses) };
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * With the address dialog over the edit dialog there are two such buttons, and the last belongs to
 * the upper one.
 */
const saveTopDialog = () => settle(() => fireEvent.press(screen.getAllByText('Kaydet').at(-1)!));

afterEach(() => {
  queryClient.clear();
  useSettingsUI2Store.getState().resetCustomerSettState();
});

test('a new customer is checked field by field, and phones keep their rows and countries', async () => {
  const { alerts, writes } = show({ 'POST customers': () => refusal('Kayıtlı') });
  await pressText('Yeni Ekle');
  await pressText('Yeni Telefon Ekle');
  await pressText('Yeni Telefon Ekle');
  expect(screen.queryByText('Yeni Telefon Ekle')).toBeNull();
  // Changes the country of the third row only; the expected "+54" in phoneNumber3 and "+90" in
  // phoneNumber show that rows keep their own.
  fireEvent.press(screen.getAllByText('+90')[2]!);
  // Saves after each entry, and each save raises one alert. "11" in the third phone still reports
  // the missing first phone; once that is filled, "+5411" with its four digits is reported as too
  // short. The sixth save passes the checks and is refused by the server.
  for (const [label, text] of [
    ['Ad *', ' '],
    ['Ad *', ' Ali '],
    ['Soyad *', 'Er'],
    ['Telefon 3', '11'],
    ['Telefon *', '0(555) 44-33'],
    ['Telefon 3', '2161112233'],
  ] as const) {
    type(label, text);
    await saveTopDialog();
  }
  const noPhone = 'Telefon numarası zorunludur.';
  expect(alerts).toEqual([
    'Ad alanı boş bırakılamaz.',
    'Soyad alanı boş bırakılamaz.',
    noPhone,
    noPhone,
    'Telefon numarası eksik.',
    'Kayıtlı',
  ]);
  // The 0 typed before 555 is dropped behind +90. The second row stayed empty, so no phoneNumber2
  // is expected.
  const phones = { phoneNumber: '+905554433', phoneNumber3: '+542161112233' };
  const opening = { balance: 0, debt: 0, receivable: 0, isActive: true };
  expect(writes).toEqual([
    ['POST customers', { firstName: 'Ali', lastName: 'Er', ...phones, ...NO_ADDRESS, ...opening }],
  ]);
  // After a refusal the dialog stays open with the text as typed, blanks included.
  expect(screen.getByDisplayValue(' Ali ')).toBeTruthy();
});

test('an edit sends the new address, the e-mail and an untouched local phone, but no balance', async () => {
  const { alerts, writes } = show();
  await chooseCardAction('Can Öz', 'Düzenle');
  expect(screen.getByLabelText('Telefon *').props.value).toBe('5551112233');
  // A prefix without a number counts as no phone.
  type('Telefon *', '+90');
  await saveTopDialog();
  expect(alerts).toEqual(['Telefon numarası zorunludur.']);

  type('Telefon *', '5551112233');
  await pressText('Adres Ekle');
  type('Adres', '\n Moda\nNo 8 ');
  // The first save closes the address dialog and fills the edit form; the second sends the
  // customer.
  await saveTopDialog();
  await saveTopDialog();
  const { balance, phoneNumber2, phoneNumber3, ...kept } = CAN;
  const phones = { phoneNumber: '+905551112233', phoneNumber2: '02161112233' };
  expect(writes).toEqual([
    ['PUT customers', { ...kept, ...NO_ADDRESS, ...phones, address: 'Moda\nNo 8', isActive: true }],
  ]);
  expect(screen.queryByText('Cari Düzenle')).toBeNull();
});

test('a creation without a response shows the list again and warns before it is repeated', async () => {
  const customers: object[] = [CAN];
  // The customer is added although no answer comes back, as when a connection breaks after the
  // server has done its work.
  const create = () => {
    customers.push({ id: 'ali', firstName: 'Ali', lastName: 'Er' });
    return noAnswer;
  };
  const { alerts } = show({ 'GET customers': () => answer([...customers]), 'POST customers': create });
  await pressText('Yeni Ekle');
  type('Ad *', 'Ali');
  type('Soyad *', 'Er');
  type('Telefon *', '5554443322');
  await saveTopDialog();
  expect(alerts).toEqual([expect.stringMatching(/^Bağlantı yok\n.*listeyi kontrol edin/)]);
  expect(screen.getByText('Ali Er')).toBeTruthy();
});

test('a customer who was just added does not discard what is typed about another', async () => {
  const customers: object[] = [CAN];
  const { writes } = show({ 'GET customers': () => answer([...customers]) });
  await chooseCardAction('Can Öz', 'Düzenle');
  type('Ad *', 'Canan');
  // While the dialog is open the list gains a new first entry and Can's last name changes to "Er".
  // The request must join the typed "Canan" with the fresh "Er".
  customers.splice(0, 1, { id: 'ali' }, { ...CAN, lastName: 'Er', balance: 500 });
  await saveTopDialog();
  expect(writes).toMatchObject([['PUT customers', { id: 'can', firstName: 'Canan', lastName: 'Er' }]]);
});

// "İ" in lower case is an i with a combining dot, which the plain i of "ali" does not match. The
// blank is found in "Moda Cad.", and "555" occurs only in a second phone, which is not searched.
test.each([
  ['ALI', ['ali']],
  ['İ', []],
  [' ', ['ali']],
  ['532', ['ali']],
  ['555', []],
])('the search for %p finds %p', (text, ids) => {
  const customers = [CAN, { id: 'ali', firstName: 'ali', phoneNumber: '+90532', address: 'Moda Cad.' }];
  expect(searchCustomers(customers, text).map(({ id }) => id)).toEqual(ids);
});
