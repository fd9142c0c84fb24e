import { useCallback } from 'react';
import { facade } from '@/core/store/facade';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { formatPavoPaymentTypes } from '@/features/payment/flow/terminal/prepareSale';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoPaymentOption } from '@/features/payment/terminal/pavoTypes';
import { isElectronEnvironment, isFlutterEnvironment } from '@/features/payment/terminal/transport/hosts';

const useTerminalState = facade(usePavoStore, (pavo) => ({
  pavoInfo: pavo.pavoInfo,
  pavoPairingStatus: pavo.pavoPairingStatus,
  pavoOrderNo: pavo.pavoOrderNo,
  pavoPaymentTypeSelection: pavo.pavoPaymentTypeSelection,
  isLoading: pavo.pavoIsLoading,
  error: pavo.pavoError,
}));

const SERVICE_ACTIONS = {
  sendPavo: (saleRequest: object, isPartial = false) => pavoService.sendPavo(saleRequest, isPartial),
  cancelSale: (orderNo: string) => pavoService.cancelSaleByTicketId(orderNo),
  processSelectedPaymentType: (paymentType: PavoPaymentOption) =>
    pavoService.processSelectedPaymentType(paymentType),
};

/** The payment terminal's state and operations. */
export function usePavoPayment() {
  const state = useTerminalState();
  const { pavoInfo, pavoPairingStatus } = state;
  const isPartial = Boolean(pavoInfo?.IsPartial);
  const cartTypes = usePaymentCartStore((cart) => cart.ppPaymentTypes);

  const getPayment = useCallback(
    (ticketId: string, methodId: number, paymentTypes?: PavoPaymentOption[]) =>
      pavoService.getPayment(ticketId, methodId, paymentTypes ?? formatPavoPaymentTypes(cartTypes)),
    [cartTypes],
  );
  // Stricter than the service's rule: only a desktop or web-view host accepts the terminal switch.
  const canUsePavo = useCallback(() => {
    const isHosted = isElectronEnvironment() || isFlutterEnvironment();
    const isChannelOn = pavoInfo?.IsWebEnable || (isHosted && pavoInfo?.IsTerminalEnable);
    return Boolean(pavoInfo?.IsEnabled && isChannelOn && pavoPairingStatus);
  }, [pavoInfo, pavoPairingStatus]);
  const pavoPartialControl = useCallback(() => isPartial, [isPartial]);

  return { ...state, ...SERVICE_ACTIONS, getPayment, canUsePavo, pavoPartialControl };
}
