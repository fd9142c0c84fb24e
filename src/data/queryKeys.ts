/**
 * The keys of the query cache: the resource word, an optional qualifier, then what selects the data.
 * Readers and writers share these builders; a write names as many leading elements as it means to refresh.
 * Where a query belongs to the current branch, its hook adds the branch as the last element.
 */
const orDefault = (branchId?: string | null) => branchId || 'default';

export const queryKeys = {
  paymentTypes: () => ['paymentTypes'],
  currencies: () => ['currencies'],
  departments: () => ['departments'],
  categories: (departmentId?: string) => under('categories', departmentId),
  roleUser: (branchId?: string, userId?: string) => ['roleUser', branchId, userId],
  branchConfig: (branchId?: string) => under('branchConfig', branchId),
  branchSettings: (branchId?: string) => under('branchSettings', branchId),
  vats: (branchId?: string) => under('vats', branchId),
  customerScreenSettings: (branchId?: string) => under('customerScreenSettings', branchId),
  ticketTagGroups: (departmentId?: string) => under('ticketTagGroups', departmentId),
  ticketTagGroup: (groupId?: string, branchId?: string) => ['ticketTagGroups', groupId, branchId],
  allTicketTagGroups: () => ['allTicketTagGroups'],
  printers: (branchId?: string | null) => ['printers', orDefault(branchId)],
  printersSettings: () => ['printers', 'settings'],
  printerTemplates: (branchId?: string | null) => ['printerTemplates', orDefault(branchId)],
  printerTemplateBranches: (templateId: string) => ['printerTemplates', 'assignedBranches', templateId],
  printerMaps: (branchId?: string | null) => ['printerMaps', orDefault(branchId)],
  reasons: (kind?: 'gift' | 'void' | 'waste' | 'all') => under('reasons', kind),
  customers: (branchId?: string) => under('customers', branchId),
  regions: () => ['regions'],
  tables: (regionId?: string) => under('tables', regionId),
  menuCategories: (menuId?: string) => under('menuCategories', menuId),
  products: (menuId?: string, categoryId?: string) => [
    ...under('products', menuId),
    ...(categoryId ? [categoryId] : []),
  ],
  priceTags: (status: string, branchId?: string | null) => ['priceTags', status, orDefault(branchId)],
};

function under(family: string, selector?: string): string[] {
  return selector === undefined ? [family] : [family, selector];
}
