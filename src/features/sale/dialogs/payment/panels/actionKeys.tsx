/*
 * Ready-made `PaymentKey` buttons that take their handlers and disabled state from the payment
 * dialog, so the panels can place them without passing props for either. The discount and customer
 * keys draw nothing when their action is not on offer.
 */
import { usePaymentDialog } from '../paymentDialogContext';
import { PaymentKey } from './PaymentKey';

export function SelectTotalKey() {
  const onPress = usePaymentDialog((dialog) => dialog.handleSelectTotal);
  return <PaymentKey text="Tümü" onPress={onPress} />;
}

export function DiscountKey({ isStacked }: { isStacked?: boolean }) {
  const { isShown, ...key } = usePaymentDialog((dialog) => ({
    isShown: dialog.canAddDiscount,
    disabled: dialog.isPaymentDisabled,
    onPress: dialog.handleOpenDiscount,
  }));
  return isShown ? <PaymentKey text="İskonto" icon="Percent" isStacked={isStacked} {...key} /> : null;
}

export function CustomerKey() {
  const key = usePaymentDialog(({ ticket, ...dialog }) => {
    const disabled = !dialog.canSelectCustomer || Boolean(ticket.isLocked) || dialog.isProcessing;
    // A ticket with a customer offers the removal, even without products. Without a customer the
    // key needs at least one product, otherwise `null` hides it.
    if (ticket.customerId) {
      return {
        text: 'Cari İptal',
        disabled: disabled || dialog.isCancellingCustomer,
        onPress: dialog.handleCancelCustomer,
      };
    }
    return ticket.products.length
      ? { text: 'Cari Seç', disabled, onPress: dialog.handleOpenCustomerSelect }
      : null;
  });
  return key ? <PaymentKey {...key} /> : null;
}
