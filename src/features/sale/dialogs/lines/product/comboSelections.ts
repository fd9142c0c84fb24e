/*
 * Holds the rules for combo menu choices: how groups are ordered and keyed, and how a choice is
 * created and then changed. The caller sorts the groups first, since a group with neither
 * `groupId` nor `id` is keyed by its position in that sorted list. `toComboSelection` builds the
 * first state of a choice by running it through the same two steps that later edits use, and each
 * step returns a new object.
 */
import type { ComboMenuDetail, ComboMenuGroup, Portion, Product } from '@/data/menu/menuTypes';
import type { ComboMenuSelection, TicketItemProperty } from '@/data/tickets/ticketTypes';

/** By group key, in the order in which the groups were first chosen. */
export type ComboSelections = ReadonlyMap<string, ComboMenuSelection>;

/**
 * The list is copied because `sort` works in place and would reorder the product's own array. A
 * missing order counts as 0, so such a group comes before one with order 2.
 */
export const sortComboGroups = ({ isComboMenu, comboMenuProducts }: Product): ComboMenuGroup[] =>
  isComboMenu
    ? [...(comboMenuProducts ?? [])].sort((one, other) => (one.order ?? 0) - (other.order ?? 0))
    : [];

/** `position` is the group's index in the sorted list. */
export const comboGroupKey = ({ groupId, id, groupName }: ComboMenuGroup, position: number): string =>
  groupId || id || `group-${groupName}-${position}`;

/**
 * One matching id is enough. The truthiness checks keep two missing ids from counting as a match.
 */
export const isChosenDetail = (detail: ComboMenuDetail, selection: ComboMenuSelection): boolean =>
  Boolean(
    (detail.id && detail.id === selection.id) ||
      (detail.productId && detail.productId === selection.productId),
  );

/** Starts with the first portion and no properties. */
export function toComboSelection(groupKey: string, detail: ComboMenuDetail): ComboMenuSelection {
  const selection = { ...detail, comboMenuGroupId: groupKey, propertyGroups: detail.propertyGroups ?? [] };
  return withProperties(withPortion(selection, detail.portions?.[0]), []);
}

/**
 * Without a portion the id and name become undefined and the extra price 0, so nothing of an
 * earlier portion stays behind.
 */
export const withPortion = (selection: ComboMenuSelection, portion?: Portion): ComboMenuSelection => ({
  ...selection,
  selectedPortionId: portion?.id,
  selectedPortionName: portion?.name,
  selectedExtraPrice: portion?.extraPrice ?? 0,
});

/**
 * Writes the same choices twice, as the raw list that toggling reads and as the mapped detail
 * properties, so change them only together.
 */
export const withProperties = (
  selection: ComboMenuSelection,
  selectedProperties: TicketItemProperty[],
): ComboMenuSelection => ({
  ...selection,
  selectedProperties,
  comboMenuProductDetailProperties: selectedProperties.map((property) => ({
    propertyGroupId: property.propertyGroupId,
    propertyId: property.propertyId ?? property.id,
    propertyName: property.propertyName ?? property.name,
    price: property.price ?? 0,
    includeProductPrice: property.includeProductPrice,
  })),
});
