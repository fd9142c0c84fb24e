/*
 * Offers the integration store's records and flags under shorter names, together with a few values
 * worked out from them.
 */
import { derived, facade } from '@/core/store/facade';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import { useIntegrationCoreStore } from '../integrationCoreStore';

const activeIntegrations = derived((records: IntegrationRecord[]) =>
  records.filter(({ isActive }) => isActive),
);

export const useIntegrations = facade(useIntegrationCoreStore, (core) => {
  // The first enabled record supplies both the flag and the store id, so the two belong together.
  // An empty store id becomes null.
  const iletmen = core.intIletmenIntegrations.find(({ isEnable }) => isEnable);
  return {
    integrations: core.intIntegrations,
    iletmenIntegrations: core.intIletmenIntegrations,
    hasActiveIntegration: core.intHasActiveIntegration,
    loading: core.intLoading,
    error: core.intError,
    activeIntegrations: activeIntegrations(core.intIntegrations),
    isIletmenEnabled: Boolean(iletmen),
    iletmenStoreId: iletmen?.storeId || null,
  };
});
