import { log } from '@/core/log/logService';
import { isAccountPayment } from '@/data/payments/paymentKinds';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { ProductPaymentLine, ProductPaymentRequest } from '@/data/payments/paymentTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { isElectronEnvironment, isFlutterEnvironment } from '@/features/payment/terminal/transport/hosts';
import type { PavoAccess } from './pageRules';

/** A missing save callback counts as a failed save. */
export interface AddPaymentInput {
  ticketId?: string | null;
  savePayment: SavePaymentRequest;
  paymentWithProducts?: ProductPaymentRequest | null;
  paySelectedTicketItems: TicketItem[];
  amount: number;
  paymentWithProductsTotalAmount: number;
  onCreateTicket?: () => Promise<string | null | undefined>;
  /** Resolves to false to stop the payment. */
  onPavoPairingWarning?: () => Promise<boolean>;
  onSavePaymentWithProducts?: () => Promise<boolean>;
  onUpdateTicketProducts?: (lines: ProductPaymentLine[]) => void;
  onResetTicketItemQuantity?: () => void;
  onSavePayment?: (closeModal: boolean) => Promise<boolean>;
  onPavoGetPayment?: (ticketId: string, methodId: number) => Promise<string | null>;
}

/** Routes a payment to the cloud or the terminal, for callers that supply their own requests. */
export async function addPayment(
  input: AddPaymentInput,
  pavo: PavoAccess,
  closeModal = true,
): Promise<{ success: boolean; entitySyncInfo?: string }> {
  const { savePayment, onCreateTicket, onPavoPairingWarning, onPavoGetPayment } = input;
  const ticketId = input.ticketId || (await onCreateTicket?.());
  if (!ticketId && onCreateTicket) {
    log('Payment', 'warn', 'addPayment: Ticket oluşturulamadı, ödeme iptal');
    return { success: false };
  }
  if (needsPairing(pavo) && onPavoPairingWarning && !(await onPavoPairingWarning()))
    return { success: false };

  const isForCloud = savePayment.isOtherPayment || isAccountPayment(savePayment.paymentTypeName);
  if (!pavo.canUsePavo() || isForCloud || !onPavoGetPayment || !ticketId) {
    const success = await save(input, closeModal);
    if (success) log('Payment', 'info', 'addPayment: Ödeme başarılı', { ticketId });
    else log('Payment', 'warn', 'addPayment: Ödeme başarısız', { ticketId });
    return { success };
  }

  const request = () => onPavoGetPayment(ticketId, savePayment.method?.id ?? -1);
  const response = (await request()) || (pavo.getPavoInfo()?.TryAgainOnPaymentFailure && (await request()));
  if (!response) {
    log('Payment', 'warn', 'addPayment: Pavo ödeme yanıtı alınamadı', { ticketId });
    return { success: false };
  }
  log('Payment', 'info', 'addPayment: Pavo ödeme başarılı', { ticketId });
  return { success: true, entitySyncInfo: response };
}

function needsPairing(pavo: PavoAccess): boolean {
  const settings = pavo.getPavoInfo();
  const isHosted = isElectronEnvironment() || isFlutterEnvironment();
  const isChannelOn = settings?.IsWebEnable || (isHosted && settings?.IsTerminalEnable);
  return Boolean(settings?.IsEnabled && isChannelOn) && !pavo.getPavoPairingStatus();
}

async function save(input: AddPaymentInput, closeModal: boolean): Promise<boolean> {
  const lines = input.paymentWithProducts?.products ?? [];
  const isForLines =
    lines.length > 0 &&
    input.paySelectedTicketItems.length > 0 &&
    input.amount === input.paymentWithProductsTotalAmount;
  const success = await (isForLines
    ? input.onSavePaymentWithProducts?.()
    : input.onSavePayment?.(closeModal));
  if (!success) return false;
  if (isForLines) input.onUpdateTicketProducts?.(lines);
  input.onResetTicketItemQuantity?.();
  return true;
}
