import type { HttpResult } from '@/core/http/httpTypes';
import { createProcessTime } from '@/core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';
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
    return { success, ids: Array.isArray(data) ? data : [] };
  },
  giftTicketItem: stateCall('gift-products', 'Gifted', 'Ürün ikram'),
  voidTicketItem: (ticketId: string, ticketProductIds: string[], reasonId?: string, reason?: string) =>
    done(
      'patch',
      uri`tickets/${ticketId}/change-products-state?state=Returned`,
      {
        processTime: createProcessTime(),
        status: true,
        ticketProductIds,
        state: 'Returned',
        ...(reasonId ? { reasonId } : {}),
        ...(reason ? { additionalReason: reason } : {}),
      } satisfies TicketItemStateRequest,
      logged('Ürün iade edildi', 'Ürün iade başarısız', { logData: { ticketId, ticketProductIds } }),
    ),
  wasteTicketItem: stateCall('waste-products', 'Wasted', 'Ürün fire'),
  cancelTicketItem: stateCall('cancel-products', 'Canceled', 'Ürün iptal'),
  /** State 0 with status false resets the lines' state. */
  changeProductState: (
    ticketId: string,
    ticketProductIds: string[],
    state: number | string,
    status = false,
  ) =>
    done(
      'patch',
      uri`tickets/${ticketId}/change-products-state?state=${state}`,
      {
        ticketProductIds,
        reasonId: null,
        additionalReason: null,
        state: String(state),
        status,
        processTime: createProcessTime(),
      } satisfies TicketItemStateRequest,
      logged('Ürün durumu değiştirildi', 'Ürün durumu değiştirme başarısız', {
        logData: { ticketId, ticketProductIds, state, status },
      }),
    ),
  /** The server moves the quantity to a new line, whose id is in `data`. */
  changeProductStateByQuantity: async (
    ticketId: string,
    productId: string,
    quantity: number,
    state: string,
    reasonId?: string | null,
    additionalReason?: string | null,
  ): Promise<{ success: boolean; data?: SplitOffLine | null }> => {
    const { success, data } = await call<SplitOffLine | null>(
      'patch',
      uri`tickets/${ticketId}/change-products-state-by-quantity?state=${state}`,
      {
        state,
        productId,
        quantity,
        reasonId: reasonId || null,
        additionalReason: additionalReason || null,
        processTime: createProcessTime(),
      } satisfies TicketItemStateByQuantityRequest,
      logged('Miktar bazlı durum değiştirildi', 'Miktar bazlı durum değiştirme başarısız', {
        logData: { ticketId, productId, quantity, state },
      }),
    );
    return { success, data };
  },
  changeTicketItemListQuantity: (
    ticketId: string,
    productQuantities: { ticketProductId: string; newQuantity: number }[],
  ) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/change-quantities`,
      { productQuantities, processTime: createProcessTime() },
      logged('Ürün miktarları değiştirildi', 'Ürün miktarları değiştirme başarısız', {
        logData: { ticketId, productCount: productQuantities.length },
      }),
    ),
  changeTicketItemPrice: (ticketId: string, productId: string, newPrice: number) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/change-price`,
      { productId, newPrice, processTime: createProcessTime() },
      logged('Ürün fiyatı değiştirildi', 'Ürün fiyatı değiştirme başarısız', {
        logData: { ticketId, productId, newPrice },
      }),
    ),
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
  addTicketItemProperty: (ticketId: string, productId: string, propertyName: string, price = 0) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/add-property`,
      { productId, propertyName, price, processTime: createProcessTime() },
      logged('Ürüne özellik eklendi', 'Ürüne özellik ekleme başarısız', {
        logData: { ticketId, productId, propertyName },
      }),
    ),
  editTicketItem: (ticketId: string, productId: string, changes: Partial<TicketItem>) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}`,
      { ...changes, processTime: createProcessTime() },
      logged('Ürün düzenlendi', 'Ürün düzenleme başarısız', { logData: { ticketId, productId } }),
    ),
};

interface StateRequest {
  state: string;
  reasonId?: string | null;
  additionalReason?: string | null;
  processTime: number;
}

interface TicketItemStateRequest extends StateRequest {
  ticketProductIds: string[];
  /** False resets the state. */
  status: boolean;
}

interface TicketItemStateByQuantityRequest extends StateRequest {
  /** The line's server id. */
  productId: string;
  quantity: number;
}

export interface SplitOffLine {
  id?: string;
  productId?: string;
}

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
      successData: (ids) => ({ ticketId, itemCount: lines.length, addedIds: Array.isArray(ids) ? ids : [] }),
    }),
  );

function stateCall(path: string, state: string, title: string) {
  return (
    ticketId: string,
    ticketProductIds: string[],
    reasonId?: string | null,
    additionalReason?: string | null,
  ): Promise<boolean> =>
    done(
      'patch',
      `${uri`tickets/${ticketId}`}/${path}`,
      {
        ticketProductIds,
        reasonId: reasonId || null,
        additionalReason: additionalReason || null,
        state,
        status: true,
        processTime: createProcessTime(),
      } satisfies TicketItemStateRequest,
      logged(`${title} edildi`, `${title} başarısız`, { logData: { ticketId, ticketProductIds } }),
    );
}
