import { memo, useLayoutEffect, useState } from 'react';
import { createStore } from 'zustand';
import {
  type PaymentModalOptions,
  usePaymentModalLogic,
} from '@/features/payment/dialog/usePaymentModalLogic';
import { PaymentModalView } from './PaymentModalView';
import { PaymentDialogContext } from './paymentDialogContext';

interface PaymentModalProps extends PaymentModalOptions {
  onPrint: () => void;
}

function PaymentModalInner({ onPrint, ...options }: PaymentModalProps) {
  const logic = usePaymentModalLogic(options);
  // The panels select from a store, so that a key renders only those that show the amount.
  const [store] = useState(() => createStore(() => logic));
  useLayoutEffect(() => store.setState(logic, true));

  if (!options.isOpen) return null;
  return (
    <PaymentDialogContext value={store}>
      <PaymentModalView onPrint={onPrint} />
    </PaymentDialogContext>
  );
}

/** Takes payments for the ticket being edited: all of it, an amount, a share or selected lines. */
export const PaymentModal = memo(PaymentModalInner);
