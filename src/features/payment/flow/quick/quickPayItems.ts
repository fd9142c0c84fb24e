import { useConfigStore } from '@/core/session/configStore';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { PartialPaymentItem } from '@/features/payment/terminal/pavoTypes';
import { buildFromAllRemainingItems } from '../rules/vatSplit';

/** The VAT split of an amount, with the names of the branch's VAT templates. */
export function buildQuickPayVatItems(ticket: Ticket, amount: number): PartialPaymentItem[] {
  const templates = useConfigStore.getState().configBranchSettings?.usedVats ?? [];
  return buildFromAllRemainingItems(ticket, amount).map((item) => ({
    ...item,
    vatTemplateName: templates.find(({ id }) => id === item.vatTemplateId)?.name || '%10',
  }));
}
