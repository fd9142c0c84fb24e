/*
 * Drives the matching modal from picking a file to removing a match, with the native file modules
 * mocked and the cloud played by fakeRelay. Sheets are built by saveWorkbook and taken back from
 * the saveFile mock, so the parser gets real workbook bytes. Timers are fake: pick starts the bar,
 * and wait(1000) brings a 100-byte file to the end of it. The last two tables check the progress,
 * size and file name helpers without rendering.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { pickDocument } from '@/core/native/files/documentPicker';
import { readFile } from '@/core/native/files/readFile';
import { saveFile } from '@/core/native/files/saveFile';
import { saveWorkbook } from '@/core/native/files/spreadsheet';
import { REQUIRED_EXCEL_HEADERS } from '@/features/platforms/yemeksepeti/yemeksepetiStates';
import { matchState } from '../frame/editorState';
import { toMatchingFileName } from './matchingExcel';
import { formatFileSize, MEBIBYTE, progressAt } from './uploadProgress';
import { YemeksepetiMenuMatchingModal } from './YemeksepetiMenuMatchingModal';

jest.mock('@/core/native/files/saveFile', () => ({ saveFile: jest.fn() }));
jest.mock('@/core/native/files/readFile', () => ({ readFile: jest.fn() }));
jest.mock('@/core/native/files/documentPicker', () => ({ pickDocument: jest.fn() }));

const WRONG_FORMAT = 'Geçersiz Excel formatı. Lütfen Yemeksepeti menü dosyasını yükleyin.';
const HEADERS = ['__proto__', ...REQUIRED_EXCEL_HEADERS];
/**
 * Object.hasOwn matters for the '__proto__' column: a plain lookup would return Object.prototype
 * instead of the filler 'false'.
 */
const rowOf = (cells: Record<string, unknown>) =>
  HEADERS.map((header) => (Object.hasOwn(cells, header) ? cells[header] : 'false'));
/**
 * Two rows share the ticket 'a', so one change has to reach both. Row 'b' brings a code of its own
 * that belongs to no stored match.
 */
const MENU = [
  HEADERS,
  rowOf({ vA9jF0fj_Ticket: 'a', Title_tr_TR: 'Adana' }),
  rowOf({ vA9jF0fj_Ticket: 'a', Title_tr_TR: 'Adana (kampanya)' }),
  rowOf({ vA9jF0fj_Ticket: 'b', Title_tr_TR: 'Ayran', Remote_Code: 870 }),
];

async function sheetOf(rows: unknown[][]) {
  await saveWorkbook('menu.xlsx', [{ name: 'Menü', rows }]);
  return jest.mocked(saveFile).mock.lastCall![0].bytes;
}

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (label: string) => act(async () => fireEvent.press(screen.getAllByLabelText(label)[0]!));
const view = (visible: boolean) => (
  <YemeksepetiMenuMatchingModal visible={visible} onClose={jest.fn()} onSave={jest.fn()} />
);
const codes = () =>
  matchState().intMYemeksepeti.productMatches.map(({ remoteCode, id }) => `${remoteCode}/${id}`);

async function pick(bytes: Uint8Array | Promise<Uint8Array>, size = 100) {
  jest.mocked(pickDocument).mockResolvedValue({ uri: 'file:///menu.xlsx', size });
  // Copying into a new array makes .buffer hold exactly these bytes, even if the input is a view
  // of a larger buffer. A promise as input keeps the read open.
  jest.mocked(readFile).mockImplementation(async () => new Uint8Array(await bytes).buffer);
  await act(async () => fireEvent.press(screen.getByText('Dosya Seç')));
}

async function open() {
  const relay = fakeRelay();
  const alerts = hearAlerts();
  relay.reply('GetAllBranchMenuProduct', { dataList: [{ portionId: 'p1', fullName: 'Adana Porsiyon' }] });
  render(view(true));
  await wait(0);
  return { relay, alerts };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a sheet is not taken while the stored matches cannot be read, so that its export unlinks nothing', async () => {
  const { relay, alerts } = await open();
  // Set after the modal has opened, so the refusal meets the read that requireMatches makes when
  // the bar is full.
  relay.refuse('all-integration-matches/YemekSepeti');
  await pick(await sheetOf(MENU));
  await wait(1000);
  expect(alerts).toEqual([expect.stringContaining('eşleşmeler okunamadı')]);
  expect(codes()).toEqual([]);
});

test('rows with one id are matched and unmatched together, and only once the cloud agrees', async () => {
  const { relay, alerts } = await open();
  await pick(await sheetOf(MENU));
  await wait(1000);
  await press('Devam Et');
  await press('Adana: Ürün Seçilmedi');
  fireEvent.press(screen.getByText('Adana Porsiyon'));
  relay.refuse('set-integration-matches');
  await press('Eşleştir');
  expect(codes()).toEqual(['/', '/', '870/']);

  relay.reply('set-integration-matches', true);
  // The read that follows the save supplies the id m1, which both 'a' rows then carry.
  relay.reply('all-integration-matches/YemekSepeti', [{ id: 'm1', integratorId: 'a', objectId: 'p1' }]);
  await press('Eşleştir');
  expect(codes()).toEqual(['p1/m1', 'p1/m1', '870/']);
  // Ayran has a code from the sheet but no match id, so there is nothing to remove in the cloud.
  expect(screen.queryByLabelText('Ayran eşleşmesini kaldır')).toBeNull();

  await press('Adana eşleşmesini kaldır');
  expect(codes()).toEqual(['/', '/', '870/']);
  // The last call is the repeated read of the matches, so the deletion is the one before it.
  expect(relay.cloudCalls.at(-2)?.body).toEqual({
    integrationCompany: 'Yemeksepeti',
    matchIds: ['m1'],
    deleteAllMatches: false,
  });
  expect(alerts).toEqual([
    'Dosya başarıyla yüklendi',
    'Eşleşme kaydedilemedi',
    'Eşleşme kaydedildi',
    'Eşleşme kaldırıldı',
  ]);
});

// The oversized case has ordinary content; just the size reported by the picker exceeds the limit.
test.each([
  ['empty', async () => new Uint8Array(), 100, WRONG_FORMAT],
  ['wrong', () => sheetOf([['Ad', 'Fiyat']]), 100, WRONG_FORMAT],
  ['damaged', async () => (await sheetOf(MENU)).slice(0, 500), 100, 'Excel dosyası okunamadı'],
  ['oversized', () => sheetOf(MENU), 11 * MEBIBYTE, 'Dosya en fazla 10 MB olabilir.'],
])('a file that is %s is refused and the earlier rows stay', async (_, content, size, message) => {
  const { alerts } = await open();
  await pick(await sheetOf(MENU));
  await wait(1000);
  // pickFile rejects an oversized file before it calls dropFile, so without this press the first
  // file and its 100 percent would still be in the slice.
  await press('Dosyayı kaldır');
  await pick(await content(), size);
  await wait(1000);
  expect(alerts.at(-1)).toContain(message);
  expect(matchState().intMYemeksepeti).toMatchObject({ fileMeta: null, uploadProgress: 0 });
  expect(codes()).toHaveLength(3);
});

test.each([
  ['while the bar fills', 500],
  ['during the read', 1000],
])('closing %s leaves nothing for the next opening', async (_, closesAfter) => {
  const { alerts } = await open();
  const sheet = await sheetOf(MENU);
  // The bytes arrive 1500 ms after this line and the bar ends at 1000, so the second case closes
  // in the middle of the read. The later wait of 2000 ms goes past its end.
  await pick(new Promise((resolve) => setTimeout(resolve, 1500, sheet)));
  await wait(closesAfter);
  expect(matchState().intMYemeksepeti.uploadProgress).toBeLessThan(100);
  screen.rerender(view(false));
  screen.rerender(view(true));
  await wait(2000);
  expect(matchState().intMYemeksepeti).toMatchObject({
    productMatches: [],
    uploadProgress: 0,
    loading: false,
  });
  expect(alerts).toEqual([]);
});

// For 0 bytes the bar has 5 ticks: tick 4 is 80 percent, and the 100 ms left round up to a second.
// For 70 MiB it has 700: tick 7 is 1 percent, and 69.3 seconds round up to 70, shown as a minute
// and 10 seconds.
test.each([
  [0, 4, '0 B', 80, '1 saniye kaldı'],
  [1536, 10, '1.5 KB', 100, 'Tamamlandı'],
  [2.5 * MEBIBYTE, 3, '2.5 MB', 10, '3 saniye kaldı'],
  [70 * MEBIBYTE, 7, '70 MB', 1, '1 dakika 10 saniye kaldı'],
])('the card of a file of %d bytes at tick %d', (size, tick, sizeText, percent, remainingTime) => {
  expect([formatFileSize(size), progressAt(tick, size)]).toEqual([sizeText, { percent, remainingTime }]);
});

// Folders are cut off, a missing name becomes menu.xlsx, and the extension is matched by exact
// case, so MENU.XLSX keeps its name.
test.each([
  ['@/features/settings/integrations/menu.xlsx', 'menu_eslestirme.xlsx'],
  ['MENU.XLSX', 'MENU.XLSX'],
  [undefined, 'menu_eslestirme.xlsx'],
])('%s is exported as %s', (uploaded, exported) => {
  expect(toMatchingFileName(uploaded)).toBe(exported);
});
