import { useMemo } from 'react';
import { facade } from '@/core/store/facade';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { addPayment } from './rules/addPayment';
import {
  changeAmount,
  closePayment,
  getPaymentTicketItemAmount,
  type PavoAccess,
  ratioCalculate,
  resetData,
  resetPaymentInfo,
} from './rules/pageRules';

const usePaymentPageState = facade(usePaymentCartStore, (cart) => ({
  amount: cart.ppAmount,
  currentAmount: cart.ppCurrentAmount,
  paySelectedTicketItems: cart.ppPaySelectedTicketItems,
  selectedTicketItemsTotalAmount: cart.ppSelectedTicketItemsTotalAmount,
  isOtherPayment: cart.ppIsOtherPayment,
  paymentTypes: cart.ppPaymentTypes,
  selectedCurrency: cart.ppSelectedCurrency,
  paymentTotalAmount: cart.ppPaymentTotalAmount,
}));

/** The payment dialog's working state, with the payment rules bound to it. */
export function usePaymentActions() {
  const page = usePaymentPageState();
  const pavoService = usePavoAccess();
  return useMemo(() => {
    const cart = usePaymentCartStore.getState();
    const input = {
      ...page,
      onSetAmount: cart.setPpAmount,
      onSetCurrentAmount: cart.setPpCurrentAmount,
      onSetPaySelectedTicketItems: cart.setPpPaySelectedTicketItems,
      onSetSelectedTicketItemsTotalAmount: cart.setPpSelectedTicketItemsTotalAmount,
      onSetPartialPaymentItems: usePavoStore.getState().setPavoPartialPaymentItems,
    };
    return {
      paymentPageState: page,
      pavoService,
      resetData: () => resetData(input),
      resetPaymentInfo: () => resetPaymentInfo(input),
      getPaymentTicketItemAmount: (ticketRemainingAmount: number) =>
        getPaymentTicketItemAmount({ ...input, ticketRemainingAmount }),
      ratioCalculate: (ticketRemainingAmount: number) =>
        ratioCalculate({ ...input, ticketRemainingAmount }, pavoService),
      changeAmount: (char: string, ticketRemainingAmount: number, ticketProducts?: TicketItem[]) =>
        changeAmount({ ...input, char, ticketRemainingAmount, ticketProducts }, pavoService),
      addPaymentFn: addPayment,
      closePaymentFn: closePayment,
    };
  }, [page, pavoService]);
}

/** Checks only the terminal's switches, not the host or the pairing. */
function usePavoAccess(): PavoAccess {
  const pavoInfo = usePavoStore((pavo) => pavo.pavoInfo);
  const isPaired = usePavoStore((pavo) => pavo.pavoPairingStatus);
  return useMemo(
    () => ({
      canUsePavo: () => Boolean(pavoInfo?.IsEnabled && (pavoInfo.IsWebEnable || pavoInfo.IsTerminalEnable)),
      pavoPartialControl: () => Boolean(pavoInfo?.IsPartial),
      getPavoPairingStatus: () => isPaired,
      getPavoInfo: () => pavoInfo,
    }),
    [pavoInfo, isPaired],
  );
}
