/*
 * Renders the branch filter with prepared branches and groups and operates it as a user would,
 * through buttons, checkboxes and search fields. The results are read from the report store and
 * from the visible texts. The store and the query client are shared by the tests, so both are
 * emptied after each one.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { queryKeys } from '@/data/queryKeys';
import { useReportStore } from '../store/reportStore';
import { NativeReportBranchFilterInner } from './NativeReportBranchFilter';

/**
 * The ids run from "1" for Bursa to "5" for Kapalı, the one inactive branch.
 */
const BRANCHES = ['Bursa', 'İZMİR', 'Ankara', 'Konya', 'Kapalı'].map(
  (name, at) => ({ id: String(at + 1), name, isActive: name !== 'Kapalı' }) as Branch,
);
/**
 * The groups overlap in branch 2, and B also contains the inactive branch 5.
 */
const GROUPS = Object.entries({ A: ['1', '2'], B: ['2', '3', '5'] }).map(([name, ids]) => ({
  id: name,
  name,
  isActive: true,
  branches: ids.map((branchId) => ({ branchId })),
}));

/**
 * Reads the store anew at each call, so it reflects the latest tick.
 */
const selection = () => useReportStore.getState().rptBranchReport;
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/** The last match: both sections have a "Tümünü Seç". */
const tick = (name: string) => fireEvent.press(screen.getAllByRole('checkbox', { name }).at(-1)!);

function showFilter({ authorizedBranchIds = [] as string[], selectAllByDefault = false } = {}) {
  // Bursa is the current branch in every test, even where the authorised ids leave it out. An
  // empty list of ids sets no restriction, as the first case below shows with its four branches.
  useBTMStore.setState({ selectedBranch: BRANCHES[0], authorizedBranchIds });
  queryClient.setQueryData(queryKeys.branches(), BRANCHES);
  queryClient.setQueryData(queryKeys.branchGroups(), GROUPS);
  render(
    <QueryClientProvider client={queryClient}>
      <NativeReportBranchFilterInner selectAllByDefault={selectAllByDefault} />
    </QueryClientProvider>,
  );
}

afterEach(() => {
  queryClient.clear();
  useReportStore.getState().rptResetAllReportState();
});

// In the last case branches 2 and 3 are offered but the default is still the current branch 1. It
// is not among them, so the summary gives a count instead of a name.
test.each([
  { options: {}, ids: ['1'], summary: 'Bursa' },
  { options: { selectAllByDefault: true }, ids: ['1', '2', '3', '4'], summary: 'Tüm Şubeler' },
  { options: { authorizedBranchIds: ['2', '3'] }, ids: ['1'], summary: '1 şube' },
])('starts with "$summary" and returns to it when all are unticked', ({ options, ids, summary }) => {
  showFilter(options);
  press(`Şube Seçimi: ${summary}`);
  press('ŞUBELER');
  // Starting from one branch, the first tick selects all; the next one then unticks all in every
  // case, and the default comes back.
  if (ids.length === 1) tick('Tümünü Seç');
  expect(screen.getByText('Şube Seçimi: Tüm Şubeler')).toBeTruthy();
  tick('Tümünü Seç');
  expect(selection().selectedBranchIds).toEqual(ids);
});

test('a single branch is selected without showing the bar', () => {
  showFilter({ authorizedBranchIds: ['1'] });
  // Neither the bar nor `DefaultBranches` draws anything here, yet the latter still sets the
  // selection.
  expect(screen.toJSON()).toBeNull();
  expect(selection().selectedBranchIds).toEqual(['1']);
});

test('groups select their branches once each, and a branch ticked by hand clears the groups', () => {
  showFilter();
  press(/^Şube Seçimi/);
  tick('B');
  tick('A');
  // Branch 2 belongs to both groups but appears once, and A merely adds 1 at the end.
  expect(selection().selectedBranchIds).toEqual(['2', '3', '5', '1']);
  tick('B');
  press('ŞUBELER');
  tick('Konya');
  // Unticking B leaves 1 and 2 from A, to which Konya adds 4.
  expect(selection()).toMatchObject({ selectedBranchIds: ['1', '2', '4'], selectedGroupIds: [] });
});

test('a group does not select an active branch that the user is not authorised for', () => {
  showFilter({ authorizedBranchIds: ['1', '2'] });
  press(/^Şube Seçimi/);
  tick('B');
  // Of B's branches, 3 is active but not authorised and is left out. The inactive 5 is not held
  // back by the authorisation.
  expect(selection().selectedBranchIds).toEqual(['2', '5']);
});

test('the search ignores dotted and dotless i, and closing clears it but keeps the ticks', () => {
  showFilter();
  press(/^Şube Seçimi/);
  press('ŞUBELER');
  fireEvent.changeText(screen.getByPlaceholderText('Grup ara...'), 'x');
  fireEvent.changeText(screen.getByPlaceholderText('Şube ara...'), 'izmir');
  // The notice comes from the group list, where "x" matches neither A nor B; the branch list still
  // shows İZMİR.
  expect(screen.getAllByText('Sonuç bulunamadı')).toHaveLength(1);
  expect(screen.queryByText('Ankara')).toBeNull();
  tick('İZMİR');
  press('Uygula');

  // Bursa was selected by default and İZMİR was ticked, which makes two.
  press('Şube Seçimi: 2 şube seçildi');
  press('ŞUBELER');
  expect(screen.getByText('Ankara')).toBeTruthy();
  expect(screen.queryByText('Sonuç bulunamadı')).toBeNull();
});
