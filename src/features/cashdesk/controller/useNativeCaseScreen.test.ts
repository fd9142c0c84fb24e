import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, renderHook } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useCaseCustomerTransactionsQuery } from '@/data/cashDesk/caseQueries';
import { caseService } from '@/data/cashDesk/caseService';
import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { reportsService } from '@/data/reports/reportsService';
import { useCaseEndOfDayStore } from '../store/caseEndOfDayStore';
import { useNativeCaseScreen } from './useNativeCaseScreen';

const mockNavigation = { popTo: jest.fn() };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));
jest.mock('@/ui/useAfterTransition', () => ({ useAfterTransition: () => true }));

type DayResult = Awaited<ReturnType<typeof caseService.getCaseTransactions>>;

const TODAY = '2025-03-07';
const YESTERDAY = '2025-03-06';
const FAILURE = { success: false, status: 500, error: 'Sunucu hatası' } as const;
const CUSTOMER = { id: 'can', name: 'Can', phone: '', balance: -300 };

const store = useCaseEndOfDayStore.getState;
const listedDays = () => store().cpFilteredTransactions.map(({ transaction }) => transaction.businessDate);

/** A day with one expense. */
const dayResult = (businessDate: string): DayResult => ({
  success: true,
  status: 200,
  data: {
    transactions: [
      { transaction: { id: '1', businessDate, type: 'Expense', value: '', isActive: true }, payments: [] },
    ],
    caseStatus: { mainTotal: [] },
  },
});

function deferred<Value>() {
  let resolve!: (value: Value) => void;
  const promise = new Promise<Value>((settle) => {
    resolve = settle;
  });
  return { promise, resolve: (value: Value) => act(async () => resolve(value)) };
}

let alerts: string[];
let readDate: jest.SpiedFunction<typeof reportsService.getCurrentDate>;
let readDay: jest.SpiedFunction<typeof caseService.getCaseTransactions>;

beforeEach(() => {
  alerts = hearAlerts();
  mockNavigation.popTo.mockClear();
  readDate = jest.spyOn(reportsService, 'getCurrentDate').mockResolvedValue(TODAY);
  readDay = jest.spyOn(caseService, 'getCaseTransactions').mockImplementation(async (day) => dayResult(day));
  jest.spyOn(caseService, 'getBranchSettings').mockResolvedValue(FAILURE);
});
afterEach(() => jest.restoreAllMocks());

async function openDesk() {
  const { result, unmount } = renderHook(useNativeCaseScreen);
  await act(async () => {});
  const desk = result.current;
  return {
    desk,
    unmount,
    pickYesterday: () => act(async () => void desk.onDateChange(new Date(2025, 2, 6))),
  };
}

test.each([
  { known: null, messages: [] },
  { known: { date: TODAY, isOpen: true }, messages: ['İş tarihi alınamadı'] },
])('returns to the tabs without a business date, with a message if one is known', async (day) => {
  useConfigStore.getState().setConfigBusinessDate(day.known);
  readDate.mockResolvedValue(null);
  await openDesk();
  expect(mockNavigation.popTo).toHaveBeenCalledWith('MainTabs');
  expect(alerts).toEqual(day.messages);
});

test.each([null, TODAY])(
  'ignores the business date %s that arrives after the screen has closed',
  async (date) => {
    const late = deferred<string | null>();
    readDate.mockReturnValue(late.promise);
    await (await openDesk()).unmount();
    await late.resolve(date);
    expect(mockNavigation.popTo).not.toHaveBeenCalled();
    expect(store()).toMatchObject({ cpBusinessDate: null, cpLoading: true });
  },
);

test('closing resets the page, and a day that arrives later is dropped', async () => {
  const { unmount, pickYesterday } = await openDesk();
  const late = deferred<DayResult>();
  readDay.mockReturnValue(late.promise);
  await pickYesterday();
  await unmount();
  await late.resolve(dayResult(YESTERDAY));
  expect(store()).toMatchObject({ cpSelectedDate: null, cpTransactions: [], cpLoading: true });
});

test('only the newest load writes its day and ends the loading state', async () => {
  const [older, newer] = [deferred<DayResult>(), deferred<DayResult>()];
  readDay.mockReturnValueOnce(older.promise).mockReturnValueOnce(newer.promise);
  await (await openDesk()).pickYesterday();
  await older.resolve(dayResult(TODAY));
  expect(store()).toMatchObject({ cpTransactions: [], cpLoading: true });
  await newer.resolve(dayResult(YESTERDAY));
  expect(listedDays()).toEqual([YESTERDAY]);
  expect(store().cpLoading).toBe(false);
});

test('keeps a day that was picked before the business date arrived', async () => {
  const late = deferred<string | null>();
  readDate.mockReturnValue(late.promise);
  await (await openDesk()).pickYesterday();
  await late.resolve(TODAY);
  expect(store().cpBusinessDate).toBe(TODAY);
  expect(listedDays()).toEqual([YESTERDAY]);
});

test('a failed reload keeps the day; a failed read of another day empties it and shows the error', async () => {
  const { desk, pickYesterday } = await openDesk();
  readDay.mockResolvedValue(FAILURE);
  await act(desk.reloadDay);
  expect(listedDays()).toEqual([TODAY]);
  expect(alerts).toEqual([]);

  await pickYesterday();
  expect(store()).toMatchObject({ cpFilteredTransactions: [], cpCaseStatus: null, cpLoading: false });
  expect(alerts).toEqual(['Sunucu hatası']);
});

test('after a booking, reloads the picked day and applies the filters to it', async () => {
  const { desk, pickYesterday } = await openDesk();
  await pickYesterday();
  await act(() => desk.caseData.setSelectedMovement([{ name: 'Gelir Hareketleri', type: 0 }]));
  readDay.mockClear();
  await act(desk.handleModalSuccess);
  expect(readDay.mock.calls).toEqual([[YESTERDAY]]);
  expect(listedDays()).toEqual([]);
});

test('a booking belongs to the day that another till has begun while the screen was open', async () => {
  useRoleStore.setState({ roleUserRole: allFlags(true) });
  readDate.mockResolvedValue(YESTERDAY);
  const { desk } = await openDesk();
  readDate.mockResolvedValue(TODAY);
  await act(async () => desk.openIncomeModal());
  expect(store().cpBusinessDate).toBe(TODAY);
  expect(listedDays()).toEqual([TODAY]);
});

test.each([
  ['addIncomeTransaction', { cpShowIncomeModal: true, cpShowExpenseModal: false }],
  ['addExpenseTransaction', { cpShowIncomeModal: false, cpShowExpenseModal: true }],
])('the right %s opens only its own dialog', async (right, flags) => {
  useRoleStore.setState({ roleUserRole: { ...allFlags(false), [right]: true } });
  const { desk } = await openDesk();
  await act(desk.openIncomeModal);
  await act(desk.openExpenseModal);
  expect(store()).toMatchObject(flags);
  expect(alerts).toEqual(['Bu işlem için yetkiniz bulunmamaktadır.']);
});

test.each([
  ['updates the customer', CUSTOMER.id, -180],
  ['leaves another customer, selected in the meantime, alone', 'ayse', -300],
])('the statement read after an account change %s', async (_, id, balance) => {
  const statement = deferred<CustomerAccountTransaction[]>();
  jest.spyOn(useCaseCustomerTransactionsQuery, 'fetch').mockReturnValue(statement.promise);
  const { desk } = await openDesk();
  await act(async () => {
    desk.handleSelectCustomer(CUSTOMER, []);
    void desk.handleBorrowingSuccess();
    desk.handleSelectCustomer({ ...CUSTOMER, id }, []);
  });
  await statement.resolve([{ id: '1', date: TODAY, name: '', type: 'Income', amount: 120, balance: -180 }]);
  expect(store().cpSelectedCustomer).toMatchObject({ id, balance });
  expect(readDay).toHaveBeenCalledTimes(2);
});
