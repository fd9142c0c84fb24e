/**
 * Gives the start values of the owner's display state, grouped by what is reset together. The
 * three small groups can each be put back alone, and are spread into `SESSION_DEFAULTS` too, so a
 * logout covers them without naming them again. `UI_DEFAULTS` adds the tutorial flags and is the
 * first state of `useRavIvozUIStore`. A new field goes into the group whose reset should clear it.
 */
export const NO_REASON_DETAIL = {
  productReasonDetailVisible: false,
  productReasonDetailProductName: '',
  productReasonDetailReason: '',
  productReasonDetailQuantity: 0,
  productReasonDetailAmount: 0,
};

/**
 * The dropdown's own open flag is not among them, so clearing the filters does not close it.
 */
export const NO_BRANCH_SELECTOR_FILTERS = {
  branchSelectorGroupSearchText: '',
  branchSelectorBranchSearchText: '',
  branchSelectorBranchesExpanded: false,
};

/**
 * Reset together, or an id could still count as loading or expanded after the map was emptied.
 */
export const NO_CUSTOMER_TRANSACTIONS = {
  expandedCustomerIds: [] as string[],
  loadingCustomerIds: [] as string[],
  customerTransactionsMap: {} as Record<string, unknown[]>,
};

/** Every field but the tutorial flags, which outlast a logout. */
export const SESSION_DEFAULTS = {
  currentTabIndex: 0,
  currentReportView: null as string | null,
  isLoading: false,
  isGlobalLoading: false,
  profileTapCount: 0,
  branchModalVisible: false,
  isPasswordVisible: false,
  forgotPasswordEmail: '',

  ticketSearchText: '',
  ticketFilterType: 0,
  ticketSortType: 0,
  ticketSortDropdownOpen: false,
  selectedTicketId: null as string | null,

  companiesSearchQuery: '',
  companiesFilterType: 'all',
  expandedCompanyIds: [] as string[],
  expandedBranchKeys: [] as string[],

  ...NO_CUSTOMER_TRANSACTIONS,
  customerReportSearchText: '',
  ...NO_REASON_DETAIL,

  productsReportSegment: 0,
  productsReportRefreshing: false,
  productsReportSearchText: '',
  productsReportSelectedCategory: null as string | null,
  departmentReportSelectedTab: 0,
  reportAccordionExpandedKeys: [] as string[],

  productsReportSortType: 0,
  employeeReportSortType: 0,
  departmentReportSortType: 0,
  productReasonReportSortType: 0,
  customerReportSortType: 0,
  branchReportSortType: 0,
  productsReportSortModalOpen: false,
  employeeReportSortModalOpen: false,
  departmentReportSortModalOpen: false,
  productReasonReportSortModalOpen: false,
  customerReportSortModalOpen: false,
  branchSortModalOpen: false,

  branchReportDropdownOpen: false,
  isBranchDropdownOpen: false,
  ...NO_BRANCH_SELECTOR_FILTERS,

  datePickerModalVisible: false,
  datePickerTempStart: '',
  datePickerTempEnd: '',
  datePickerActiveField: 'start' as 'start' | 'end',
  datePickerNativeVisible: false,
  datePickerTarget: null as 'start' | 'end' | null,
};

/**
 * `resetUI` puts back all of this, the tutorial flags included.
 */
export const UI_DEFAULTS = {
  ...SESSION_DEFAULTS,
  tutorialShown: false,
  tutorialStarted: false,
  branchTutorialShown: false,
};

/**
 * Derived from the values, so the casts above matter: a bare `null` would give a field that can
 * hold nothing else.
 */
export type OwnerUIFields = typeof UI_DEFAULTS;
