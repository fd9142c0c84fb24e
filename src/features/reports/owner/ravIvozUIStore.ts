/*
 * Holds what is open, expanded, searched and sorted on the owner's report pages. Each action in
 * `labelledActions` gets a draft of the state first and the caller's arguments after it, and
 * changes that draft in place, by `merge`, by `toggle` or directly. The resets differ in reach:
 * single groups, the session on logout, or everything.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { toggle } from '@/core/store/draftLists';
import { labelledActions } from './labelledActions';
import {
  NO_BRANCH_SELECTOR_FILTERS,
  NO_CUSTOMER_TRANSACTIONS,
  NO_REASON_DETAIL,
  type OwnerUIFields,
  SESSION_DEFAULTS,
  UI_DEFAULTS,
} from './ravIvozUIDefaults';
import { uiSetters } from './ravIvozUISetters';

export const createRavIvozUISlice = (set: StoreSet<OwnerUIFields>) => ({
  ...UI_DEFAULTS,
  ...uiSetters(set),
  ...labelledActions(set, 'ravIvozUI', {
    incrementProfileTapCount: (ui) => merge(ui, { profileTapCount: ui.profileTapCount + 1 }),
    resetProfileTapCount: (ui) => merge(ui, { profileTapCount: 0 }),

    openProductReasonDetail: (ui, productName: string, reason: string, quantity: number, amount: number) =>
      merge(ui, {
        productReasonDetailVisible: true,
        productReasonDetailProductName: productName,
        productReasonDetailReason: reason,
        productReasonDetailQuantity: quantity,
        productReasonDetailAmount: amount,
      }),
    closeProductReasonDetail: (ui) => merge(ui, NO_REASON_DETAIL),

    toggleBranchDropdown: (ui) => merge(ui, { isBranchDropdownOpen: !ui.isBranchDropdownOpen }),
    closeBranchDropdown: (ui) => merge(ui, { isBranchDropdownOpen: false }),
    resetBranchSelectorFilters: (ui) => merge(ui, NO_BRANCH_SELECTOR_FILTERS),

    // Begins at the start date whichever field was active before, with the given dates as the
    // temporary ones.
    openDatePickerModal: (ui, start: string, end: string) =>
      merge(ui, {
        datePickerModalVisible: true,
        datePickerTempStart: start,
        datePickerTempEnd: end,
        datePickerActiveField: 'start',
        datePickerNativeVisible: false,
      }),
    // The temporary dates stay; the next opening overwrites them.
    closeDatePickerModal: (ui) =>
      merge(ui, { datePickerModalVisible: false, datePickerNativeVisible: false }),

    toggleReportAccordion: (ui, key: string) => toggle(ui.reportAccordionExpandedKeys, key),
    resetReportAccordions: (ui) => merge(ui, { reportAccordionExpandedKeys: [] }),
    toggleCompanyExpand: (ui, id: string) => toggle(ui.expandedCompanyIds, id),
    toggleBranchExpand: (ui, key: string) => toggle(ui.expandedBranchKeys, key),

    toggleCustomerExpand: (ui, id: string) => toggle(ui.expandedCustomerIds, id),
    resetExpandedCustomers: (ui) => merge(ui, { expandedCustomerIds: [] }),
    // The check keeps the id single when loading is reported twice.
    addLoadingCustomerId: ({ loadingCustomerIds }, id: string) => {
      if (!loadingCustomerIds.includes(id)) loadingCustomerIds.push(id);
    },
    // `toggle` would add an id that is not there, so a second removal must do nothing.
    removeLoadingCustomerId: ({ loadingCustomerIds }, id: string) => {
      if (loadingCustomerIds.includes(id)) toggle(loadingCustomerIds, id);
    },
    setCustomerTransactions: (ui, id: string, transactions: unknown[]) => {
      ui.customerTransactionsMap[id] = transactions;
    },
    // Also collapses all customers and drops their loading marks.
    resetCustomerTransactionsMap: (ui) => merge(ui, NO_CUSTOMER_TRANSACTIONS),

    resetUI: (ui) => merge(ui, UI_DEFAULTS),
    // Leaves the tutorial flags as they are, since `SESSION_DEFAULTS` has no such keys.
    resetUiOnLogout: (ui) => merge(ui, SESSION_DEFAULTS),
  }),
});

/** The display state of the owner's reports. Nothing is persisted. */
export const useRavIvozUIStore = createZopStore('RavIvozUI', createRavIvozUISlice, {
  excludedFields: Object.keys(UI_DEFAULTS),
});

/**
 * Overwrites only the given fields. Lists and maps are passed on by reference, so after a reset
 * the draft holds the defaults' own arrays: change them only within an action.
 */
function merge(draft: OwnerUIFields, fields: Partial<OwnerUIFields>): void {
  Object.assign(draft, fields);
}
