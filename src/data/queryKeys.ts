/**
 * Query keys: the resource, an optional qualifier, then the selectors. Mutations invalidate by prefix.
 * Queries with `ofBranch` append the current branch.
 */
export const queryKeys = {
  paymentTypes: () => ['paymentTypes'],
  currencies: () => ['currencies'],
  departments: () => ['departments'],
  // Without a department this is ['categories'], the prefix of every department's entry; with 'd1'
  // it is ['categories', 'd1'].
  categories: (departmentId?: string) => familyKey('categories', departmentId),
  // Missing ids keep their place as undefined, so this key has three elements in every case,
  // unlike those from familyKey.
  roleUser: (branchId?: string, userId?: string) => ['roleUser', branchId, userId],
  branchConfig: (branchId?: string) => familyKey('branchConfig', branchId),
  branchSettings: (branchId?: string) => familyKey('branchSettings', branchId),
  restaurantSettings: (branchId?: string) => familyKey('restaurantSettings', branchId),
  allPaymentTypes: (branchId?: string) => familyKey('allPaymentTypes', branchId),
  allCurrencies: (branchId?: string) => familyKey('allCurrencies', branchId),
  allVats: (branchId?: string) => familyKey('allVats', branchId),
  users: () => ['users'],
  roles: () => ['roles'],
  branches: () => ['branches'],
  branchGroups: () => ['branchGroups'],
  terminals: (branchId?: string) => familyKey('terminals', branchId),
  businessDate: (branchId?: string) => familyKey('businessDate', branchId),
  // Page number and size are part of the key, so each page has its own entry.
  cycles: (branchId: string | undefined, page: number, size: number) => [
    'cycles',
    'list',
    branchId,
    page,
    size,
  ],
  vats: (branchId?: string) => familyKey('vats', branchId),
  customerScreenSettings: (branchId?: string) => familyKey('customerScreenSettings', branchId),
  ticketTagGroups: (departmentId?: string) => familyKey('ticketTagGroups', departmentId),
  // Starts with the same element as the group lists, so invalidating ['ticketTagGroups'] reaches
  // single groups too.
  ticketTagGroup: (groupId?: string, branchId?: string) => ['ticketTagGroups', groupId, branchId],
  // A family of its own: prefixes compare whole elements, so ['ticketTagGroups'] does not match
  // it.
  allTicketTagGroups: () => ['allTicketTagGroups'],
  integrations: (branchId?: string) => familyKey('integrations', branchId),
  branchMenuProducts: (branchId?: string) => familyKey('branch-menu-products', branchId),
  // The platform comes first, as in platformList, so the prefix [platform] covers both the matches
  // and the lists of that platform.
  integrationMatches: (platform: string, branchId?: string) => [
    platform,
    ...familyKey('integration-matches', branchId),
  ],
  platformList: (platform: string, list: string) => [platform, list],
  // Called without a branch, this gives ['printers', 'default'], not the bare family. To refresh
  // all printer entries, a mutation has to write out ['printers'].
  printers: (branchId?: string) => ['printers', orDefault(branchId)],
  // 'settings' stands where the other key has its branch, which keeps the two entries apart under
  // one prefix.
  printersSettings: () => ['printers', 'settings'],
  printerTemplates: (branchId?: string) => ['printerTemplates', orDefault(branchId)],
  // Sits under 'printerTemplates', so every template write that refreshes that family also
  // refreshes the branch assignments.
  printerTemplateBranches: (templateId: string) => ['printerTemplates', 'assignedBranches', templateId],
  printerMaps: (branchId?: string) => ['printerMaps', orDefault(branchId)],
  reasons: (kind: string) => ['reasons', kind],
  customers: (branchId?: string) => familyKey('customers', branchId),
  caseCustomerSearch: (searchText?: string, branchId?: string) => [
    'case',
    'customers',
    'search',
    searchText,
    branchId,
  ],
  caseCustomerTransactions: (customerId?: string) => ['case', 'customer', 'transactions', customerId],
  // The common prefix of the keys built by report, for invalidating them together.
  allReports: () => ['reports'],
  /** The refresh token comes last. */
  report: (selectors: unknown[], refreshToken: number) => ['reports', ...selectors, refreshToken],
  // Starts with the family passed in, so it falls under allReports only if that family is
  // 'reports'.
  mainReport: (family: string, startDate?: string, finishDate?: string, branchIds?: string[]) => [
    family,
    startDate,
    finishDate,
    branchIds,
  ],
  ownerCustomerTransactions: (customerId?: string) => ['ravIvozCustomerTransactionDetail', customerId],
  menuCategories: () => ['menuCategories'],
  products: () => ['products'],
  units: () => ['units'],
  unitConversions: () => ['unit-conversions'],
  productUnits: (menuProductId?: string) => ['product-units', menuProductId],
  // The status precedes the branch, so ['priceTags', status] covers one status across all
  // branches.
  priceTags: (status: string, branchId?: string) => ['priceTags', status, orDefault(branchId)],
};

/**
 * Uses || so that an empty branch id also becomes 'default'.
 */
const orDefault = (branchId?: string) => branchId || 'default';

/**
 * Drops an undefined selector instead of storing it, so the short key works as a prefix of the
 * longer ones. Only undefined is dropped; an empty string stays as a second element.
 */
function familyKey(family: string, selector?: string): string[] {
  return selector === undefined ? [family] : [family, selector];
}
