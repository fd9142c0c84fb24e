/*
 * Fills a day form with payment types, preferring those in the branch settings and otherwise
 * reading the general definitions. The form stays in its loading state until one of the two
 * sources has delivered.
 */
import { useEffect } from 'react';
import { toList } from '@/core/http/toList';
import { getAlertService } from '@/core/ports/alertService';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import type { UsedPaymentType } from '@/core/types/branchSettings';
import { useRestaurantSettingsQuery } from '@/data/branches/restaurantSettingsQueries';
import { readPaymentTypes } from '@/data/payments/currencyService';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { DayForm } from '@/features/cashdesk/store/endOfDaySlice';

/** Loads the payment types of a day form. Returns the branch's settings. */
export function useDayForm(setField: (fields: Partial<DayForm>) => void) {
  const branchId = useSelectedBranchId();
  const settings = useRestaurantSettingsQuery(branchId).data;
  const usedTypes = settings?.usedPaymentTypes;

  useEffect(() => {
    if (usedTypes?.length) {
      // Only an explicit false removes a type; one without isActive stays.
      setField({ paymentTypes: usedTypes.filter(({ isActive }) => isActive !== false), loading: false });
      return;
    }
    // Definitions that arrive after the settings, or after the dialog has closed, are dropped.
    let isWanted = true;
    // Also runs while the settings are still loading. If they then bring types, the effect
    // restarts and its cleanup discards this read.
    setField({ loading: true });
    void readPaymentTypes().then((result) => {
      if (!isWanted) return;
      if (!result.success) getAlertService().error(result.error || 'Ödeme tipleri yüklenemedi');
      // Loading ends after a failed read too, so the dialog does not stay on its skeleton.
      setField({ paymentTypes: toList<PaymentType>(result.data).map(toUsedType), loading: false });
    });
    return () => {
      isWanted = false;
    };
  }, [usedTypes, setField]);

  return settings;
}

/**
 * The position in the list becomes the order, and missing numbers become 0. A method value of
 * 'CASH' gives the tag 'cash', which the start-day dialog looks for.
 */
const toUsedType = (
  { id, name, code, mediator, type, isActive, method }: PaymentType,
  order: number,
): UsedPaymentType => ({
  id,
  name,
  order,
  code: code ?? 0,
  mediator: mediator ?? 0,
  type: type ?? 0,
  isActive,
  tag: method?.value?.toString().toLowerCase(),
});
