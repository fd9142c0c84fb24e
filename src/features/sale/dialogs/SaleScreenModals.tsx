/*
 * Connects the open flags in the UI store with the dialogs of the sale screen. Each row of the
 * table gets a slot that watches its own flag, so opening one dialog renders its slot and not the
 * whole list. The unit selection and the terminal dialogs stand outside the table and receive
 * neither a flag nor a close function, so they are always mounted and decide for themselves what
 * to show.
 */
import { type ComponentType, memo, useCallback } from 'react';
import type { SaleDialog } from '@/ui/store/saleDialogsSlice';
import { useUiStore } from '@/ui/store/uiStore';
import {
  ChangePriceEntry,
  ChangeQuantityEntry,
  EditProductEntry,
  ExtraFeatureEntry,
  ProductSelectEntry,
  UnitSelectEntry,
} from './entries/lineEntries';
import { GiftEntry, VoidEntry, WasteEntry } from './entries/reasonEntries';
import { TagsEntry } from './entries/TagsEntry';
import {
  CustomerEntry,
  DepartmentEntry,
  NoteEntry,
  OpenTicketsEntry,
  PendingTicketsEntry,
  PrintEntry,
} from './entries/ticketEntries';
import type { DialogEntryProps } from './entryProps';
import {
  CancelTransactionsEntry,
  DiscountEntry,
  FoodCardEntry,
  PaymentEntry,
} from './payment/paymentEntries';
import { InvoiceEntry, TerminalDialogs } from './terminal/terminalEntries';

/** An entry is mounted only while its flag is set, and selects the values that its dialog shows. */
const DIALOGS: [flag: SaleDialog, Entry: ComponentType<DialogEntryProps>][] = [
  ['mdlShowSelectProductModal', ProductSelectEntry],
  ['mdlShowTicketTagsModal', TagsEntry],
  ['mdlShowGiftModal', GiftEntry],
  ['mdlShowVoidModal', VoidEntry],
  ['mdlShowWasteModal', WasteEntry],
  ['mdlShowPaymentModal', PaymentEntry],
  ['mdlShowDiscountModal', DiscountEntry],
  ['mdlShowSelectCustomerModal', CustomerEntry],
  ['mdlShowAddTicketNoteModal', NoteEntry],
  ['mdlShowCancelTransactionsModal', CancelTransactionsEntry],
  ['mdlShowChangeDepartmentModal', DepartmentEntry],
  ['mdlShowExtraFeatureModal', ExtraFeatureEntry],
  ['mdlShowChangePriceModal', ChangePriceEntry],
  ['mdlShowChangeQuantityModal', ChangeQuantityEntry],
  ['mdlShowEditProductModal', EditProductEntry],
  ['mdlShowInvoiceModeModal', InvoiceEntry],
  ['mdlShowPendingTicketsModal', PendingTicketsEntry],
  ['mdlShowOpenTicketsModal', OpenTicketsEntry],
  ['mdlShowPrintModal', PrintEntry],
  ['mdlShowFoodCardSelectionModal', FoodCardEntry],
];

/** Mounts the dialogs of the sale screen. Subscribes only to their flags. */
export const SaleScreenModals = memo(() => (
  <>
    {DIALOGS.map(([flag, Entry]) => (
      <DialogSlot key={flag} flag={flag} Entry={Entry} />
    ))}
    <UnitSelectEntry />
    <TerminalDialogs />
  </>
));

/**
 * Closing clears the flag, which unmounts the entry, so whatever the dialog held in its own state
 * is gone and the next opening starts anew.
 */
function DialogSlot({ flag, Entry }: { flag: SaleDialog; Entry: ComponentType<DialogEntryProps> }) {
  const isOpen = useUiStore((ui) => ui[flag]);
  // Reads the store at the time of the call and stays the same function between renders, so
  // entries can use it in their dependencies.
  const close = useCallback(() => useUiStore.getState().mdlCloseModal(flag), [flag]);
  return isOpen ? <Entry onClose={close} /> : null;
}
