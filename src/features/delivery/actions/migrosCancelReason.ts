/*
 * Asks the user why a Migros Yemek order is to be cancelled, reading the branch's settings and
 * then the order's reasons, and gives back the chosen reason id or null.
 */
import type { MigrosCancelReason } from '@/features/platforms/migros/migrosOrderCalls';
import { fetchMigrosCancelReasonsForOrder } from '@/features/platforms/migros/migrosOrders';
import { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
import { askChoice } from '@/ui/feedback/askChoice';
import { showMessage } from '@/ui/feedback/showMessage';
import type { PackageOrder } from '../model/packageOrder';
import { orShowFailure } from './orShowFailure';

/** Null if the user chose no reason or the reasons could not be read. */
export async function askMigrosCancelReason(order: PackageOrder, branchId: string): Promise<number | null> {
  const reasons = await orShowFailure('Migros Yemek iptal sebepleri yüklenemedi', async () =>
    fetchMigrosCancelReasonsForOrder(await getMigrosYemekSettings(branchId), order),
  );
  return reasons ? pickMigrosCancelReasonIdNative(reasons) : null;
}

export async function pickMigrosCancelReasonIdNative(reasons: MigrosCancelReason[]): Promise<number | null> {
  // An empty array is truthy, so askMigrosCancelReason passes it on and it gets its own message
  // here; a failed read has already been shown and does not get this far.
  if (!reasons.length) {
    await showMessage('Uyarı', 'Migros Yemek iptal sebepleri alınamadı veya liste boş.');
    return null;
  }
  const reasonId = await askChoice({
    title: 'Migros Yemek — İptal sebebi',
    message: 'Seçin:',
    choices: reasons.map((reason) => ({ text: reason.description, answer: reason.reasonId })),
    cancelText: 'Vazgeç',
  });
  // With ?? a reason id of 0 would still count as a choice; only a dismissed question becomes
  // null.
  return reasonId ?? null;
}
