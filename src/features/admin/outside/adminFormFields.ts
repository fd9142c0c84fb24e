/*
 * Holds the empty state of the administration forms and dialogs, and derives their type from it.
 * Forms with the same fields start from the same constant, so the add and edit variants cannot
 * drift apart. Release forms come from a function instead, because they contain the current time.
 */
import type { Terminal } from '@/core/session/btmStore';
import type { Role } from '@/core/session/rights/roleAccessService';

/**
 * One object is shared by the company, branch and user forms, so errors must be replaced or
 * changed on a copy; writing into it would show in all of them.
 */
const errors: Record<string, string | boolean | undefined> = {};

const COMPANY_FORM = { companyName: '', selectedType: 'Restaurant', phoneNumber: '', address: '', errors };

const BRANCH_FORM = {
  branchName: '',
  address: '',
  selectedCurrencyId: null as string | null,
  phoneNumber: '',
  email: '',
  isMasterBranch: false,
  useMasterDepartment: false,
  errors,
};

const TERMINAL_FORM = {
  terminalName: '',
  useInIntegration: false,
  useInPackage: false,
  isMain: false,
  terminalNameError: false,
};

/**
 * Each call reads the clock and creates a new categories array, so a reset needs a call and not a
 * stored result.
 */
export const newReleaseForm = () => ({
  version: '',
  releaseDate: new Date().toISOString(),
  notes: '',
  isPublished: false,
  categories: [] as unknown[],
});

/**
 * Evaluated once at load: both release forms start with this date until they are reset or edited.
 */
const RELEASE_FORM = newReleaseForm();

/**
 * The add form extends COMPANY_FORM with fields for a person, while the edit form uses it as it
 * is. Several entries point to the same object, so updates must create new objects.
 */
export const INITIAL_FORMS = {
  adminAddCompanyForm: { ...COMPANY_FORM, fullName: '', email: '', password: '', pinCode: '' },
  adminEditCompanyForm: COMPANY_FORM,
  adminAddBranchForm: BRANCH_FORM,
  adminEditBranchForm: BRANCH_FORM,
  adminTerminalAddForm: TERMINAL_FORM,
  adminTerminalEditForm: TERMINAL_FORM,
  adminTerminalList: { terminals: [] as Terminal[] },
  adminAddVersionReleaseForm: RELEASE_FORM,
  adminEditVersionReleaseForm: RELEASE_FORM,
  adminUserListModal: {
    searchText: '',
    decryptionInProgress: false,
    decryptedEmails: {} as Record<string, string>,
  },
  adminBetaStatusModal: {
    activeTab: 'users',
    toggledUserIds: {} as Record<string, boolean>,
    toggledBranchIds: {} as Record<string, boolean>,
  },
  adminMasterPasswordModal: { password: '', showPassword: false, shakeError: false },
  adminAssignUserModal: {
    searchText: '',
    selectedUserIds: [] as string[],
    userRoleMap: {} as Record<string, string>,
    confirmUserId: null as string | null,
    confirmInput: '',
  },
  adminAddUserForm: {
    fullName: '',
    selectedRoleId: '',
    phoneNumber: '',
    email: '',
    pinCode: '',
    password: '',
    selectedBranchIds: [] as string[],
    errors,
    /** A flag is true if the password breaks that rule. */
    passwordErrors: {
      minLength: false,
      maxLength: false,
      noUpperCase: false,
      noLowerCase: false,
      noDigit: false,
    },
  },
  adminAddUserRoles: [] as Role[],
};

/**
 * Derived from the defaults, which is why empty lists, maps and null carry casts.
 */
export type AdminFormFields = typeof INITIAL_FORMS;
