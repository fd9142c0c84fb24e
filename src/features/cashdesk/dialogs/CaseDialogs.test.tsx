import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { caseService } from '@/data/cashDesk/caseService';
import { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
import { onPaymentBooked } from '@/data/payments/paymentEvents';
import { reportsService } from '@/data/reports/reportsService';
import { type CaseController, useNativeCaseScreen } from '../controller/useNativeCaseScreen';
import { useCaseEndOfDayStore } from '../store/caseEndOfDayStore';
import { CaseDialogs } from './CaseDialogs';

const mockNavigation = {};
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));
jest.mock('@/ui/useAfterTransition', () => ({ useAfterTransition: () => true }));

const TODAY = '2025-03-07';
const CASH = { id: 'cash', name: 'Nakit' };
const CARD = { id: 'card', name: 'Kart' };
const SETTINGS = {
  usedPaymentTypes: [CASH, CARD],
  usedCurrencies: [{ id: 'usd' }, { id: DEFAULT_CURRENCY_ID }],
};
const CUSTOMER = { id: 'can', name: 'Can', phone: '', balance: -300 };
const DEBT = { id: '1', date: '2025-03-01', name: 'Veresiye', type: 'Expense', amount: 300, balance: -300 };
const PAID = { id: '2', date: '2025-03-02', name: 'Taksit', type: 'Income', amount: 120, balance: -180 };

const store = useCaseEndOfDayStore.getState;
let desk: CaseController;
let alerts: string[];
let get: jest.SpiedFunction<typeof httpService.get>;
let post: jest.SpiedFunction<typeof httpService.post>;
let readDay: jest.SpiedFunction<typeof caseService.getCaseTransactions>;

function Desk() {
  desk = useNativeCaseScreen();
  return <CaseDialogs {...desk} />;
}

const changeSettings = (settings: object) =>
  jest
    .spyOn(caseService, 'getBranchSettings')
    .mockResolvedValue(answer({ settings: { ...SETTINGS, ...settings } }));

beforeEach(async () => {
  alerts = hearAlerts();
  useRoleStore.setState({ roleUserRole: allFlags(true) });
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch });
  get = jest.spyOn(httpService, 'get').mockResolvedValue(answer([]));
  post = jest.spyOn(httpService, 'post').mockResolvedValue(answer('id'));
  readDay = jest.spyOn(caseService, 'getCaseTransactions').mockResolvedValue(answer({}));
  jest.spyOn(reportsService, 'getCurrentDate').mockResolvedValue(TODAY);
  changeSettings({});
  render(
    <QueryClientProvider client={queryClient}>
      <Desk />
    </QueryClientProvider>,
  );
  await waitFor(() => expect(desk.loading).toBe(false));
  readDay.mockClear();
});
afterEach(() => {
  queryClient.clear();
  jest.restoreAllMocks();
});

const press = (name: string, role = 'button') =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
const amountField = () => screen.getByLabelText(/^Tutar/);

/** Opens the dialog of a top bar button or of one in the customer's statement. */
async function open(name: string) {
  if (name === 'Gelir') return act(desk.openIncomeModal);
  if (name === 'Gider') return act(desk.openExpenseModal);
  await act(async () => desk.handleSelectCustomer(CUSTOMER, []));
  await press(name);
}

function fill(amount = '1.234,5', description = ' Not ') {
  fireEvent.changeText(amountField(), amount);
  fireEvent.changeText(screen.getByLabelText(/^A[cç][iı]klama/), description);
}

function holdNext(request: typeof get | typeof post) {
  let resolve!: (result: HttpResult<never>) => void;
  request.mockReturnValueOnce(
    new Promise((settle) => {
      resolve = settle;
    }),
  );
  return (result: HttpResult<never>) => act(async () => resolve(result));
}

const payments = [{ paymentTypeId: 'cash', currencyId: DEFAULT_CURRENCY_ID, amount: 1234.5 }];
const movement = { businessDate: TODAY, value: ' Not ', payments };
const entry = { customerId: 'can', name: ' Not ', amount: 1234.5 };
const transfer = { ...movement, modifiedUserId: '', customerId: 'can' };

test.each([
  ['Gelir', 'transactions/Income', movement],
  ['Gider', 'transactions/Expense', movement],
  ['Borclandir', 'account-transactions', { ...entry, type: 'Expense' }],
  ['Alacaklandir', 'account-transactions', { ...entry, type: 'Income' }],
  ['Odeme Al', 'transfer', { ...transfer, type: 'Income' }],
  ['Odeme Yap', 'transfer', { ...transfer, type: 'Expense' }],
])('"%s" books once on a double tap, in lira and on the business date', async (name, path, body) => {
  const refreshReports = jest.fn();
  onPaymentBooked(refreshReports);
  await act(() => desk.onDateChange(new Date(2025, 0, 5)));
  readDay.mockClear();
  await open(name);
  fill();
  const save = screen.getByRole('button', { name: 'Kaydet' });
  await act(async () => {
    fireEvent.press(save);
    await Promise.resolve();
    fireEvent.press(save);
  });
  await waitFor(() => expect(readDay.mock.calls).toEqual([['2025-01-05']]));
  expect(post.mock.calls).toEqual([[expect.stringMatching(`/case/${path}$`), body, expect.anything()]]);
  expect(screen.queryByLabelText(/^Tutar/)).toBeNull();
  expect(refreshReports).toHaveBeenCalledTimes(1);
});

test.each([
  ['', '', {}, 'Açıklama boş olamaz!'],
  ['-5', 'Limon', {}, "Tutar 0'dan büyük olmalıdır!"],
  ['5', 'Limon', { usedPaymentTypes: [] }, 'Ödeme türü seçiniz!'],
  ['5', 'Limon', { usedCurrencies: [] }, 'Para birimi bulunamadı!'],
])('refuses the expense "%s", "%s" with the settings %j', async (amount, description, settings, message) => {
  changeSettings(settings);
  await act(desk.reloadDay);
  await open('Gider');
  fill(amount, description);
  await press('Kaydet');
  expect(alerts).toEqual([message]);
  expect(post).not.toHaveBeenCalled();
});

test.each(['Borclandir', 'Odeme Al'])('"%s" needs a positive amount and a description', async (name) => {
  await open(name);
  for (const [amount, description] of [
    ['0', 'Not'],
    ['5', '  '],
  ]) {
    fill(amount, description);
    expect(screen.getByRole('button', { name: 'Kaydet' })).toBeDisabled();
  }
});

test.each(['Gider', 'Odeme Al'])(
  '"%s" keeps the form and the payment type while the branch offers it',
  async (name) => {
    await open(name);
    fill();
    await press('Kart', 'radio');
    changeSettings({ usedPaymentTypes: [CASH, { ...CARD }] });
    await act(desk.reloadDay);
    expect(screen.getByRole('radio', { name: 'Kart' })).toBeChecked();

    changeSettings({ usedPaymentTypes: [CASH] });
    await act(desk.reloadDay);
    expect(screen.getByRole('radio', { name: 'Nakit' })).toBeChecked();
    expect(amountField().props.value).toBe('1.234,5');
  },
);

test.each([
  ['Gider', refusal('Gün kapalı'), 0],
  ['Gider', noAnswer, 1],
  ['Odeme Al', noAnswer, 1],
])(
  '"%s" keeps the form after %j, and reads the list and the reports again if it may be booked',
  async (name, result, reads) => {
    const refreshReports = jest.fn();
    onPaymentBooked(refreshReports);
    post.mockResolvedValue(result);
    await open(name);
    fill();
    await press('Kaydet');
    await waitFor(() => expect(alerts).toEqual([result.error]));
    await waitFor(() => expect(readDay).toHaveBeenCalledTimes(reads));
    expect(refreshReports).toHaveBeenCalledTimes(reads);
    expect(screen.queryAllByText(/kaydedilmiş olabilir/)).toHaveLength(reads);
    expect(amountField().props.value).toBe('1.234,5');
  },
);

test('a booking whose dialog was closed still reports its outcome and reloads', async () => {
  const respond = holdNext(post);
  await open('Gider');
  fill();
  await press('Kaydet');
  await press('İptal');
  await respond(answer('id'));
  expect(alerts).toEqual(['Gider hareketi başarıyla oluşturuldu!']);
  expect(readDay).toHaveBeenCalledTimes(1);
});

test('the statement after a booking does not come from a read that was sent before it', async () => {
  await open('Odeme Al');
  const respond = holdNext(get);
  await act(async () => void desk.handleBorrowingSuccess());
  get.mockResolvedValue(answer([PAID, DEBT]));
  fill();
  await press('Kaydet');
  await waitFor(() => expect(alerts).toHaveLength(1));
  await respond(answer([DEBT]));
  await waitFor(() => expect(store().cpCustomerAccounts).toEqual([PAID, DEBT]));
});

test('searches for the joined fields and opens the statement with the newest balance', async () => {
  get
    .mockResolvedValueOnce(answer([{ id: 'can', firstName: 'Can', balance: 7 }]))
    .mockResolvedValue(answer([DEBT, PAID]));
  await act(desk.openCustomersModal);
  fireEvent.changeText(screen.getByLabelText('Cari Adı'), 'Ca');
  fireEvent.changeText(screen.getByLabelText('Telefon'), '05');
  fireEvent.press(await screen.findByRole('radio', {}, { timeout: 5000 }));
  expect(get.mock.calls.map(([url]) => url)).toEqual([expect.stringMatching(/searchText=Ca%2005$/)]);
  await press('Seç (Can)');
  expect(await screen.findByText('-180,00 TL')).toBeOnTheScreen();
  expect(store().cpCustomersModal).toMatchObject({ customerName: '', selectedCustomer: null });
});
