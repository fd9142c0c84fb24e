/*
 * Decides what a tap on a product leads to and puts new lines on the ticket. A tap ends in the
 * unit choice, the product dialog, a warning or a line added at once. Once the options are chosen,
 * addProductToTicket goes straight to the adding step. That step therefore checks lock, portions
 * and price itself, although selectProduct has already checked them for a plain tap.
 */
import { log } from '@/core/log/logService';
import type { Product } from '@/data/menu/menuTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { ComboMenuSelection, Ticket, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { useUiStore } from '@/ui/store/uiStore';
import { useSaleModalStore } from '../dialogs/saleModalStore';
import { refuseWaiting, tapInTurn } from '../saleVisit';
import { type OptionsSource, useOperations } from '../useOperations';
import { basePriceOf, type LineChoice, toNewLine } from './newLine';

interface ProductSelectionOptions {
  /** Locked by another till. */
  isLocked: boolean;
  ticket: Ticket;
  /**
   * If this is left out, the selection counts as unknown and is set to an empty list; only a list
   * known to be empty skips that.
   */
  selectedTicketItems?: TicketItem[];
  /**
   * The next line gets this number plus one.
   */
  lastOrderIndex: number;
  setSelectedTicketItems: (lines: TicketItem[]) => void;
  /** True when the last tapped product has no image. */
  setIsEmpty: (isEmpty: boolean) => void;
  setSelectedProduct: (product: Product) => void;
  setShowSelectProductModal: (isShown: boolean) => void;
  setTicket: (change: (current: Ticket) => Ticket) => void;
  setLastOrderIndex: (index: number) => void;
  triggerTicketChange?: () => void;
  onWarn: (text: string) => void;
}

/**
 * Counts every line on the ticket, canceled ones too: with 49 another is accepted, with 50 it is
 * refused.
 */
const MAX_LINES = 50;
const NO_PORTION = 'Porsiyon bulunamadı';
const NO_PRICE = 'Ürün fiyatı 0 olamaz';

/** Handles product taps and adds lines to the ticket. */
export const useProductSelection = (options: OptionsSource<ProductSelectionOptions>) =>
  useOperations(options, (latest) => ({
    // The options are read when the work runs, not when it is requested, so the lock, ticket and
    // order index are those of that moment.
    handleProductSelect: (product: Product): void =>
      tapInTurn(product.name, () => selectProduct(latest(), product), true),
    addProductToTicket: (
      product: Product,
      quantity?: number,
      unitPrice?: number,
      portion?: LineChoice['portion'],
      properties?: TicketItemProperty[],
      comboSelections?: ComboMenuSelection[],
      note?: string,
      unitId?: string,
      unitName?: string,
      decimalPrecision?: number,
      productUnitId?: string,
      unitConversionId?: string,
    ): void => {
      // Arguments that were left out stay undefined, so the defaults of toNewLine apply, such as a
      // quantity of 1.
      const choice = {
        quantity,
        unitPrice,
        portion,
        properties,
        comboSelections,
        note,
        unitId,
        unitName,
        decimalPrecision,
        productUnitId,
        unitConversionId,
      };
      tapInTurn(product.name, () => addLine(latest(), product, choice), true);
    },
  }));

function selectProduct(options: ProductSelectionOptions, product: Product) {
  const { id, name, isComboMenu, productUnits = [] } = product;
  log('Product', 'info', 'Product selected', { productId: id, productName: name, isComboMenu });
  if (options.isLocked) return;
  // A single unit needs no question and is applied further down. Combo menus never ask.
  const asksUnit = !isComboMenu && productUnits.length > 1;
  // Property groups do not open the dialog for a combo menu, but the menu's automatic selection
  // flag still does.
  const hasDialog = product.isAutomaticSelection || (!isComboMenu && product.propertyGroups?.length);
  if (asksUnit || hasDialog) {
    // A quick tap on a second product must not replace the first in its dialog.
    if (useUiStore.getState().mdlShowSelectProductModal)
      return options.onWarn(`${name} eklenmedi. Lütfen yeniden seçin.`);
    refuseWaiting();
    // A plain product does not get here, so tapping one beside an open dialog leaves that dialog's
    // product alone.
    options.setSelectedProduct(product);
  }
  clearSelection(options);
  options.setIsEmpty(!product.image);

  // Comes before the dialog: a product with several units and property groups asks for the unit
  // only, and this tap opens nothing else.
  if (asksUnit) {
    const choice = { productUnits, productName: name, pendingProductId: id };
    return useSaleModalStore.getState().smfShowUnitSelectPopover(choice);
  }
  if (hasDialog) return options.setShowSelectProductModal(true);
  const [portion] = product.portions ?? [];
  if (!portion) return options.onWarn(NO_PORTION);
  // The negated comparison also refuses a missing or NaN price, which `price <= 0` would let
  // through. Only the portion's own price counts here, whereas basePriceOf can fall back to the
  // product's.
  if (!(portion.price > 0)) return options.onWarn(NO_PRICE);
  // Without a unit here, the line takes the one of its portion, if the menu gives any.
  const [unit] = isComboMenu ? [] : productUnits;
  addLine(options, product, {
    unitId: unit?.unitId,
    unitName: unit?.unitShortName,
    productUnitId: unit?.id,
  });
}

function clearSelection(options: ProductSelectionOptions) {
  const { ticket, selectedTicketItems, setSelectedTicketItems, setTicket } = options;
  // A new empty list would re-render every panel that selects it.
  if (selectedTicketItems?.length !== 0) setSelectedTicketItems([]);
  // With nothing selected the ticket is not written at all, so it stays the same object.
  if (!ticket.products.some((line) => line.isSelected)) return;
  setTicket((current) => ({
    ...current,
    products: current.products.map((line) => (line.isSelected ? { ...line, isSelected: false } : line)),
  }));
}

function addLine(options: ProductSelectionOptions, product: Product, choice: LineChoice) {
  if (options.isLocked) return;
  if (options.ticket.products.length >= MAX_LINES) {
    return options.onWarn(`Bir adisyona en fazla ${MAX_LINES} ürün eklenebilir.`);
  }
  // A product with automatic selection may lack portions, but then a typed price or the product's
  // own price must pass the next check.
  if (!product.isAutomaticSelection && !product.portions?.length) return options.onWarn(NO_PORTION);
  // Extras do not count: a typed price of 0 is kept as it is and refused, even if the chosen
  // properties cost something.
  if (!(basePriceOf(product, choice) > 0)) return options.onWarn(NO_PRICE);

  // The number is taken only after all checks, so a refused product does not use one up.
  const orderIndex = options.lastOrderIndex + 1;
  options.setLastOrderIndex(orderIndex);
  const line = toNewLine(product, choice, orderIndex);
  // Works on the current ticket, not the one checked above, so changes made in between are kept.
  // The totals are recomputed in the same step, before the change is announced.
  options.setTicket((current) => recomputeTicket({ ...current, products: [line, ...current.products] }));
  options.triggerTicketChange?.();
  const { productId, productName, quantity, price } = line;
  log('Product', 'info', 'Product added to ticket', { productId, productName, quantity, price });
}
