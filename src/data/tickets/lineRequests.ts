/*
 * Builds the PATCH requests that change lines of a ticket the server already has: their state,
 * quantity, price or properties. Each request passes a path, a body stamped with the current
 * process time and the log texts to `call`, and hands its result back unchanged. Gift, waste and
 * cancel come from one factory and have a path each, while the other state changes name the state
 * in the query as well as in the body. Nothing here alters a ticket held on the device.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { createProcessTime } from '@/core/utils/dates';
import { logged, restCalls, uri } from '../restCalls';

const { call } = restCalls('transactions', 'TicketItem');

/** Changes of a saved ticket's lines. They return full results, so callers can distinguish a refusal from an unknown outcome. */
export const lineRequests = {
  gift: stateRequest('gift-products', 'Gifted', 'Ürün ikram'),
  waste: stateRequest('waste-products', 'Wasted', 'Ürün fire'),
  cancel: stateRequest('cancel-products', 'Canceled', 'Ürün iptal'),
  // Sends the state in both the query and the body. Unlike the requests from `stateRequest`, which
  // send null for a reason that was not given, this one leaves the field out, and an empty string
  // counts as not given.
  return: (ticketId: string, ticketProductIds: string[], reasonId?: string | null, reason?: string | null) =>
    call(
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
  /** State 0 with status false resets the lines' state. */
  changeState: (ticketId: string, ticketProductIds: string[], state: number | string, status = false) =>
    call(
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
  changeStateOfPart: (
    ticketId: string,
    productId: string,
    quantity: number,
    state: string,
    reasonId?: string | null,
    additionalReason?: string | null,
  ): Promise<HttpResult<SplitOffLine | null>> =>
    call(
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
    ),
  // Changes several lines in one request. The log gets only the number of lines, not their ids or
  // quantities.
  changeQuantities: (
    ticketId: string,
    productQuantities: { ticketProductId: string; newQuantity: number }[],
  ) =>
    call(
      'patch',
      uri`tickets/${ticketId}/products/change-quantities`,
      { productQuantities, processTime: createProcessTime() },
      logged('Ürün miktarları değiştirildi', 'Ürün miktarları değiştirme başarısız', {
        logData: { ticketId, productCount: productQuantities.length },
      }),
    ),
  // The id goes into both the path and the body. A price of 0 is sent like any other.
  changePrice: (ticketId: string, productId: string, newPrice: number) =>
    call(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/change-price`,
      { productId, newPrice, processTime: createProcessTime() },
      logged('Ürün fiyatı değiştirildi', 'Ürün fiyatı değiştirme başarısız', {
        logData: { ticketId, productId, newPrice },
      }),
    ),
  // Without a price, 0 is sent. The price is not part of the log data.
  addProperty: (ticketId: string, productId: string, propertyName: string, price = 0) =>
    call(
      'patch',
      uri`tickets/${ticketId}/products/${productId}/add-property`,
      { productId, propertyName, price, processTime: createProcessTime() },
      logged('Ürüne özellik eklendi', 'Ürüne özellik ekleme başarısız', {
        logData: { ticketId, productId, propertyName },
      }),
    ),
};

/**
 * What both state bodies have in common. The reasons may be absent or null because the requests
 * differ in how they send an empty one.
 */
interface StateRequest {
  state: string;
  reasonId?: string | null;
  additionalReason?: string | null;
  processTime: number;
}

/**
 * Body for whole lines. `satisfies` checks each literal against it at compile time and changes
 * nothing in what is sent.
 */
interface TicketItemStateRequest extends StateRequest {
  ticketProductIds: string[];
  /** False resets the state. */
  status: boolean;
}

/**
 * Body for a part of a single line, which is why it has one id and a quantity instead of a list of
 * ids.
 */
interface TicketItemStateByQuantityRequest extends StateRequest {
  /** The line's server id. */
  productId: string;
  quantity: number;
}

/**
 * Both fields are optional and the data itself may be null, so a caller must handle a successful
 * answer without an id.
 */
interface SplitOffLine {
  id?: string;
  productId?: string;
}

/**
 * Fixes the state and returns the function that sends it. With 'gift-products', 'Gifted' and 'Ürün
 * ikram', ticket t1 is patched at `tickets/t1/gift-products` and the log reads 'Ürün ikram edildi'
 * or 'Ürün ikram başarısız'. It must stay a function declaration: `lineRequests` calls it further
 * up while the module loads, which a `const` here would make throw.
 */
function stateRequest(path: string, state: string, title: string) {
  return (
    ticketId: string,
    ticketProductIds: string[],
    reasonId?: string | null,
    additionalReason?: string | null,
  ) =>
    call(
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
