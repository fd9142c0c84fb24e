import { useEffect } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { facade } from '@/core/store/facade';
import { errorText } from '@/core/utils/errors';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoPaymentOption } from '@/features/payment/terminal/pavoTypes';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { type BookingOptions, bookTerminalPayment } from './bookTerminalPayment';
import { hideOverlay, showOverlay } from './overlay';
import { recoverPendingPayment } from './recoverPendingPayment';

export interface PavoListenerOptions extends BookingOptions {
  /**
   * Calls `start` once the screen has loaded its ticket, and returns a function that cancels this. A ticket read
   * before a recovered payment is booked would otherwise ask for that payment again.
   */
  whenReady?: (start: () => void) => () => void;
}

const PROGRESS_TEXTS = [
  'Ödeme İşlemi Başlatıldı.',
  'Pavo Cihazına Gönderildi.',
  'Cihaz Üzerinden Ödeme Alınız.',
  'İşleminiz Devam Etmektedir.',
  'Lütfen İşlemi Tamamlayınız.',
];

const pavo = usePavoStore.getState;

const useDialogState = facade(usePavoStore, (state) => ({
  showPavoPaymentTypeModal: state.pavoPaymentTypeSelection.isVisible,
  pavoPaymentTypes: state.pavoPaymentTypeSelection.paymentTypes,
  showPavoLoading: state.pavoShowLoading,
  pavoLoadingInfo: state.pavoLoadingInfo,
  pavoPingStatus: state.pavoPingStatusUI,
}));

/** Binds a screen to the payment terminal and returns the state and handlers of the terminal's dialogs. */
export const usePavoEventListener = (options: OptionsSource<PavoListenerOptions>) => ({
  ...useTerminalListener(options),
  ...useDialogState(),
});

/** Returns only the handlers, for a screen whose dialogs select their own state. */
export function useTerminalListener(options: OptionsSource<PavoListenerOptions>) {
  const { attach, handlers } = useOperations(options, (latest) => ({
    attach: () => attachToTerminal(latest),
    handlers: createHandlers(latest),
  }));
  useEffect(attach, [attach]);
  return handlers;
}

function attachToTerminal(latest: () => PavoListenerOptions): () => void {
  pavo().pavoHidePaymentTypeSelection();
  setCallbacks(latest);
  const recover = () => void recoverPendingPayment();
  const cancelRecovery = latest().whenReady?.(recover);
  if (!cancelRecovery) recover();
  return () => {
    cancelRecovery?.();
    pavoService.clearCallbacks();
    pavo().pavoHidePaymentTypeSelection();
  };
}

function setCallbacks(latest: () => PavoListenerOptions): void {
  pavoService.setCallbacks({
    onLoadingChange: (isVisible) => (isVisible ? pavo().setPavoShowLoading(true) : hideOverlay()),
    onPaymentSuccess: (title, message) => {
      hideOverlay();
      getAlertService().success(message || 'Ödeme başarılı');
      log('Pavo', 'info', 'Pavo payment success', { title, message });
    },
    onPaymentError: (code, message) => {
      hideOverlay();
      getAlertService().error(message || `Pavo hatası: ${code || 'Bilinmeyen'}`);
      log('Pavo', 'error', 'Pavo payment error', { code, message });
    },
    onPingStatusChange: pavo().setPavoPingStatusUI,
    onShowPaymentTypeSelection: (paymentTypes, ticketId, methodId) => {
      if (paymentTypes.length) pavo().pavoShowPaymentTypeSelection(paymentTypes, ticketId, methodId);
    },
    onResetPaymentLock: () => latest().resetPaymentLock(),
    onRetryConfirm: (title, message, respond) =>
      void getAlertService()
        .confirm(message, title, 'Tekrar Dene', 'İptal')
        .then(respond, () => respond(false)),
    onPartialPaymentControl: (result, pending) => bookTerminalPayment(latest, result, pending),
  });
}

const createHandlers = (latest: () => PavoListenerOptions) => ({
  handlePavoPaymentTypeSelect: async (paymentType: PavoPaymentOption): Promise<void> => {
    pavo().pavoHidePaymentTypeSelection();
    showOverlay(PROGRESS_TEXTS);
    log('Pavo', 'info', 'Pavo payment type selected', { paymentTypeName: paymentType.name });
    try {
      await pavoService.processSelectedPaymentType(paymentType);
      log('Pavo', 'info', 'Pavo payment type processed successfully');
    } catch (error) {
      getAlertService().error('Pavo ödeme işlemi başarısız oldu');
      log('Pavo', 'error', 'Pavo payment type processing failed', { error: errorText(error) });
      hideOverlay();
      latest().resetPaymentLock();
    }
  },
  handlePavoPaymentTypeModalClose: (): void => {
    pavo().pavoHidePaymentTypeSelection();
    pavoService.cancelPaymentTypeSelection();
    latest().resetPaymentLock();
  },
  handleClosePingModal: (): void => pavo().updatePavoPingStatusUI({ showModal: false }),
});
