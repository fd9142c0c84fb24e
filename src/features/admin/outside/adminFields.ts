/*
 * Defines the starting values of the administration pages and derives their type from them. The
 * values cover company lists, open dialogs, selections, sorting and support tickets. Because
 * AdminFields is taken from INITIAL_PAGES, a field is added in one place, with its default, and
 * the type follows.
 */
import type { Branch, Terminal } from '@/core/session/btmStore';
import type { AdminCompany, AdminUser, CompanyPreRegistration } from '@/data/admin/outside/adminTypes';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';
import type { Currency } from '@/data/payments/paymentTypes';

/**
 * The lists come in pairs so that a search or filter can narrow the shown list and later start
 * again from the full one. Narrowing must not write to the temp lists, or the entries left out
 * could not come back.
 */
export interface CompaniesPage {
  /** The companies as shown. */
  getAllCompanies: AdminCompany[];
  /** The companies as loaded. */
  tempGetAllCompanies: AdminCompany[];
  /** The pre-registrations as shown. */
  getAll: CompanyPreRegistration[];
  /** The pre-registrations as loaded. */
  tempGetAll: CompanyPreRegistration[];
  userList: AdminUser[];
  filteredUserList: AdminUser[];
}

/**
 * The explicit type is needed because empty arrays alone would not tell the compiler what they
 * hold.
 */
const NO_LISTS: CompaniesPage = {
  getAllCompanies: [],
  tempGetAllCompanies: [],
  getAll: [],
  tempGetAll: [],
  userList: [],
  filteredUserList: [],
};

/**
 * The casts on null and on empty arrays and objects widen the derived type. Without them,
 * selectedBranchId would be typed as null alone, and no ID could be assigned to it. Null stands
 * for no selection, no sort or no error. These objects are the defaults themselves, so code that
 * changes a page must work on a copy.
 */
export const INITIAL_PAGES = {
  adminCompaniesPage: NO_LISTS,
  adminModals: {
    add: false,
    edit: false,
    terminalList: false,
    usersList: false,
    masterPassword: false,
    versionReleaseAdd: false,
    betaStatus: false,
    assignUser: false,
    addUser: false,
    companyUsers: false,
  },
  adminCompanyBranches: {
    addBranch: false,
    editBranch: false,
    selectedBranch: null as Partial<Branch> | null,
    selectedCurrency: null as Currency | null,
  },
  adminTerminal: {
    selectedBranchId: null as string | null,
    selectedBranchName: null as string | null,
    terminalAdd: false,
    terminalEdit: false,
    selectedTerminal: null as Terminal | null,
  },
  adminSelectedCompany: null as AdminCompany | null,
  adminMasterPasswordEntered: false,
  adminSearchText: '',
  /** 0 shows the companies, 1 the pre-registrations. */
  adminSelectedTab: 0,
  adminSelectedAlphaSort: null as string | null,
  adminSelectedDateSort: null as string | null,
  adminSelectedSegmentation: null as string | null,
  adminAccordionActiveIndex: null as number | null,
  adminPavoModal: { visible: false, integrations: [] as IntegrationRecord[], branchId: '' },
  adminVersionReleasePage: {
    expandedReleaseIds: [] as string[],
    showEditModal: false,
    showDeleteConfirm: false,
    selectedReleaseId: null as string | null,
  },
  adminSupportTicketList: {
    activeTab: 0,
    selectedPriority: null as string | null,
    selectedTicketId: null as string | null,
    showDetailDialog: false,
    localSortOrders: {} as Record<string, number>,
  },
  adminSupportTicketDetail: {
    uploading: false,
    uploadError: null as string | null,
    viewerAttachmentId: null as string | null,
    showAttachmentViewer: false,
  },
};

/**
 * Follows INITIAL_PAGES, so a renamed or removed default shows up as a type error where the field
 * is used.
 */
export type AdminFields = typeof INITIAL_PAGES;
