/*
 * Connects the dialogs that act on one product or one ticket line to the stores and the sale
 * actions. The product and unit dialogs work with the product picked in the sale store and end in
 * `addProductToTicket`. The dialogs that edit a line share `useSelectedLine`, which supplies the
 * line to show and a close handler that also empties the ticket selection.
 */
import { useEffect } from 'react';
import type { ProductUnit } from '@/data/menu/menuTypes';
import { sameLine } from '@/data/tickets/ticketTotals';
import { useSaleActions } from '@/features/sale/saleActions';
import { useRoleControl } from '@/features/session/useRoleControl';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import type { DialogEntryProps } from '../entryProps';
import { ExtraFeatureModal } from '../lines/ExtraFeatureModal';
import { EditProductModal } from '../lines/edit/EditProductModal';
import { toProductInputs } from '../lines/edit/editForm';
import { ChangePriceModal } from '../lines/price/ChangePriceModal';
import { ProductSelectModal } from '../lines/product/ProductSelectModal';
import { ChangeQuantityModal } from '../lines/quantity/ChangeQuantityModal';
import { UnitSelectModal } from '../lines/UnitSelectModal';

export function ProductSelectEntry({ onClose }: DialogEntryProps) {
  const { addProductToTicket, setSelectedProduct } = useSaleActions();
  const product = useSaleStore((sale) => sale.saleSelectedProduct);
  // The picked product is dropped together with the flag, so it does not stay in the store once
  // the dialog is closed.
  const close = () => {
    onClose();
    setSelectedProduct(null);
  };
  return <ProductSelectModal isOpen product={product} onAddToCart={addProductToTicket} onClose={close} />;
}

/** Has no flag: the dialog opens itself. */
export function UnitSelectEntry() {
  const { addProductToTicket } = useSaleActions();
  const add = ({ id, unitId, unitShortName }: ProductUnit) => {
    // Read at the moment of the tap, so this component needs no subscription to the product.
    const product = useSaleStore.getState().saleSelectedProduct;
    // A unit brings two ids: its `unitId`, and its own `id`, which goes last. The arguments are
    // positional, so their order matters.
    if (product)
      addProductToTicket(product, 1, undefined, null, [], [], '', unitId, unitShortName, undefined, id);
  };
  return <UnitSelectModal onSelectUnit={add} />;
}

export function EditProductEntry({ onClose }: DialogEntryProps) {
  const { handleEditProductSave } = useSaleActions();
  const { line, close } = useSelectedLine(onClose);
  // Reduced to a boolean in the selector, so a change from 2 to 3 selected lines causes no render
  // here.
  const isSingle = useTicketProductSelectionStore((state) => state.tktSelectedTicketItems.length === 1);
  // Undefined when there is no line or when no product in the sale list has its id.
  const product = useSaleStore((sale) => sale.saleProducts.find(({ id }) => id === line?.productId));
  const { canChangeProductPrice } = useRoleControl();

  // Saving empties the selection. A flag left set would reopen the dialog on the next selected line.
  useEffect(() => {
    if (!isSingle) onClose();
  }, [isSingle, onClose]);
  // The effect above runs after the render, so without this check the modal would be drawn once
  // with no line, or with the first of several.
  if (!line || !isSingle) return null;
  return (
    <EditProductModal
      isOpen
      selectedItem={line}
      {...toProductInputs(line, product)}
      canChangePrice={canChangeProductPrice}
      onSave={handleEditProductSave}
      onClose={close}
    />
  );
}

/**
 * The fallbacks keep the modal's values defined while no line is selected. A quantity of 0 becomes
 * 1 because of `||`, whereas a price of 0 stays 0 because of `??`.
 */
export function ChangeQuantityEntry({ onClose }: DialogEntryProps) {
  const { handleSaveChangedQuantity } = useSaleActions();
  const { line, close } = useSelectedLine(onClose);
  return (
    <ChangeQuantityModal
      isOpen
      productName={line?.productName ?? ''}
      currentQuantity={line?.quantity || 1}
      unitId={line?.unitId}
      unitShortName={line?.unitName}
      unitPrice={line?.price ?? 0}
      decimalPrecision={line?.decimalPrecision ?? 3}
      unitConversionId={line?.unitConversionId}
      unitConversion={line?.unitConversion}
      onSave={handleSaveChangedQuantity}
      onClose={close}
    />
  );
}

/**
 * The price shown is `price`, then `mainPrice`, then 0. A `price` of 0 beside a `mainPrice` of 50
 * shows 0, since `??` skips only null and undefined.
 */
export function ChangePriceEntry({ onClose }: DialogEntryProps) {
  const { handleSaveChangedPrice } = useSaleActions();
  const { line, close } = useSelectedLine(onClose);
  return (
    <ChangePriceModal
      isOpen
      productName={line?.productName ?? ''}
      currentPrice={line?.price ?? line?.mainPrice ?? 0}
      currentQuantity={line?.quantity || 1}
      unitConversion={line?.unitConversion}
      onSave={handleSaveChangedPrice}
      onClose={close}
    />
  );
}

/**
 * The modal hands back a name and a price but no line, so `handleExtraFeatureSave` has to know its
 * target by itself.
 */
export function ExtraFeatureEntry({ onClose }: DialogEntryProps) {
  const { handleExtraFeatureSave } = useSaleActions();
  const { line, close } = useSelectedLine(onClose);
  return (
    <ExtraFeatureModal
      isOpen
      productName={line?.productName}
      onSave={handleExtraFeatureSave}
      onClose={close}
    />
  );
}

/** The first selected line as the ticket has it now, and a close that also clears the selection. */
function useSelectedLine(onClose: () => void) {
  const { setSelectedTicketItems } = useSaleActions();
  // The selection holds copies, so the copy serves to find the ticket's own line. It is used
  // itself when the ticket has no matching line, and an empty selection gives undefined.
  const line = useTicketProductSelectionStore(({ tktCurrentTicket, tktSelectedTicketItems: [copy] }) =>
    copy ? (tktCurrentTicket?.products.find((own) => sameLine(own, copy)) ?? copy) : undefined,
  );
  // Emptying the selection makes `line` undefined, so an entry that is still mounted falls back to
  // its default values.
  const close = () => {
    onClose();
    setSelectedTicketItems([]);
  };
  return { line, close };
}
