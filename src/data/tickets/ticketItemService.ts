import type { HttpResult } from '@/core/http/httpTypes';
import { createProcessTime } from '@/core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';
import type { TicketItem } from './ticketTypes';
import { toTicketItemPayload } from './ticketWire';

const { call, done } = restCalls('transactions', 'TicketItem');

/** The lines of a ticket that the cloud has. Ids are the cloud's. */
export const ticketItemService = {
  /** `ids` are the new lines' ids in the order sent. */
  addTicketItems: async (
    ticketId: string,
    lines: TicketItem[],
  ): Promise<{ success: boolean; ids: string[] }> => {
    const { success, data } = await postTicketItems(ticketId, lines);
    return { success, ids: Array.isArray(data) ? data : [] };
  },
  giftTicketItem: setsState('gift-products', 'Gifted', 'Ürün ikram'),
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
      },
      logged('Ürün iade edildi', 'Ürün iade başarısız'),
    ),
  wasteTicketItem: setsState('waste-products', 'Wasted', 'Ürün fire'),
  cancelTicketItem: setsState('cancel-products', 'Canceled', 'Ürün iptal'),
  /** With the state 0 and no status it takes any state off the lines. */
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
      },
      logged('Ürün durumu değiştirildi', 'Ürün durumu değiştirme başarısız'),
    ),
  /** The cloud splits the quantity off into a line of its own, which `data` names. */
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
      },
      logged('Miktar bazlı durum değiştirildi', 'Miktar bazlı durum değiştirme başarısız'),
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
      logged('Ürün miktarları değiştirildi', 'Ürün miktarları değiştirme başarısız'),
    ),
  changeTicketItemPrice: (ticketId: string, productId: string, newPrice: number) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/change-price`,
      { productId, newPrice, processTime: createProcessTime() },
      logged('Ürün fiyatı değiştirildi', 'Ürün fiyatı değiştirme başarısız'),
    ),
  updateTicketItemDiscountPrices: (ticketId: string, products: { id: string; priceWithDiscount: number }[]) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/update-prices`,
      { products, processTime: createProcessTime() },
      logged('İndirimli fiyatlar güncellendi', 'İndirimli fiyat güncelleme başarısız', {
        showLoading: false,
      }),
    ),
  addTicketItemProperty: (ticketId: string, productId: string, propertyName: string, price = 0) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/add-property`,
      { productId, propertyName, price, processTime: createProcessTime() },
      logged('Ürüne özellik eklendi', 'Ürüne özellik ekleme başarısız'),
    ),
  editTicketItem: (ticketId: string, productId: string, changes: Partial<TicketItem>) =>
    done(
      'patch',
      uri`tickets/${ticketId}/products/${productId}`,
      { ...changes, processTime: createProcessTime() },
      logged('Ürün düzenlendi', 'Ürün düzenleme başarısız'),
    ),
};

export interface SplitOffLine {
  id?: string;
  productId?: string;
}

/** The add call with its whole outcome, for the caller that must tell a refusal from an answer that got lost. */
export const postTicketItems = (
  ticketId: string,
  lines: TicketItem[],
): Promise<HttpResult<string[] | null>> =>
  call(
    'post',
    uri`tickets/${ticketId}/add-product`,
    { products: lines.map(toTicketItemPayload), processTime: createProcessTime() },
    logged('Ticket ürün eklendi', 'Ticket ürün ekleme başarısız'),
  );

function setsState(path: string, state: string, title: string) {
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
      },
      logged(`${title} edildi`, `${title} başarısız`),
    );
}
