/** @jest-environment node */

import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { MENU, makeOrder, seededConnector } from '@dev/testing/platforms/yemeksepeti';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { readSheet } from 'read-excel-file/node';
import { httpService } from '@/core/http/httpService';
import { saveFile } from '@/core/native/files/saveFile';
import { saveWorkbook } from '@/core/native/files/spreadsheet';
import {
  getDefaultIntegrationMatches,
  getResetIntegrationMatch,
} from '@/data/integrations/integrationMatches';
import type { Product } from '@/data/menu/menuTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import '../registerMatcher';
import { yemeksepetiFullService } from '../yemeksepetiFullService';
import { initialMenuMatchingState, REQUIRED_EXCEL_HEADERS } from '../yemeksepetiStates';
import { downloadMatchingExcel, processExcelFile } from './menuSheet';

// The mock keeps the workbook from being saved, and the tests take its name and bytes from the
// last call.
jest.mock('@/core/native/files/saveFile', () => ({ saveFile: jest.fn() }));

const lastSaved = () => jest.mocked(saveFile).mock.lastCall![0];
/**
 * The copy matters: a Node `Buffer` can be a view into a larger pool, so its own `.buffer` could
 * hold bytes that don't belong to the file.
 */
const toFile = (bytes: Uint8Array) => ({ arrayBuffer: async () => new Uint8Array(bytes).buffer });
/**
 * Makes a real workbook from the rows, then offers the bytes caught by the mock as a file to read.
 */
async function sheetOf(rows: unknown[][]) {
  await saveWorkbook('menu.xlsx', [{ name: 'Menü', rows }]);
  return toFile(lastSaved().bytes);
}

/**
 * The order differs from that of the written sheet, 'Not' is extra and 'Variation_title_tr_TR' is
 * absent, so columns must be found by name.
 */
const HEADERS = [
  'Title_tr_TR',
  'vA9jF0fj_Ticket',
  'Price',
  'Remote_Code',
  'pSw0Ef91d_Timestamp',
  'Not',
  'Image_URL',
  'IsBundle',
  'Partner',
];
/**
 * Covers a title that looks like a formula, a decimal comma, a price with two separators, a price
 * that is no number, and a title and code stored as numbers.
 */
const MENU_ROWS = [
  HEADERS,
  ['Pizza', 11, 189.9, 'from-sheet', 'stamp'],
  ['=1+1', 'b', '12,50', 'FALSE'],
  ['Tepsi', 'd', '1,234.50'],
  [1453, 'c', 'yok', 870],
];
/**
 * Belongs to the Pizza row: `integratorId` is the text '11' here and the number 11 in the sheet.
 */
const STORED = {
  ...getResetIntegrationMatch(),
  id: 'm1',
  integratorId: '11',
  objectId: 'p7',
  name: 'Pizza Büyük',
};

test("a loaded ticket's lines take the portions of their order products, without a message", async () => {
  const alerts = hearAlerts();
  const connector = seededConnector();
  connector.updateState({ salesPage: { allProducts: MENU } });
  // 'Kutu' fits a portion by name and 'p7' by id, while 'gone' fits none.
  const order = makeOrder({
    products: [
      { name: '', remoteCode: 'p1' },
      { name: 'Cola', remoteCode: 'gone' },
      { name: 'Cola Zero ', remoteCode: 'Kutu' },
      { name: 'Pizza', remoteCode: 'p7' },
    ],
  });
  // 'Cola Zero' must not be taken for 'Cola', and 'Pizza (ince)' must still find 'Pizza'. 'Su' is
  // not in the order, and the last note lacks the platform prefix.
  const notes = [
    'Yemeksepeti: Cola Zero',
    'Yemeksepeti: Pizza (ince)',
    'Yemeksepeti: Cola',
    'Yemeksepeti: Su',
    'Pizza',
  ];
  const ticket = makeTicket({
    integrationOrderId: JSON.stringify(order),
    products: notes.map((note) => makeLine({ note, portionId: 'old' })),
  });
  await connector.matchYemeksepetiTicketProducts(ticket);
  // A line whose product has an unknown code still receives that code but keeps its old portion.
  // Lines without an order product change in neither field.
  expect(ticket.products.map(({ remoteCode, portionId }) => [remoteCode, portionId])).toEqual([
    ['Kutu', 'p9'],
    ['p7', 'p7'],
    ['gone', 'old'],
    [undefined, 'old'],
    [undefined, 'old'],
  ]);
  expect(alerts).toEqual([]);
});

// `heldFor` is the department whose menu the till already holds. The ticket belongs to 'paket', so
// only the third row can use the held menu; the others must read one.
test.each<[string, (id: string) => Promise<Ticket | null>, heldFor: string, categoryId: string]>([
  ['a missed order prints', (id) => ticketService.getTicketWithId(id), 'salon', 'read'],
  ['the sale screen shows an order', ticketService.getTicketById, 'salon', 'read'],
  ['a till that holds the menu shows an order', ticketService.getTicketById, 'paket', 'held'],
])('%s with its menu products, although nobody has opened the package orders', async (...row) => {
  const [, read, departmentId, categoryId] = row;
  // The service is shared between tests, so a menu left from another one is cleared.
  yemeksepetiFullService.updateState({ salesPage: null });
  const ticket = makeTicket({
    id: 't1',
    departmentId: 'paket',
    platformName: 'Yemeksepeti',
    integrationOrderId: JSON.stringify(makeOrder({ products: [{ name: 'Pizza', remoteCode: 'p7' }] })),
    products: [makeLine({ note: 'Yemeksepeti: Pizza' })],
  });
  // Products are served for the menus of 'paket' alone, so asking for another department would
  // leave the line without a portion.
  jest.spyOn(httpService, 'get').mockImplementation(async (url) => {
    if (url.includes('tickets/t1')) return answer(ticket);
    return answer({ categories: url.includes('paket/menus') ? [{ id: 'read', products: MENU }] : [] });
  });
  // Held and served menus contain the same products under different category ids, which is how the
  // line reveals its source.
  useDepartmentStore.getState().deptSetSalesCategories({
    categories: [{ id: 'held', name: 'Pizza', products: MENU as Product[] }],
    departmentId,
  });
  const [line] = (await read('t1'))?.products ?? [];
  expect(line).toMatchObject({ portionId: 'p7', categoryId });
});

test('a menu sheet is read with the stored links and written back', async () => {
  const { productMatches, originalExcelData } = await processExcelFile(await sheetOf(MENU_ROWS), [STORED]);
  // The stored link puts 'p7' in place of 'from-sheet', and '12,50' is read as 12.5. The text
  // 'FALSE' counts as no code. Both '1,234.50' and 'yok' give price 0, and the numbers 1453 and
  // 870 become text.
  expect(productMatches).toMatchObject([
    { integratorId: '11', price: 189.9, remoteCode: 'p7', cloudName: 'Pizza Büyük', id: 'm1' },
    { price: 12.5, remoteCode: '', id: '' },
    { price: 0 },
    { yemeksepetiName: '1453', price: 0, remoteCode: '870' },
  ]);

  // The slice withholds the original of the fourth row, so that line must be built from its match
  // alone and loses the ticket value 'c'.
  await downloadMatchingExcel(productMatches, originalExcelData.slice(0, 3), '../menü.xlsx');
  // The slash is replaced, so the name contains no folder part.
  expect(lastSaved().name).toBe('.._menü.xlsx');
  const rows = await readSheet(Buffer.from(lastSaved().bytes), 'Eşleştirmeler');
  // Cells that were not understood return as they stood: 'FALSE' and '1,234.50' are written back
  // although the match held an empty code and price 0. The price 12.5 is written as a number, and
  // '=1+1' remains text.
  expect(rows.map((row) => row.join('|'))).toEqual([
    'pSw0Ef91d_Timestamp|vA9jF0fj_Ticket|Title_tr_TR|Image_URL|Variation_title_tr_TR|Price|Remote_Code|IsBundle|Partner',
    'stamp|11|Pizza|||189.9|p7|false|',
    '|b|=1+1|||12.5|FALSE|false|',
    '|d|Tepsi|||1,234.50||false|',
    '||1453|||0|870|false|',
  ]);
});

test('refuses a file that is not a menu sheet', async () => {
  // In turn: a header row that lacks its last required column, a sheet without rows, and bytes
  // that are no workbook.
  const files = [
    await sheetOf([REQUIRED_EXCEL_HEADERS.slice(0, -1)]),
    await sheetOf([]),
    toFile(Buffer.from('Merhaba')),
  ];
  for (const file of files) await expect(processExcelFile(file)).rejects.toThrow('Invalid Excel format');

  // About 15,000 bytes of text that spread to 2,501 columns and 2,501 rows, over six million cells
  // as a full grid. A limit on the file size alone would not stop it.
  const vast = Buffer.from('a,'.repeat(2500) + '\nb,c'.repeat(2500));
  await expect(processExcelFile(toFile(vast))).rejects.toThrow('çok büyük');
});

test('links are confirmed and removed, and only a stored one is deleted on the cloud', async () => {
  const relay = fakeRelay();
  const connector = seededConnector();
  const portion = {
    productId: 'pizza',
    productName: 'Pizza',
    portionId: 'p7',
    name: '',
    fullName: 'Pizza Büyük',
  };
  connector.updateState({
    integrationMatches: { ...getDefaultIntegrationMatches(), getAll: [STORED] },
    salesPage: { getBranchMenuProducts: [portion] },
  });
  const sheet = await connector.processExcelFile(await sheetOf(MENU_ROWS));
  connector.updateState({
    menuMatching: { ...initialMenuMatchingState, ...sheet, selectedIntegrator: '11' },
  });
  // `toBe` asks for the very object from the branch menu, not an equal copy.
  expect(connector.findAndSelectMatchingProduct('Pizza')).toBe(portion);

  await connector.removeProductMatch('Pizza');
  // The link is already gone, so the second removal must not reach the cloud; neither must the
  // confirmation with null after it.
  await connector.removeProductMatch('Pizza');
  await connector.confirmProductMatch('Pizza', null);
  expect(connector.findAndSelectMatchingProduct('Pizza')).toBeUndefined();
  // Removal also empties the code in the original row, so a later download can't bring
  // 'from-sheet' back. The change shows in `sheet` because the connector was given the same row
  // objects.
  expect([sheet.originalExcelData[0]?.Remote_Code, connector.integrationMatches?.getAll]).toEqual(['', []]);

  await connector.confirmProductMatch('Pizza', portion);
  // `toMatchObject` also compares the length of an array, so this proves that exactly two calls
  // went out: one deletion of 'm1' and one save.
  expect(relay.cloudCalls.map(({ body }) => body)).toMatchObject([
    { integrationCompany: 'Yemeksepeti', matchIds: ['m1'], deleteAllMatches: false },
    {
      integrationMatches: [
        { name: 'Pizza Büyük', objectId: 'p7', integratorId: '11', objectType: 'MenuItems' },
      ],
    },
  ]);
});
