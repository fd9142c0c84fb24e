/*
 * Drives the department settings page through its visible texts against faked cloud answers, and
 * checks which write requests leave it. Each test renders the page with a table of replies keyed
 * by method and path, works the dialogs, then compares the recorded writes in order. Most of the
 * cases concern data that is missing or late, where a careless save would overwrite areas, menus
 * or label links. The store and the query cache outlive a single test, so both are cleared around
 * each one.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import DepartmentSettingsPage from './DepartmentSettingsPage';

/**
 * Serves both as the key of the faked reply and as the first member of an expected write.
 */
const LINKS = 'POST tags/ticket-tags/b/ticket-tags';
/**
 * Also the body expected from an update that changes nothing, since label links travel in a
 * request of their own. The night menu and the garden area are second in their lists, so a wrong
 * fallback to the first option would show up.
 */
const FIELDS = {
  id: 'salon',
  name: 'Salon',
  branchId: 'b',
  posMenuId: 'night',
  terminalMenuId: 'day',
  posRegionId: 'garden',
  terminalRegionId: 'garden',
  type: 4,
  isActive: false,
  isSplitTicketItems: true,
};
/**
 * The body of a link request. Without group ids it holds an empty list, which is what clearing
 * every label must send.
 */
const links = (departmentId: string, ...groupIds: string[]) => ({
  departmentId,
  branchId: 'b',
  departmentTicketTags: groupIds.map((ticketTagGroupId) => ({ ticketTagGroupId, departmentId })),
});
const SALON = { ...FIELDS, departmentTicketTags: links('salon', 'fee').departmentTicketTags };

/**
 * Returns a function, so every request gets a newly built answer.
 */
const list = (dataList: object[]) => () => answer({ dataList });
const cloud = () => ({
  'GET departments': list([SALON]),
  'GET menus': list([{ id: 'day' }, { id: 'night' }]),
  'GET layout/regions': list(['hall', 'garden'].map((id) => ({ id, isActive: true }))),
  'GET tags/ticket-tags': list([
    { id: 'guests', name: 'Kişi', posActive: true },
    { id: 'fee', name: 'Servis', posActive: true },
  ]),
});
/**
 * Spread after cloud() to replace its readable answers for areas and label groups.
 */
const UNREADABLE = { 'GET layout/regions': () => refusal(), 'GET tags/ticket-tags': () => refusal() };

const typeName = (name: string) => fireEvent.changeText(screen.getByLabelText('Departman Adı *'), name);
/**
 * Opens the label sheet, presses each name once and closes the sheet with Tamam. A label that was
 * already chosen is therefore switched off.
 */
async function toggleLabels(...names: string[]) {
  await pressText('Adisyon Etiketi Eslestirmesi');
  for (const name of [...names, 'Tamam']) await pressText(name);
}

let messages: string[];
beforeEach(() => {
  messages = hearAlerts();
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  // The dialogs' open flags and forms live in this store and would otherwise leak into the next
  // test.
  useSettingsUI2Store.getState().resetDeptSettState();
});
afterEach(() => queryClient.clear());

test('an update keeps the areas and label links when their lists cannot be read', async () => {
  const writes = renderSettingsPage(<DepartmentSettingsPage />, { ...cloud(), ...UNREADABLE });
  await chooseCardAction('Salon', 'Düzenle');
  // The first press of Kaydet meets a name of blanks only and must write nothing, which is why a
  // single PUT is expected below. The second name also shows that outer blanks are trimmed.
  typeName('  ');
  await pressText('Kaydet');
  typeName(' Büyük Salon ');
  await pressText('Kaydet');
  // The areas come from the department itself because the area list is empty, and no link request
  // follows because the label groups are unknown.
  expect(writes).toEqual([['PUT departments/salon', { ...FIELDS, name: 'Büyük Salon' }]]);
  expect(screen.queryByText('Kaydet')).toBeNull();
});

test('an update keeps the label links if the record is unreadable and the list comes without them', async () => {
  const writes = renderSettingsPage(<DepartmentSettingsPage />, {
    ...cloud(),
    'GET departments': list([FIELDS]),
  });
  await chooseCardAction('Salon', 'Düzenle');
  await pressText('Kaydet');
  // The label groups are readable here, but nothing tells which of them are linked. The selection
  // is empty for that reason alone, so it must not be sent.
  expect(writes).toEqual([['PUT departments/salon', FIELDS]]);
});

test('lists that arrive while the dialog is open fill their fields and keep the typed name', async () => {
  const responses = { ...cloud(), ...UNREADABLE };
  const writes = renderSettingsPage(<DepartmentSettingsPage />, responses);
  await chooseCardAction('Salon', 'Düzenle');
  typeName('Bar');
  // Changes the reply table in place, so that the reads repeated by invalidateQueries meet the
  // readable answers.
  Object.assign(responses, cloud());
  await settle(() => queryClient.invalidateQueries());
  await pressText('Kaydet');
  expect(writes).toEqual([
    ['PUT departments/salon', { ...FIELDS, name: 'Bar' }],
    [LINKS, links('salon', 'fee')],
  ]);
});

test('the edit dialog shows the record read by id, and an emptied choice sends an empty link list', async () => {
  // No menu has the id 'deleted', so the form falls back to the first one, 'day', and that is what
  // the update sends.
  const responses = { ...cloud(), 'GET departments/salon': () => answer({ ...SALON, posMenuId: 'deleted' }) };
  const writes = renderSettingsPage(<DepartmentSettingsPage />, responses);
  await chooseCardAction('Salon', 'Düzenle');
  await toggleLabels('Servis');
  await pressText('Kaydet');
  expect(writes).toEqual([
    ['PUT departments/salon', { ...FIELDS, posMenuId: 'day' }],
    [LINKS, links('salon')],
  ]);
});

test('saving again after refused links updates the created department, but the next one is new', async () => {
  const writes = renderSettingsPage(<DepartmentSettingsPage />, {
    ...cloud(),
    'POST departments': () => answer({ id: 'bar' }),
    [LINKS]: jest.fn(() => answer(true)).mockReturnValueOnce(refusal('Reddedildi')),
  });
  await pressText('Yeni Ekle');
  typeName('Bar');
  // Pressed in the opposite order to the list. The links are still expected as guests, then fee,
  // because the save filters the full list of groups.
  await toggleLabels('Servis', 'Kişi');
  await pressText('Kaydet');
  // The first save created 'bar' but its links were refused. This one must therefore be a PUT to
  // that id, followed by the links again.
  await pressText('Kaydet');
  expect(messages).toEqual(['Reddedildi', 'Departman başarıyla oluşturuldu']);

  await pressText('Yeni Ekle');
  typeName('Bar');
  await pressText('Kaydet');
  // A new department starts with the first menu and the first area of each list.
  const presets = { posMenuId: 'day', terminalMenuId: 'day', posRegionId: 'hall', terminalRegionId: 'hall' };
  const bar = { name: 'Bar', branchId: 'b', ...presets, type: 1, isActive: true, isSplitTicketItems: false };
  expect(writes).toEqual([
    ['POST departments', bar],
    [LINKS, links('bar', 'guests', 'fee')],
    ['PUT departments/bar', { id: 'bar', ...bar }],
    [LINKS, links('bar', 'guests', 'fee')],
    ['POST departments', bar],
  ]);
});

test('a department is not saved without a menu, and the user is told', async () => {
  const writes = renderSettingsPage(<DepartmentSettingsPage />, { ...cloud(), 'GET menus': list([]) });
  await chooseCardAction('Salon', 'Düzenle');
  await pressText('Kaydet');
  expect([writes, messages]).toEqual([[], [expect.stringContaining('Menü bulunamadı')]]);
});
