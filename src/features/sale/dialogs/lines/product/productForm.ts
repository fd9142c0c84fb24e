/*
 * Works out the price and the validity of a product that is being configured before it goes on a
 * ticket. The total comes from building a line out of the form and pricing that line. Validation
 * goes from the portion to the price, the product's own properties and then the combo groups, and
 * stops at the first failure. It shares its group keys with the code that stores the choices.
 */
import type { Portion, Product, PropertyGroup } from '@/data/menu/menuTypes';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { TicketItemProperty } from '@/data/tickets/ticketTypes';
import { toNewLine } from '@/features/ticket/adding/newLine';
import { validatePropertySelection } from '@/features/ticket/adding/usePropertyValidation';
import { type ComboSelections, comboGroupKey, sortComboGroups } from './comboSelections';

export interface ProductForm {
  quantity: number;
  /** 0 or less means the portion's price. */
  unitPrice: number;
  portion: Portion | undefined;
  properties: TicketItemProperty[];
  comboSelections: ComboSelections;
}

/**
 * `||` also skips a price of 0, so a first portion at 0 falls through to the product's own price.
 */
export const startingPrice = (product: Product): number => product.portions?.[0]?.price || product.price || 0;

export const chargedPrice = ({ unitPrice, portion }: ProductForm): number =>
  unitPrice > 0 ? unitPrice : (portion?.price ?? 0);

/** Prices the line that adding would create, so the dialog and the basket cannot differ. */
export function productTotal(product: Product, form: ProductForm): number {
  // The form's price may be 0 as a sign to use the portion's, so it is resolved here. The map
  // becomes a plain list of its selections in insertion order.
  const choice = {
    ...form,
    unitPrice: chargedPrice(form),
    comboSelections: [...form.comboSelections.values()],
  };
  return lineTotal(toNewLine(product, choice, 0));
}

/** The warnings of the first check that fails; empty when the product can be added. */
export function productWarnings(product: Product, form: ProductForm): string[] {
  if (!form.portion) return ['Porsiyon bulunamadı'];
  if (chargedPrice(form) <= 0) return ['Ürün fiyatı 0 olamaz'];
  const own = propertyWarnings(product.propertyGroups, form.properties);
  if (own.length) return own;

  return findIncompleteGroup(product, form)?.warnings ?? [];
}

/** The first group of a combo menu without a valid choice. */
export function findIncompleteGroup(
  product: Product,
  { comboSelections }: Pick<ProductForm, 'comboSelections'>,
) {
  // The position must come from the sorted list, or keys built from it would not match those under
  // which the choices were stored.
  for (const [position, group] of sortComboGroups(product).entries()) {
    const groupKey = comboGroupKey(group, position);
    const selection = comboSelections.get(groupKey);
    if (!selection) return { groupKey, warnings: [`"${group.groupName}" için bir seçim yapmalısınız.`] };
    // A chosen detail can still be incomplete: a burger whose compulsory sauce is missing yields
    // "Burger: " followed by the sauce warning.
    const warnings = propertyWarnings(selection.propertyGroups, selection.selectedProperties);
    if (warnings.length)
      return { groupKey, warnings: warnings.map((warning) => `${selection.productName}: ${warning}`) };
  }
  return null;
}

const propertyWarnings = (groups?: PropertyGroup[], chosen?: TicketItemProperty[]): string[] =>
  validatePropertySelection(groups ?? [], chosen ?? []).errors.map(({ message }) => message);
