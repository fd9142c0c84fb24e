import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { useSaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import type { DialogEntryProps } from '../entryProps';
import { InvoiceModeModal } from './invoice/InvoiceModeModal';
import { PavoLoadingOverlay } from './PavoLoadingOverlay';
import { PavoPaymentTypeModal } from './PavoPaymentTypeModal';
import { PavoPingStatusModal } from './PavoPingStatusModal';

export function InvoiceEntry({ onClose }: DialogEntryProps) {
  const { id, isPaid } = useTicketValue(({ id, isPaid }) => ({ id, isPaid }));
  return <InvoiceModeModal isOpen ticketId={id} isTicketPaid={isPaid} onClose={onClose} />;
}

/** The dialogs of a terminal payment. The Pavo store opens them, not a flag of the UI store. */
export function TerminalDialogs() {
  const { handlePavoPaymentTypeSelect, handlePavoPaymentTypeModalClose, handleClosePingModal } =
    useSaleActions();
  const isWaiting = usePavoStore((pavo) => pavo.pavoShowLoading);
  const loadingInfo = usePavoStore((pavo) => pavo.pavoLoadingInfo);
  const selection = usePavoStore((pavo) => pavo.pavoPaymentTypeSelection);
  const pingStatus = usePavoStore((pavo) => pavo.pavoPingStatusUI);
  return (
    <>
      {/* The overlay cannot be closed, so it must never cover the choice that the payment waits for. */}
      <PavoLoadingOverlay visible={isWaiting && !selection.isVisible} loadingInfo={loadingInfo} />
      <PavoPaymentTypeModal
        visible={selection.isVisible}
        paymentTypes={selection.paymentTypes}
        onSelect={handlePavoPaymentTypeSelect}
        onClose={handlePavoPaymentTypeModalClose}
      />
      <PavoPingStatusModal
        visible={pingStatus.showModal}
        pingStatus={pingStatus}
        onClose={handleClosePingModal}
      />
    </>
  );
}
