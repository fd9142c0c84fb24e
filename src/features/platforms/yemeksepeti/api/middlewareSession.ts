/*
 * Sends requests to the Yemeksepeti middleware through the relay. `logInVendor` comes first and
 * leaves the token on the vendor object, from where the caller hands it to `callMiddleware`.
 * Errors are not caught here, so callers need their own handling.
 */
import { findPayload, MethodType, postIntegration, relayRequest } from '@/data/integrations/relay';
import { LoginRequest } from '../middlewareProtocol';
import type { DeliveryHeroRestaurant } from '../yemeksepetiSettings';

/**
 * The order counts, because callers spread this tuple into rest parameters. `login` takes the same
 * three values with the address last.
 */
export type MiddlewareAccount = [middlewareAddress: string, username: string, password: string];

export interface LoginResponse {
  access_token: string;
}

const FORM_TYPE = 'application/x-www-form-urlencoded';

/** Returns the middleware's reply. Throws on failure. */
export const login = (username: string, password: string, middlewareAddress: string): Promise<unknown> =>
  postIntegration(
    relayRequest(MethodType.Post, `${middlewareAddress.replace(/\/$/, '')}/v2/login`, {
      headers: { yemeksepeti: 'yemeksepeti' },
      acceptHeaders: { [FORM_TYPE]: FORM_TYPE },
      body: new LoginRequest(username, password),
    }),
  );

/** Tokens are not reused: every operation on a vendor starts with this. */
export async function logInVendor(
  vendor: DeliveryHeroRestaurant,
  [address, username, password]: MiddlewareAccount,
): Promise<void> {
  const reply = await login(username, password, address);
  if (reply == null) throw new Error('Yemeksepeti giriş yanıtı alınamadı');
  // The token is written onto the object the caller passed in, replacing the one from an earlier
  // login.
  vendor.accessToken = findPayload<LoginResponse>(reply, 'access_token', { prefer: 'data' })?.access_token;
}

/** Returns the middleware's reply. Throws on failure. */
export const callMiddleware = <Reply = unknown>(
  method: MethodType,
  url: string,
  accessToken: string | undefined,
  body?: unknown,
): Promise<Reply> =>
  postIntegration<Reply>(
    relayRequest(method, url, { headers: { Authorization: `Bearer ${accessToken ?? ''}` }, body }),
  );
