import { usePavoStore } from '../pavoStore';
import type { PavoPendingPayment } from '../pavoTypes';

/** The sales that the terminal has perhaps charged and that are not booked, latest first. */
export function findOpenCharges(): PavoPendingPayment[] {
  const { pavoPendingPayment } = usePavoStore.getState();
  if (!pavoPendingPayment) return [];
  const { earlier = [], ...latest } = pavoPendingPayment;
  return [latest, ...earlier];
}

/** Resolves once the record is in storage, so a restart during the sale finds it. */
export async function openCharge(sale: Omit<PavoPendingPayment, 'timestamp'>): Promise<PavoPendingPayment> {
  const charge = { ...sale, timestamp: new Date().toISOString() };
  keep([charge, ...findOpenCharges()]);
  await usePavoStore.persist.flush();
  return charge;
}

export const replaceCharge = (charge: PavoPendingPayment): void =>
  keep(findOpenCharges().map((each) => (isSame(each, charge) ? charge : each)));

export const closeCharge = (charge: PavoPendingPayment): void =>
  keep(findOpenCharges().filter((each) => !isSame(each, charge)));

const isSame = (one: PavoPendingPayment, other: PavoPendingPayment): boolean => one.orderNo === other.orderNo;

const keep = ([latest, ...earlier]: PavoPendingPayment[]): void =>
  usePavoStore.getState().setPavoPendingPayment(latest ? { ...latest, earlier } : null);
