/*
 * Renders the receivable report page with a mocked HTTP answer and checks what a user sees and can
 * press. The visible texts are joined in screen order, so one pattern can check both wording and
 * sequence. The phone tests spy on Linking to see which numbers reach the dialler.
 */
import { answer, refusal } from '@dev/testing/answers';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { CustomerReceivableReportPageInner } from './CustomerReceivableReportPage';

const reports = [
  { customerId: 'a', customerName: 'Ayşe', currentBalance: -180, phoneNumber1: '111', phoneNumber2: '222' },
  { customerId: 'c', customerName: 'Can', currentBalance: 450, phoneNumber2: '333' },
  { customerId: 'e', customerName: 'Ece', currentBalance: 0 },
];
const canOpen = jest.spyOn(Linking, 'canOpenURL');
const openUrl = jest.spyOn(Linking, 'openURL');

function open(report: unknown) {
  jest.spyOn(httpService, 'get').mockResolvedValue(report ? answer(report) : refusal());
  render(
    <QueryClientProvider client={queryClient}>
      <CustomerReceivableReportPageInner isTablet={false} />
    </QueryClientProvider>,
  );
}
/**
 * Takes each text with a word character or hyphen, in the order found, with '|' between them.
 */
const shown = () =>
  screen
    .getAllByText(/[\w-]/)
    .map((text) => text.children.join(''))
    .join('|');
/**
 * The async act lets the promises started by the press settle before the next step.
 */
const press = async (name: string | RegExp) => {
  const button = await screen.findByRole('button', { name });
  await act(async () => fireEvent.press(button));
};

// The tests share one query client, so without this a test could be served the previous test's
// report.
afterEach(() => queryClient.clear());

test('shows the totals and each balance with its side, and a debt as negative whatever its sign', async () => {
  open({ reports, totalDebtBalance: 180 });
  await screen.findByText('Cari Bilgileri (3)');
  // The answer holds only the debt total; the 270 equals -180 + 450 + 0. Ece's zero balance is
  // expected among the 2 receivable customers, though her row shows no side.
  expect(shown()).toMatch(/Toplamı\|-180,00\|.*\|450,00\|Genel Bakiye\|270,00\|.*1 adet.*2 adet.*3 adet/);
  expect(shown()).toMatch(
    /Ayşe\|-180,00\|111 \(\+1\)\|Borçlu\|Can\|450,00\|Alacaklı\|Ece\|0,00\|Telefon bilgisi yok$/,
  );
});

test('shows only the empty state without customers', async () => {
  open({ reports: [], totalBalance: 5 });
  await screen.findByText('Cari kaydı bulunamadı.');
  expect(shown()).toBe('Cari kaydı bulunamadı.');
});

test('dials a single number at once and offers two in a list', async () => {
  canOpen.mockResolvedValue(true);
  // The rejection must not escape from callPhone, or the later presses would not be reached.
  openUrl.mockRejectedValue(new Error('No dialler'));
  open({ reports });
  await press('Ara: 333');
  expect(screen.queryByText('Telefon Numaraları')).toBeNull();
  await press('Ara: 111, 222');
  await press(/Telefon 2/);
  canOpen.mockResolvedValue(false);
  await press(/Telefon 1/);
  // 111 is missing because canOpenURL answered false before that press.
  expect(openUrl.mock.calls).toEqual([['tel:333'], ['tel:222']]);
});
