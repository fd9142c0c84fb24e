/*
 * Lets the user search for a customer and hands the chosen one to the parent together with the
 * account's transactions. CustomerSearch writes the selection to the shared store, and this dialog
 * reads it back to enable its confirm button. Confirming loads the transactions, calls
 * onSelectCustomer and closes.
 */
import { memo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useCaseCustomerTransactionsQuery } from '@/data/cashDesk/caseQueries';
import type { CaseCustomer, CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';
import { findAccountBalance } from '@/features/cashdesk/accountBalance';
import { useCaseCustomersModal } from '@/features/cashdesk/store/facadeHooks';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { useBusyAction } from '@/ui/useBusyAction';
import { useDeviceType } from '@/ui/useDeviceType';
import { useIsMounted } from '@/ui/useIsMounted';
import { CustomerSearch } from './CustomerSearch';

/**
 * The wanted height, turned into a share of the window: 600 in a window 800 high gives a ratio of
 * 0.75.
 */
const HEIGHT = 600;

interface CaseCustomersModalProps {
  visible: boolean;
  onHide: () => void;
  onSelectCustomer: (customer: CaseCustomer, movements: CustomerAccountTransaction[]) => void;
}

/** Finds a customer and reads the account's movements. */
export const CaseCustomersModalInner = memo(function CaseCustomersModal({
  visible,
  onHide,
  onSelectCustomer,
}: CaseCustomersModalProps) {
  const { selectedCustomer, setFetchTransactionsForId, reset } = useCaseCustomersModal();
  const { isTablet } = useDeviceType();
  const { height } = useWindowDimensions();
  const isMounted = useIsMounted();

  const close = () => {
    reset();
    onHide();
  };
  const confirm = useBusyAction(async (customer: CaseCustomer) => {
    setFetchTransactionsForId(customer.id);
    // A failed load counts as an empty list, so the customer can still be chosen.
    const movements = await useCaseCustomerTransactionsQuery.fetch(customer.id).catch(() => []);
    // The dialog can be closed while this loads, and a customer must not be handed over after it
    // has unmounted.
    if (!isMounted()) return;
    try {
      // The balance found in the movements takes precedence. Because of ??, a found balance of 0
      // is kept, and the customer's own is used for null or undefined.
      onSelectCustomer(
        { ...customer, balance: findAccountBalance(movements) ?? customer.balance },
        movements,
      );
    } catch (error) {
      showFailure(error, 'Müşteri hesap hareketleri yüklenirken hata oluştu');
      // If the first call threw, the parent is called a second time, with the unchanged customer
      // and no movements.
      onSelectCustomer(customer, []);
    }
    close();
  });
  if (!visible) return null;

  return (
    <DialogFrame
      icon="User"
      title="Cari Hesaplar"
      maxWidth={isTablet ? 700 : 420}
      heightRatio={HEIGHT / height}
      scrolls={false}
      confirmText={selectedCustomer ? `Seç (${selectedCustomer.name})` : 'Müşteri Seçin'}
      busyText=""
      canConfirm={selectedCustomer !== null}
      isBusy={confirm.isBusy}
      closesWhileBusy
      cancelsWhileBusy
      onConfirm={() => selectedCustomer && confirm.run(selectedCustomer)}
      onClose={close}
    >
      <CustomerSearch selectedId={selectedCustomer?.id} />
    </DialogFrame>
  );
});
