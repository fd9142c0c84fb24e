import { hasStorageAdapter } from '@/core/ports/storageAdapter';
import { createZopStore } from '@/core/store/createZopStore';
import { usePavoStore } from '../pavoStore';
import type { PavoPendingPayment, RefusedCharge } from '../pavoTypes';

// An open charge is a sale that the terminal has perhaps charged and that is not booked. The latest one is the Pavo
// store's pending payment. After the message that the cloud refuses it, it moves to the store below.

interface ReportedState {
  charges: RefusedCharge[];
}

export const useRefusedChargeStore = createZopStore<ReportedState>('PavoRefusedCharges', () => ({
  charges: [],
}));

export function findOpenCharges(): PavoPendingPayment[] {
  const { pavoPendingPayment: pending } = usePavoStore.getState();
  const { charges } = useRefusedChargeStore.getState();
  return pending ? [pending, ...charges.filter(({ orderNo }) => orderNo !== pending.orderNo)] : charges;
}

export const isReported = ({ orderNo }: PavoPendingPayment): boolean =>
  useRefusedChargeStore.getState().charges.some((charge) => charge.orderNo === orderNo);

/** Resolves once the record is in storage, so a restart during the sale finds it. */
export async function openCharge(sale: Omit<PavoPendingPayment, 'timestamp'>): Promise<void> {
  usePavoStore.getState().setPavoPendingPayment({ ...sale, timestamp: new Date().toISOString() });
  if (hasStorageAdapter()) await usePavoStore.persist.flush();
}

/** From now on the charge holds back only its own ticket. */
export async function markReported(charge: PavoPendingPayment): Promise<void> {
  setReported((charges) => [...charges.filter(({ orderNo }) => orderNo !== charge.orderNo), charge]);
  // A restart in between must find it in one of the two places.
  if (hasStorageAdapter()) await useRefusedChargeStore.persist.flush();
  clearPending(charge);
}

export function closeCharge(charge: PavoPendingPayment): void {
  if (isReported(charge))
    setReported((charges) => charges.filter(({ orderNo }) => orderNo !== charge.orderNo));
  clearPending(charge);
}

const setReported = (change: (charges: PavoPendingPayment[]) => PavoPendingPayment[]): void =>
  useRefusedChargeStore.setState(
    (state) => {
      state.charges = change(state.charges);
    },
    false,
    'pavoRefused/set',
  );

function clearPending({ orderNo }: PavoPendingPayment): void {
  const { pavoPendingPayment, clearPavoPendingPayment } = usePavoStore.getState();
  if (pavoPendingPayment?.orderNo === orderNo) clearPavoPendingPayment();
}
