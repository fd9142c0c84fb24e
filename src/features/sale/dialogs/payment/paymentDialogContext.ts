import { createContext, useContext } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import type { PaymentModalLogic } from '@/features/payment/dialog/usePaymentModalLogic';

export const PaymentDialogContext = createContext<StoreApi<PaymentModalLogic> | null>(null);

/** Selects from the open payment dialog's state. Records and lists are compared shallowly. */
export function usePaymentDialog<Value>(select: (dialog: PaymentModalLogic) => Value): Value {
  const store = useContext(PaymentDialogContext);
  if (!store) throw new Error('usePaymentDialog needs the payment dialog');
  return useStore(store, useShallow(select));
}
