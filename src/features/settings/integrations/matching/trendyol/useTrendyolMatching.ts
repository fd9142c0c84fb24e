/*
 * Loads Trendyol's products for a chosen store and saves the matches made by the user, keeping the
 * results in the Trendyol slice. Query results are copied into the slice first, because the
 * actions read the settings, matches and portions from there. Loads and saves go through
 * runLoading, whose isCurrent check keeps an outdated run from writing rows or closing the editor.
 */
import { useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import {
  useBranchMenuProductsQuery,
  useTrendyolIntegrationMatchesQuery,
} from '@/data/integrations/integrationQueries';
import { IntegrationType } from '@/data/integrations/integrationType';
import {
  usePostIntegrationProxyMutation,
  useSaveIntegrationMatchesMutation,
} from '@/data/integrations/mutations/matchMutations';
import type { TrendyolStoreChoice } from '@/features/platforms/matching/menuMatchFields';
import type { TrendyolProductMatch } from '@/features/platforms/matching/productMatchTypes';
import {
  defaultTrendyolSettings,
  type TrendyolSettings,
} from '@/features/platforms/trendyol/trendyolSettings';
import { showFailure } from '@/ui/feedback/showFailure';
import { hideEditor, matchState, showEditor } from '../frame/editorState';
import { reloadMatches, settledLinks, usePlatformSettings } from '../frame/platformData';
import { findLinkedPortion } from '../frame/portions';
import { type IsCurrent, useLoadingRuns } from '../frame/useRuns';
import { toProductsRequest, toStoreChoices, toTrendyolMatch, toTrendyolRows } from './trendyolMenu';

export function useTrendyolMatching(branchId: string) {
  const runLoading = useLoadingRuns('Trendyol');
  const isFirstLoad = useCopiedQueries(branchId);
  const { mutateAsync: post } = usePostIntegrationProxyMutation();
  const { mutateAsync: saveMatches } = useSaveIntegrationMatchesMutation();

  async function loadProducts(store: TrendyolStoreChoice, isCurrent: IsCurrent) {
    const { intMTrendyol, setIntMatchTrendyolProductMatches: setRows } = matchState();
    try {
      const request = toProductsRequest(store, intMTrendyol.trendyolSettings?.baseAddress);
      const reply = await post({ request, branchId });
      // The rows are built from the links as they are once settled. A product list that arrived
      // before the stored matches would otherwise show matched products as unmatched.
      const { matches = [], portions = [] } = await settledLinks('trendyol', branchId);
      if (isCurrent()) setRows(toTrendyolRows(reply, matches, portions));
    } catch (error) {
      // A failure of an outdated run is dropped, so it neither alerts the user nor empties the
      // rows of the store chosen since.
      if (!isCurrent()) return;
      showFailure(error, 'Trendyol ürünleri alınırken bir hata oluştu');
      setRows([]);
    }
  }

  // The old rows are removed before the load starts, so products of the previous store are not
  // shown under the new selection while waiting.
  function chooseStore(store: TrendyolStoreChoice) {
    matchState().setIntMatchTrendyolSelectedStore(store);
    matchState().setIntMatchTrendyolProductMatches([]);
    void runLoading((isCurrent) => loadProducts(store, isCurrent));
  }

  async function confirmMatch(): Promise<void> {
    const {
      selectedProduct: row,
      selectedCloudProduct: portion,
      selectedStore,
      loading,
    } = matchState().intMTrendyol;
    if (!row || !portion) return getAlertService().warning('Lütfen bir ürün seçin');
    // The state is read at the moment of the press, not taken from the last render, so the second
    // press of a double tap stops here.
    if (loading) return;
    await runLoading(async (isCurrent) => {
      try {
        await saveMatches({ matchData: { integrationMatches: [toTrendyolMatch(row, portion)] }, branchId });
        getAlertService().success('Eşleşme kaydedildi');
        // The matches have to be read again before the products, since loadProducts builds the
        // rows from them and would otherwise miss the new link.
        await reloadMatches('trendyol', branchId);
        // loadProducts handles its own errors, so a failed product request is not reported as a
        // failed save and the editor still closes.
        if (selectedStore && isCurrent()) await loadProducts(selectedStore, isCurrent);
        if (isCurrent()) hideEditor('Trendyol');
      } catch (error) {
        // A refused save jumps here past hideEditor, so the editor stays open with the user's
        // choice.
        showFailure(error, 'Eşleşme kaydedilirken bir hata oluştu');
      }
    });
  }

  return { isFirstLoad, chooseStore, confirmMatch };
}

/**
 * Reads the matches and portions at the time of the press, so the editor opens with the portion
 * that is linked to this product now.
 */
export function openTrendyolEditor(row: TrendyolProductMatch) {
  const { integrationMatches, branchMenuProducts } = matchState().intMTrendyol;
  matchState().setIntMatchTrendyolSelectedProduct(row);
  showEditor('Trendyol', findLinkedPortion(String(row.trendyolId), integrationMatches, branchMenuProducts));
}

/** Copies the three queries into the slice. Returns true while any of them is in its first load. */
function useCopiedQueries(branchId: string): boolean {
  const { settings, isLoading } = usePlatformSettings<TrendyolSettings>(branchId, IntegrationType.Trendyol);
  const portions = useBranchMenuProductsQuery(branchId);
  const matches = useTrendyolIntegrationMatchesQuery(branchId);

  useLayoutEffect(() => {
    // Stored settings are spread over the defaults, so a field they lack, such as the base
    // address, takes its default.
    if (settings) matchState().setIntMatchTrendyolSettings({ ...defaultTrendyolSettings, ...settings });
    const stores = toStoreChoices(settings);
    if (stores.length > 0) matchState().setIntMatchTrendyolStores(stores);
  }, [settings]);
  // The void operator makes the effect return undefined, since React would take a returned value
  // for a cleanup function.
  useLayoutEffect(
    () => void matchState().setIntMatchTrendyolBranchMenuProducts(portions.data ?? []),
    [portions.data],
  );
  useLayoutEffect(
    () => void matchState().setIntMatchTrendyolIntegrationMatches(matches.data ?? []),
    [matches.data],
  );

  return isLoading || portions.isLoading || matches.isLoading;
}
