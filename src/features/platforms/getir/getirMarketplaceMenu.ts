import { useMemo } from 'react';
import { isRecord } from '@/core/utils/json';
import { createQuery, succeeded } from '@/data/createQuery';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import { callRelay, findPayload, MethodType, relayRequest } from '@/data/integrations/relay';
import { queryKeys } from '@/data/queryKeys';
import { findMarketplaceSettings, type MarketplaceSkipReason, useMarketplaceRecords } from '../marketplace';
import { chooseBaseAddress, findMenuCategories, firstRestaurantKey, loginRequest } from './getirRequests';
import type { GetirSettings } from './getirSettings';
import type { GetirMenuCategory } from './getirTypes';

export interface GetirMarketplaceCredentials {
  baseAddress: string;
  appSecretKey: string;
  restaurantSecretKey: string;
}

export interface GetirMarketplaceProduct {
  id: string;
  name: string;
  price: number;
  status: number;
}

/** What a follow-up call to Getir needs, such as a change of a product's sale status. */
export interface GetirMarketplaceContext {
  token: string;
  baseAddress: string;
}

export interface GetirMarketplaceMenu extends GetirMarketplaceContext {
  products: GetirMarketplaceProduct[];
}

interface MenuSource {
  branchId: string | undefined;
  creds: GetirMarketplaceCredentials | null;
  canRun: boolean;
}

export const getGetirMarketplaceMenuQueryKey = queryKeys.getirMarketplaceMenu;

const useMenuQuery = createQuery({
  key: ({ branchId, creds }: MenuSource) =>
    getGetirMarketplaceMenuQueryKey(branchId ?? '', creds?.baseAddress ?? ''),
  read: async (source) => succeeded(await fetchMenu(source)),
  when: ({ canRun }) => canRun,
});

/** The menu of the branch's first Getir restaurant, or the reason why it cannot be read. */
export function useGetirMarketplaceMenuQuery(branchId: string | undefined, enabled: boolean) {
  const records = useMarketplaceRecords(branchId, enabled, parseGetirMarketplaceCredentials);
  const { creds } = records.parsed;
  const canRun = records.integrationsReady && creds !== null;
  const { data, isPending, isError, error, refetch } = useMenuQuery({ branchId, creds, canRun });

  return useMemo(
    () => ({
      data,
      products: data?.products,
      isLoading: records.integrationsLoading || (canRun && isPending),
      isError,
      error,
      refetch,
      skipReason: records.skipReason,
      integrationsIsError: records.integrationsIsError,
      integrationsError: records.integrationsError,
      refetchIntegrations: records.refetchIntegrations,
      marketplaceContext:
        canRun && data?.token && data.baseAddress
          ? { token: data.token, baseAddress: data.baseAddress }
          : null,
    }),
    [records, canRun, data, isPending, isError, error, refetch],
  );
}

export function parseGetirMarketplaceCredentials(records: readonly IntegrationRecord[] | null | undefined): {
  creds: GetirMarketplaceCredentials | null;
  skipReason: MarketplaceSkipReason | null;
} {
  const { settings, skipReason } = findMarketplaceSettings<GetirSettings>(records, IntegrationType.Getir);
  if (!settings) return { creds: null, skipReason };
  const appSecretKey = settings.apiKey;
  const restaurantSecretKey = firstRestaurantKey(settings);
  if (!appSecretKey || !restaurantSecretKey) return { creds: null, skipReason: 'no_credentials' };
  const baseAddress = chooseBaseAddress(settings);
  return { creds: { baseAddress, appSecretKey, restaurantSecretKey }, skipReason: null };
}

export const flattenGetirMenuProducts = (
  categories: readonly GetirMenuCategory<unknown>[],
): GetirMarketplaceProduct[] =>
  categories
    .flatMap(({ products }) => products ?? [])
    .map(({ id, name, price, status }) => ({ id, name: getLocalizedGetirName(name), price, status }));

export const getLocalizedGetirName = (name: unknown): string =>
  String((isRecord(name) ? name.tr : name) ?? '');

/** Logs in each time, without the connector's token cache. */
async function fetchMenu({ branchId: branchKey, creds }: MenuSource): Promise<GetirMarketplaceMenu> {
  if (!branchKey || !creds) throw new Error('Getir yapılandırması eksik');
  const { baseAddress, appSecretKey, restaurantSecretKey } = creds;

  const login = await callRelay(loginRequest(baseAddress, appSecretKey, restaurantSecretKey), { branchKey });
  if (!login.success) throw new Error(login.error || 'Getir girişi başarısız');
  if (!isRecord(login.data)) throw new Error('Getir giriş yanıtı geçersiz');
  const token = findPayload(login.data, 'token', { prefer: 'data' })?.token;
  if (typeof token !== 'string') throw new Error('Getir oturum anahtarı alınamadı');

  const request = relayRequest(MethodType.Get, `${baseAddress}/restaurants/menu`, { headers: { token } });
  const menu = await callRelay(request, { branchKey });
  if (!menu.success) throw new Error(menu.error || 'Getir menüsü alınamadı');
  return { products: flattenGetirMenuProducts(findMenuCategories(menu.data)), token, baseAddress };
}
