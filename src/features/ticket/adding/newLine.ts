/*
 * Prices a product with its chosen options and builds the ticket line for it. The unit price is
 * the base price plus what combo extras and included properties add; the remaining properties
 * reach only the line's total. Combo selections are converted to the shape a line stores before
 * anything is priced, because the extras are read from that shape.
 */
import type { Portion, Product } from '@/data/menu/menuTypes';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { ComboMenuSelection, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';

/** The options chosen for a product. */
export interface LineChoice {
  /** Defaults to 1. */
  quantity?: number;
  /** Overrides the portion's price. */
  unitPrice?: number;
  /** Defaults to the first portion. */
  portion?: Pick<Portion, 'id' | 'name' | 'price' | 'unitConversionId'> | null;
  properties?: TicketItemProperty[];
  comboSelections?: ComboMenuSelection[];
  note?: string;
  /**
   * Wins over the unit that the menu's portion converts from.
   */
  unitId?: string;
  unitName?: string;
  decimalPrecision?: number;
  productUnitId?: string;
  /**
   * Wins over the id on the chosen portion, which in turn wins over the one in the menu.
   */
  unitConversionId?: string;
}

/** The price before properties and combo extras. */
export const basePriceOf = (product: Product, { unitPrice, portion }: LineChoice): number =>
  unitPrice ?? (portion ?? product.portions?.[0])?.price ?? product.price ?? 0;

/** The part of a line's unit price that comes from combo extras and included properties. */
export const includedPriceOf = (line: Pick<TicketItem, 'properties' | 'comboMenuProducts'>): number =>
  (line.comboMenuProducts ?? []).reduce((sum, combo) => sum + comboExtra(combo), 0) +
  sumOf((line.properties ?? []).filter((property) => property.includeProductPrice));

/** Builds a local line that has not been sent yet. */
export function toNewLine(product: Product, choice: LineChoice, orderIndex: number): TicketItem {
  const { quantity = 1, properties = [], comboSelections = [] } = choice;
  const portion = choice.portion ?? product.portions?.[0];
  // A portion passed in the choice carries no unit conversion, so the menu's entry with the same
  // id supplies it. An id that the product does not list leaves the conversion null.
  const listed = product.portions?.find(({ id }) => id === portion?.id);
  const comboMenuProducts = comboSelections.map(toComboProduct);
  // A base price of 50 with a combo extra of 4 and two properties of 1.5 inside the combo gives
  // 57.
  const price = basePriceOf(product, choice) + includedPriceOf({ properties, comboMenuProducts });

  const line: TicketItem = {
    transactionId: `temp-${Date.now()}-${Math.random()}`,
    productId: product.id,
    productName: product.name,
    quantity,
    price,
    mainPrice: price,
    totalAmount: 0,
    orderIndex,
    isNew: true,
    isSendDb: false,
    isComboMenu: product.isComboMenu,
    image: product.image,
    portionId: portion?.id,
    portionName: portion?.name,
    vatRate: product.vatRate,
    vatTemplateId: product.vatTemplateId,
    categoryId: product.categoryId,
    properties: [...properties],
    comboMenuProducts: comboMenuProducts.length ? comboMenuProducts : undefined,
    note: choice.note || '',
    remainingQuantity: quantity,
    salesCount: 0,
    isStateStatus: false,
    unitId: choice.unitId ?? listed?.unitConversion?.fromUnitId,
    unitName: choice.unitName ?? listed?.unitConversion?.fromUnitShortName,
    decimalPrecision: choice.decimalPrecision,
    productUnitId: choice.productUnitId,
    unitConversionId:
      choice.unitConversionId ?? portion?.unitConversionId ?? listed?.unitConversionId ?? null,
    unitConversion: listed?.unitConversion ?? null,
  };
  // The total is worked out from the otherwise complete line, so it starts at 0 above and is
  // replaced here.
  return { ...line, totalAmount: lineTotal(line) };
}

/**
 * Only the `selected…` fields are read for the portion and the extra price. Converting a selection
 * a second time would therefore reset its extra price to 0.
 */
const toComboProduct = (selection: ComboMenuSelection): ComboMenuSelection => ({
  id: selection.id,
  productId: selection.productId,
  productName: selection.productName,
  comboMenuGroupId: selection.comboMenuGroupId,
  portionId: selection.selectedPortionId,
  productPortionName: selection.selectedPortionName,
  extraPrice: selection.selectedExtraPrice ?? 0,
  comboMenuProductDetailProperties: selection.comboMenuProductDetailProperties ?? [],
});

/** Each property chosen in a combo menu is charged once, regardless of its group's settings. */
const comboExtra = ({ extraPrice = 0, comboMenuProductDetailProperties = [] }: ComboMenuSelection): number =>
  comboMenuProductDetailProperties.reduce((sum, { price = 0 }) => sum + price, extraPrice);

/**
 * A quantity that is missing or 0 counts as 1: a price of 5 with quantity 2 adds 10, a price of 3
 * without a quantity adds 3.
 */
const sumOf = (properties: TicketItemProperty[]): number =>
  properties.reduce((sum, { price = 0, quantity }) => sum + price * (quantity || 1), 0);
