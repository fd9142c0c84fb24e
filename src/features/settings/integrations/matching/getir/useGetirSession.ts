/*
 * Prepares the data for Getir matching and starts a menu load whenever the chosen restaurant or
 * the session changes. Three queries have to end their first load before a menu is requested. The
 * selected key lives in the shared slice, and the session object carries the settings and the
 * relay call to the loading code.
 */
import { useLayoutEffect, useMemo } from 'react';
import {
  useBranchMenuProductsQuery,
  useGetirIntegrationMatchesQuery,
} from '@/data/integrations/integrationQueries';
import { IntegrationType } from '@/data/integrations/integrationType';
import { usePostIntegrationProxyMutation } from '@/data/integrations/mutations/matchMutations';
import { useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { matchState, useMatchSlice } from '../frame/editorState';
import { usePlatformSettings } from '../frame/platformData';
import { useLoadingRuns } from '../frame/useRuns';
import { clearGetirRows, type GetirSession, loadRestaurant } from './getirMatching';

/** Runs the dialog's queries and loads the menu of the selected restaurant. */
export function useGetirSession(branchId: string) {
  const runLoading = useLoadingRuns('Getir');
  const { settings, isLoading } = usePlatformSettings<GetirSettings>(branchId, IntegrationType.Getir);
  const portions = useBranchMenuProductsQuery(branchId);
  const matches = useGetirIntegrationMatchesQuery(branchId);
  const { mutateAsync: post } = usePostIntegrationProxyMutation();
  const selectedKey = useMatchSlice('Getir', (slice) => slice.selectedRestaurantApiKey);
  const isFirstLoad = isLoading || portions.isLoading || matches.isLoading;
  const restaurants = settings?.getirYemekRestaurants ?? [];
  // With one restaurant there is nothing to choose, so its key gets selected below; with none or
  // several this stays undefined.
  const onlyKey = restaurants.length === 1 ? restaurants[0]?.restaurantApiKey : undefined;
  // The loading effect depends on this object. Without the memo each render would make a new
  // session and load the menu again.
  const session = useMemo<GetirSession>(
    () => ({ branchId, settings, runLoading, relay: (request) => post({ request, branchId }) }),
    [branchId, settings, runLoading, post],
  );

  // Effects run in the order they are written, so old rows are cleared before the effect below can
  // start a load. The same function clears them again on unmount.
  useLayoutEffect(() => {
    clearGetirRows();
    return clearGetirRows;
  }, []);
  useLayoutEffect(
    () => void useOrderPackageStore.getState().pkgSetGetirIntegrationMatches(matches.data ?? []),
    [matches.data],
  );
  useLayoutEffect(() => {
    if (selectedKey === null && onlyKey) matchState().setIntMatchGetirSelectedRestaurantApiKey(onlyKey);
  }, [selectedKey, onlyKey]);

  const canLoad = settings !== null && !isFirstLoad;
  useLayoutEffect(() => {
    if (canLoad && selectedKey !== null) void loadRestaurant(session, selectedKey);
  }, [canLoad, selectedKey, session]);

  // A new key only changes the selection, and the effect then loads. Pressing the selected
  // restaurant changes no state, so the reload has to be started here.
  const chooseRestaurant = (key: string) => {
    if (key !== selectedKey) matchState().setIntMatchGetirSelectedRestaurantApiKey(key);
    else if (canLoad) void loadRestaurant(session, key);
  };

  return {
    session,
    restaurants,
    selectedKey,
    chooseRestaurant,
    portions: portions.data ?? NO_PORTIONS,
    isFirstLoad,
  };
}

/**
 * One shared array keeps the same identity between renders while there is no data.
 */
const NO_PORTIONS: never[] = [];
