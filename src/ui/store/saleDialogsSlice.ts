/*
 * Keeps a visibility flag per sale dialog and derives the flags' defaults, setters and types from
 * one list of names. Adding a name to that list creates its field and its setter. The flags are
 * independent: opening a dialog does not close another one.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';

/** One flag for each dialog of the sale screen: true while it is shown. */
const DIALOGS = [
  'mdlShowPaymentModal',
  'mdlShowSelectProductModal',
  'mdlShowGiftModal',
  'mdlShowVoidModal',
  'mdlShowWasteModal',
  'mdlShowSelectCustomerModal',
  'mdlShowTicketTagsModal',
  'mdlShowDiscountModal',
  'mdlShowAddTicketNoteModal',
  'mdlShowCancelTransactionsModal',
  'mdlShowExtraFeatureModal',
  'mdlShowEditProductModal',
  'mdlShowChangePriceModal',
  'mdlShowChangeQuantityModal',
  'mdlShowPendingTicketsModal',
  'mdlShowOpenTicketsModal',
  'mdlShowChangeDepartmentModal',
  'mdlShowPrintModal',
  'mdlShowCancelItemModal',
  'mdlShowFoodCardSelectionModal',
  'mdlShowInvoiceModeModal',
] as const;

/**
 * The union of the literal names, which exists because the list is declared as const.
 */
export type SaleDialog = (typeof DIALOGS)[number];

/** `mdlSetShowPaymentModal` sets `mdlShowPaymentModal`, and so on. */
type DialogSetters = {
  [Dialog in SaleDialog as Dialog extends `mdl${infer Name}` ? `mdlSet${Name}` : never]: Dialog;
};
/**
 * Object.fromEntries loses the exact key names, so the cast restores them. The replacement here
 * and the mapped type above must therefore follow the same naming rule.
 */
const DIALOG_SETTERS = Object.fromEntries(
  DIALOGS.map((dialog) => [dialog.replace('mdl', 'mdlSet'), dialog]),
) as DialogSetters;

/**
 * Also what mdlCloseAllModals writes, so closing the dialogs keeps the printing flag and the
 * discount amount; mdlResetModalState clears those too.
 */
const ALL_CLOSED = Object.fromEntries(DIALOGS.map((dialog) => [dialog, false])) as Record<
  SaleDialog,
  boolean
>;

export const SALE_DIALOGS = {
  ...ALL_CLOSED,
  /** A receipt is being printed on the payment terminal. */
  mdlIsPrinting: false,
  /** Passed from the payment dialog to the discount dialog. */
  mdlDiscountAmount: 0,
};

export function createSaleDialogsSlice(set: StoreSet<typeof SALE_DIALOGS>) {
  return {
    ...SALE_DIALOGS,
    ...fieldSetters(set, 'mdl', DIALOG_SETTERS),
    ...fieldSetters(set, 'mdl', {
      mdlSetIsPrinting: 'mdlIsPrinting',
      mdlSetDiscountAmount: 'mdlDiscountAmount',
    }),
    mdlOpenModal: (dialog: SaleDialog) => set({ [dialog]: true }, false, 'mdl/openModal'),
    mdlCloseModal: (dialog: SaleDialog) => set({ [dialog]: false }, false, 'mdl/closeModal'),
    mdlCloseAllModals: fieldReset(set, 'mdl/closeAllModals', ALL_CLOSED),
    mdlResetModalState: fieldReset(set, 'mdl/resetModalState', SALE_DIALOGS),
  };
}
