import { hasStorageAdapter } from '@/core/ports/storageAdapter';
import { createZopStore } from '@/core/store/createZopStore';
import type { PavoPendingPayment, RefusedCharge } from '../pavoTypes';

interface RefusedState {
  charges: RefusedCharge[];
}

/** Apart from the pending payment, which holds back every other sale. */
export const useRefusedChargeStore = createZopStore<RefusedState>('PavoRefusedCharges', () => ({
  charges: [],
}));

const LIFETIME = 24 * 60 * 60_000;

/** After a day a sale is no longer looked up or booked. */
export const isExpired = ({ timestamp }: PavoPendingPayment): boolean =>
  Date.now() - Date.parse(timestamp) > LIFETIME;

export const findRefusedCharges = (ticketId?: string): RefusedCharge[] =>
  useRefusedChargeStore
    .getState()
    .charges.filter(
      (charge) => !isExpired(charge) && (ticketId === undefined || charge.ticketId === ticketId),
    );

/** Resolves once the charge is in storage. */
export async function addRefusedCharge(charge: RefusedCharge): Promise<void> {
  removeRefusedCharge(charge.orderNo);
  useRefusedChargeStore.setState(({ charges }) => void charges.push(charge), false, 'pavoRefused/add');
  if (hasStorageAdapter()) await useRefusedChargeStore.persist.flush();
}

export const removeRefusedCharge = (orderNo: string): void =>
  useRefusedChargeStore.setState(
    (state) => {
      state.charges = state.charges.filter((charge) => charge.orderNo !== orderNo && !isExpired(charge));
    },
    false,
    'pavoRefused/remove',
  );
