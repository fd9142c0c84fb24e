import { log } from '@/core/log/logService';
import { isRecord, parseJson } from '@/core/utils/json';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { YemeksepetiOrder, YemeksepetiOrderInfo } from '../orderTypes';

export type OrderHolder = Pick<Ticket, 'integrationOrderId'>;

/** Replaces the parser's message, which quotes the text and with it the order's token or the guest's address. */
export const UNREADABLE_ORDER_TEXT = 'Yemeksepeti sipariş bilgisi okunamadı';

/** Throws if the ticket holds no readable order. */
export const readStoredOrder = (ticket: OrderHolder) =>
  readRecord<YemeksepetiOrder>(ticket.integrationOrderId);

/** Throws if the order holds no readable information. */
export const readOrderInfo = (order: YemeksepetiOrder) => readRecord<YemeksepetiOrderInfo>(order.orderInfo);

/** Accepts the information as text or as a record. Empty if it is unreadable, without a log entry. */
export function toOrderInfo(value: unknown): YemeksepetiOrderInfo {
  const info = typeof value === 'string' ? parseJson(value) : value;
  return isRecord(info) ? info : {};
}

/** Returns anything but text unchanged. */
export const parseOrderInfo = <Other>(value: string | Other): YemeksepetiOrderInfo | Other =>
  typeof value === 'string' ? (parseOrWarn(value, 'parseOrderInfo') ?? {}) : value;

export const parseOrderInfoSafely = (text: string | null | undefined): YemeksepetiOrderInfo | null =>
  text ? (parseOrWarn(text, 'parseOrderInfoSafely') ?? null) : null;

function parseOrWarn(text: string, operation: string) {
  const info = parseJson(text);
  if (info === undefined) {
    log('Yemeksepeti', 'warn', `${operation}: JSON parse basarisiz`, { error: UNREADABLE_ORDER_TEXT });
  }
  return info as YemeksepetiOrderInfo | null | undefined;
}

function readRecord<Shape>(text: string | undefined): Shape {
  const value = parseJson(text);
  if (!isRecord(value)) throw new Error(UNREADABLE_ORDER_TEXT);
  return value as Shape;
}
