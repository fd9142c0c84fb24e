/*
 * Holds the branch's integration records, flags derived from them, and the run-time state of the
 * Getir and Kiraz connectors. Records enter through setIntIntegrations or a fetch, and both pass
 * through withFlags so that the flags match the records. Session events at the bottom clear the
 * parts that must not carry over to another branch or user. A fetch compares branches before
 * storing, because the branch can change while the request runs.
 */
import { CONNECTION_ERROR } from '@/core/http/httpTypes';
import { toList } from '@/core/http/toList';
import { onBranchChanged, onLogout, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import { errorText } from '@/core/utils/errors';
import { currentBranchId } from '@/data/currentBranch';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { GetirAuthResponse, GetirRestaurantInfo } from './getir/getirTypes';
import { hasActiveIntegration, type IletmenIntegrationEntry, toIletmenEntries } from './integrationFlags';

/**
 * intIletmenIntegrations and intHasActiveIntegration are computed from intIntegrations. They also
 * have setters of their own, whose values last until records are next set, loaded or cleared.
 */
interface IntegrationCoreFields {
  intIntegrations: IntegrationRecord[];
  intIletmenIntegrations: IletmenIntegrationEntry[];
  intHasActiveIntegration: boolean;
  intLoading: boolean;
  intError: string | null;
  intKirazPolling: { isPolling: boolean; isInitialized: boolean; lastError: string | null };
  /** Cached logins, by the restaurant's secret key. */
  getirAuthByKey: Record<string, GetirAuthResponse>;
  getirRestaurantList: GetirRestaurantInfo[];
  getirIsServiceInitialized: boolean;
  getirLastNewOrderCount: number;
}

const PREFIX = 'integrationCore';
const NO_POLLING = { intKirazPolling: { isPolling: false, isInitialized: false, lastError: null } };
/**
 * intLoading is left out on purpose of the reset: clearing the records during a fetch does not end
 * its loading state, which the fetch does itself. withFlags can be called this early only because
 * it is a hoisted function declaration.
 */
const NO_RECORDS = { ...withFlags([]), intError: null, ...NO_POLLING };
const NO_GETIR = {
  getirAuthByKey: {},
  getirRestaurantList: [],
  getirIsServiceInitialized: false,
  getirLastNewOrderCount: 0,
};
/**
 * Its keys also serve as the list of fields excluded from persistence, so a new field has to be
 * added here to be covered.
 */
const INITIAL: IntegrationCoreFields = { ...NO_RECORDS, intLoading: false, ...NO_GETIR };

export const createIntegrationCoreSlice = (set: StoreSet<IntegrationCoreFields>) => ({
  ...INITIAL,

  // The input goes through toList first, then the flags are recomputed in the same update.
  setIntIntegrations: (records: IntegrationRecord[]) =>
    set(withFlags(toList(records)), false, `${PREFIX}/setIntIntegrations`),
  ...fieldSetters(set, PREFIX, {
    setIntHasActiveIntegration: 'intHasActiveIntegration',
    setIntIletmenIntegrations: 'intIletmenIntegrations',
    setGetirRestaurantList: 'getirRestaurantList',
    setGetirServiceInitialized: 'getirIsServiceInitialized',
    setGetirLastNewOrderCount: 'getirLastNewOrderCount',
  }),
  clearIntIntegrations: fieldReset(set, `${PREFIX}/clearIntIntegrations`, NO_RECORDS),
  clearIntError: fieldReset(set, `${PREFIX}/clearIntError`, { intError: null }),
  fetchIntIntegrations: () => fetchIntegrations(set),

  ...memberSetters(set, PREFIX, 'intKirazPolling', {
    setIntKirazIsPolling: 'isPolling',
    setIntKirazPollingInitialized: 'isInitialized',
    setIntKirazLastPollingError: 'lastError',
  }),
  resetIntKirazPollingState: fieldReset(set, `${PREFIX}/resetIntKirazPollingState`, NO_POLLING),
  resetIntPollingState: fieldReset(set, `${PREFIX}/resetIntPollingState`, NO_POLLING),

  // An empty key is ignored, so no login is stored without a restaurant's secret key.
  setGetirAuth: (key: string, auth: GetirAuthResponse) =>
    set(
      (state) => {
        if (key) state.getirAuthByKey[key] = auth;
      },
      false,
      `${PREFIX}/setGetirAuth`,
    ),
  // Without a key, or with an empty one, every cached login is removed.
  clearGetirAuth: (key?: string) =>
    set(
      (state) => {
        if (key) delete state.getirAuthByKey[key];
        else state.getirAuthByKey = {};
      },
      false,
      `${PREFIX}/clearGetirAuth`,
    ),
  clearGetirRestaurantList: fieldReset(set, `${PREFIX}/clearGetirRestaurantList`, {
    getirRestaurantList: [],
  }),
  clearGetirState: fieldReset(set, `${PREFIX}/clearGetirState`, NO_GETIR),
});

/** The branch's integration records and the connectors' run-time state. It holds credentials: never persist it. */
export const useIntegrationCoreStore = createZopStore('IntegrationCore', createIntegrationCoreSlice, {
  excludedFields: Object.keys(INITIAL),
});

const store = useIntegrationCoreStore.getState;
onLogout(() => store().clearGetirState());
// Cached Getir logins survive a branch switch, since they are filed by secret key and not by
// branch.
onBranchChanged(() => {
  store().clearIntIntegrations();
  store().clearGetirRestaurantList();
});
onSessionEnded(() => {
  store().clearIntIntegrations();
  store().clearGetirState();
});

/**
 * Failures end up in intError, so the returned promise does not reject when the request fails.
 */
async function fetchIntegrations(set: StoreSet<IntegrationCoreFields>): Promise<void> {
  const label = `${PREFIX}/fetchIntIntegrations`;
  const branchId = currentBranchId();
  // Stores the fields only if the branch is still the one the fetch started for; spreading false
  // adds nothing. intLoading is reset either way, or a switch during the request would leave it
  // on.
  const finish = (phase: string, fields: Partial<IntegrationCoreFields>) =>
    set({ ...(branchId === currentBranchId() && fields), intLoading: false }, false, label + phase);

  set({ intLoading: true, intError: null }, false, `${label}Pending`);
  try {
    finish('Fulfilled', withFlags(await useIntegrationsQuery.fetch(branchId)));
  } catch (error) {
    // Only the error is set, so records loaded earlier stay usable.
    finish('Error', { intError: errorText(error, CONNECTION_ERROR) });
  }
}

/**
 * Returns the records together with both derived fields, so that one update replaces all three and
 * they cannot drift apart.
 */
function withFlags(records: IntegrationRecord[]) {
  return {
    intIntegrations: records,
    intIletmenIntegrations: toIletmenEntries(records),
    intHasActiveIntegration: hasActiveIntegration(records),
  };
}
