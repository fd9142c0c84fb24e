/*
 * Renders the whole settings page against canned answers keyed by method and path, then compares
 * the write requests and alerts with what is expected. The tests work through visible texts and
 * labels, so they cover the page together with its dialogs and stores. They centre on which area a
 * new table goes to and on how area edits and deletions behave when a request fails.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { useTableStore } from '@/features/tables/tableStore';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import TableSettingsPage from './TableSettingsPage';

/**
 * Ids and orders follow the position in the list: `regions('Salon', 'Bahçe')` gives r1 with order
 * 1 and r2 with order 2. Dropping a name from the middle would shift the ids after it.
 */
const regions = (...names: string[]) => ({
  'GET layout/regions': () =>
    answer({
      dataList: names.map((name, at) => ({ id: `r${at + 1}`, name, isActive: true, order: at + 1 })),
    }),
});

/**
 * Goes through the add dialog as a user would; the caller checks whether a request or a warning
 * followed.
 */
async function addTable(name: string) {
  await pressText('Masa Ekle');
  fireEvent.changeText(screen.getByLabelText('Masa Adı *'), name);
  await pressText('Kaydet');
}

let messages: string[];
// The stores live at module level and outlast a test, so open dialogs or a selected area would
// otherwise carry over into the next one.
beforeEach(() => {
  messages = hearAlerts();
  useSettingsUI2Store.getState().resetTableSettState();
  useTableStore.getState().tblSClearTableSettings();
});
// The tests use the same request for different area lists, so a cached list must not reach the
// next test.
afterEach(() => queryClient.clear());

// 'other-branch' matches neither r1 nor r2, so the table goes to r1, the first area. The name is
// typed with spaces around it to check that it is sent trimmed.
test.each([
  ['is kept if it is listed', 'r2', 'r2'],
  ['gives way to the first area if it is not listed', 'other-branch', 'r1'],
])('the area selected on an earlier visit %s', async (_, selectedId, targetId) => {
  useTableStore.getState().tblSSetSelectedRegion({ id: selectedId, name: 'Eski' });
  const writes = renderSettingsPage(<TableSettingsPage />, regions('Salon', 'Bahçe'));
  await addTable(' Köşe ');
  expect(writes).toEqual([[`POST layout/regions/${targetId}/tables`, { tables: [{ name: 'Köşe' }] }]]);
});

test('after the selected area is deleted, a table is added to the first remaining area', async () => {
  useTableStore.getState().tblSSetSelectedRegion({ id: 'r2', name: 'Bahçe' });
  const responses = regions('Salon', 'Bahçe');
  const writes = renderSettingsPage(<TableSettingsPage />, responses);
  await pressText('Alanları Düzenle');
  // Must come before the delete press, so that the list loaded after the deletion no longer has
  // r2. The object is changed in place because the page was rendered with this same object.
  Object.assign(responses, regions('Salon'));
  await settle(() => fireEvent.press(screen.getByLabelText('Bahçe alanını sil')));
  await pressText('İptal');
  await addTable('Köşe');
  expect(writes.map(([request]) => request)).toEqual([
    'DELETE layout/regions/r2',
    'POST layout/regions/r1/tables',
  ]);
});

// In the first case the name is only spaces. In the second no area is listed, so the old selection
// gives way to none and there is nowhere to add the table.
test.each([
  ['a name', ['Salon'], '  ', 'Masa adı boş bırakılamaz'],
  ['an area', [], 'Köşe', 'Masa eklemek için önce bir alan ekleyin'],
])('a table is not added without %s', async (_, names, name, warning) => {
  useTableStore.getState().tblSSetSelectedRegion({ id: 'other-branch', name: 'Eski' });
  const writes = renderSettingsPage(<TableSettingsPage />, regions(...names));
  await addTable(name);
  expect([writes, messages]).toEqual([[], [warning]]);
});

test('changed areas are saved one by one; a failure stops the run and the next save sends the rest', async () => {
  // The first PUT succeeds and makes later list answers show A2, the second is refused, and
  // further ones succeed by default. `responses` is declared below, which works because the
  // callback runs only after the page has been rendered.
  const put = jest
    .fn(() => answer())
    .mockImplementationOnce(() => {
      Object.assign(responses, regions('A2', 'B', 'C', 'D'));
      return answer();
    })
    .mockReturnValueOnce(refusal(''));
  const responses = { ...regions('A', 'B', 'C', 'D'), 'PUT layout/regions': put };
  const writes = renderSettingsPage(<TableSettingsPage />, responses);
  await pressText('Alanları Düzenle');
  fireEvent.changeText(screen.getByDisplayValue('A'), ' ');
  await pressText('Kaydet');
  fireEvent.changeText(screen.getByLabelText('1. alanın adı'), 'A2');
  fireEvent.changeText(screen.getByDisplayValue('C'), 'C2 ');
  fireEvent.press(screen.getByLabelText('D aktif'));
  // This save sends r1 and stops at the refused r3. The next one starts again at r3 and goes on to
  // r4; r2 was not edited and is not sent.
  await pressText('Kaydet');
  await pressText('Kaydet');
  const c = { id: 'r3', name: 'C2 ', isActive: true, order: 3 };
  expect(writes.map(([, body]) => body)).toEqual(
    [
      { id: 'r1', name: 'A2', isActive: true, order: 1 },
      c,
      c,
      { id: 'r4', name: 'D', isActive: false, order: 4 },
    ].map((region) => ({ regions: [region] })),
  );
  expect(messages).toEqual([
    'Alan adı boş bırakılamaz',
    '"C2 " alanı güncellenemedi',
    'Alanlar başarıyla güncellendi',
  ]);
});

test('only a successful deletion removes the row, and the other rows keep their edits', async () => {
  const responses = { ...regions('A', 'B'), 'DELETE layout/regions/r1': () => refusal('Dolu') };
  renderSettingsPage(<TableSettingsPage />, responses);
  await pressText('Alanları Düzenle');
  fireEvent.changeText(screen.getByDisplayValue('A'), 'A2');
  // The delete label follows the edited text, so the first row is found as A2. Its deletion is
  // refused and the row stays with its edit, while B goes.
  for (const name of ['A2', 'B'])
    await settle(() => fireEvent.press(screen.getByLabelText(`${name} alanını sil`)));
  expect(messages).toEqual(['Dolu', 'Alan başarıyla silindi']);
  expect(screen.getAllByLabelText(/alanın adı/).map(({ props }) => props.value)).toEqual(['A2']);
});
