import { apiConfigService, cloudHeaders } from '@/core/config/apiConfigService';
import { isSandboxMode } from '@/core/http/demoMode';
import { fetchInTime } from '@/core/http/fetchInTime';

interface ShopResponse {
  isSuccessful?: boolean;
  message?: string;
  data?: Record<string, string | undefined> | null;
}

/** Registers the user with the web shop and returns a one-time sign-on address. Throws with a message for the user. */
async function getShopRedirectUrl(email: string, userName: string, password: string): Promise<string> {
  const { shopBaseUrl, shopLoginUrl } = apiConfigService;
  if (isSandboxMode()) throw new Error('Mağaza demo modunda kullanılamaz.');
  if (!shopBaseUrl || !shopLoginUrl) {
    throw new Error('Mağaza adresi ayarlanmamış. Lütfen kurulumu yapan kişiye bildirin.');
  }

  const user = await post('webhook/user', { email, userName, password });
  const userKey = user.data?.key;
  if (!userKey) throw new Error(user.message || 'Mağaza kullanıcı kaydı başarısız');

  const session = await post('customer/users/user-key', { userKey });
  const { queryKey, queryValue } = session.data ?? {};
  if (!queryKey || !queryValue) throw new Error(session.message || 'Mağaza oturum oluşturulamadı');
  return `${shopLoginUrl}?${encodeURIComponent(queryKey)}=${encodeURIComponent(queryValue)}`;
}

/** Bypasses the HTTP client, so the password is not logged and the shop gets no token. A refusal has no `data`. */
async function post(path: string, body: object): Promise<ShopResponse> {
  const request = { method: 'POST', headers: cloudHeaders(), body: JSON.stringify(body) };
  const url = `${apiConfigService.shopBaseUrl.replace(/\/$/, '')}/ecommerce/v1/${path}`;
  return fetchInTime(url, request, async (response) => {
    const result = (await response.json()) as ShopResponse | null;
    return response.ok && result?.isSuccessful ? result : { message: result?.message };
  });
}

export const shopAuthService = { getShopRedirectUrl };
