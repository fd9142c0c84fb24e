import { type ComponentProps, type ReactNode, useLayoutEffect } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { AmountField } from '@/ui/controls/fields/AmountField';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { ns } from '@/ui/theme/themeIndex';
import type { Booking } from './useBooking';

const MAX_DESCRIPTION = 200;

interface BookingForm {
  amount: number | null;
  description: string;
  setAmount: (amount: number | null) => void;
  setDescription: (description: string) => void;
}

type FrameProps = Pick<
  ComponentProps<typeof DialogFrame>,
  'title' | 'subtitle' | 'icon' | 'maxWidth' | 'cancelText' | 'canConfirm'
>;

interface BookingDialogProps extends FrameProps {
  booking: Booking;
  form: BookingForm;
  amountLabel: string;
  descriptionField: Pick<TextFieldProps, 'label' | 'placeholder' | 'multiline' | 'numberOfLines'>;
  invalid: { amount: boolean; description: boolean };
  aboveAmount?: ReactNode;
  belowAmount?: ReactNode;
  onSave: () => void;
}

/** The form of all bookings: an amount and a description. It is reset when it mounts. */
export function BookingDialog({
  booking,
  form,
  amountLabel,
  descriptionField,
  invalid,
  aboveAmount,
  belowAmount,
  onSave,
  ...frame
}: BookingDialogProps) {
  const { reset } = booking;
  useLayoutEffect(() => reset(), [reset]);
  return (
    <DialogFrame
      {...frame}
      busyText=""
      isBusy={booking.isBusy}
      onConfirm={onSave}
      onClose={booking.close}
      footerExtra={
        booking.mayBeBooked && (
          <AppText variant="detail" tone="warning" weight="medium" role="alert">
            İşlem kaydedilmiş olabilir. Yeniden kaydetmeden önce hareket listesini kontrol edin.
          </AppText>
        )
      }
    >
      {aboveAmount}
      <AmountField
        label={amountLabel}
        amount={form.amount}
        error={invalid.amount}
        onChangeAmount={(amount) => form.setAmount(amount)}
      />
      {belowAmount}
      <View style={ns.gap1}>
        <TextField
          {...descriptionField}
          maxLength={MAX_DESCRIPTION}
          value={form.description}
          error={invalid.description}
          onChangeText={form.setDescription}
        />
        {descriptionField.multiline ? (
          <AppText variant="caption" align="right">{`${form.description.length}/${MAX_DESCRIPTION}`}</AppText>
        ) : null}
      </View>
    </DialogFrame>
  );
}

export const isPositive = (amount: number | null): amount is number => amount !== null && amount > 0;

/** The customer dialogs mark an empty field only once the other one is filled. */
export function checkAccountForm({ amount, description }: BookingForm) {
  const hasAmount = isPositive(amount);
  const hasDescription = description.trim() !== '';
  return {
    isComplete: hasAmount && hasDescription,
    invalid: { amount: hasDescription && !hasAmount, description: hasAmount && !hasDescription },
  };
}
