/*
 * Shows one amount field per payment type and a description, and ends the open period with them.
 * The values are kept in the store's end-day form, while useDayForm fills in the payment types and
 * supplies the branch settings. On submit, the period id and the postpone setting go to
 * submitEndDay, which does the checks and the sending.
 */
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { PaymentTypesSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { Divider } from '../Divider';
import { DayAmountField, DayDialog, type DayModalProps, DescriptionField } from './DayDialog';
import { submitEndDay } from './submitEndDay';
import { useDayForm } from './useDayForm';

interface EndDayModalProps extends DayModalProps {
  /** Empty if no period is open. */
  activeCycleId: string;
  onOpenTicketsRequired?: () => void;
}

/**
 * Read once at module load, so the setter keeps its identity between renders and does not restart
 * the loading effect in useDayForm.
 */
const { setEodEndDayField, mergeEodEndDayAmounts, resetEodEndDayForm } = useCaseEndOfDayStore.getState();

/**
 * Mounting only while visible makes the hooks of the dialog start afresh at each opening.
 */
export const EndDayModal = (props: EndDayModalProps) => (props.visible ? <EndDayDialog {...props} /> : null);

function EndDayDialog({ activeCycleId, onClose, onSuccess, onOpenTicketsRequired }: EndDayModalProps) {
  const form = useCaseEndOfDayStore((state) => state.eodEndDayForm);
  const settings = useDayForm(setEodEndDayField);
  // If the form holds period 'a' but 'b' is now active, the id becomes '' and submitEndDay stops
  // with an error. Settings that have not loaded count as not postponing, so open tickets then
  // block the end of day.
  const submit = () =>
    submitEndDay({
      // If the next day starts while the dialog is open, the amounts on screen must not end that day.
      cycleId: form.cycleId === activeCycleId ? activeCycleId : '',
      postpones: settings?.generalSettings?.postponeStartOfDayToTomorrow === true,
      onSuccess,
      onOpenTicketsRequired,
    });
  return (
    <DayDialog
      title="Gün Sonu Yap"
      subtitle="Firmanızın gün sonunu yapabilirsiniz."
      icon="Square"
      form={form}
      setField={setEodEndDayField}
      resetForm={resetEodEndDayForm}
      onSubmit={submit}
      onClose={onClose}
    >
      {form.loading ? (
        <PaymentTypesSkeleton count={3} />
      ) : (
        form.paymentTypes.map(({ id, name }) => (
          <DayAmountField
            key={id}
            label={name}
            amount={form.amounts[id]}
            onChange={(amount) => mergeEodEndDayAmounts({ [id]: amount })}
          />
        ))
      )}
      {!form.loading && form.paymentTypes.length > 0 ? <Divider /> : null}
      <DescriptionField form={form} setField={setEodEndDayField} />
    </DayDialog>
  );
}
