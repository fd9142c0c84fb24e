/*
 * Lets the user pick one of the payment options in a dialog with a scrolling list. The dialog
 * keeps no state: a tap hands the whole option to `onSelect`, and the parent decides when to hide
 * it through `visible`.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { PavoPaymentOption } from '@/features/payment/terminal/pavoTypes';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { RoundIcon } from './RoundIcon';

interface PavoPaymentTypeModalProps {
  visible: boolean;
  paymentTypes: PavoPaymentOption[];
  /**
   * The result is ignored and the dialog does not close itself after a choice.
   */
  onSelect: (option: PavoPaymentOption) => unknown;
  onClose: () => void;
}

function PavoPaymentTypeModalInner({ visible, paymentTypes, onSelect, onClose }: PavoPaymentTypeModalProps) {
  const { isTablet } = useDeviceType();
  if (!visible) return null;
  // The window's own scrolling is off because the list inside scrolls. Dividers stand only between
  // rows: with three options, indexes 0 and 1 get one and index 2 does not.
  return (
    <DialogWindow
      title="Ödeme Tipi Seçiniz"
      icon="CreditCard"
      maxWidth={isTablet ? 440 : 360}
      scrolls={false}
      onClose={onClose}
      footer={<Button kind="secondary" text="Kapat" onPress={onClose} style={ns.flex1} />}
    >
      <ScrollView style={styles.list}>
        {paymentTypes.map((option, index) => (
          <ListRow
            key={option.id}
            leading={<RoundIcon icon="CreditCard" size={40} />}
            title={option.name}
            hasDivider={index < paymentTypes.length - 1}
            style={ns.px5}
            onPress={() => onSelect(option)}
          />
        ))}
        {paymentTypes.length ? null : <EmptyState icon="CreditCard" title="Ödeme tipi bulunamadı." />}
      </ScrollView>
    </DialogWindow>
  );
}

export const PavoPaymentTypeModal = memo(PavoPaymentTypeModalInner);

/**
 * Caps the height, so a long list scrolls while the footer stays in place.
 */
const styles = StyleSheet.create({ list: { maxHeight: 400 } });
