import type { HttpResult } from '@/core/http/httpTypes';
import { findPage, pagedList, withList } from '../lists';
import { logged, restCalls, uri, withCount } from '../restCalls';
import type { Printer } from './printerTypes';

const backoffice = restCalls('backoffice', 'Printer');
const transactions = restCalls('transactions', 'Printer');

const TICKET = 'Ticket';

/** The back-office service. `salePrinterService.ts` exports the sale-side one under the same name. */
export const printerService = {
  getAll: async (type?: string): Promise<Printer[]> => (await readPrinters(type)).data ?? [],
  /** Returns the new printer's id, or null on failure. */
  create: async (printer: Omit<Printer, 'id'>, type?: string): Promise<string | null> =>
    (await createPrinter(printer, type)).data ?? null,
  update: (printer: Printer, type = TICKET) =>
    backoffice.done(
      'put',
      uri`printers?type=${type}`,
      printer,
      logged('Yazıcı güncellendi', 'Yazıcı güncellenemedi', { logData: { id: printer.id } }),
    ),
  delete: (id: string) =>
    backoffice.done(
      'delete',
      uri`printers/${id}`,
      undefined,
      logged('Yazıcı silindi', 'Yazıcı silinemedi', { logData: { id } }),
    ),
  getPrintersForPrint: async (type = TICKET): Promise<Printer[]> => {
    const texts = logged('Yazdırma yazıcıları getirildi', 'Yazdırma yazıcıları alınamadı', {
      logData: { type },
      successData: withCount({ type }),
      expects: findPage,
    });
    const result = await transactions.call('get', uri`printers?Type=${type}`, undefined, texts);
    return pagedList(result.data);
  },
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readPrinters(type = TICKET): Promise<HttpResult<Printer[]>> {
  const texts = logged('Tüm yazıcılar getirildi', 'Yazıcı listesi alınamadı', {
    logData: { type },
    successData: withCount({ type }),
    expects: findPage,
  });
  const path = uri`printers?Type=${type}`;
  return withList<Printer>(await backoffice.call('get', path, undefined, texts), pagedList);
}

/** Returns the full result, so callers can distinguish a refusal from an unknown outcome. */
export function createPrinter(printer: Omit<Printer, 'id'>, type = TICKET) {
  const texts = logged('Yazıcı oluşturuldu', 'Yazıcı oluşturulamadı', {
    logData: { name: printer.name },
    expects: Boolean,
  });
  return backoffice.call<string | null>('post', uri`printers?type=${type}`, printer, texts);
}
