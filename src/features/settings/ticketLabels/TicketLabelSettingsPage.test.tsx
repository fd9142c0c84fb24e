/*
 * Drives the whole settings page through its visible labels, while requests are answered from a
 * table keyed by method and path. `renderSettingsPage` hands back the list of writes, so a test
 * can check what was sent, what was alerted and what a field shows. Several tests change the
 * answer table after rendering and then invalidate the queries, which plays a server whose data
 * has moved on. The settings store and the query cache outlive a test, so both are emptied around
 * each one.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import TicketLabelSettingsPage from './TicketLabelSettingsPage';

const LIST = 'GET tags/ticket-tags';
const RECORD = 'GET tags/ticket-tags/fee';

/**
 * `note` repeats the price as text because a save derives it from the price. `fee(7.5)` therefore
 * also describes the body expected after 7.5 has been typed.
 */
const fee = (price: number) => ({
  id: 'fee',
  name: 'İşletme Payı',
  ticketTagGroupType: 'ServiceFree',
  ticketTags: [{ id: 'rate', name: 'Servis', note: String(price), price, serviceFreeType: 'Round' }],
});
/**
 * The list and the single record agree here. Tests that need them to differ override one of the
 * two keys.
 */
const cloud = (price: number) => ({ [LIST]: () => answer([fee(price)]), [RECORD]: () => answer(fee(price)) });
/**
 * Keeps a read pending for the whole test, since the promise is never settled.
 */
const never = () => new Promise<never>(() => undefined);

const edit = () => chooseCardAction('İşletme Payı', 'Düzenle');
const priceField = () => screen.getByLabelText('Değer');

let messages: string[];
// The search text and both form drafts live in the store, so without the reset one test would
// start with the input of another.
beforeEach(() => {
  messages = hearAlerts();
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  useSettingsUI2Store.getState().resetTicketLabelSettState();
});
afterEach(() => queryClient.clear());

// The search text differs from the name "İşletme Payı" in case and in its last letter, dotted
// instead of dotless, and must still find the card.
test('a group found by a folded search is saved with a decimal comma', async () => {
  const writes = renderSettingsPage(<TicketLabelSettingsPage />, cloud(10));
  fireEvent.changeText(await screen.findByPlaceholderText('Etiket Ara'), 'işletme payi');
  await edit();
  // The half-typed "7," has to stay visible. A field that showed the parsed number would swallow
  // the comma, and "7,5" could not be typed.
  fireEvent.changeText(priceField(), '7,');
  expect(priceField()).toHaveDisplayValue('7,');
  fireEvent.changeText(priceField(), '7,5');
  await pressText('Güncelle');
  expect(writes).toMatchObject([['PUT tags/ticket-tags', fee(7.5)]]);
});

test('an unreadable fee is refused instead of being saved as 0', async () => {
  const writes = renderSettingsPage(<TicketLabelSettingsPage />, cloud(10));
  await edit();
  fireEvent.changeText(priceField(), '7,,5');
  await pressText('Güncelle');
  // Nothing is sent, one alert explains the format, and the text stays in the field to be
  // corrected.
  expect([writes, messages]).toEqual([[], ['Tutar okunamadı. Örnek: 1250,50']]);
  expect(priceField()).toHaveDisplayValue('7,,5');
});

// The first opening caches the record with price 10. The list then moves to 12 while the record's
// own read hangs or fails, so 10 in the field would mean that the outdated cache entry had won.
test.each([
  ['pending', never],
  ['failed', () => refusal()],
])('a reopened group shows the list copy, not the cached record, after a %s read', async (_, read) => {
  const responses = cloud(10);
  renderSettingsPage(<TicketLabelSettingsPage />, responses);
  await edit();
  await pressText('İptal');
  Object.assign(responses, cloud(12), { [RECORD]: read });
  await settle(() => queryClient.invalidateQueries());
  await edit();
  await settle();
  expect(priceField()).toHaveDisplayValue('12');
});

test('a list copy without tags cannot be saved before the full record has been read, which keeps a typed name', async () => {
  // The list copy has no `ticketTags` at all. Saved as it is, it would turn into a group with an
  // empty tag list.
  const { ticketTags: _, ...listed } = fee(10);
  const responses = { ...cloud(10), [LIST]: () => answer([listed]), [RECORD]: () => refusal() };
  const writes = renderSettingsPage(<TicketLabelSettingsPage />, responses);
  await edit();
  await pressText('Güncelle');
  expect(writes).toEqual([]);
  fireEvent.changeText(screen.getByLabelText('Adisyon Etiketi Adı *'), 'Servis');
  // Both reads work from here on. The tags must come from the record that has now arrived, the
  // name from what was typed before it.
  Object.assign(responses, cloud(10));
  await settle(() => queryClient.invalidateQueries());
  await pressText('Güncelle');
  expect(writes).toMatchObject([['PUT tags/ticket-tags', { ...fee(10), name: 'Servis' }]]);
});

test('a full record that arrives late does not replace what was typed', async () => {
  const responses = { ...cloud(10), [RECORD]: () => refusal() };
  renderSettingsPage(<TicketLabelSettingsPage />, responses);
  await edit();
  fireEvent.changeText(priceField(), '11');
  // The price was touched before this answer, so 15 must not replace 11.
  responses[RECORD] = () => answer(fee(15));
  await settle(() => queryClient.invalidateQueries());
  expect(priceField()).toHaveDisplayValue('11');
});

test('a new group needs a name and a type, and choosing a type empties the values', async () => {
  const writes = renderSettingsPage(<TicketLabelSettingsPage />, cloud(10));
  await pressText('Yeni Ekle');
  await pressText('Kaydet');
  // The blanks around the name are there to be trimmed, as the expected body shows. The press
  // before this reported only the name although the type was missing too, so problems are told one
  // at a time.
  fireEvent.changeText(screen.getByLabelText('Adisyon Etiketi Adı *'), ' Kuryeler ');
  await pressText('Kaydet');
  expect(messages).toEqual(['Lütfen etiket adını giriniz.', 'Lütfen etiket tipini seçiniz.']);

  await pressText('Etiket Ekle');
  fireEvent.changeText(screen.getByLabelText('Ad'), 'Ali');
  fireEvent.changeText(screen.getByLabelText('Değer'), 'eski not');
  // Choosing the type comes after the first row was filled. It must empty "eski not" but keep
  // "Ali".
  await pressText('Kurye');
  await pressText('Etiket Ekle');
  // The second row gets a value but no name, which a courier needs. The group is saved without it
  // and the alert calls it "Etiket 2".
  fireEvent.changeText(screen.getAllByLabelText('Değer')[1]!, '532');
  await pressText('Kaydet');
  const group = {
    name: 'Kuryeler',
    ticketTagGroupType: 'Courier',
    ticketTags: [{ name: 'Ali', price: 0, count: 0 }],
  };
  expect(writes).toEqual([['POST tags/ticket-tags', expect.objectContaining(group)]]);
  expect(messages.at(-1)).toContain('Etiket 2 (ad eksik)');
});
