import { MethodType, relayRequest } from '@/data/integrations/relay';
import { uri } from '@/data/restCalls';
import type { TrendyolOrder } from '../orders/orderTypes';
import { TrendyolStatus } from '../trendyolStates';
import { createTrendyolAuthString, createTrendyolUserAgent, type SupplierAccount } from './suppliers';

type Id = string | number;

const PREPARATION_MINUTES = 30;
const REJECTION_REASON_ID = 621;

export const packagesRequest = (account: SupplierAccount, executorUser: string) =>
  relayRequest(MethodType.Get, addressOf(account, 'order', '/packages'), {
    headers: orderHeaders(account, executorUser),
  });

export function packageStatusRequest(
  account: SupplierAccount,
  order: TrendyolOrder,
  status: TrendyolStatus,
  executorUser: string,
) {
  const packageId = order.id;
  const isRejection = status === TrendyolStatus.Rejected;
  const path =
    isRejection || status === TrendyolStatus.Accept
      ? uri`/packages/${status}`
      : uri`/packages/${packageId}/${status}`;
  return relayRequest(MethodType.Put, addressOf(account, 'order', path), {
    headers: orderHeaders(account, executorUser),
    body: isRejection
      ? { packageId, itemIdList: itemIdsOf(order), reasonId: REJECTION_REASON_ID }
      : { packageId, preparationTime: PREPARATION_MINUTES },
  });
}

export const storesRequest = (account: SupplierAccount) =>
  relayRequest(MethodType.Get, addressOf(account, 'store', '/stores'), {
    headers: storeHeaders(account),
    acceptHeaders: { 'Content-Type': 'application/json' },
  });

export const storeStatusRequest = (account: SupplierAccount, storeId: Id, body: object) =>
  relayRequest(MethodType.Put, addressOf(account, 'store', uri`/stores/${storeId}/status`), {
    headers: storeHeaders(account),
    body,
  });

export const productsRequest = (account: SupplierAccount, storeId: Id) =>
  relayRequest(MethodType.Get, addressOf(account, 'product', uri`/stores/${storeId}/products`), {
    headers: storeHeaders(account),
  });

export const productStatusRequest = (account: SupplierAccount, storeId: Id, productId: Id, status: string) =>
  relayRequest(
    MethodType.Put,
    addressOf(account, 'product', uri`/stores/${storeId}/products/${productId}/status`),
    { headers: storeHeaders(account), body: { status } },
  );

const addressOf = (account: SupplierAccount, area: 'order' | 'store' | 'product', path: string) =>
  account.baseAddress + uri`/integrator/${area}/meal/suppliers/${account.supplierId}` + path;

const signedHeaders = (account: SupplierAccount, agentHeader: string) => ({
  Authorization: `Basic ${createTrendyolAuthString(account.apiKey, account.apiSecret)}`,
  [agentHeader]: createTrendyolUserAgent(account.supplierId, account.agentName),
});

const storeHeaders = (account: SupplierAccount) => signedHeaders(account, 'User-Agent');

const orderHeaders = (account: SupplierAccount, executorUser: string) => ({
  ...signedHeaders(account, 'x-agentname'),
  'x-executor-user': executorUser,
});

const itemIdsOf = ({ lines }: TrendyolOrder) =>
  (lines ?? [])
    .flatMap((line) => line.items ?? [])
    .map((item) => String(item.packageItemId ?? ''))
    .filter(Boolean);
