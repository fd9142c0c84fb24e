/*
 * Assembles the state and actions of the settings page from the shared store, the branch's record,
 * the terminals and the users. The open tab's definitions are merged with the entries in use and
 * written to the store, from which `useForm` hands them back to the page. The entries in use come
 * from the record, so the loading flags of those tabs wait for both reads.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { useLayoutEffect, useMemo } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { facade } from '@/core/store/facade';
import {
  useAllCurrenciesQuery,
  useAllPaymentTypesQuery,
  useAllVatsQuery,
} from '@/data/branches/restaurantSettingsQueries';
import { queryKeys } from '@/data/queryKeys';
import { useUsersQuery } from '@/data/users/userQueries';
import { sounds, timeZones } from '@/features/settings/common/settingsOptions';
import { TAB } from '@/features/settings/store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { mergeCurrencies, mergePaymentTypes, mergeVats } from './definitionLists';
import { formOperations, formSetters } from './formOperations';
import { useSettingsRecord } from './useSettingsRecord';
import { useTerminals } from './useTerminals';
import { useVisit } from './useVisit';

/**
 * Tabs that are not listed have no list of their own to refresh, and the lookup gives undefined
 * for them.
 */
const LIST_KEYS: Record<number, (branchId?: string) => readonly unknown[]> = {
  [TAB.payments]: queryKeys.allPaymentTypes,
  [TAB.currencies]: queryKeys.allCurrencies,
  [TAB.vats]: queryKeys.allVats,
  [TAB.terminals]: queryKeys.terminals,
};

/** The logic of the restaurant settings page. Each mount is a new visit, which fills the form anew. */
export function useRestaurantSettingsState({ onPlayAudio }: { onPlayAudio?: (url: string) => void } = {}) {
  const selectedBranch = useBTMStore((btm) => btm.selectedBranch);
  // An empty id stands for "no branch selected"; the settings do not count as loading then.
  const visit = useVisit(selectedBranch?.id ?? '');
  const form = useForm();
  const record = useSettingsRecord(visit);

  // Hooks must run on every render, so a closed tab is switched off through its argument. With the
  // currencies tab open, the queries for payment types and VAT get undefined instead of the branch
  // id.
  const branchIdOn = (tab: number) => (form.activeTabIndex === tab ? visit.branchId : undefined);
  const paymentTypes = useAllPaymentTypesQuery(branchIdOn(TAB.payments));
  const currencies = useAllCurrenciesQuery(branchIdOn(TAB.currencies));
  const vats = useAllVatsQuery(branchIdOn(TAB.vats));
  useMergedList(paymentTypes, form.usedPaymentTypes, mergePaymentTypes, formSetters.setAllPaymentTypes);
  useMergedList(currencies, form.usedCurrencies, mergeCurrencies, formSetters.setAllCurrencies);
  useMergedList(vats, form.usedVats, mergeVats, formSetters.setAllVatTemplates);

  // If two parts return the same name, the later one wins.
  return {
    ...form,
    ...formSetters,
    ...formOperations,
    ...record,
    ...useTerminals(visit, form.activeTabIndex === TAB.terminals),
    ...useMailRecipients(),
    selectedBranch,
    timeZones,
    sounds,
    isLoadingPaymentTypes: paymentTypes.isLoading || record.isLoadingSettings,
    isLoadingCurrencies: currencies.isLoading || record.isLoadingSettings,
    isLoadingVats: vats.isLoading || record.isLoadingSettings,
    handleTabChange,
    // Does nothing when no sound is selected or the caller passed no player.
    playAudio: () => {
      if (form.selectedSoundUrl) onPlayAudio?.(form.selectedSoundUrl.url);
    },
  };
}

/**
 * Gives the store's fields the names that the page uses. A new store field has to be added here
 * before the page can read it from the form.
 */
const useForm = facade(useRestaurantSettingsStore, (store) => ({
  activeTabIndex: store.restSettActiveTabIndex,
  generalSettings: store.restSettGeneralSettings,
  emptyError: store.restSettEmptyError,
  usedPaymentTypes: store.restSettUsedPaymentTypes,
  cloneUsedPaymentTypes: store.restSettCloneUsedPaymentTypes,
  usedCurrencies: store.restSettUsedCurrencies,
  usedVats: store.restSettUsedVats,
  allPaymentTypes: store.restSettAllPaymentTypes,
  allCurrencies: store.restSettAllCurrencies,
  allVatTemplates: store.restSettAllVatTemplates,
  terminals: store.restSettTerminals,
  automaticReport: store.restSettAutomaticReport,
  automaticStartDay: store.restSettAutomaticStartDay,
  automaticEndDay: store.restSettAutomaticEndDay,
  selectedSoundUrl: store.restSettSelectedSoundUrl,
  sortPaymentModalVisible: store.restSettSortPaymentModalVisible,
  addTerminalModalVisible: store.restSettAddTerminalModalVisible,
  savedTerminalId: store.restSettSavedTerminalId,
}));

/**
 * Opening a tab marks its cached list as stale, so that changes made elsewhere are picked up. The
 * tab switches without waiting for that read, and without a branch there is nothing to refresh.
 */
function handleTabChange({ index }: { index: number }) {
  useRestaurantSettingsStore.getState().setRestSettActiveTabIndex(index);
  const branchId = useBTMStore.getState().selectedBranch?.id;
  const queryKey = LIST_KEYS[index]?.(branchId);
  if (branchId && queryKey) void queryClient.invalidateQueries({ queryKey });
}

/** Rebuilds a tab's list whenever its definitions or the used entries change. A closed tab has no definitions. */
function useMergedList<Definition, Used>(
  { data: definitions }: UseQueryResult<Definition[]>,
  used: Used[],
  merge: (definitions: Definition[], used: Used[]) => Definition[],
  setList: (list: Definition[]) => void,
) {
  // A layout effect updates the list before the screen is painted, so the old one does not flash
  // up. `merge` and `setList` must keep their identity between renders: an inline function would
  // run the effect after each render, and its write to the store could cause the next one.
  useLayoutEffect(() => {
    if (definitions) setList(merge(definitions, used));
  }, [definitions, used, merge, setList]);
}

/**
 * Users with a missing or blank address are left out, since the address is the option's value. One
 * without a full name is labelled "İsimsiz".
 */
function useMailRecipients() {
  const { data: users, isLoading } = useUsersQuery();
  const userEmailOptions = useMemo(
    () =>
      (users ?? []).flatMap(({ email, fullName }) =>
        email?.trim() ? [{ label: `${email} (${fullName || 'İsimsiz'})`, value: email }] : [],
      ),
    [users],
  );
  return { userEmailOptions, isLoadingUsers: isLoading };
}
