import { isRecord } from '@/core/utils/json';
import { callRelay, MethodType, relayRequest } from '@/data/integrations/relay';
import type { KirazLoyaltySettings } from '@/features/platforms/kiraz/kirazSettings';
import { type CallReport, logFailure, logSuccess } from './kirazRelay';

export interface KirazLoyaltyInfo {
  member: unknown;
  giftedItems: unknown[];
  usedPoint: number;
  memberBalances: unknown;
  createDate: string;
  userCode: string;
}

type Settings = Pick<KirazLoyaltySettings, 'apiAddress' | 'posCompanyKey' | 'restaurantApiKey'>;
type MemberId = string | number;

export const createEmptyLoyaltyInfo = (): KirazLoyaltyInfo => ({
  member: null,
  giftedItems: [],
  usedPoint: 0,
  memberBalances: null,
  createDate: new Date().toISOString(),
  userCode: '',
});

export const getCustomerFromQr = (settings: Settings, qrCode: string) =>
  query(settings, {
    action: 'GetCustomerFromQRV2',
    body: { qrCode },
    operation: 'getCustomerFromQr',
    failure: 'QR ile musteri bilgisi alinamadi',
    success: 'Musteri bilgisi basariyla alindi',
    successData: { qrCode },
  });

export const getCustomerFromPhone = (settings: Settings, phoneNumber: string) =>
  query(settings, {
    action: 'GetCustomerFromPhoneV2',
    body: { phoneNumber },
    operation: 'getCustomerFromPhone',
    failure: 'Telefon ile musteri bilgisi alinamadi',
    success: 'Musteri bilgisi basariyla alindi',
    successData: { phoneNumber },
  });

export const queryPOSOrder = (settings: Settings, memberId: MemberId, memberOrder: object) =>
  query(settings, {
    action: 'QueryPOSOrder',
    body: { memberId, memberOrder },
    operation: 'queryPOSOrder',
    failure: 'Siparis sorgulanamadi',
    success: 'Siparis basariyla sorgulandi',
    data: { memberId },
  });

export const savePOSOrder = (settings: Settings, memberId: MemberId, memberOrder: object) =>
  save(settings, {
    action: 'SavePOSOrderV2',
    body: { memberId, memberOrder },
    operation: 'savePOSOrder',
    failure: 'Siparis sadakat sistemine kaydedilemedi',
    success: 'Siparis sadakat sistemine kaydedildi',
    data: { memberId },
  });

export const savePOSStamp = (settings: Settings, memberId: MemberId, memberOrder: object) =>
  save(settings, {
    action: 'SavePOSStamp',
    body: { memberId, memberOrder },
    operation: 'savePOSStamp',
    failure: 'Stamp bilgisi kaydedilemedi',
    success: 'Stamp bilgisi kaydedildi',
    data: { memberId },
  });

/** Takes `chargeAmount` from the member's balance. */
export const savePOSPayment = (
  settings: Settings,
  memberId: MemberId,
  chargeAmount: number,
  ticketTransactionId: string,
) =>
  save(settings, {
    action: 'SavePOSPayment',
    body: { memberId, chargeAmount, ticketTransactionId },
    operation: 'savePOSPayment',
    failure: 'Sadakat odemesi kaydedilemedi',
    success: 'Sadakat odemesi kaydedildi',
    data: { memberId, chargeAmount },
  });

interface LoyaltyCall extends CallReport {
  action: string;
  body: object;
}

async function query(settings: Settings, call: LoyaltyCall): Promise<unknown> {
  const reply = await post(settings, call);
  logSuccess(call);
  return reply;
}

async function save(settings: Settings, call: LoyaltyCall): Promise<true> {
  const reply = await post(settings, call);
  if (isRecord(reply) && reply.isSuccessful === false) throw logFailure(call);
  logSuccess(call);
  return true;
}

async function post({ apiAddress, posCompanyKey, restaurantApiKey }: Settings, call: LoyaltyCall) {
  const request = relayRequest(MethodType.Post, `${apiAddress}/POSEntegration/${call.action}`, {
    body: { posCompanyKey, restaurantAppKey: restaurantApiKey, ...call.body },
  });
  const result = await callRelay(request, { showLoading: true });
  if (!result.success) throw logFailure(call, result.error);
  return result.data;
}
