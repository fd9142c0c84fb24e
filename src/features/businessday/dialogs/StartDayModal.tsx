/*
 * Shows today's date, a description and the opening cash amount, and starts a business day with
 * them. Each opening first clears the previous input, then useDayForm loads the payment types into
 * the same store form. submitStartDay reads that form from the store itself, so only the success
 * callback is handed over.
 */
import { useLayoutEffect } from 'react';
import { parseDateSafe } from '@/core/utils/dates';
import { formatDateForApi } from '@/features/cashdesk/caseTexts';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { TextField } from '@/ui/controls/fields/TextField';
import { PaymentTypesSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { formatLongDay } from '../cycleTimes';
import { DayAmountField, DayDialog, type DayModalProps, DescriptionField } from './DayDialog';
import { submitStartDay } from './submitStartDay';
import { useDayForm } from './useDayForm';

/**
 * Fixed at module load: useDayForm has the setter among its effect dependencies, and a new
 * function per render would run the loading again.
 */
const { setEodStartDayField, mergeEodStartDayAmounts, resetEodStartDayForm } =
  useCaseEndOfDayStore.getState();

export const StartDayModal = (props: DayModalProps) => (props.visible ? <StartDayDialog {...props} /> : null);

function StartDayDialog({ onClose, onSuccess }: DayModalProps) {
  const form = useCaseEndOfDayStore((state) => state.eodStartDayForm);
  useDayForm(setEodStartDayField);
  // A layout effect runs before the screen is painted, so input from an earlier opening never
  // shows. It leaves `submitting` alone, which keeps a reopened dialog busy while a request still
  // runs.
  useLayoutEffect(() => {
    setEodStartDayField({ selectedDate: formatDateForApi(new Date()), description: '', amounts: {} });
  }, []);

  // Types without a tag are left out. If no cash type remains, there is no amount field, but the
  // day can still be started.
  const cashTypes = form.paymentTypes.filter(({ tag }) => tag?.toLowerCase() === 'cash');
  return (
    <DayDialog
      title="Gün Başı Yap"
      icon="Play"
      form={form}
      setField={setEodStartDayField}
      resetForm={resetEodStartDayForm}
      onSubmit={() => submitStartDay(onSuccess)}
      onClose={onClose}
    >
      <TextField
        label="Çalışma Günü"
        icon="CalendarDays"
        editable={false}
        value={formatLongDay(parseDateSafe(form.selectedDate) ?? new Date())}
      />
      <DescriptionField form={form} setField={setEodStartDayField} />
      {form.loading ? (
        <PaymentTypesSkeleton count={2} />
      ) : (
        cashTypes.map(({ id }) => (
          <DayAmountField
            key={id}
            label="Nakit"
            amount={form.amounts[id]}
            onChange={(amount) => mergeEodStartDayAmounts({ [id]: amount })}
          />
        ))
      )}
    </DayDialog>
  );
}
