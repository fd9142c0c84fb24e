/*
 * Gives the start-day and end-day dialogs a shared frame and their amount and description fields.
 * The values live in the caller's form: fields write through setField or onChange, and the updated
 * form comes back as a prop. Text that cannot be read as a number is kept in the form as NaN,
 * which is how the submit step finds it and warns instead of calling onSubmit. The busy state is
 * form.submitting, so it outlives a closed dialog.
 */
import type { ReactNode } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { DayForm } from '@/features/cashdesk/store/endOfDaySlice';
import { AmountField, UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import type { IconName } from '@/ui/icons/iconNames';
import { useDeviceType } from '@/ui/useDeviceType';

export interface DayModalProps {
  visible: boolean;
  onClose: () => void;
  onSuccess: () => void;
}

interface DayDialogProps {
  /** Also the text of the submit button. */
  title: string;
  subtitle?: string;
  icon: IconName;
  form: DayForm;
  setField: (fields: Partial<DayForm>) => void;
  resetForm: () => void;
  onSubmit: () => Promise<void>;
  onClose: () => void;
  children: ReactNode;
}

/** The frame of the start-day and end-day dialogs. */
export function DayDialog({ icon, form, setField, resetForm, onSubmit, onClose, ...dialog }: DayDialogProps) {
  const { isTablet, screenWidth } = useDeviceType();
  const close = () => {
    // Comes before the flag is put back, because a reset afterwards could clear it again. `form`
    // still holds the values of the last render.
    resetForm();
    // The request keeps running, so a reopened dialog must not send a second one.
    if (form.submitting) setField({ submitting: true });
    onClose();
  };
  const submit = () => {
    // A type without an entry gives undefined, for which Number.isNaN is false, so untouched
    // fields do not block the submit.
    const isUnreadable = form.paymentTypes.some(({ id }) => Number.isNaN(form.amounts[id]));
    if (isUnreadable) getAlertService().warning(UNREADABLE_AMOUNT);
    else void onSubmit();
  };
  return (
    <DialogFrame
      {...dialog}
      maxWidth={isTablet ? 0.7 * screenWidth : screenWidth}
      maxHeightRatio={isTablet ? 0.8 : 0.9}
      confirmText={dialog.title}
      confirmIcon={icon}
      busyText="Kaydediliyor..."
      canConfirm={!form.loading}
      isBusy={form.submitting}
      closesWhileBusy
      onConfirm={submit}
      onClose={close}
    />
  );
}

export const DescriptionField = ({ form, setField }: Pick<DayDialogProps, 'form' | 'setField'>) => (
  <TextField
    label="Açıklama"
    placeholder="Açıklama girin..."
    multiline
    numberOfLines={4}
    value={form.description}
    onChangeText={(description) => setField({ description })}
  />
);

interface DayAmountFieldProps {
  label: string;
  amount?: number;
  onChange: (amount: number) => void;
}

/**
 * NaN is shown as 0, and a missing value is reported as 0. A negative amount shows a message but
 * does not stop the submit, as toPaymentLines leaves it out.
 */
export const DayAmountField = ({ label, amount = 0, onChange }: DayAmountFieldProps) => (
  <AmountField
    label={label}
    placeholder="0.00"
    amount={amount || 0}
    error={amount < 0 && 'Eksi tutarlar kaydedilmez.'}
    onChangeAmount={(typed, { isUnreadable }) => onChange(isUnreadable ? Number.NaN : (typed ?? 0))}
  />
);
