/*
 * Turns a loosely typed tag group into the body that is sent for it. Each member passes through a
 * small converter that gives undefined for a value of the wrong type, and undefined members vanish
 * from the JSON. The names and the tag list are the exceptions, since they fall back to an empty
 * string and an empty list.
 */
import type { TicketTag, TicketTagGroup } from './tagTypes';

/** In a form or an older record, any member may be missing or of the wrong type. */
type Unchecked<Fields> = { [Field in keyof Fields]?: unknown };

/** Builds the request body, omitting members that are unset or "None". */
export const sanitizeTicketTagGroupPayload = (group: Unchecked<TicketTagGroup>) => ({
  id: text(group.id) || undefined,
  name: text(group.name) ?? '',
  forceValue: flag(group.forceValue),
  freeTagging: flag(group.freeTagging),
  numeratorType: choice(group.numeratorType),
  ticketTagGroupType: text(group.ticketTagGroupType),
  action: choice(text(group.action) ?? group.ticketTagGroupActionType),
  serviceFreeType: choice(group.serviceFreeType),
  serviceAmount: number(group.serviceAmount),
  posActive: flag(group.posActive),
  terminalActive: flag(group.terminalActive),
  excludeInReports: flag(group.excludeInReports),
  useWithPermission: flag(group.useWithPermission),
  saveFreeTags: flag(group.saveFreeTags),
  isActive: flag(group.isActive),
  ticketTags: Array.isArray(group.ticketTags) ? group.ticketTags.map(toWrittenTag) : [],
});

/**
 * A null entry becomes a tag with an empty name, so the list keeps its length. An empty
 * `serviceFreeType` is kept here, while the group's own is dropped by `choice`.
 */
function toWrittenTag(given: unknown) {
  const tag = (given ?? {}) as Unchecked<TicketTag>;
  const serviceFreeType = text(tag.serviceFreeType);
  return {
    id: text(tag.id) || undefined,
    name: text(tag.name) ?? '',
    note: filled(tag.note),
    phoneNumber: filled(tag.phoneNumber),
    serviceFreeType: serviceFreeType === 'None' ? undefined : serviceFreeType,
    price: number(tag.price),
    count: number(tag.count),
    amount: number(tag.amount),
    isActive: flag(tag.isActive),
  };
}

// Undefined members are omitted from the JSON body.
const text = (value: unknown) => (typeof value === 'string' ? value : undefined);
/**
 * Zero is kept, but a numeric string such as "5" is dropped, not converted.
 */
const number = (value: unknown) => (typeof value === 'number' ? value : undefined);
const flag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);
const choice = (value: unknown) => (value === 'None' ? undefined : text(value) || undefined);
/**
 * Trimming only decides whether there is text: " 10 " is sent with its spaces.
 */
const filled = (value: unknown) => (text(value)?.trim() ? text(value) : undefined);
