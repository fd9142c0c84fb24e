/*
 * Tests saves in settings dialogs by driving whole pages against faked requests. One test covers
 * saves that validation refuses, the other two a save that is stored although its response never
 * arrives. Those two keep a `stored` record that each PUT replaces and each GET returns, so a
 * repeated save works on what the first one left behind.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { scrollIntoView } from '@/ui/scrollIntoView';
import { BranchGroupListInner } from '../branches/groups/BranchGroupList';
import FeatureGroupSettingsPage from '../propertyGroups/FeatureGroupSettingsPage';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import TicketLabelSettingsPage from '../ticketLabels/TicketLabelSettingsPage';

// Replaced so that the test can count the scroll calls; `edgesOf` resolves to fixed edges.
jest.mock('@/ui/scrollIntoView', () => ({
  edgesOf: async () => ({ top: 0, bottom: 0 }),
  scrollIntoView: jest.fn(),
}));

/**
 * Several elements may carry the same label, so the last one on the screen is pressed.
 */
const press = (label: string) => settle(() => fireEvent.press(screen.getAllByLabelText(label).at(-1)!));
const type = (label: string, text: string) =>
  settle(() => fireEvent.changeText(screen.getByLabelText(label), text));

// The query cache and the stores are shared by the whole module, so lists and form entries of one
// test would otherwise reach the next.
beforeEach(() => {
  queryClient.clear();
  useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
  useSettingsUI1Store.getState().resetSettingsUI1State();
  useSettingsUI2Store.getState().resetSettingsUI2State();
});

test('a refused save names the first wrong field and scrolls to it, also if that is a list', async () => {
  const alerts = hearAlerts();
  const writes = renderSettingsPage(<BranchGroupListInner />, {
    'GET branches': () => answer([{ id: 'b', name: 'Moda', isActive: true }] as never),
    'GET branch-groups': () => answer([] as never),
  });
  await pressText('Yeni Grup');
  await press('Kaydet');
  await type('Grup Adi', 'Sahil');
  // Forgets calls made by the first refusal, so that the count below belongs to the second save
  // alone.
  jest.mocked(scrollIntoView).mockClear();
  await press('Kaydet');
  // Each refused save alerts once: first for the empty name, then, with the name filled in, for
  // the missing branch.
  expect(alerts).toEqual(['Grup adi bos olamaz', 'En az bir sube secmelisiniz']);
  expect(scrollIntoView).toHaveBeenCalledTimes(1);
  await pressText('Moda');
  await press('Kaydet');
  // The array must match in length as well, which proves that the refused saves sent nothing.
  expect(writes).toMatchObject([['POST branch-groups', { name: 'Sahil', branchIds: ['b'] }]]);
});

test('an option that was stored by a save without a response is not added again', async () => {
  hearAlerts();
  let stored = { id: 'r', name: 'Sos', code: 'S', properties: [{ id: 'aci', name: 'Acı', price: 5 }] };
  const writes = renderSettingsPage(<FeatureGroupSettingsPage />, {
    'GET menus/property-groups': () => answer({ dataList: [structuredClone(stored)] }),
    'PUT menus/property-groups': () => {
      // The request being answered is already the last entry of `writes`.
      const sent = writes.at(-1)![1] as typeof stored;
      // Plays the server's part of giving an id to a row that comes without one.
      stored = { ...sent, properties: sent.properties.map((row) => ({ ...row, id: row.id ?? 'new' })) };
      // The first PUT has changed `stored` by now but gets no answer; the second one succeeds.
      return writes.length > 1 ? answer({}) : noAnswer;
    },
  });
  await chooseCardAction('Sos', 'Düzenle');
  await pressText('Özellik Ekle');
  await type('2. özellik adı', 'Tatlı');
  await press('Kaydet');
  await type('2. özellik fiyatı', '3');
  await press('Kaydet');
  // Adding the option again would give a third row and fail the length check.
  expect(stored.properties).toMatchObject([{ id: 'aci' }, { id: 'new', name: 'Tatlı', price: 3 }]);
});

test('nor is a label tag that has no name', async () => {
  hearAlerts();
  let stored = { id: 'r', name: 'Servis', ticketTagGroupType: 'ServiceFree', ticketTags: [] as object[] };
  const writes = renderSettingsPage(<TicketLabelSettingsPage />, {
    'GET tags/ticket-tags': () => answer({ dataList: [structuredClone(stored)] }),
    'GET tags/ticket-tags/r': () => answer(structuredClone(stored)),
    'PUT tags/ticket-tags': () => {
      const sent = writes.at(-1)![1] as typeof stored;
      stored = { ...sent, ticketTags: sent.ticketTags.map((tag) => ({ id: 'new', ...tag })) };
      return writes.length > 1 ? answer({}) : noAnswer;
    },
  });
  await chooseCardAction('Servis', 'Düzenle');
  await pressText('Etiket Ekle');
  await type('Değer', '10');
  await pressText('Tutar');
  await press('Güncelle');
  // The value changes from 10 to 12 between the saves, so the entered tag no longer equals the
  // stored one, and there is no name to recognise it by.
  await type('Değer', '12');
  await press('Güncelle');
  // One tag with the new price means that the second save updated the stored tag instead of adding
  // another.
  expect(stored.ticketTags).toMatchObject([{ id: 'new', price: 12 }]);
});
