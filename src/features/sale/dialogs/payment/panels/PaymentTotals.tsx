/*
 * Shows the sums of the payment dialog: what is due, what is being charged, the change, and in a
 * separate card the discounts with their delete buttons. Each row selects its own figure from the
 * dialog's state, so a change of one figure need not redraw the others. The rows are all drawn by
 * `TotalRow`, which formats the amount and picks its height and font size from the screen width.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import { getDiscountAmount } from '@/data/tickets/ticketTotals';
import type { Discount } from '@/data/tickets/ticketTypes';
import { toAmount } from '@/features/payment/dialog/amountKeys';
import { toAmountDue } from '@/features/payment/dialog/paymentFigures';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import type { Tone } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { formatMoney } from '../formatMoney';
import { usePaymentDialog } from '../paymentDialogContext';

export function PaymentTotals() {
  return (
    <Card isPadded={false}>
      <DueRow />
      <AmountRow />
      <ChangeRow />
    </Card>
  );
}

export function Discounts() {
  const discounts = usePaymentDialog((dialog) => dialog.ticket.discounts);
  // Without this return an empty card would be drawn for a ticket that has no discounts.
  if (!discounts?.length) return null;
  return (
    <Card isPadded={false}>
      {discounts.map((discount, index) => (
        <DiscountRow key={discount.id ?? index} discount={discount} />
      ))}
    </Card>
  );
}

function DueRow() {
  // The lower limit of zero keeps a negative due from being shown.
  const due = usePaymentDialog((dialog) =>
    Math.max(toAmountDue(dialog.ticketRemainingAmount, dialog.selectedItemsTotal), 0),
  );
  return <TotalRow label="TOPLAM" amount={due} />;
}

/** Rounded up like the payment, so that it shows what will be charged. */
function AmountRow() {
  // The change below is worked out from this rounded figure, not from the raw keyed one, so the
  // two numbers in the row agree.
  const amount = usePaymentDialog((dialog) => ceilToKurus(toAmount(dialog.amount)));
  // The dialog closes with the last payment, so the change has to be shown before it.
  const change = usePaymentDialog(({ ticketRemainingAmount: remaining, selectedItemsTotal }) =>
    remaining > 0 ? roundMoney(amount - toAmountDue(remaining, selectedItemsTotal)) : 0,
  );
  // With 100 entered and 80 due, `change` is 20 and a second line appears under the amount. An
  // exact or smaller amount gives zero or less, which leaves `detail` undefined and the row on one
  // line.
  const detail = change > 0 ? `Para üstü: ${formatMoney(change)}` : undefined;
  return (
    <TotalRow
      label="TAHSİL EDİLEN"
      detail={detail}
      amount={amount}
      tone="accent"
      isLarge
      testID="payment-amount"
    />
  );
}

function ChangeRow() {
  // Reads the change held in the dialog's state, whereas `AmountRow` previews it from the amount
  // that is still being entered.
  const change = usePaymentDialog((dialog) => dialog.changeAmount);
  return change > 0 ? <TotalRow label="PARA ÜSTÜ" amount={change} tone="success" /> : null;
}

/**
 * `memo` skips the row when the list renders again with the same discount object. Its own
 * selections still update it, for example when a new `totalAmount` changes the figure.
 */
const DiscountRow = memo(({ discount }: { discount: Discount }) => {
  const amount = usePaymentDialog((dialog) => getDiscountAmount(discount, dialog.totalAmount));
  // Both flags belong to the dialog and not to a single discount, so deleting one discount
  // disables the delete buttons of the other rows too.
  const isBusy = usePaymentDialog((dialog) => dialog.isDeletingDiscount || dialog.isProcessing);
  const onDelete = usePaymentDialog((dialog) => dialog.handleDeleteDiscount);
  return (
    <TotalRow label="İNDİRİM" amount={amount}>
      <IconButton
        icon="Trash2"
        size={18}
        tone="danger"
        label={`${formatMoney(amount)} indirimi sil`}
        disabled={isBusy}
        onPress={() => onDelete(discount.id)}
        style={styles.delete}
      />
    </TotalRow>
  );
});

/** From this width on, the middle pane has room for larger figures. */
const WIDE_SCREEN = 1024;

interface TotalRowProps {
  label: string;
  amount: number;
  detail?: string;
  tone?: Tone;
  isLarge?: boolean;
  testID?: string;
  /** Shown before the label. */
  children?: ReactNode;
}

function TotalRow({ label, amount, detail, tone, isLarge, testID, children }: TotalRowProps) {
  const theme = useThemeTokens();
  const isWide = useDeviceType().screenWidth >= WIDE_SCREEN;
  // A large row on a wide screen gets 52 + 24 = 76 and a plain row on a narrow one 36. The font
  // size follows the same pattern, from 17 up to 22 + 8 = 30.
  const minHeight = (isLarge ? 52 : 36) + (isWide ? 24 : 0);
  const size = (isLarge ? 22 : 17) + (isWide ? 8 : 0);
  return (
    <View style={[styles.row, { minHeight }, theme.borderDefault, tone === 'success' && theme.bgSuccess50]}>
      {children}
      <AppText variant="label" lines={1} style={ns.flex1}>
        {label}
      </AppText>
      <AppText size={size} tone={tone} weight="bold" testID={testID}>
        {formatMoney(amount)}
      </AppText>
      {detail ? (
        <AppText size={isWide ? 18 : 13} tone="success" weight="semibold" align="right" style={styles.detail}>
          {detail}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * `detail` takes the full width, so the wrapping row puts it on a line of its own. The negative
 * margin of `delete` cancels the row's left padding of 12.
 */
const styles = StyleSheet.create({
  // The first row's line is hidden under the card's border.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 4,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    marginTop: -1,
  },
  detail: { width: '100%' },
  delete: { marginLeft: -12 },
});
