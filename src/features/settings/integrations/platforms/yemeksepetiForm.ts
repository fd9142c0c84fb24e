import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import {
  type DeliveryHeroRestaurant,
  withoutRunTimeFields,
  type YemeksepetiSettings,
} from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { ADVANCED_TAB, entriesOr, type FormProblem } from './platformForm';

export const NEW_YEMEKSEPETI_RESTAURANT: DeliveryHeroRestaurant & { departmentId?: number } = {
  restaurantName: '',
  restaurantRemoteId: '',
  restaurantChainCode: '',
  restaurantId: '',
  departmentId: 4,
  platformKey: '',
  platformRestaurantId: '',
};

/** Other members of the stored settings are dropped. */
export const toYemeksepetiForm = (
  stored: Partial<YemeksepetiSettings>,
  firstDepartmentId: string,
): YemeksepetiSettings => ({
  isEnable: stored.isEnable ?? false,
  isLogEnable: stored.isLogEnable ?? false,
  automaticallyAcceptOrder: stored.automaticallyAcceptOrder ?? false,
  checkOrderTimeInSeconds: stored.checkOrderTimeInSeconds || 15,
  departmentId: stored.departmentId || firstDepartmentId,
  username: stored.username ?? '',
  password: stored.password ?? '',
  middlewareAddress: stored.middlewareAddress ?? '',
  pluginAddress: stored.pluginAddress ?? '',
  onlineSystemKey: stored.onlineSystemKey ?? '',
  deliveryHeroRestaurants: entriesOr(stored.deliveryHeroRestaurants, NEW_YEMEKSEPETI_RESTAURANT),
});

export function findYemeksepetiProblem(form: YemeksepetiSettings): FormProblem | null {
  const { middlewareAddress, pluginAddress, username, password, onlineSystemKey } = form;
  const required = [
    middlewareAddress,
    pluginAddress,
    username,
    password,
    onlineSystemKey,
    form.checkOrderTimeInSeconds,
  ];
  return required.every(Boolean)
    ? null
    : { text: 'Lütfen zorunlu alanları doldurun', tab: ADVANCED_TAB, marksFields: true };
}

/** Drops the restaurants without a remote id and completes the others with the platform's ids. */
export async function toSavedSettings(form: YemeksepetiSettings): Promise<YemeksepetiSettings> {
  // The connector writes into the records it is given, and the store's are frozen.
  const remaining = form.deliveryHeroRestaurants.filter(hasRemoteId).map((entry) => ({ ...entry }));
  const deliveryHeroRestaurants =
    remaining.length > 0 ? await yemeksepetiFullService.getAllRestaurantAvailability(remaining) : [];
  return JSON.parse(JSON.stringify({ ...form, deliveryHeroRestaurants }, withoutRunTimeFields));
}

export function toSuccessText({ deliveryHeroRestaurants }: YemeksepetiSettings): string {
  const dropped = deliveryHeroRestaurants.filter((entry) => !hasRemoteId(entry)).length;
  const saved = 'Yemeksepeti ayarları başarıyla kaydedildi';
  return dropped > 0 ? `${saved}. ${dropped} adet geçersiz restoran kaydı silindi.` : saved;
}

const hasRemoteId = (entry: DeliveryHeroRestaurant) => String(entry.restaurantRemoteId ?? '').trim() !== '';
