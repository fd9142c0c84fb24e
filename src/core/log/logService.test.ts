/*
 * Runs the log service against the native storage adapter and compares the messages in storage,
 * newest first. The tests share one module state and one stored list: the setup seeds it once, and
 * each test leaves it empty for the next. Only the first test therefore sees the seeded entry.
 * Fake timers stand in for the ten-second batch delay.
 */
import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { type LogEntry, log, logService } from './logService';

const DAY = 24 * 60 * 60_000;

const messagesOf = (entries: LogEntry[]) => entries.map(({ message }) => message);
const stored = async () =>
  messagesOf(((await nativeStorageAdapter.getItem('zuvori_logs')) as { entries: LogEntry[] }).entries);
const entryAged = (message: string, days: number) => ({
  id: message,
  category: 'Auth',
  message,
  timestamp: new Date(Date.now() - days * DAY).toISOString(),
});

beforeAll(async () => {
  jest.useFakeTimers();
  initializeStorage(nativeStorageAdapter);
  // Reading must skip the null, and 15 days exceeds the 14-day retention, so only 'yesterday'
  // survives.
  const entries = [entryAged('yesterday', 1), null, entryAged('expired', 15)];
  await nativeStorageAdapter.setItem('zuvori_logs', { entries });
  await logService.setEnabled(true);
});
afterEach(() => logService.clear());

test('a burst is readable at once and is added to the stored list in one write', async () => {
  const write = jest.spyOn(nativeStorageAdapter, 'setItem');
  for (const message of ['1', '2', '3']) log('Http', 'info', message);
  expect(messagesOf(await logService.getAll())).toEqual(['3', '2', '1', 'yesterday']);
  expect(write).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(10_000);
  expect(write).toHaveBeenCalledTimes(1);
  expect(await stored()).toEqual(['3', '2', '1', 'yesterday']);
});

test('a clear removes unwritten entries, but not those logged after it', async () => {
  log('Http', 'info', 'before');
  log('Sale', 'info', 'other category');
  // Not awaited: the call takes its batch synchronously, so 'after' falls into the next one.
  void logService.clearByCategory('Http');
  log('Http', 'info', 'after');
  await logService.flush();
  expect(await stored()).toEqual(['after', 'other category']);
});

test('neither a failed write nor unserializable data loses entries', async () => {
  jest.spyOn(nativeStorageAdapter, 'setItem').mockRejectedValueOnce(new Error('full'));
  const circular: { self?: object } = {};
  circular.self = circular;
  log('Sale', 'error', 'circular', circular);
  await logService.flush();
  // The first flush swallows the rejection and leaves the list dirty, so this one writes it again.
  await logService.flush();
  expect(await stored()).toEqual(['circular']);
});

test('a full log drops its oldest entries, so that Android can still read it', async () => {
  // About 600,000 characters per entry: two fit into 1,500,000, a third does not. Each text stays
  // below the masking limit of 10,000.
  const body = Array(100).fill('x'.repeat(6_000));
  for (const message of ['1', '2', '3', '4']) log('Http', 'info', message, { body });
  await logService.flush();
  expect(await stored()).toEqual(['4', '3']);
});
