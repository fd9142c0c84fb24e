/*
 * Lays out the payment dialog as three columns on a tablet and as one scrolling page on other
 * devices. The view keeps no state of its own: its parts select what they need from the dialog's
 * store, so PaymentDialogContext must be provided above it. Only printing comes in as a prop,
 * passed down to the footer. The customer list is rendered inside the same modal, on top of the
 * page.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { AppModal } from '@/ui/dialogs/AppModal';
import { DialogHeader } from '@/ui/dialogs/DialogHeader';
import { FormScroll } from '@/ui/layout/FormScroll';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { CustomerSelectModal } from '../ticket/customers/CustomerSelectModal';
import { AmountKeys } from './panels/AmountKeys';
import { CustomerKey, DiscountKey, SelectTotalKey } from './panels/actionKeys';
import { PayableLines } from './panels/PayableLines';
import { Discounts, PaymentTotals } from './panels/PaymentTotals';
import { PaymentTypes } from './panels/PaymentTypes';
import { usePaymentDialog } from './paymentDialogContext';

function PaymentModalViewInner({ onPrint }: { onPrint: () => void }) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // An empty table name also falls back to the general title.
  const title = usePaymentDialog((dialog) => dialog.tableName || 'Ödeme');
  // Whose account "Cari" charges.
  const customer = usePaymentDialog((dialog) => dialog.ticket.customerName);
  // The header, the footer button and the system's back action all leave through this one handler.
  const close = usePaymentDialog((dialog) => dialog.handleClose);
  return (
    <AppModal transparent={false} aria-label={title} onRequestClose={close}>
      <Screen
        style={theme.bgSurface}
        header={<DialogHeader title={title} titleLines={1} subtitle={customer} onClose={close} />}
        footer={
          <>
            <PrintButton onPrint={onPrint} />
            <Button
              kind="secondary"
              icon="X"
              text="Kapat"
              onPress={close}
              style={isTablet ? styles.close : ns.flex1}
            />
          </>
        }
        footerStyle={styles.footer}
      >
        {isTablet ? <TabletLayout /> : <PhoneLayout />}
      </Screen>
      <CustomerChoice />
    </AppModal>
  );
}

export const PaymentModalView = memo(PaymentModalViewInner);

/**
 * The side columns hold the lines and the payment types and scroll separately from the middle, so
 * long lists do not push the keys away.
 */
function TabletLayout() {
  const theme = useThemeTokens();
  return (
    <View style={ns.flex1Row}>
      <View style={[styles.side, ns.borderR, theme.borderDefault]}>
        <PayableLines />
      </View>
      <ScrollView style={styles.middle} contentContainerStyle={[ns.grow, ns.p3, ns.gap3]}>
        <PaymentTotals />
        <Discounts />
        <View style={styles.keys}>
          <AmountKeys />
          <View style={[ns.flex1h, ns.gap1h]}>
            <SelectTotalKey />
            <CustomerKey />
            <DiscountKey isStacked />
          </View>
        </View>
      </ScrollView>
      <FormScroll style={[styles.side, ns.borderL, theme.borderDefault]} contentContainerStyle={ns.p3}>
        <PaymentTypes />
      </FormScroll>
    </View>
  );
}

/** The totals stay in view while the keys are scrolled. On a payment terminal, more rows would hide the payment types. */
function PhoneLayout() {
  const theme = useThemeTokens();
  // The totals need a background of their own, because the rows below scroll underneath them once
  // they stick.
  return (
    <FormScroll stickyHeaderIndices={STICKY_TOTALS}>
      <View style={[ns.px3, ns.py2, theme.bgSurface]}>
        <PaymentTotals />
      </View>
      <PayableLines />
      <View style={[ns.px3, ns.py2, ns.gap2]}>
        <View style={[ns.row, ns.gap2]}>
          <AmountKeys />
        </View>
        <View style={[ns.row, ns.gap1h]}>
          <SelectTotalKey />
          <DiscountKey />
          <CustomerKey />
        </View>
        <PaymentTypes />
        <Discounts />
      </View>
    </FormScroll>
  );
}

function PrintButton({ onPrint }: { onPrint: () => void }) {
  const theme = useThemeTokens();
  // Printing waits until no payment is being processed and no discount is being deleted, since
  // both change what the bill says. A ticket without products has nothing to print.
  const canPrint = usePaymentDialog(
    (dialog) => dialog.ticket.products.length > 0 && !dialog.isProcessing && !dialog.isDeletingDiscount,
  );
  return (
    <IconButton
      icon="Printer"
      label="Yazdır"
      tone="default"
      disabled={!canPrint}
      onPress={onPrint}
      style={[styles.print, theme.borderMedium]}
    />
  );
}

/**
 * Selects the customer list's state by itself, so opening or closing the list does not have to
 * render the whole view.
 */
function CustomerChoice() {
  const props = usePaymentDialog((dialog) => ({
    isOpen: dialog.isCustomerSelectOpen,
    ticketId: dialog.ticket.id,
    onCustomerSelect: dialog.handleCustomerSelect,
    onClose: dialog.handleCloseCustomerSelect,
  }));
  return <CustomerSelectModal {...props} />;
}

/**
 * Index 0 is the totals block, which must therefore stay the first child of the phone layout's
 * scroll view. Kept outside the component so that each render passes the same array.
 */
const STICKY_TOTALS = [0];

/**
 * The columns add up to 25 + 50 + 25 percent. A ScrollView grows by default, so flexGrow 0 is what
 * holds them to these widths.
 */
const styles = StyleSheet.create({
  side: { width: '25%', flexGrow: 0 },
  middle: { width: '50%', flexGrow: 0 },
  keys: { flexGrow: 1, flexDirection: 'row', gap: 8, maxHeight: 480 },
  footer: { flexDirection: 'row', justifyContent: 'flex-end', paddingVertical: 8, paddingHorizontal: 12 },
  print: { width: 64, borderWidth: 1 },
  close: { width: 220 },
});
