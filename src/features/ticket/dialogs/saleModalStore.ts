/*
 * Holds the entries of the sale screen's dialogs, one record per dialog, with the actions that
 * change them. EMPTY_FORMS supplies both the first state and the values that the resets put back.
 * Members that change on their own get generated setters; an action is written out where a change
 * depends on the present value or has to move several members together, such as a listed and a
 * typed reason. The store is not told when a dialog closes, so entries stay until an action
 * changes or resets them.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import { toggled } from '@/core/utils/objects';
import type { ProductUnit } from '@/data/menu/menuTypes';
import type { ComboMenuSelection } from '@/data/tickets/ticketTypes';
import type { DiscountOption } from '../discounts/discountOptions';
import { EMPTY_FORMS, type SaleModalForms } from './saleModalForms';

/**
 * Derived from the initial state, so the partial updates below accept a new invoice field as soon
 * as it is added there.
 */
type InvoiceMode = SaleModalForms['smfInvoiceModeForm'];
/**
 * The members that describe a unit, required together so that a new unit cannot be set with the
 * former one's price or precision.
 */
type QuantityUnit = Pick<
  SaleModalForms['smfChangeQuantityForm'],
  'unitId' | 'unitShortName' | 'unitPrice' | 'decimalPrecision'
>;

const LABEL = ['smf', ''] as const;

export const createSaleModalSlice = (set: StoreSet<SaleModalForms>) => {
  // The update writes to the forms it is handed and returns nothing; its label becomes the
  // action's name, as in 'smf/toggleExpandedGroup'.
  const change = (label: string, update: (forms: SaleModalForms) => void) =>
    set(update, false, `smf/${label}`);
  // Passes the very record of EMPTY_FORMS, not a copy. Forms should therefore be changed through
  // actions, since a direct write to a record read from the store could alter the initial values
  // as well.
  const reset = (label: string, form: keyof SaleModalForms) =>
    fieldReset(set, `smf/${label}`, { [form]: EMPTY_FORMS[form] });
  // Leaves the popover out by name, so a form that is added to EMPTY_FORMS later is covered by
  // smfResetAllSaleModalForms without a change here.
  const { smfUnitSelectPopover: _popover, ...allButPopover } = EMPTY_FORMS;

  return {
    ...EMPTY_FORMS,

    smfBumpProductSelectRenderTrigger: () =>
      change('bumpRenderTrigger', (forms) => {
        // A counter instead of a flag, because every bump gives a value that differs from the last
        // one, so repeated requests still cause a render.
        forms.smfProductSelectRenderTrigger += 1;
      }),
    smfSetProductSelectFormField: fieldMerger(set, 'smf/setProductSelectField', 'smfProductSelectForm'),
    smfSetProductSelectComboSelection: (groupKey: string, selection: ComboMenuSelection) =>
      change('setComboSelection', ({ smfProductSelectForm }) => {
        // Keyed by group, so a second selection for the same group replaces the first and other
        // groups keep theirs.
        smfProductSelectForm.comboSelections[groupKey] = selection;
      }),
    smfToggleProductSelectExpandedGroup: (groupKey: string) =>
      change('toggleExpandedGroup', ({ smfProductSelectForm }) => {
        // The new list has to be assigned back. Other groups stay as they are, so several can be
        // expanded at the same time.
        smfProductSelectForm.expandedGroups = toggled(smfProductSelectForm.expandedGroups, groupKey);
      }),
    smfResetProductSelectForm: reset('resetProductSelectForm', 'smfProductSelectForm'),

    // Replaces the whole record, so no units or product of an earlier choice remain. All three
    // members are required for that reason.
    smfShowUnitSelectPopover: (choice: {
      productUnits: ProductUnit[];
      productName: string;
      pendingProductId: string | null;
    }) => set({ smfUnitSelectPopover: { visible: true, ...choice } }, false, 'smf/showUnitSelectPopover'),
    smfHideUnitSelectPopover: reset('hideUnitSelectPopover', 'smfUnitSelectPopover'),

    ...memberSetters(set, LABEL, 'smfChangePriceForm', {
      smfSetChangePriceFormPrice: ['price', 'setChangePricePrice'],
      smfSetChangePriceFormAltQuantity: ['altQuantity', 'setChangePriceAltQty'],
      smfSetChangePriceFormLinked: ['linked', 'setChangePriceLinked'],
      smfSetChangePriceFormRatio: ['ratio', 'setChangePriceRatio'],
    }),
    smfResetChangePriceForm: reset('resetChangePriceForm', 'smfChangePriceForm'),

    ...memberSetters(set, LABEL, 'smfChangeQuantityForm', {
      smfSetChangeQuantityFormAmount: ['amount', 'setChangeQuantityAmount'],
      smfSetChangeQuantityFormCurrentAmount: ['currentAmount', 'setChangeQuantityCurrentAmount'],
      smfSetChangeQuantityConversionUnitId: ['selectedConversionUnitId', 'setChangeQuantityConversionUnitId'],
      smfSetChangeQuantityPriceInput: ['priceInput', 'setChangeQuantityPriceInput'],
    }),
    /** The first key typed replaces the shown quantity. */
    smfInitializeChangeQuantityForm: (quantity: number) =>
      change('initializeChangeQuantityForm', ({ smfChangeQuantityForm }) => {
        // A quantity of 2.5 gives amount 2.5 and the text '0'.
        // applyFloatingNumpadKeyToDecimalString turns '0' and the key '5' into '5', whereas
        // starting from '2.5' it would append the digit. The unit, the tab and the price input are
        // not touched.
        Object.assign(smfChangeQuantityForm, { amount: quantity, currentAmount: '0' });
      }),
    /** Keeps the typed quantity. */
    smfInitializeChangeQuantityUnit: (unit: QuantityUnit) =>
      change('initializeChangeQuantityUnit', ({ smfChangeQuantityForm }) => {
        // The conversion unit, the converted amount and the price input were entered against the
        // former unit, so they are dropped and the form returns to the line's own unit. Neither
        // amount nor currentAmount appears here, which is what keeps a typed '2.5'.
        Object.assign(smfChangeQuantityForm, unit, {
          activeTab: 0,
          selectedConversionUnitId: null,
          convertedAmount: 0,
          priceInput: '',
        });
      }),
    smfSetChangeQuantityActiveTab: (tab: number) =>
      change('setChangeQuantityActiveTab', ({ smfChangeQuantityForm }) => {
        // The same keys mean a quantity on one tab and an amount of money on another, so the text
        // starts again at '0'. The amount reached so far stays.
        Object.assign(smfChangeQuantityForm, { activeTab: tab, currentAmount: '0' });
      }),
    smfResetChangeQuantityForm: reset('resetChangeQuantityForm', 'smfChangeQuantityForm'),

    ...memberSetters(set, LABEL, 'smfAddTicketNoteForm', {
      smfSetAddTicketNoteFormNote: ['note', 'setAddTicketNoteNote'],
      smfSetAddTicketNoteFormSaving: ['saving', 'setAddTicketNoteSaving'],
    }),
    smfResetAddTicketNoteForm: reset('resetAddTicketNoteForm', 'smfAddTicketNoteForm'),

    ...memberSetters(set, LABEL, 'smfChangeDepartmentForm', {
      smfSetChangeDepartmentFormSelected: ['selectedDepartment', 'setChangeDepartmentSelected'],
    }),
    smfResetChangeDepartmentForm: reset('resetChangeDepartmentForm', 'smfChangeDepartmentForm'),

    ...memberSetters(set, LABEL, 'smfFoodCardForm', {
      smfSetFoodCardFormProcessing: ['isProcessing', 'setFoodCardProcessing'],
    }),
    smfResetFoodCardForm: reset('resetFoodCardForm', 'smfFoodCardForm'),

    ...memberSetters(set, LABEL, 'smfCancelTransactionsForm', {
      smfSetCancelTransactionsDeleting: ['deleting', 'setCancelTransactionsDeleting'],
    }),
    smfAddCancelTransactionsRemovedPaymentId: (paymentId: string) =>
      change('addRemovedPaymentId', ({ smfCancelTransactionsForm }) => {
        // Appends without looking for the id first, so adding it twice lists it twice; resetting
        // the form empties the list.
        smfCancelTransactionsForm.removedPaymentIds.push(paymentId);
      }),
    smfResetCancelTransactionsForm: reset('resetCancelTransactionsForm', 'smfCancelTransactionsForm'),

    ...memberSetters(set, LABEL, 'smfExtraFeatureForm', {
      smfSetExtraFeaturePropertyName: ['propertyName', 'setExtraFeaturePropertyName'],
      smfSetExtraFeaturePrice: ['price', 'setExtraFeaturePrice'],
      smfSetExtraFeatureSaving: ['saving', 'setExtraFeatureSaving'],
    }),
    smfResetExtraFeatureForm: reset('resetExtraFeatureForm', 'smfExtraFeatureForm'),

    ...memberSetters(set, LABEL, 'smfPaymentModalView', {
      smfSetPaymentModalFoodCardExpanded: ['isFoodCardExpanded', 'setFoodCardExpanded'],
    }),
    smfTogglePaymentModalFoodCardExpanded: () =>
      change('toggleFoodCardExpanded', ({ smfPaymentModalView }) => {
        // Reads the present value inside the update, so two toggles in a row cancel out even if
        // the caller has not rendered in between.
        smfPaymentModalView.isFoodCardExpanded = !smfPaymentModalView.isFoodCardExpanded;
      }),
    smfResetPaymentModalView: reset('resetPaymentModalView', 'smfPaymentModalView'),

    ...memberSetters(set, LABEL, 'smfTicketTagsModalForm', {
      smfSetTicketTagsNumberValue: ['numberValue', 'setTicketTagsNumberValue'],
    }),
    smfResetTicketTagsModalForm: reset('resetTicketTagsModalForm', 'smfTicketTagsModalForm'),

    smfSetDiscountFormOptions: (discountOptions: DiscountOption[]) =>
      change('setDiscountFormOptions', ({ smfDiscountForm }) => {
        // New options drop the former choice, since selectedOption is a copy from the old list and
        // might match nothing in the new one.
        Object.assign(smfDiscountForm, { discountOptions, selectedOption: null });
      }),
    // Keeps the marks in the list and selectedOption in step. With 'rate' chosen, choosing
    // 'amount' unmarks the first, marks the second and stores a copy of it.
    smfSelectDiscountFormOption: (optionId: string) =>
      change('selectDiscountFormOption', ({ smfDiscountForm }) => {
        // Visits every option, not just the new one, because the earlier choice must lose its
        // mark.
        for (const option of smfDiscountForm.discountOptions) option.selected = option.id === optionId;
        const selected = smfDiscountForm.discountOptions.find((option) => option.selected);
        // Copied so that the list entry and the selection are separate objects. An id that matches
        // no option has already unmarked them all, and null completes that.
        smfDiscountForm.selectedOption = selected ? { ...selected } : null;
      }),
    ...memberSetters(set, LABEL, 'smfDiscountForm', {
      smfSetDiscountFormSaving: ['saving', 'setDiscountFormSaving'],
    }),
    smfResetDiscountForm: reset('resetDiscountForm', 'smfDiscountForm'),

    ...memberSetters(set, LABEL, 'smfInvoiceModeForm', {
      smfSetInvoiceModeFormErrors: ['formErrors', 'setInvoiceModeFormErrors'],
      smfSetInvoiceModeTicketKeys: ['ticketKeys', 'setInvoiceModeTicketKeys'],
      smfSetInvoiceModeQueryLoading: ['queryLoading', 'setInvoiceModeQueryLoading'],
      smfSetInvoiceModePingStatus: ['pingStatus', 'setInvoiceModePingStatus'],
      smfSetInvoiceModeActiveTab: ['activeTab', 'setInvoiceModeActiveTab'],
      smfSetOpenAccountLoading: ['openAccountLoading', 'setOpenAccountLoading'],
    }),
    smfUpdateInvoiceModeFormFields: (fields: Partial<InvoiceMode['form']>) =>
      change('updateInvoiceModeFields', ({ smfInvoiceModeForm }) => {
        // Merges, so { city: 'Bursa' } changes the city alone; the error marks are kept beside the
        // form and are not cleared by typing.
        Object.assign(smfInvoiceModeForm.form, fields);
      }),
    smfUpdateInvoiceModePingStatus: (fields: Partial<InvoiceMode['pingStatus']>) =>
      change('updateInvoiceModePingStatus', ({ smfInvoiceModeForm }) => {
        // Merges the given members, whereas smfSetInvoiceModePingStatus takes a whole status.
        Object.assign(smfInvoiceModeForm.pingStatus, fields);
      }),
    smfUpdateOpenAccountFormFields: (fields: Partial<InvoiceMode['openAccountForm']>) =>
      change('updateOpenAccountFields', ({ smfInvoiceModeForm }) => {
        // These entries live inside the invoice record, so smfResetInvoiceModeForm clears them as
        // well.
        Object.assign(smfInvoiceModeForm.openAccountForm, fields);
      }),
    smfResetOpenAccountForm: () =>
      change('resetOpenAccountForm', ({ smfInvoiceModeForm }) => {
        // Puts back the open account's entries alone; the invoice form, its tab and
        // openAccountLoading stay as they are.
        smfInvoiceModeForm.openAccountForm = EMPTY_FORMS.smfInvoiceModeForm.openAccountForm;
      }),
    smfResetInvoiceModeForm: reset('resetInvoiceModeForm', 'smfInvoiceModeForm'),

    ...memberSetters(set, LABEL, 'smfPendingTicketsForm', {
      smfSetPendingTicketsFormData: ['pendingTickets', 'setPendingTicketsData'],
      smfSetPendingTicketsFormLoading: ['isLoading', 'setPendingTicketsLoading'],
    }),
    smfResetPendingTicketsForm: reset('resetPendingTicketsForm', 'smfPendingTicketsForm'),

    smfSetReasonSelectFormField: fieldMerger(set, 'smf/setReasonSelectField', 'smfReasonSelectForm'),
    /** A listed reason and a typed one are mutually exclusive. */
    smfSetReasonSelectSelectedId: (reasonId: string | null) =>
      change('setReasonSelectSelectedId', ({ smfReasonSelectForm }) => {
        smfReasonSelectForm.selectedReasonId = reasonId;
        // Only a real choice clears the typed text. Setting null merely deselects, so a typed
        // reason survives it.
        if (reasonId) smfReasonSelectForm.manualReason = '';
      }),
    smfSetReasonSelectManualReason: (text: string) =>
      change('setReasonSelectManualReason', ({ smfReasonSelectForm }) => {
        smfReasonSelectForm.manualReason = text;
        // The mirror of the rule above: typing removes the listed reason, but emptying the text
        // field neither removes nor restores one.
        if (text) smfReasonSelectForm.selectedReasonId = null;
      }),
    smfResetReasonSelectForm: reset('resetReasonSelectForm', 'smfReasonSelectForm'),

    smfSetEditProductFormField: fieldMerger(set, 'smf/setEditProductField', 'smfEditProductForm'),
    smfToggleEditProductAccordion: (section: string) =>
      change('toggleEditProductAccordion', ({ smfEditProductForm }) => {
        // Adds or removes this one section, so opening it does not close the others.
        smfEditProductForm.openAccordions = toggled(smfEditProductForm.openAccordions, section);
      }),
    smfResetSaleEditProductForm: reset('resetEditProductForm', 'smfEditProductForm'),

    ...memberSetters(set, LABEL, 'smfGetPaymentForm', {
      smfSetGetPaymentSelectedItems: ['selectedItems', 'setGetPaymentSelectedItems'],
      smfSetGetPaymentShowPrintOverlay: ['showPrintOverlay', 'setGetPaymentShowPrintOverlay'],
    }),
    smfResetGetPaymentForm: reset('resetGetPaymentForm', 'smfGetPaymentForm'),

    /** Keeps the unit selection, which only its own buttons close. */
    smfResetAllSaleModalForms: fieldReset(set, 'smf/resetAllForms', allButPopover),
  };
};

/** Form state of the sale screen's dialogs. Not persisted. */
export const useSaleModalStore = createZopStore('SaleModal', createSaleModalSlice, {
  excludedFields: Object.keys(EMPTY_FORMS),
});
