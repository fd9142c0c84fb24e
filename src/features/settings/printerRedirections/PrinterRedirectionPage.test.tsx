/*
 * Tests the redirection page as a whole and the tree builder on its own. The page tests serve
 * fixed data, press a template's menu button and compare the messages, the requests sent or the
 * choices offered. Deletion reads the printer's maps a second time, so a test can change that
 * answer after the page has loaded.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeMap, makePrinter, makeTemplate, servePrinterData } from '@dev/testing/printing';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import * as printerMapService from '@/data/printers/printerMapService';
import type { PrinterMap } from '@/data/printers/printerTypes';
import { askChoice } from '@/ui/feedback/askChoice';
import PrinterRedirectionPage from './PrinterRedirectionPage';
import { buildRedirectionTree } from './redirectionTree';

// Answers with the last choice offered. The template menu puts delete last, so one press leads
// straight into the deletion when delete is on offer.
jest.mock('@/ui/feedback/askChoice', () => ({
  askChoice: jest.fn(async ({ choices }) => choices.at(-1).answer),
}));

const BILL = makeMap('kasa', 'bill');
const ORDER = makeMap('kasa', 'order');

// The tests share one query client, so cached answers would otherwise reach the next test.
afterEach(() => queryClient.clear());

/**
 * Renders the page and waits until the menu button of the 'bill' template is there, which means
 * the lists have loaded. Only that template is served, so a map of 'order' is shown under the
 * fallback name.
 */
async function showPage(maps: PrinterMap[]) {
  servePrinterData([makePrinter('kasa')], [makeTemplate('bill')], []);
  jest.spyOn(httpService, 'get').mockResolvedValue(answer([]));
  const read = jest.spyOn(printerMapService, 'readMapsOfPrinter').mockResolvedValue(answer(maps));
  // Spying again on a method that is already spied on gives back the same spy, so earlier calls
  // are cleared first.
  const post = jest.spyOn(httpService, 'post').mockClear().mockResolvedValue(answer(true));
  render(
    <QueryClientProvider client={queryClient}>
      <PrinterRedirectionPage />
    </QueryClientProvider>,
  );
  return { read, post, alerts: hearAlerts(), menu: await screen.findByLabelText('bill işlemleri') };
}

// Each case gives a title, the answer to the second read, the bodies expected to be posted and the
// message shown. An empty list of bodies means that no save was sent.
test.each([
  [
    'keeps a redirection that was added elsewhere',
    answer([BILL, makeMap('kasa', 'order', { departmentId: 'd', menuCategoryId: 'c', menuProductId: 'p' })]),
    [{ maps: [{ templateId: 'order', departmentId: 'd', categoryId: 'c', productId: 'p' }] }],
    '"bill" şablonunun 1 yönlendirmesi başarıyla silindi.',
  ],
  ['stops if it has become the last one', answer([BILL]), [], 'Son şablon olduğu için silemezsiniz'],
  ['stops if the list cannot be read', { success: false as const, status: 0, error: 'Ağ yok' }, [], 'Ağ yok'],
])('deleting a template %s', async (_, currentMaps, bodies, toast) => {
  const { read, post, alerts, menu } = await showPage([BILL, ORDER]);
  // The screen still shows BILL and ORDER while the next read gives something else. In the first
  // case that read holds BILL and a more detailed order map: BILL is removed, the other is posted
  // with its category and product, and the message counts 1.
  read.mockResolvedValue(currentMaps);
  fireEvent.press(menu);
  await waitFor(() => expect(alerts).toEqual([toast]));
  expect(post.mock.calls.map(([, body]) => body)).toEqual(bodies);
});

test("a printer's last template cannot be deleted", async () => {
  fireEvent.press((await showPage([BILL])).menu);
  expect(jest.mocked(askChoice).mock.lastCall?.[0].choices.map(({ text }) => text)).toEqual(['Düzenle']);
});

// The two 'gone' maps are split by an 'order' map but must end up in one group, placed first. The
// category is found by its outer id 'hot'; the inner id 'other' must play no part. The missing
// printer list must not throw.
test('the tree groups in order of appearance and names what the lists lack', () => {
  const maps = [
    makeMap('kasa', 'gone', { departmentId: 'gone', menuProductId: 'gone' }),
    makeMap('kasa', 'order', { departmentId: 'hall', menuCategoryId: 'hot', menuProductId: 'tea' }),
    makeMap('kasa', 'gone', { departmentId: 'gone' }),
  ];
  const [printer] = buildRedirectionTree(maps, {
    printers: undefined,
    templates: [makeTemplate('order')],
    departments: [{ id: 'hall', name: 'Salon' }],
    categories: [{ id: 'hot', category: { id: 'other', name: 'Sıcak' } }],
    products: [{ productId: 'tea', productName: 'Çay' }],
  });
  const paths = printer?.templates.flatMap(({ templateName, departments }) =>
    departments.flatMap(({ departmentName, categories }) =>
      categories.map(({ categoryName, products }) =>
        [templateName, departmentName, categoryName, products.map((one) => one.productName)].join('/'),
      ),
    ),
  );
  expect(paths).toEqual([
    'Bilinmeyen Şablon/Tüm Departmanlar/Tüm Kategoriler/Bilinmeyen Ürün,Tüm Ürünler',
    'order/Salon/Sıcak/Çay',
  ]);
});
