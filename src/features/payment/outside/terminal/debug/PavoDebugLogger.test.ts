import { PavoDebugLogger } from './PavoDebugLogger';

const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  const localStorage = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  };
  Object.assign(globalThis, { localStorage, __DEV__: true });
});

function quietLogger() {
  const logger = new PavoDebugLogger();
  logger.setConfig({ logToConsole: false });
  return logger;
}

test('a production build writes nothing', () => {
  Object.assign(globalThis, { __DEV__: false });
  const logger = new PavoDebugLogger();
  logger.error('error', 'Hata');
  expect(logger.getLogs()).toEqual([]);
});

test('drops low levels and switched-off categories, and searches regardless of case', () => {
  const logger = quietLogger();
  logger.setConfig({ logLevel: 'WARN', categories: { payment: false } });
  logger.info('cancel', 'Ödeme 1');
  logger.warn('Payment', 'Ödeme 2');
  logger.warn('other', 'İptal');
  logger.error('other', 'Ödeme 3', { ticketId: 't1' }, new Error('Kapalı'));

  expect(logger.getLogs()).toHaveLength(2);
  expect(logger.getFilteredLogs({ searchText: 'ÖDEME' })).toMatchObject([
    { message: 'Ödeme 3', data: { ticketId: 't1', errorMessage: 'Kapalı' } },
  ]);
});

test('the next run starts with the newest entries, unless they were cleared or are unreadable', () => {
  const logger = quietLogger();
  logger.setConfig({ maxStoredLogs: 2 });
  for (const message of ['1', '2', '3']) logger.info('payment', message);
  expect(quietLogger().getLogs()).toMatchObject([{ message: '2' }, { message: '3' }]);

  logger.clearLogs();
  expect(quietLogger().getLogs()).toEqual([]);
  stored.set('pavo_debug_logs', '{');
  expect(quietLogger().getLogs()).toEqual([]);
});
