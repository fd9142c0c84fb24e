/*
 * Signs the current user in to the web shop: it gathers email, name and password, trades them for
 * a one-time address and opens that in the browser. The password comes from the user object or
 * else from the remembered login, if that belongs to the same user.
 */
import { Linking } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { storageService } from '@/core/session/storageService';
import { foldForSearch } from '@/core/utils/text';
import { shopAuthService } from '@/data/home/shopAuthService';
import { useLockScreenStore } from '@/features/session/lock/lockScreenStore';
import { showFailure } from './useLinkingAdapter';

const MISSING_CREDENTIALS =
  'Mağaza girişi için gerekli bilgiler eksik. Lütfen "Beni hatırla" ile giriş yapın veya destek ile iletişime geçin.';

/** Opens the web shop in the browser, signed in as the current user. */
export async function loginToShop(): Promise<void> {
  const alerts = getAlertService();
  const user: (AuthUser & { password?: string }) | null = useAuthCoreStore.getState().authUser;
  if (!user) return alerts.error('Mağaza yönlendirmesi için önce giriş yapmalısınız.');

  // The first of these that is not null or undefined is used.
  const userName = user.fullName ?? user.userName ?? user.username ?? user.name;
  const password = user.password ?? (await findRememberedPassword(user));
  if (!user.email || !userName || !password) return alerts.error(MISSING_CREDENTIALS);

  try {
    const url = await shopAuthService.getShopRedirectUrl(user.email, userName, password);
    // Checked after the request, since the user may have changed or the till may have been locked
    // meanwhile. The address is then dropped without a message.
    if (isStillAtTill(user)) await Linking.openURL(url);
  } catch (error) {
    // This showFailure removes queries from quoted addresses, which matters because an error from
    // openURL can contain the one-time key.
    showFailure(error, 'Mağaza yönlendirmesi başarısız');
  }
}

/** After an unlock by PIN, the remembered login may belong to another user. Its password must not be used then. */
async function findRememberedPassword(user: AuthUser): Promise<string | undefined> {
  const login = await storageService.getLoginData();
  if (!login?.username) return undefined;
  const loginName = foldForSearch(login.username.trim());
  const ownNames = [user.email, user.username, user.userName, user.phone, user.phoneNumber];
  // Missing names are skipped. No match gives undefined, which loginToShop reports as missing
  // credentials.
  return ownNames.some((name) => name && foldForSearch(name) === loginName) ? login.password : undefined;
}

/**
 * Compares ids, so a new object for the same user still counts.
 */
const isStillAtTill = (user: AuthUser) =>
  useAuthCoreStore.getState().authUser?.id === user.id && !useLockScreenStore.getState().isLocked;
