/*
 * Lists the meal card types among the payment types and pays with the one that is tapped. Whether
 * the dialog is open is a flag in the UI store, while the payment itself is the caller's function.
 * During the payment a spinner replaces the list, and the dialog closes once the caller's promise
 * has resolved.
 */
import { memo } from 'react';
import { ScrollView, View } from 'react-native';
import { hasMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Spinner } from '@/ui/feedback/Spinner';
import { ListRow } from '@/ui/layout/ListRow';
import { useUiStore } from '@/ui/store/uiStore';
import { ns } from '@/ui/theme/themeIndex';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';

interface FoodCardSelectionModalProps {
  paymentTypes: PaymentType[];
  /** Reports its own failures. */
  processQuickPayment?: (method: 'FoodCard', type: PaymentType) => Promise<void>;
  isQuickPayProcessing?: boolean;
}

const close = () => useUiStore.getState().mdlCloseModal('mdlShowFoodCardSelectionModal');

function FoodCardSelectionModalInner({
  paymentTypes,
  processQuickPayment,
  isQuickPayProcessing = false,
}: FoodCardSelectionModalProps) {
  const isOpen = useUiStore((ui) => ui.mdlShowFoodCardSelectionModal);
  const isMounted = useIsMounted();
  const payment = useBusyAction(async (type: PaymentType) => {
    // Without a payment function, or while the caller is already processing one, a tap does
    // nothing and the dialog stays open.
    if (!processQuickPayment || isQuickPayProcessing) return;
    await processQuickPayment('FoodCard', type);
    // The open flag is shared through the store, so a payment that ends after this component has
    // gone must not close a dialog opened since. A rejected promise never gets here and leaves the
    // dialog open.
    if (isMounted()) close();
  });
  // Comes after the hooks, which React needs in the same order on each render, open or not.
  if (!isOpen) return null;

  // Either source of work locks the dialog: the payment started here or one the caller reports.
  const isBusy = payment.isBusy || isQuickPayProcessing;
  return (
    <DialogWindow
      title="Yemek Kartı Seçimi"
      subtitle="Ödeme yapmak için yemek kartı türünü seçiniz"
      icon="Utensils"
      scrolls={false}
      isBusy={isBusy}
      footer={<Button kind="secondary" text="İptal" disabled={isBusy} onPress={close} style={ns.flex1} />}
      onClose={close}
    >
      {isBusy ? (
        <View style={[ns.center, ns.p6, ns.gap3]}>
          <Spinner size="large" />
          <AppText align="center">Ödeme işlemi gerçekleştiriliyor...</AppText>
        </View>
      ) : (
        <FoodCardList
          types={paymentTypes.filter((type) => hasMethod(type, 'FoodCard'))}
          onChoose={payment.run}
        />
      )}
    </DialogWindow>
  );
}

/** Asks which meal card pays the rest of the ticket. */
export const FoodCardSelectionModal = memo(FoodCardSelectionModalInner);

function FoodCardList({ types, onChoose }: { types: PaymentType[]; onChoose: (type: PaymentType) => void }) {
  // Reached when no payment type passes the meal card filter, even if other types exist.
  if (!types.length) return <EmptyState icon="Utensils" title="Yemek kartı ödeme türü bulunamadı." />;
  return (
    <ScrollView>
      {types.map((type, index) => (
        <ListRow
          key={type.id}
          icon="Utensils"
          title={type.name}
          hasChevron
          hasDivider={index < types.length - 1}
          style={[ns.px5, ns.py4]}
          onPress={() => onChoose(type)}
        />
      ))}
    </ScrollView>
  );
}
