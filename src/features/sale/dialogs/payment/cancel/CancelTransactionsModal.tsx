/*
 * Draws the cancel dialog from the ticket and from what useCancelTransactions returns: the
 * payments still listed, a busy flag and the two removals. A press on a row or on the discount
 * button only starts a removal; the hook asks, does the work and calls onSuccess, and the reloaded
 * ticket then comes back as a prop. Rights decide which sections appear, while the state of the
 * bill decides whether the ticket button can be pressed. Cancelling the ticket itself is left to
 * the caller.
 */
import { View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { StoredPayment } from '@/features/payment/dialog/cancelTransactions';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { type CancelTransactionsOptions, useCancelTransactions } from './useCancelTransactions';

interface CancelTransactionsModalProps extends CancelTransactionsOptions {
  /**
   * Both rights count as granted when left out, so a caller that withholds one has to pass false.
   */
  canCancelPayment?: boolean;
  canCancelTicket?: boolean;
  /**
   * If given, its answer replaces the dialog's own check of payments, discounts and the paid
   * state.
   */
  cancelTicketControlFn?: (ignoreEmpty: boolean) => boolean;
  onCancelTicket: () => unknown;
  onClose: () => void;
}

function CancelTransactionsModalInner(props: CancelTransactionsModalProps) {
  const { ticket, canCancelPayment = true, canCancelTicket = true, cancelTicketControlFn, onClose } = props;
  const { payments, isBusy, removePayment, removeDiscounts } = useCancelTransactions(props);
  // Without the right the rows are hidden, but `payments` keeps its entries. They still bring up
  // the hint and still block the ticket in the default check.
  const showsPayments = canCancelPayment && payments.length > 0;
  const hasDiscounts = Boolean(ticket.discounts?.length);
  // A false from the function stands, because ?? falls through only on null or undefined. Without
  // the function, one discount or one payment is enough to block: a bill with a single payment of
  // 40 gives !(1), which is false.
  const isCancellable = cancelTicketControlFn?.(true) ?? !(ticket.isPaid || hasDiscounts || payments.length);
  // The dialog closes first, so whatever the handler opens does not appear on top of it. The
  // result is not awaited.
  const cancelTicket = () => {
    onClose();
    props.onCancelTicket();
  };

  return (
    <DialogWindow
      title="İptal İşlemleri"
      icon="Ban"
      footer={<Button kind="secondary" text="Kapat" disabled={isBusy} onPress={onClose} style={ns.flex1} />}
      onClose={onClose}
    >
      {showsPayments ? <PaymentList payments={payments} isBusy={isBusy} onRemove={removePayment} /> : null}
      {hasDiscounts ? (
        <Button
          kind="danger"
          icon="Percent"
          text="Tüm İndirimleri Kaldır"
          disabled={isBusy}
          onPress={removeDiscounts}
        />
      ) : null}
      {canCancelTicket ? (
        <View style={ns.gap2}>
          {payments.length ? (
            <AppText variant="detail" align="center">
              Tüm ödemeleri iptal ettikten sonra adisyonu iptal edebilirsiniz
            </AppText>
          ) : null}
          <Button
            icon="Ban"
            text="Adisyon İptal"
            disabled={isBusy || !isCancellable}
            onPress={cancelTicket}
          />
        </View>
      ) : null}
      {showsPayments || hasDiscounts || canCancelTicket ? null : (
        <EmptyState icon="Ban" title="İptal edilecek işlem bulunmuyor" />
      )}
    </DialogWindow>
  );
}

/** Takes back a ticket's payments and discounts, after which the ticket itself can be cancelled. */
export const CancelTransactionsModal = whileOpen(CancelTransactionsModalInner);

interface PaymentListProps {
  /**
   * Each entry has an id, which serves as the row's key.
   */
  payments: StoredPayment[];
  /**
   * One flag for the whole list: while one removal runs, the buttons of the other rows are busy
   * too.
   */
  isBusy: boolean;
  onRemove: (payment: StoredPayment) => void;
}

function PaymentList({ payments, isBusy, onRemove }: PaymentListProps) {
  const tones = useTones();
  return (
    <View style={ns.gap2}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name="CreditCard" size={18} color={tones.secondary} />
        <AppText variant="subtitle" isHeading>
          Ödemeler
        </AppText>
        <Badge text={payments.length} />
      </View>
      <Card isPadded={false}>
        {payments.map((payment, index) => {
          // Used for the title and for the button's label, so that rows of the same type differ
          // when read aloud, as in "40,00₺ Kredi Kartı ödemesini iptal et".
          const amount = `${formatAmount(payment.amount)}₺`;
          // The same fallback as in the hook's question, so the row and the question use one name.
          const name = payment.paymentTypeName || 'Ödeme';
          return (
            <ListRow
              key={payment.id}
              title={amount}
              detail={name}
              hasDivider={index < payments.length - 1}
              trailing={
                <IconButton
                  icon="Trash2"
                  tone="danger"
                  label={`${amount} ${name} ödemesini iptal et`}
                  isBusy={isBusy}
                  onPress={() => onRemove(payment)}
                />
              }
            />
          );
        })}
      </Card>
    </View>
  );
}
