import type { QueryKey } from '@tanstack/react-query';
import { createMutation } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import type { KirazLoyaltySettings } from '@/features/platforms/kiraz/kirazSettings';
import * as loyalty from './kirazLoyalty';
import * as orders from './kirazOrders';
import type { KirazConnection } from './kirazRelay';
import * as restaurant from './kirazRestaurant';
import type { KirazRestaurantState, KirazTableOrderStatus } from './kirazStates';

type Ordering<Variables> = Variables & { settings: KirazConnection };
type Loyalty<Variables> = Variables & { settings: KirazLoyaltySettings };

export const useGetKirazOrdersMutation = kirazMutation(
  (run: Ordering<{ restaurantId: string }>) => orders.getKirazOrders(run.settings, run.restaurantId),
  ['Kiraz siparisleri getirildi', 'Kiraz siparisleri getirme basarisiz'],
);

export const useChangeKirazOrderStatusMutation = kirazMutation(
  (run: Ordering<{ params: orders.KirazOrderStatusChange; restaurantKey: string }>) =>
    orders.changeKirazOrderStatus(run.settings, run.params, run.restaurantKey),
  ['Kiraz siparis durumu degistirildi', 'Kiraz siparis durumu degistirme basarisiz'],
  [queryKeys.kirazOrders()],
);

export const useGetKirazTableOrdersMutation = kirazMutation(
  (run: Ordering<{ restaurantId: string }>) => orders.getKirazTableOrders(run.settings, run.restaurantId),
  ['Kiraz masa siparisleri getirildi', 'Kiraz masa siparisleri getirme basarisiz'],
);

export const useChangeKirazTableOrderStatusMutation = kirazMutation(
  (
    run: Ordering<{
      orderId: string;
      status: KirazTableOrderStatus;
      restaurantId: string;
      cancelNote?: string;
    }>,
  ) =>
    orders.changeKirazTableOrderStatus(
      run.settings,
      run.orderId,
      run.status,
      run.restaurantId,
      run.cancelNote,
    ),
  ['Kiraz masa siparisi durumu degistirildi', 'Kiraz masa siparisi durumu degistirme basarisiz'],
  [queryKeys.kirazTableOrders()],
);

export const useChangeKirazTableOrderInfoMutation = kirazMutation(
  (run: Ordering<{ changeInfo: object }>) => orders.changeKirazTableOrderInfo(run.settings, run.changeInfo),
  ['Kiraz masa siparis bilgisi degistirildi', 'Kiraz masa siparis bilgisi degistirme basarisiz'],
);

export const useCloseKirazOrderMutation = kirazMutation(
  (
    run: Ordering<{
      orderId: string;
      restaurantId: string;
      restaurantKey: string;
      isTableOrder: boolean;
      isRejectStatus: boolean;
    }>,
  ) =>
    orders.closeKirazOrder(
      run.settings,
      run.orderId,
      run.restaurantId,
      run.restaurantKey,
      run.isTableOrder,
      run.isRejectStatus,
    ),
  ['Kiraz siparis kapatildi', 'Kiraz siparis kapatma basarisiz'],
  [queryKeys.kirazOrders(), queryKeys.kirazTableOrders()],
);

export const useGetKirazWaiterCallsMutation = kirazMutation(
  (run: Ordering<{ restaurantId: string }>) => orders.getKirazWaiterCalls(run.settings, run.restaurantId),
  ['Kiraz garson cagirilari getirildi', 'Kiraz garson cagirilari getirme basarisiz'],
);

export const useChangeKirazRestaurantStatusMutation = kirazMutation(
  (run: Ordering<{ restaurantKey: string; status: KirazRestaurantState }>) =>
    restaurant.changeKirazRestaurantStatus(run.settings, run.restaurantKey, run.status),
  ['Kiraz restoran durumu degistirildi', 'Kiraz restoran durumu degistirme basarisiz'],
);

export const useGetKirazRestaurantStatusMutation = kirazMutation(
  (run: Ordering<{ restaurantKey: string }>) =>
    restaurant.getKirazRestaurantStatus(run.settings, run.restaurantKey),
  ['Kiraz restoran durumu sorgulandı', 'Kiraz restoran durumu sorgulama basarisiz'],
);

export const useGetKirazRestaurantDetailMutation = kirazMutation(
  (run: Ordering<{ restaurantAppKey: string }>) =>
    restaurant.getKirazRestaurantDetail(run.settings, run.restaurantAppKey),
  ['Kiraz restoran detayi getirildi', 'Kiraz restoran detayi getirme basarisiz'],
);

export const useGetKirazMenuMutation = kirazMutation(
  (run: Ordering<{ restaurantKey: string }>) => restaurant.getKirazMenu(run.settings, run.restaurantKey),
  ['Kiraz menu getirildi', 'Kiraz menu getirme basarisiz'],
);

export const useSendKirazMenuItemsMutation = kirazMutation(
  (run: Ordering<{ restaurantAppKey: string; menuItems: object[] }>) =>
    restaurant.sendKirazMenuItems(run.settings, run.restaurantAppKey, run.menuItems),
  ['Kiraz menu ogeler gonderildi', 'Kiraz menu ogeler gonderme basarisiz'],
);

export const useSendKirazTableListMutation = kirazMutation(
  (run: Ordering<{ restaurantAppKey: string; allTables: object[] }>) =>
    restaurant.sendKirazTableList(run.settings, run.restaurantAppKey, run.allTables),
  ['Kiraz masa listesi gonderildi', 'Kiraz masa listesi gonderme basarisiz'],
);

export const useSendKirazPriceTagMutation = kirazMutation(
  (run: Ordering<{ priceTag: object }>) => restaurant.sendKirazPriceTag(run.settings, run.priceTag),
  ['Kiraz fiyat etiketi gonderildi', 'Kiraz fiyat etiketi gonderme basarisiz'],
);

export const useUpdateKirazProductPriceMutation = kirazMutation(
  (run: Ordering<{ products: object }>) => restaurant.updateKirazProductPrice(run.settings, run.products),
  ['Kiraz urun fiyati guncellendi', 'Kiraz urun fiyat guncelleme basarisiz'],
);

export const useGetCustomerFromQrMutation = kirazMutation(
  (run: Loyalty<{ qrCode: string }>) => loyalty.getCustomerFromQr(run.settings, run.qrCode),
  ['QR ile musteri sorgulandı', 'QR ile musteri sorgulama basarisiz'],
);

export const useGetCustomerFromPhoneMutation = kirazMutation(
  (run: Loyalty<{ phoneNumber: string }>) => loyalty.getCustomerFromPhone(run.settings, run.phoneNumber),
  ['Telefon ile musteri sorgulandı', 'Telefon ile musteri sorgulama basarisiz'],
);

export const useQueryKirazPOSOrderMutation = kirazMutation(
  (run: Loyalty<{ memberId: string | number; memberOrder: object }>) =>
    loyalty.queryPOSOrder(run.settings, run.memberId, run.memberOrder),
  ['POS siparis sorgulandı', 'POS siparis sorgulama basarisiz'],
);

export const useSaveKirazPOSOrderMutation = kirazMutation(
  (run: Loyalty<{ memberId: string | number; memberOrder: object }>) =>
    loyalty.savePOSOrder(run.settings, run.memberId, run.memberOrder),
  ['POS siparis kaydedildi', 'POS siparis kaydetme basarisiz'],
);

export const useSaveKirazPOSStampMutation = kirazMutation(
  (run: Loyalty<{ memberId: string | number; memberOrder: object }>) =>
    loyalty.savePOSStamp(run.settings, run.memberId, run.memberOrder),
  ['POS stamp kaydedildi', 'POS stamp kaydetme basarisiz'],
);

export const useSaveKirazPOSPaymentMutation = kirazMutation(
  (run: Loyalty<{ memberId: string | number; chargeAmount: number; ticketTransactionId: string }>) =>
    loyalty.savePOSPayment(run.settings, run.memberId, run.chargeAmount, run.ticketTransactionId),
  ['POS sadakat odemesi kaydedildi', 'POS sadakat odemesi kaydetme basarisiz'],
);

function kirazMutation<Variables, Output>(
  write: (variables: Variables) => Promise<Output>,
  [success, failure]: [string, string],
  refreshes?: QueryKey[],
) {
  // Passed through, because null is a valid result of the menu and status reads.
  return createMutation({
    write,
    refreshes,
    passThrough: true,
    hasSecrets: true,
    log: ['Kiraz', success, failure],
  });
}
