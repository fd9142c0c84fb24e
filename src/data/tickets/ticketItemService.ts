/*
 * Sends operations on the lines of a saved ticket to the server and mostly narrows the answers to
 * a success flag. Some methods wrap a request from `lineRequests` in `toFlag`; the others build
 * their own path and body here and pass texts and data for the log. `changeProductStateByQuantity`
 * is handed on unwrapped, so its callers get whatever that request returns. Adding lines has two
 * entries: `postTicketItems` keeps the full result, and `addTicketItems` reduces it to a flag and
 * ids.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { createProcessTime } from '@/core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';
import { lineRequests } from './lineRequests';
import type { TicketItem } from './ticketTypes';
import { toTicketItemPayload } from './ticketWire';

const { call, done } = restCalls('transactions', 'TicketItem');

/** Line operations on a saved ticket. All ids are server ids. */
export const ticketItemService = {
  /** `ids` are the new lines' ids in the order sent. */
  addTicketItems: async (
    ticketId: string,
    lines: TicketItem[],
  ): Promise<{ success: boolean; ids: string[] }> => {
    const { success, data } = await postTicketItems(ticketId, lines);
    // A success without a list still gives `success: true` with empty `ids`, so check the length
    // before pairing ids with lines by index.
    return { success, ids: Array.isArray(data) ? data : [] };
  },
  giftTicketItem: toFlag(lineRequests.gift),
  voidTicketItem: toFlag(lineRequests.return),
  wasteTicketItem: toFlag(lineRequests.waste),
  cancelTicketItem: toFlag(lineRequests.cancel),
  changeProductState: toFlag(lineRequests.changeState),
  changeProductStateByQuantity: lineRequests.changeStateOfPart,
  changeTicketItemListQuantity: toFlag(lineRequests.changeQuantities),
  changeTicketItemPrice: toFlag(lineRequests.changePrice),
  updateTicketItemDiscountPrices: (ticketId: string, products: { id: string; priceWithDiscount: number }[]) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/update-prices`,
      { products, processTime: createProcessTime() },
      logged('İndirimli fiyatlar güncellendi', 'İndirimli fiyat güncelleme başarısız', {
        showLoading: false,
        logData: { ticketId, productCount: products.length },
      }),
    ),
  addTicketItemProperty: toFlag(lineRequests.addProperty),
  editTicketItem: (ticketId: string, productId: string, changes: Partial<TicketItem>) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}`,
      { ...changes, processTime: createProcessTime() },
      logged('Ürün düzenlendi', 'Ürün düzenleme başarısız', { logData: { ticketId, productId } }),
    ),
};

/** Returns the full result, so the caller can distinguish a refusal from an unknown outcome. */
export const postTicketItems = (
  ticketId: string,
  lines: TicketItem[],
): Promise<HttpResult<string[] | null>> =>
  call(
    'post',
    uri`tickets/${ticketId}/add-product`,
    { products: lines.map(toTicketItemPayload), processTime: createProcessTime() },
    logged('Ticket ürün eklendi', 'Ticket ürün ekleme başarısız', {
      logData: { ticketId, itemCount: lines.length },
      // `itemCount` is what was sent and `addedIds` what came back, so a success without ids shows
      // up in the log as a mismatch.
      successData: (ids) => ({ ticketId, itemCount: lines.length, addedIds: Array.isArray(ids) ? ids : [] }),
    }),
  );

/**
 * Must stay a hoisted function declaration: `ticketItemService` calls it while the module loads,
 * and a `const` arrow down here would throw at that point.
 */
function toFlag<Args extends unknown[]>(request: (...args: Args) => Promise<HttpResult>) {
  // A refusal and an unknown outcome both become false, while a rejected request still rejects.
  return async (...args: Args): Promise<boolean> => (await request(...args)).success;
}
