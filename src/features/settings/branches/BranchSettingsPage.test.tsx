/*
 * Renders the branch settings page against faked answers and checks what it sends, shows and
 * alerts. A test passes its own answers to show, which lays them over the defaults, and can
 * replace an entry of responses midway to change what the server says next. The writes collect the
 * requests in order. The query cache and the page's store outlive a test, so both are reset after
 * each one.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { queryKeys } from '@/data/queryKeys';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { BranchSettingsPageInner } from './BranchSettingsPage';

/**
 * The currency is not in the faked list and taxNo has no field in the dialog; an edit must send
 * both back unchanged.
 */
const MODA = {
  id: 'moda',
  name: 'Moda',
  isActive: true,
  phoneNumber: '+905551112233',
  currencyId: 'gone',
  taxNo: 7,
};
const BEBEK = { id: 'bebek', name: 'Bebek', isActive: true };
/**
 * Passive, so Moda and Bebek are the only active branches and switching off one makes the other
 * the last.
 */
const MASTER = { id: 'ana', name: 'Merkez', isActive: false, isMasterBranch: true };
/**
 * Its only member is the passive master branch, which the group dialog does not offer but must
 * keep.
 */
const GROUP = {
  id: 'g',
  name: 'İç',
  color: '#111111',
  sortOrder: 4,
  isActive: true,
  branches: [{ branchId: 'ana' }],
};

function show(more: Parameters<typeof renderSettingsPage>[1] = {}) {
  useBTMStore.setState({ selectedBranch: BEBEK as Branch });
  const responses: typeof more = {
    'GET branches': () => answer([MODA, BEBEK, MASTER]),
    'GET definitions/currencies': () => answer([{ id: 'tl', name: 'Lira', symbol: '₺' }]),
    'GET branch-groups': () => answer([GROUP]),
    'GET branch-groups/g': () => answer(GROUP),
    ...more,
  };
  return {
    alerts: hearAlerts(),
    responses,
    writes: renderSettingsPage(<BranchSettingsPageInner />, responses),
  };
}

// The last column is the record as another till has saved it: with a new address or colour that
// the rendered card does not know.
test.each([
  ['branch', 'Şubeler', 'Moda', 'GET branches', { ...MODA, address: 'Sahil' }],
  ['group', 'Şube Grupları', 'İç', 'GET branch-groups', { ...GROUP, color: '#222222' }],
])('the switch of a %s sends what another till has saved since', async (_, tab, name, request, changed) => {
  const { responses, writes } = show();
  await pressText(tab);
  await screen.findByText(name);
  // Replaced only after the card is on screen, so the new value can reach the request only through
  // a fresh read.
  responses[request] = () => answer([changed, BEBEK]);
  await settle(() => fireEvent.press(switchOf(name)));
  // A group is sent with branchIds instead of branches, so that member is not expected. A branch
  // has none, and nothing is lost.
  const { branches: _branches, ...sent } = changed as typeof GROUP;
  expect(writes).toMatchObject([[expect.stringMatching('PUT'), { ...sent, isActive: false }]]);
});

const switchOf = (name: string) => screen.getByRole('switch', { name });

afterEach(() => {
  queryClient.clear();
  useSettingsUI2Store.getState().resetBranchSettState();
});

describe('branches', () => {
  test('the last active branch cannot be switched off, and a refused switch goes back', async () => {
    // Gets the promise's resolver once the PUT starts, so the test decides when the answer
    // arrives.
    let respond = (_: ReturnType<typeof refusal>) => {};
    const { alerts, writes } = show({ 'PUT branches': () => new Promise((resolve) => (respond = resolve)) });
    await screen.findByText('Moda');
    expect(switchOf('Merkez')).toBeDisabled();
    // Both switches are looked up and pressed within one settle, so the second press must be
    // judged by the cache and not by the rendered list.
    await settle(() => [switchOf('Moda'), switchOf('Bebek')].map((toggle) => fireEvent.press(toggle)));
    expect(writes).toEqual([['PUT branches', { ...MODA, isActive: false }]]);
    expect(switchOf('Moda')).not.toBeChecked();
    expect(switchOf('Bebek')).toBeDisabled();

    // The refusal must undo the early change of the cache and show the server's own text.
    await settle(() => respond(refusal('Olmaz')));
    expect(switchOf('Moda')).toBeChecked();
    expect(alerts).toEqual(['Olmaz']);
  });

  test('an edit survives a failed save and keeps the unknown members and currency', async () => {
    // The first save is refused and the dialog stays open, so the second press sends the same
    // input again as writes[1].
    const { responses, writes } = show({ 'PUT branches': () => refusal() });
    await chooseCardAction('Moda', 'Düzenle');
    // The field leaves out the +90, and the request must carry it again.
    expect(screen.getByLabelText('Telefon').props.value).toBe('5551112233');
    fireEvent.changeText(screen.getByLabelText('Şube Adı *'), ' Yeni Moda ');
    fireEvent.changeText(screen.getByLabelText('Adres'), '  ');
    await pressText('Güncelle');
    responses['PUT branches'] = () => answer();
    await pressText('Güncelle');
    // Flags that the record lacks are sent as false, and blank or missing texts as null.
    const flags = { isMasterBranch: false, useMasterDepartment: false };
    expect(writes[1]).toEqual([
      'PUT branches',
      { ...MODA, ...flags, name: 'Yeni Moda', address: null, email: null },
    ]);
    expect(screen.queryByText('Şube Düzenle')).toBeNull();
  });

  test('a switch that fails late does not discard what is typed about the branch', async () => {
    let respond = (_: ReturnType<typeof refusal>) => {};
    show({ 'PUT branches': () => new Promise((resolve) => (respond = resolve)) });
    await screen.findByText('Moda');
    // The PUT is still open when the dialog is opened, so its failure changes the cached branch
    // beneath the form.
    await settle(() => void fireEvent.press(switchOf('Moda')));
    await chooseCardAction('Moda', 'Düzenle');
    fireEvent.changeText(screen.getByLabelText('Adres'), 'Sahil Yolu');
    await settle(() => respond(refusal()));
    expect(screen.getByLabelText('Adres').props.value).toBe('Sahil Yolu');
  });

  test('the dialog does not open without currencies', async () => {
    const { alerts } = show({ 'GET definitions/currencies': () => answer([]) });
    await chooseCardAction('Moda', 'Düzenle');
    expect(alerts).toEqual(['Para birimi listesi boş, lütfen tekrar deneyin']);
    expect(screen.queryByText('Şube Düzenle')).toBeNull();
  });
});

describe('groups', () => {
  test('the switch keeps the order; an edit keeps a passive branch and assigns only after the update', async () => {
    const { responses, writes } = show();
    await pressText('Şube Grupları');
    // Plain toLowerCase turns "İ" into an i with a combining dot, which "iç" would not match.
    fireEvent.changeText(await screen.findByPlaceholderText('Grup Ara'), 'iç');
    await settle(() => fireEvent.press(switchOf('İç')));
    const record = { id: 'g', name: 'İç', color: '#111111' };
    // splice empties the list, so the later check sees only the requests of the edit.
    expect(writes.splice(0)).toEqual([
      ['PUT branch-groups', { ...record, sortOrder: 4, isActive: false, branchIds: ['ana'] }],
    ]);

    await chooseCardAction('İç', 'Duzenle');
    await screen.findByText('Subeler (1 secili)');
    // Merkez is counted as selected although it is not listed; dropping it would remove it from
    // the group unnoticed.
    expect(screen.queryByText('Merkez')).toBeNull();
    await pressText('Moda');
    // After a refused update no assignment may follow, so the expected list has two updates and
    // one assignment.
    responses['PUT branch-groups'] = () => refusal();
    await pressText('Kaydet');
    // A refetch, as when the network returns, must not undo the choice that was not saved.
    await settle(() => void queryClient.setQueryData(queryKeys.branchGroup('g'), { ...GROUP, sortOrder: 5 }));
    responses['PUT branch-groups'] = () => answer();
    await pressText('Kaydet');
    const branchIds = ['ana', 'moda'];
    const update = ['PUT branch-groups', { ...record, sortOrder: 4, isActive: true, branchIds }];
    expect(writes).toEqual([update, update, ['PUT branch-groups/g/branches', { branchIds }]]);

    // A new group must not start with the selection of the group edited before.
    await pressText('Yeni Grup');
    expect(screen.getByText('Subeler (0 secili)')).toBeTruthy();
  });

  // Without the read, the group's present branches are unknown, so even a filled name and a chosen
  // branch must send nothing.
  test('a group that could not be read shows the failure and cannot be saved', async () => {
    const { writes } = show({ 'GET branch-groups/g': () => refusal('Okunamadı') });
    await pressText('Şube Grupları');
    await chooseCardAction('İç', 'Duzenle');
    await screen.findByText('Okunamadı');
    fireEvent.changeText(screen.getByLabelText('Grup Adi'), 'Sahil');
    await pressText('Moda');
    await pressText('Kaydet');
    expect(writes).toEqual([]);
  });

  test('an edit keeps what was typed before the group was read, and what another till has saved', async () => {
    let finish = () => {};
    const reading = new Promise<ReturnType<typeof answer>>((resolve) => {
      // The colour differs from the one in the list, which shows that the save uses the late
      // answer.
      finish = () => resolve(answer({ ...GROUP, color: '#222222' }));
    });
    const { writes } = show({ 'GET branch-groups/g': () => reading });
    await pressText('Şube Grupları');
    await chooseCardAction('İç', 'Duzenle');
    fireEvent.changeText(screen.getByLabelText('Grup Adi'), 'Sahil');
    // The answer arrives after the name was typed: it may fill in the colour but must not replace
    // "Sahil".
    await settle(() => finish());
    await pressText('Kaydet');
    expect(writes[0]).toMatchObject(['PUT branch-groups', { name: 'Sahil', color: '#222222' }]);
  });

  test('a new group needs a name and a branch', async () => {
    const { alerts, writes } = show();
    await pressText('Şube Grupları');
    await pressText('Yeni Grup');
    await pressText('Kaydet');
    fireEvent.changeText(screen.getByLabelText('Grup Adi'), 'Sahil');
    await pressText('Kaydet');
    // The name is checked first, so each press gives one alert, and neither sends a request.
    expect(alerts).toEqual(['Grup adi bos olamaz', 'En az bir sube secmelisiniz']);
    expect(writes).toEqual([]);
  });
});
