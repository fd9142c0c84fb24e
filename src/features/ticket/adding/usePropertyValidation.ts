/*
 * Checks chosen properties against the limits of their groups, for one selection or for the lines
 * of a ticket. The ticket check runs the single check on each open line, using the groups of the
 * product in the menu, and keeps only the names of the groups that failed for its own messages.
 * Problems are returned, not thrown, and a result is valid exactly when its error list is empty.
 */
import type { Product, PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';

export interface PropertyError {
  groupName: string;
  message: string;
}

export interface TicketPropertyError extends PropertyError {
  productName: string;
}

/**
 * Checks one product's properties against each group's minimum and maximum. A property with a quantity counts
 * once.
 */
export function validatePropertySelection(
  groups: readonly PropertyGroup[],
  selectedProperties: readonly TicketItemProperty[],
): { isValid: boolean; errors: PropertyError[] } {
  const errors: PropertyError[] = [];
  const countOf = ({ id }: PropertyGroup) =>
    selectedProperties.filter(({ propertyGroupId }) => propertyGroupId === id).length;

  // Groups without any properties are included, so a mandatory one that offers nothing still
  // fails.
  for (const group of groups) {
    if ((group.minQuantity ?? 0) >= 1 && countOf(group) === 0) {
      const message = `"${group.name}" grubundan en az 1 adet seçmelisiniz.`;
      errors.push({ groupName: group.name, message });
    }
  }
  // Empty groups drop out of the remaining checks. One with a minimum of 2 thus keeps the message
  // that asks for at least 1.
  const filled = groups.filter(({ properties }) => properties?.length);
  for (const group of filled) {
    const { name, minQuantity = 0 } = group;
    // A minimum of 1 has been dealt with completely by the first loop.
    if (minQuantity <= 1 || countOf(group) >= minQuantity) continue;
    const message = `"${name}" özelliklerinden en az ${minQuantity} adet seçiniz.`;
    // With a minimum of 2 and nothing chosen, the first loop has already reported the group, so
    // its message is replaced and the group keeps one error. With one chosen, there is no error
    // yet and one is added.
    const existing = errors.find(({ groupName }) => groupName === name);
    if (existing) existing.message = message;
    else errors.push({ groupName: name, message });
  }
  for (const group of filled) {
    const { name, maxQuantity = 0 } = group;
    // A maximum of 0, or none, means no limit.
    if (maxQuantity <= 0 || countOf(group) <= maxQuantity) continue;
    const message = `"${name}" özelliklerinden en fazla ${maxQuantity} adet seçiniz.`;
    errors.push({ groupName: name, message });
  }
  return { isValid: errors.length === 0, errors };
}

/**
 * Validates the active lines that are not sent yet, gifts included, and returns the lines to highlight. A sent
 * line can no longer be edited, and those of platform orders name no property groups: they must not block the
 * payment.
 */
export function validateTicketProperties(
  lines: readonly TicketItem[],
  products: readonly Product[],
): { isValid: boolean; errors: TicketPropertyError[]; invalidTransactionIds: string[] } {
  const errors: TicketPropertyError[] = [];
  const invalidTransactionIds = new Set<string>();
  for (const { productId, productName, transactionId, properties, ...line } of lines) {
    if (line.isSendDb || line.isCanceled || line.isVoided || line.isReturned || line.isWasted) continue;
    // A product that is not in the given list has no groups to check, so its line passes.
    const groups = products.find(({ id }) => id === productId)?.propertyGroups;
    const failures = groups ? validatePropertySelection(groups, properties ?? []).errors : [];
    // A line without an id still adds its errors below, but cannot be highlighted.
    if (failures.length && transactionId) invalidTransactionIds.add(transactionId);
    for (const { groupName } of failures) {
      const message = `Ürün: ${productName} - ${groupName} grubundan seçim yapılmalı`;
      errors.push({ productName, groupName, message });
    }
  }
  return { isValid: errors.length === 0, errors, invalidTransactionIds: [...invalidTransactionIds] };
}

/**
 * Created once, so the hook returns the same object on every render.
 */
const RULES = { validatePropertySelection, validateTicketProperties };

export const usePropertyValidation = () => RULES;
