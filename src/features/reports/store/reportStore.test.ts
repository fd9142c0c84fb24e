/*
 * Tests the report store through its real actions, with no mocks: the list and row toggles, the
 * stability of the branch facade, and what the end of a session clears. The store is one shared
 * object, so it is reset before each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { watchSession } from '@/core/session/sessionEvents';
import { useBranchReportState } from './facadeHooks';
import { useReportStore } from './reportStore';

/**
 * Called anew for each read, since a state object kept from earlier would not show later updates.
 */
const reports = useReportStore.getState;

beforeEach(() => reports().rptResetAllReportState());

test('adding and removing a branch twice acts once', () => {
  for (const id of ['a', 'b', 'a', 'c']) reports().rptAddSelectedBranchId(id);
  for (const id of ['b', 'b']) reports().rptRemoveSelectedBranchId(id);
  expect(reports().rptBranchReport.selectedBranchIds).toEqual(['a', 'c']);
});

test('cash report rows toggle within their section, and a missing row is ignored', () => {
  // The list goes [2], [2, 0], [2, 0, 1], and the second 0 removes the first, leaving [2, 1].
  for (const position of [2, 0, 1, 0]) reports().rptToggleCaseExpanded('income', position);
  // No report is loaded yet, so this has no row to change. Below, position 1 lies past the only
  // row.
  reports().rptToggleCaseReportSubPayments('sales', 0);
  reports().rptSetCaseReportLocalData({ expenseTotalsWithSubPayments: [{}] });
  for (const position of [0, 1]) reports().rptToggleCaseReportSubPayments('expense', position);
  expect(reports().rptCaseReport).toMatchObject({
    expandedSalesIndices: [],
    expandedIncomeIndices: [2, 1],
    localReportData: { expenseTotalsWithSubPayments: [{ showSubPayments: true }] },
  });
});

test('the branch facade follows its own page only', () => {
  const { result } = renderHook(useBranchReportState);
  const first = result.current;
  act(() => reports().rptSetTicketSearchTerm('12'));
  expect(result.current).toBe(first);

  act(() => first.toggleExpandedBranch('a'));
  expect(result.current.isBranchExpanded('a')).toBe(true);
  // Expanding a branch must not replace the check for selected branches.
  expect(result.current.isBranchSelected).toBe(first.isBranchSelected);
});

test('the end of the session clears the pages and keeps the refresh token', () => {
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  const stop = watchSession();
  reports().rptOpenPhoneModalWithData(['0555'], 'Ayşe');
  reports().rptBumpReportRefreshToken();
  useAuthCoreStore.setState({ authIsAuthenticated: false });
  stop();
  expect(reports().rptCustomerReceivable.selectedCustomerPhones).toEqual([]);
  // The reset before the test set the token to 0, and one bump made it 1.
  expect(reports().rptReportRefreshToken).toBe(1);
});
