/*
 * Declares the order and mapping calls: the summary, the status update, the cancellation and the
 * cancel reasons. Each binds a path, a fallback message and the shared `readRefusal` to a
 * converter, and callers add the address and keys. The update and the cancellation discard the
 * response data, so their success shows only in the absence of an error.
 */
import { migrosGet, migrosPost, noResult, orNull } from './migrosCall';
import { migrosEnvelopeErrorMessage as readRefusal } from './refusalTexts';

/**
 * The response data is cast to this shape without a check, so readers must cope with missing
 * fields.
 */
export interface MigrosOrderSummary {
  isCancelled?: boolean;
  status?: string;
}

export interface MigrosCancelReason {
  reasonId: number;
  description: string;
}

export type MigrosOrderStatus = 'Approved' | 'Prepared' | 'Delivery' | 'Rejected';

interface OrderReference {
  orderId: number;
  /** The customer's id on the platform. */
  userId: number;
}

interface StatusRequest {
  orderId: number;
  storeId: number | string;
  orderStatus: MigrosOrderStatus;
  /** Only for a rejection. */
  cancelReasonId?: number;
}

interface CancelRequest extends OrderReference {
  notifyUser: boolean;
  cancelReasonId: number;
}

export const postMigrosGetSummarizedOrder = migrosPost<OrderReference, MigrosOrderSummary | null>(
  { path: '/Order/GetSummarizedOrder', fallback: 'Migros Yemek sipariş özeti alınamadı', readRefusal },
  orNull,
);

export const postMigrosUpdateOrderStatus = migrosPost<StatusRequest, void>(
  { path: '/Order/v2/UpdateOrderStatus', fallback: 'Migros Yemek sipariş durumu bildirilemedi', readRefusal },
  noResult,
);

export const postMigrosCancelOrder = migrosPost<CancelRequest, void>(
  { path: '/Order/v2/CancelOrder', fallback: 'Migros Yemek sipariş iptali başarısız', readRefusal },
  noResult,
);

/**
 * Entries pass through unchecked; data that is no array becomes an empty list.
 */
export const getMigrosCancelReasons = migrosGet(
  { path: '/Mapping/v2/GetCancelReasons', fallback: 'Migros Yemek iptal sebepleri alınamadı', readRefusal },
  (data): MigrosCancelReason[] => (Array.isArray(data) ? data : []),
);
