import { parseDecimal, parseMoney, roundMoney } from '@/core/utils/amounts';
import { type TicketTag, type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import { calculateProductGrossTotal, cutRefusal, tagAmount, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';

type Tags = readonly TicketTagEntry[] | null;

/** Returns the first mandatory group without a value. It blocks sending, paying and leaving the ticket. */
export const findMissingTagGroup = (
  groups: readonly TicketTagGroup[],
  tags?: Tags,
): TicketTagGroup | undefined => groups.find(({ forceValue, name }) => forceValue && !findTag(tags, name));

/** A ticket has one value of each group. */
export const findTag = (tags: Tags | undefined, groupName?: string): TicketTagEntry | undefined =>
  tags?.find((tag) => tag.tagGroupName === groupName);

export const withTag = (tags: Tags | undefined, entry: TicketTagEntry): TicketTagEntry[] => [
  ...withoutTag(tags, entry.tagGroupName),
  entry,
];

export const withoutTag = (tags: Tags | undefined, groupName?: string): TicketTagEntry[] =>
  (tags ?? []).filter((tag) => tag.tagGroupName !== groupName);

/** Values are stored as decimals, so a fee typed as "1.250" is saved as "1250". */
export function toStoredValue({ ticketTagGroupType: type }: TicketTagGroup, typed: string): string {
  const isGrouped = type === TicketTagGroupType.ServiceFree && parseMoney(typed) > parseDecimal(typed);
  return isGrouped ? String(parseMoney(typed)) : typed;
}

/** A typed value takes precedence over a chosen tag. */
export function toTagEntry(
  ticket: Ticket,
  group: TicketTagGroup,
  typed: string,
  chosen?: TicketTag,
): TicketTagEntry {
  const tagName = typed || chosen?.name || '';
  const entry: TicketTagEntry = {
    ticketId: ticket.id ?? '',
    ticketTagGroupId: group.id,
    ticketTagId: typed ? null : (chosen?.id ?? null),
    tagGroupName: group.name,
    tagName,
    ticketTagGroupType: group.ticketTagGroupType,
    ticketTagGroupServiceFreeType: chosen?.serviceFreeType || 'Amount',
    note: chosen?.note || tagName,
    status: true,
  };
  return { ...entry, amount: tagAmount(entry, calculateProductGrossTotal(ticket.products)) };
}

const DISCOUNT_TOO_HIGH = 'İndirim tutarı, adisyon toplam tutarından büyük olamaz.';
const FEE_TOO_HIGH = 'Hizmet bedeli tutarı kalan tutardan büyük olamaz.';
const SAVE_REFUSALS: Partial<Record<TicketTagGroupType, string>> = {
  [TicketTagGroupType.Discount]: DISCOUNT_TOO_HIGH,
  [TicketTagGroupType.ServiceFree]:
    'Hizmet bedeli değiştirilirse mevcut indirim toplam tutarı aşar. Önce indirimi kaldırın.',
};

/** Returns an error message if the tag would make the tag discounts exceed the total, or the payments the rest. */
export function refusalOfTag(ticket: Ticket, entry: TicketTagEntry): string | undefined {
  const tags = withTag(ticket.tags, entry);
  const { tagDiscount, total } = ticketTotals({ ...ticket, tags });
  const isTooMuch = roundMoney(tagDiscount - total) > 0;
  if (isTooMuch) return SAVE_REFUSALS[entry.ticketTagGroupType ?? TicketTagGroupType.None];
  return cutRefusal(ticket, { tags });
}

/** Returns an error message if too much of a saved ticket is paid to remove the tag. */
export function refusalOfRemoval(
  ticket: Ticket,
  { ticketTagGroupType: type, ticketTags }: TicketTagGroup,
  entry: TicketTagEntry,
  typed: string,
): string | undefined {
  const { totalAmount, serviceFreeAmount = 0, remainingAmount } = ticket;
  const typedAmount = parseMoney(typed) || 0;
  const tag = ticketTags.find(({ name }) => name === entry.tagName);
  const value = tag && {
    note: tag.note || entry.note,
    serviceFreeType: tag.serviceFreeType || entry.ticketTagGroupServiceFreeType,
  };
  if (type === TicketTagGroupType.ServiceFree) {
    const left = value ? remainingAmount - tagAmount(value, totalAmount - serviceFreeAmount) : 1;
    if (typedAmount > remainingAmount || roundMoney(left) <= 0) return FEE_TOO_HIGH;
  }
  if (type === TicketTagGroupType.Discount) {
    const discount = Math.max(typedAmount, value ? tagAmount(value, totalAmount) : 0);
    if (roundMoney(discount - totalAmount) > 0) return DISCOUNT_TOO_HIGH;
  }
  return cutRefusal(ticket, { tags: withoutTag(ticket.tags, entry.tagGroupName) });
}
