/*
 * Translates a ticket tag group between the stored record, which uses names such as "Courier", and
 * the form, which uses numbers and plain texts. `toTicketLabelForm` fills the form and
 * `toTagGroup` builds the record from it. What a row must contain depends on the group's type, and
 * `toTag` alone decides that. `findLeftOutTags` asks the same function, so the warning about
 * unsaved rows cannot disagree with what was saved.
 */
import type { TicketTag, TicketTagGroup, TicketTagGroupDraft } from '@/data/tags/tagTypes';
import {
  actionEnumToValue,
  actionValueToEnum,
  numeratorEnumToValue,
  numeratorValueToEnum,
  serviceFreeEnumToValue,
  serviceFreeValueToEnum,
  typeEnumToValue,
  typeValueToEnum,
} from '../common/tagGroupOptions';
import type { Problems } from '../shared/formFields';
import type { TicketLabelForm, TicketLabelTagRow } from '../store/ui2/ticketLabels';

/** What a change of the group's type empties in every row. */
export const NO_VALUE = { note: '', serviceFree: null, price: 0, count: 0 };
/**
 * Has no `id`, which sets a new row apart from one that was read from a record.
 */
export const NEW_TAG: TicketLabelTagRow = { name: '', phoneNumber: '', ...NO_VALUE };

/** In the order of the form's `properties`. */
const FLAGS = [
  'posActive',
  'terminalActive',
  'forceValue',
  'excludeInReports',
  'useWithPermission',
  'freeTagging',
  'saveFreeTags',
] as const;

/**
 * Missing members become empty texts, zeros, false or null, so the form holds no undefined value
 * except perhaps a tag's `id`. For a courier the phone number is put into `note`, the field that
 * `toTag` reads it back from.
 */
export const toTicketLabelForm = (group: TicketTagGroup): Partial<TicketLabelForm> => ({
  name: group.name ?? '',
  groupType: toValue(typeEnumToValue, group.ticketTagGroupType),
  numeratorType: toValue(numeratorEnumToValue, group.numeratorType),
  actionType:
    toValue(actionEnumToValue, group.action) ?? toValue(actionEnumToValue, group.ticketTagGroupActionType),
  properties: FLAGS.map((flag) => group[flag] === true),
  tags: (group.ticketTags ?? []).map((tag) => ({
    id: tag.id,
    name: tag.name ?? '',
    note: (group.ticketTagGroupType === 'Courier' ? tag.phoneNumber : tag.note) ?? '',
    phoneNumber: tag.phoneNumber ?? '',
    serviceFree: toValue(serviceFreeEnumToValue, tag.serviceFreeType),
    price: tag.price ?? 0,
    count: tag.count ?? 0,
  })),
});

/**
 * A member is false when it is fine and a message otherwise. A name made of blanks counts as
 * missing.
 */
export const findLabelProblems = ({ name, groupType }: TicketLabelForm): Problems<TicketLabelForm> => ({
  name: !name.trim() && 'Lütfen etiket adını giriniz.',
  groupType: groupType === null && 'Lütfen etiket tipini seçiniz.',
});

/** The mutations remove "None" values and blank texts before they send the record. */
export function toTagGroup(form: TicketLabelForm, id?: string): TicketTagGroupDraft {
  // An unset type becomes "None", which `toTag` treats like any type without a rule of its own: a
  // name or a note is enough.
  const type = toName(typeValueToEnum, form.groupType);
  // Position decides which flag is meant, so `FLAGS` and the form's `properties` must change
  // together. A position that is missing gives false.
  const flags = Object.fromEntries(FLAGS.map((flag, at) => [flag, form.properties[at] === true]));
  // `flatMap` drops the rows for which `toTag` gives null. `posActive` has to follow the spread of
  // the flags, or the typed value would overwrite the corrected one.
  return {
    id,
    name: form.name.trim(),
    ticketTagGroupType: type,
    numeratorType: toName(numeratorValueToEnum, form.numeratorType),
    action: toName(actionValueToEnum, form.actionType),
    ticketTags: form.tags.flatMap((row) => toTag(row, type) ?? []),
    ...flags,
    // A group marked for neither device would be usable nowhere.
    posActive: flags.posActive || !flags.terminalActive,
  };
}

/** Names the rows that are not saved although something was typed into them, each with the reason. */
export function findLeftOutTags({ tags, groupType }: TicketLabelForm): string[] {
  const type = toName(typeValueToEnum, groupType);
  const missing = isPriced(type) ? '"Oran" veya "Tutar"' : type === 'Person' ? 'değer' : 'ad';
  // The number is the row's place in the form, counting from 1. A nameless second discount row
  // with a price but no unit gives `Etiket 2 ("Oran" veya "Tutar" eksik)`.
  return tags.flatMap((row, at) =>
    toTag(row, type) || isUntouched(row) ? [] : `${row.name.trim() || `Etiket ${at + 1}`} (${missing} eksik)`,
  );
}

/**
 * A chosen unit is not looked at. For the priced types it already makes the row valid.
 */
const isUntouched = ({ name, note, price, count }: TicketLabelTagRow) =>
  !name.trim() && !note.trim() && !price && !count;

export const isPriced = (type?: string) => type === 'ServiceFree' || type === 'Discount';

/** Null for a row that lacks what its type needs. The sale reads a tag's value from `note`. */
function toTag({ serviceFree, ...row }: TicketLabelTagRow, type: string): Partial<TicketTag> | null {
  // The unit's number is taken out of the row and its name put in. Everything else, including the
  // `id`, is carried over.
  const serviceFreeType = serviceFree === null ? undefined : serviceFreeValueToEnum[serviceFree];
  const tag = { ...row, serviceFreeType };
  const hasName = row.name.trim() !== '';
  if (type === 'Courier') return hasName ? { ...tag, phoneNumber: row.note, note: '' } : null;
  // The unit is what counts, not the price: a discount of 0 is saved with the note "0".
  if (isPriced(type)) return serviceFreeType ? { ...tag, note: String(row.price) } : null;
  // A count of 4 gives the note "4", and also the name "4" when none was typed. A count of 0 drops
  // the row even if it has a name.
  if (type === 'Person') {
    const note = String(row.count);
    return row.count === 0 ? null : { ...tag, name: hasName ? row.name : note, note };
  }
  return hasName || row.note.trim() ? tag : null;
}

/**
 * Null stands for "nothing chosen", both for a missing name and for one without a number.
 */
const toValue = (values: Readonly<Record<string, number>>, name?: string) => values[name ?? ''] ?? null;

/**
 * Null is looked up as 0, and a number without an entry ends as "None".
 */
const toName = <Name extends string>(names: Readonly<Record<number, Name>>, value: number | null) =>
  names[value ?? 0] ?? 'None';
