/*
 * Holds the logic behind the branch edit dialog. `openDialog` checks that editing is possible and
 * writes the chosen id to the settings store; the hook then finds that branch in the query data
 * and returns it among the dialog's props. A save converts the edited branch to a request, sends
 * it and patches the cached list. The phone number has its +90 removed for editing and regains it
 * in the request.
 */
import { useMemo, useRef } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { Branch } from '@/core/session/btmStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useUpdateBranchMutation } from '@/data/branches/branchMutations';
import { useBranchesQuery } from '@/data/branches/branchQueries';
import { useAllCurrenciesQuery } from '@/data/branches/restaurantSettingsQueries';
import type { Currency } from '@/data/payments/paymentTypes';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { patchCachedBranch } from './branchCache';
import { toBranchRequest, withNationalPhone } from './branchRules';

const store = useSettingsUI2Store.getState;
/**
 * One shared array, so that the fallback keeps its identity from render to render.
 */
const NO_CURRENCIES: Currency[] = [];

/** Opens, feeds and saves the edit dialog. The current branch's currencies serve every branch. */
export function useBranchEditing() {
  const currentBranchId = useSelectedBranchId();
  const { data: currencies = NO_CURRENCIES, isLoading } = useAllCurrenciesQuery(currentBranchId);
  const { data: branches } = useBranchesQuery();
  const update = useUpdateBranchMutation();
  const visible = useSettingsUI2Store((state) => state.su2Branch.showEditModal);
  const branchId = useSettingsUI2Store((state) => state.su2Branch.selectedBranchId);
  const currencyId = useSettingsUI2Store((state) => state.su2Branch.selectedCurrencyId);

  const listed = branches?.find(({ id }) => id === branchId);
  // `withNationalPhone` returns a new object on each call. The memo keeps `branch` the same object
  // until the list entry itself changes.
  const branch = useMemo(() => listed && withNationalPhone(listed), [listed]);

  // The currencies may arrive while the card's action sheet is open.
  const latest = useRef({ currencies, isLoading });
  // `openDialog` may be called from a closure of an earlier render. Its own `isLoading` could
  // still be true by then, and the user would be told to wait for currencies that have arrived.
  latest.current = { currencies, isLoading };

  const openDialog = (chosen: Branch) => {
    const { currencies, isLoading } = latest.current;
    const warn = (text: string) => getAlertService().warning(text);
    if (!currentBranchId) return warn('Şube bilgisi yüklenemedi, lütfen sayfayı yenileyin');
    if (isLoading) return warn('Para birimleri yükleniyor, lütfen bekleyin');
    if (currencies.length === 0) return warn('Para birimi listesi boş, lütfen tekrar deneyin');
    store().setBranchSettSelectedId(chosen.id);
    // Drops a choice left from another branch, so the dialog starts with this branch's own
    // currency. Like the id, it is set before the dialog is shown.
    chooseCurrency(undefined);
    store().setBranchSettShowEditModal(true);
  };

  const save = (edited: Branch, currency: Currency | undefined) =>
    runWithToast(
      async () => {
        const request = toBranchRequest(edited, currency);
        // Must be awaited before the patch: if the update fails, the cached list keeps its old
        // values. The patch uses the request and not the form values, so the cache gets the number
        // with its country code.
        await update.mutateAsync(request);
        patchCachedBranch(request.id, request);
      },
      { success: 'Şube başarıyla güncellendi', failure: 'Güncelleme işlemi sırasında bir hata oluştu' },
    );

  return {
    openDialog,
    dialogProps: {
      visible,
      branch,
      currencies,
      selectedCurrency: currencies.find(({ id }) => id === currencyId),
      isCurrenciesLoading: isLoading,
      onHide: closeDialog,
      onSave: save,
      onCurrencyChange: chooseCurrency,
    },
  };
}

/**
 * Only the id is stored; the currency object is looked up in the loaded list on each render. Null
 * means that nothing was chosen.
 */
const chooseCurrency = (currency: Currency | undefined) =>
  store().setBranchSettSelectedCurrencyId(currency?.id ?? null);

function closeDialog() {
  store().setBranchSettShowEditModal(false);
  store().setBranchSettSelectedId(null);
  store().setBranchSettSelectedCurrencyId(null);
}
