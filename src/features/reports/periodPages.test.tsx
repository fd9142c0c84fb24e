/*
 * Checks the period report pages end to end from the HTTP answer to the visible text. Each test
 * queues answers on the spied `httpService.get`, renders a page inside the shared query client,
 * waits for the skeletons to go, and compares the joined text of the screen. The spy and the
 * client are shared by the tests, so both are reset after each one, and queued one-time answers
 * must be set before the page renders.
 */
import { answer, refusal } from '@dev/testing/answers';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { ReportPeriod } from '@/data/reports/reportTypes';
import { CaseReportPageInner } from './cash/CaseReportPage';
import { DepartmentReportPageInner } from './departments/DepartmentReportPage';
import { EmployeeReportPageInner } from './employees/EmployeeReportPage';
import { EndOfDayReportPageInner } from './endOfDay/EndOfDayReportPage';
import type { PeriodPageProps } from './page/ReportPage';
import { ProductSaleReportPageInner } from './products/ProductSaleReportPage';
import { VoidGiftReportPageInner } from './products/VoidGiftReportPage';

type Page = ComponentType<PeriodPageProps>;

const get = jest.spyOn(httpService, 'get');
// The tests reuse the same filter and therefore the same query keys. Without the clear, a page
// could draw the previous test's report from the cache, and leftover one-time answers would go to
// the wrong request.
afterEach(() => {
  get.mockReset();
  queryClient.clear();
});

/**
 * Rendering and rerendering go through the same wrapper, so a rerender with other props keeps the
 * mounted page and its state.
 */
const page = (Report: Page, props?: Partial<PeriodPageProps>) => (
  <QueryClientProvider client={queryClient}>
    <Report
      filter={{ Period: ReportPeriod.Today, FirstDate: null, LastDate: null }}
      isInitialized
      {...props}
    />
  </QueryClientProvider>
);
/**
 * The query variant returns an empty list when nothing matches, where a get variant would throw.
 */
const isLoading = () => screen.queryAllByTestId('report-skeleton').length > 0;
const loaded = () => waitFor(() => expect(isLoading()).toBe(false));

/**
 * The answer is the default for every request, so a page with two reads gets the same body for
 * both. One-time answers queued earlier are used up first.
 */
async function open(Report: Page, report: unknown) {
  get.mockResolvedValue(answer(report));
  await render(page(Report));
  await loaded();
}

/** Every text on the page in order, without the icon glyphs. */
const shown = () =>
  screen
    .getAllByText(/[\w₺-]/)
    .map((text) => text.children.join(''))
    .join('|');
/**
 * The lookup throws unless exactly one text matches, so it also proves that the pressed text is
 * unique on the page.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));

// Most of these reports carry a total or a quantity but no rows to list. The exact comparison
// proves that such figures don't bring up a table or a summary card next to the message.
test.each<[string, Page, unknown]>([
  ['gün sonu raporu', EndOfDayReportPageInner, { endOfDayDetail: { totalSalesAmount: 5 } }],
  ['ürün satış verisi', ProductSaleReportPageInner, []],
  ['ürün durum verisi', VoidGiftReportPageInner, { giftedProducts: { totalQuantity: 5 } }],
  ['personel raporu', EmployeeReportPageInner, { employees: [], generalTotals: { totalAmount: 5 } }],
  ['departman raporu', DepartmentReportPageInner, { departments: [{ departmentType: 1, totalAmount: 5 }] }],
  ['kasa raporu', CaseReportPageInner, { totalAmount: 5, mainPaymentTypeTotals: [{ name: 'Nakit' }] }],
])('%s: shows only the empty state without rows', async (subject, Report, report) => {
  await open(Report, report);
  expect(shown()).toBe(`Bu tarihe ait ${subject} bulunamadı.`);
});

test('a report that could not be read does not look like an empty one, and can be read again', async () => {
  // Both of the page's reads fail.
  get.mockResolvedValueOnce(refusal()).mockResolvedValueOnce(refusal());
  // These rows are only the default behind the two queued refusals, so the first load fails and
  // the retry succeeds.
  await open(ProductSaleReportPageInner, [{ categoryName: 'Tatlı', totalAmount: 50 }]);
  expect(shown()).toBe('Rapor yüklenemedi.|Tekrar Dene');
  await press('Tekrar Dene');
  await screen.findAllByText('₺50,00');

  // The browser reads it again when its connection comes back.
  get.mockResolvedValue(refusal());
  // This refetch fails while rows are already cached. The query keeps its data and isn't a loading
  // error, so the figures must stay on screen.
  await act(() => queryClient.refetchQueries());
  expect(shown()).toContain('₺50,00');
});

test('end of day: shows the lists that have rows, tag totals with their average, and the key figures', async () => {
  // One amount arrives as a string and must still be formatted: '12.5' becomes ₺12,50. Fields that
  // are left out, such as the open ticket count, must show as zero.
  await open(EndOfDayReportPageInner, {
    paymentsWithPaymentTypes: [{ paymentName: 'Nakit', totalAmount: '12.5' }],
    ticketTagGroupSummaries: [
      { tagGroupName: 'Kurye', totalCount: 541, totalAmount: 1082, averageAmount: 2 },
    ],
    endOfDayDetail: { totalSalesAmount: 27880, closedTicketCount: 3 },
  });
  expect(shown()).toMatch(/^Ödeme Tipleri\|Ödeme Türü\|Tutar\|Nakit\|₺12,50\|Kurye/);
  expect(shown()).toContain('Toplam|541|₺1.082,00|Ortalama|₺2,00|Detaylar|Toplam Satış|₺27.880,00');
  expect(shown()).toContain('Açık Adisyon|0|Açık Adisyon Tutarı|₺0,00|Kapalı Adisyon|3');
});

test('end of day: draws every row at once, because the page is exported as a picture', async () => {
  // Sixty rows are more than a windowed list would draw at first, so finding the last one proves
  // that nothing waits for scrolling.
  const paymentsWithPaymentTypes = Array.from({ length: 60 }, (_, at) => ({ paymentName: `Kart ${at + 1}` }));
  await open(EndOfDayReportPageInner, { paymentsWithPaymentTypes });
  expect(shown()).toContain('Kart 60');
});

test('product sales: waits for both responses and adds up the categories', async () => {
  const categories = [
    { categoryName: 'Tatlı', quantity: 0.1, totalAmount: 112850 },
    { categoryName: 'Meze', quantity: 0.2, totalAmount: '42740' },
  ];
  // The promise callback below runs at once and replaces this placeholder, so the test decides
  // when the second response arrives.
  let sendCategories = () => {};
  get.mockResolvedValueOnce(answer([]));
  get.mockReturnValueOnce(
    new Promise((resolve) => {
      sendCategories = () => resolve(answer(categories));
    }),
  );
  await render(page(ProductSaleReportPageInner));
  // One running fetch means that the products have arrived and the categories have not. The
  // skeleton must still be there at this point.
  await waitFor(() => expect(queryClient.isFetching()).toBe(1));
  expect(isLoading()).toBe(true);

  sendCategories();
  await loaded();
  // The quantities 0.1 and 0.2 add up to a clean 0.3, and 112850 plus the string '42740' gives
  // 155590 instead of joined digits.
  expect(shown()).toMatch(/^Ürün satış verisi bulunamadı\..*\|0\.3\|Toplam\|₺155\.590,00$/);

  // A phone leaves out the message of the empty product block, so the text now starts with the
  // category table. The request count stays at two because the rerender uses the cache.
  await screen.rerender(page(ProductSaleReportPageInner, { isTablet: false }));
  expect(shown()).toMatch(/^Ürün Grupları/);
  expect(get).toHaveBeenCalledTimes(2);
});

const TEA = { quantity: 2, productName: 'Çay', reason: '', totalAmount: 50 };

// In the first case a `totalQuantity` of 0 falls back to the count of 5. In the second, rows
// without a quantity give a table but no card. In the third, the cancelled group has only rows and
// the wasted group only a quantity, so one gives the table and the other the card, where 3 wins
// over the count of 1.
test.each([
  [
    { returnedProducts: { products: [TEA], totalQuantity: 0, count: 5, totalAmount: 2680 } },
    /^İade Ürünler.*\|5\|Toplam.*\|Detaylar\|İade Toplamı\|₺2\.680,00 \(5 adet\)$/,
  ],
  [{ giftedProducts: { products: [TEA] } }, /\|0\|Toplam.*\|Detaylar\|Detay bilgisi bulunamadı\.$/],
  [
    { canceledProducts: { products: [TEA] }, wastedProducts: { totalQuantity: 3, count: 1 } },
    /^İptal Ürünler.*\|Detaylar\|Zayi Toplamı\|₺0,00 \(3 adet\)$/,
  ],
])('product states: a table needs rows and a card needs a quantity (%#)', async (report, expected) => {
  await open(VoidGiftReportPageInner, report);
  expect(shown()).toMatch(expected);
});

test('employees: open cards stay open for another period', async () => {
  // Both employees have the same name, so a card can't be identified by name alone. The single
  // İkram text at the end proves that only the pressed card opened.
  const employees = [{ name: 'Ali', totalTicketCount: 68, giftCount: 4, products: [TEA] }, { name: 'Ali' }];
  await open(EmployeeReportPageInner, { employees, generalTotal: { totalAmount: 900 } });
  expect(shown()).toContain('Tutar|₺900,00|Kullanıcı Bazlı Satışlar|2 Kullanıcı');
  await press('68 adisyon');

  const filter = { Period: ReportPeriod.Yesterday, FirstDate: null, LastDate: null };
  // The other period is a new query key, so the page loads again while the open card has to be
  // remembered.
  await screen.rerender(page(EmployeeReportPageInner, { filter }));
  await loaded();
  expect(shown()).toMatch(/Çay.*İkram\|4\|İade\|0/);
  expect(screen.getAllByText('İkram')).toHaveLength(1);
});

test('departments: totals by type, and a card opens alone also after a group of over 100', async () => {
  // With 101 halls, an id built as group * 100 + position would be 100 for both the last hall and
  // the first courier, and one press would open two cards.
  const halls = Array.from({ length: 101 }, (_, at) => ({ departmentName: `Salon ${at}` }));
  const couriers = [{ departmentName: 'Kurye', totalAmount: '987.6', products: [TEA] }];
  await open(DepartmentReportPageInner, {
    departments: [
      { departmentType: 1, totalAmount: 226500, departmentNames: halls },
      { departmentType: 'Package', totalAmount: 78200, departmentNames: couriers },
      { departmentType: 'TakeAway' },
    ],
  });
  // The total is 226500 + 78200 = 304700. The type arrives as a number or a name, and TakeAway
  // without an amount is listed under Diğer with zero.
  expect(shown()).toContain('Toplam|₺304.700,00|Restoran|₺226.500,00|Paket|₺78.200,00|Diğer|₺0,00');

  await press('Kurye');
  expect(shown()).toMatch(/Kurye\|Paket - 1 ürün\|₺987,60.*Çay/);
  expect(screen.getAllByRole('button', { expanded: true })).toHaveLength(1);
});

test('cash: adds up each section, shows the balance as sent and opens rows per section', async () => {
  const row = (name: string, totalAmount: number, part: string) => ({
    name,
    totalAmount,
    subPayments: [{ name: part, totalAmount }],
  });
  // The balance of 7 deliberately differs from 282650 - 400 = 282250, which proves that it is
  // taken from the report and not calculated.
  await open(CaseReportPageInner, {
    salesTotalsWithSubPayments: [row('Kart', 184200, 'Banka'), { name: 'Nakit', totalAmount: 98450 }],
    expenseTotalsWithSubPayments: [row('Kasadan', -400, 'Manav')],
    totalAmount: 7,
  });
  // Kart and Kasadan have sub-payments and can be opened. Nakit has none, so it must not be a
  // button.
  expect(screen.getAllByRole('button')).toHaveLength(2);

  // Kart and Kasadan are both the first row of their section. Opening Kasadan must show Manav but
  // not Banka.
  await press('Kasadan');
  expect(shown()).toBe(
    'Satış Toplamları|Ödeme Türü|Tutar|Kart|₺184.200,00|Nakit|₺98.450,00|Toplam|₺282.650,00|' +
      'Gider Toplamları|Ödeme Türü|Tutar|Kasadan|₺-400,00|Manav|₺-400,00|Toplam|₺-400,00|Bakiye|Toplam|₺7,00',
  );
});
