/**
 * The keys of the query cache: the resource word, an optional qualifier, then what selects the data.
 * Readers and writers share these builders; a write names as many leading elements as it means to refresh.
 * Where a query belongs to the current branch, its hook adds the branch as the last element.
 */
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
  integrations: (branchId?: string) => under('integrations', branchId),
  branchMenuProducts: (branchId?: string) => under('branch-menu-products', branchId),
  integrationMatches: (platform: string, branchId?: string) => [
    platform,
    ...under('integration-matches', branchId),
  ],
  platformList: (platform: string, list: string) => [platform, list],
  printers: (branchId?: string) => ['printers', orDefault(branchId)],
  printersSettings: () => ['printers', 'settings'],
  printerTemplates: (branchId?: string) => ['printerTemplates', orDefault(branchId)],
  printerTemplateBranches: (templateId: string) => ['printerTemplates', 'assignedBranches', templateId],
  printerMaps: (branchId?: string) => ['printerMaps', orDefault(branchId)],
  reasons: (kind: string) => ['reasons', kind],
  customers: (branchId?: string) => under('customers', branchId),
  menuCategories: () => ['menuCategories'],
  products: () => ['products'],
  priceTags: (status: string, branchId?: string) => ['priceTags', status, orDefault(branchId)],
};

const orDefault = (branchId?: string) => branchId || 'default';

function under(family: string, selector?: string): string[] {
  return selector === undefined ? [family] : [family, selector];
}
