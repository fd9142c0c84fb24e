import { toDecimals } from '@/core/utils/amounts';
import type { Portion, Product, PropertyGroup } from '@/data/menu/menuTypes';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { includedPriceOf } from '@/features/ticket/adding/newLine';
import { validatePropertySelection } from '@/features/ticket/adding/usePropertyValidation';
import type { EditedLine } from '@/features/ticket/lines/lineChangeActions';

export interface EditForm {
  quantity: number;
  /** Without included properties and combo extras. */
  barePrice: number;
  portionId: string | undefined;
  properties: TicketItemProperty[];
  note: string;
}

/** What the edit dialog needs of the line's product, which may have left the menu. */
export function toProductInputs(line: TicketItem, product: Product | undefined) {
  const groups = product?.propertyGroups ?? [];
  return {
    portions: product?.portions ?? [],
    multiSelectPropertyGroups: groups.filter(({ maxQuantity }) => (maxQuantity || 1) > 1),
    singleSelectPropertyGroups: groups.filter(({ maxQuantity }) => (maxQuantity || 1) === 1),
    productImage: product?.image || line.image,
  };
}

export const barePriceOf = (line: TicketItem): number =>
  (line.mainPrice ?? line.price ?? 0) - includedPriceOf(line);

export function toEditedLine(line: TicketItem, form: EditForm, portions: Portion[]): EditedLine {
  const { quantity, barePrice, portionId, properties, note } = form;
  return {
    quantity,
    mainPrice: toDecimals(barePrice + includedPriceOf({ ...line, properties }), 6),
    portionId: portionId || undefined,
    // The menu may no longer list the portion that the line keeps.
    portionName: portions.find(({ id }) => id === portionId)?.name ?? line.portionName,
    properties,
    note: note || undefined,
  };
}

export const editedTotal = (line: TicketItem, edited: EditedLine): number =>
  lineTotal({ ...line, ...edited, price: edited.mainPrice });

/** The warnings of the first check that fails; empty when the line can be saved. */
export function editWarnings(edited: EditedLine, groups: PropertyGroup[]): string[] {
  if (edited.quantity <= 0) return ["Miktar 0'dan büyük olmalıdır."];
  if (edited.mainPrice < 0) return ["Birim fiyat 0'dan küçük olamaz."];
  return validatePropertySelection(groups, edited.properties ?? []).errors.map(({ message }) => message);
}
