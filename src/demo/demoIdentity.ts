/*
 * Describes the one user, company, branch, terminal and role that the demo is played with. The
 * records refer to each other by the fixed ids, so an id changes here in one place. Credentials,
 * e-mail addresses, tokens and the branch key come from `buildSettings`. The values are built
 * once, when the module loads, and do not change between two sessions of a run.
 */
import { buildSettings } from '@/core/config/buildSettings';
import type { AuthToken } from '@/core/http/httpTypes';
import type { AuthUser } from '@/core/session/auth/authTypes';
import type { Branch, Terminal } from '@/core/session/btmStore';
import type { Role, RoleAction, RoleUser } from '@/core/session/rights/roleAccessService';

export const DEMO_COMPANY_ID = '11111111-1111-1111-1111-111111111111';
export const DEMO_BRANCH_ID = '22222222-2222-2222-2222-222222222222';
export const DEMO_TERMINAL_ID = '33333333-3333-3333-3333-333333333333';
export const DEMO_USER_ID = '44444444-4444-4444-4444-444444444444';
export const DEMO_ROLE_ID = '55555555-5555-5555-5555-555555555555';

/** Both the user name and the password of the demo. */
export const DEMO_CREDENTIAL = buildSettings.demoCredential;
export const DEMO_USER_EMAIL = buildSettings.demoUserEmail;
export const DEMO_BRANCH_EMAIL = buildSettings.demoBranchEmail;

/**
 * 30 days, or 2,592,000,000 ms. The token's expiry counts from the loading of this module, not
 * from the sign-in.
 */
const MONTH = 30 * 24 * 60 * 60 * 1000;

/** Placeholders; nothing checks them. */
export const demoAuthToken: AuthToken = {
  accessToken: buildSettings.demoAccessToken,
  refreshToken: buildSettings.demoRefreshToken,
  expirationDate: new Date(Date.now() + MONTH).toISOString(),
};

/**
 * Full name, user name and phone number each stand under two keys with the same value; change both
 * together.
 */
export const demoUser: AuthUser = {
  id: DEMO_USER_ID,
  email: DEMO_USER_EMAIL,
  username: DEMO_CREDENTIAL,
  userName: DEMO_CREDENTIAL,
  name: 'Demo Kullanıcı',
  fullName: 'Demo Kullanıcı',
  phone: '05551112233',
  phoneNumber: '05551112233',
  roleId: DEMO_ROLE_ID,
  role: 'admin',
  permissions: [],
  branchId: DEMO_BRANCH_ID,
  branches: [DEMO_BRANCH_ID],
  companyId: DEMO_COMPANY_ID,
  usePinCode: false,
  useCallerId: false,
  isVerified: true,
  isActive: true,
  isOnboarded: true,
  isBeta: false,
};

export const demoBranch: Branch = {
  id: DEMO_BRANCH_ID,
  companyId: DEMO_COMPANY_ID,
  name: 'Demo Şube',
  address: 'Demo Mahallesi, Örnek Cadde No: 1, İstanbul',
  phoneNumber: '02125551122',
  email: DEMO_BRANCH_EMAIL,
  branchKey: buildSettings.demoBranchKey,
  isMasterBranch: true,
  isActive: true,
};

export const demoTerminal: Terminal = {
  id: DEMO_TERMINAL_ID,
  name: 'Demo Terminal 1',
  branchId: DEMO_BRANCH_ID,
  isUsed: true,
  useInIntegration: true,
  useInPackage: true,
  isMain: true,
  isSelected: true,
};

export const demoRole: Role = {
  id: DEMO_ROLE_ID,
  name: 'Demo Admin',
  isAdmin: true,
  description: 'Demo hesabı — tüm yetkilere sahip',
};

/**
 * Empty, like the user's own list; the administrator is marked by `role` and `isAdmin` instead.
 */
export const demoPermissions: string[] = [];

/**
 * Carries the role as a whole and repeats its name and `isAdmin` as literals, so a change to these
 * in `demoRole` must be repeated here.
 */
export const demoRoleUser: RoleUser = {
  id: 'ru-demo',
  userId: DEMO_USER_ID,
  roleId: DEMO_ROLE_ID,
  branchId: DEMO_BRANCH_ID,
  roleName: 'Demo Admin',
  permissions: demoPermissions,
  role: demoRole,
  isAdmin: true,
};

/**
 * Separated by any white space, so line breaks are free. Position gives the id:
 * `ChangeProductPrice` becomes ra-0 and `AddProductNote` ra-1, and a name put in between renumbers
 * those that follow.
 */
const ROLE_ACTION_NAMES = `
  ChangeProductPrice AddProductNote AddExtraProperty CancelProduct ManuelPropertyNote CancelPayment
  CancelTicket AddDiscount TicketPayment CreditCardPayment CashPayment AddPayment Waste Cancel Gifted
  AddTicketLabel CancelTicketLocked SelectCustomer ChangeDepartment SplitTicketItem MergedTicket ChangeTable
  CancelExpenseTransaction CancelIncomeTransaction AddExpenseTransaction AddIncomeTransaction ShowCaseTotal
  TicketReport CaseReport DepartmentReport EmployeeReport ProductStateReport ProductSaleReport
  EndOfDayReport GeneralReport SelectDateByReport ReportPage CasePage SalesPage EndOfDayPage
  RestaurantSettings TicketLabelSettings PrintSettings GiftedVoidedSettings DepartmentSettings
  EntegrationSettings BranchSettings RoleSettings UserSettings CustomerSettings TableSettings
  ProductSettings Settings CustomerReceivableReport BranchReports`;

/**
 * Without `trim` the leading line break would make an empty first name and shift every id by one.
 */
export const demoRoleActions: RoleAction[] = ROLE_ACTION_NAMES.trim()
  .split(/\s+/)
  .map((actionName, at) => ({ id: `ra-${at}`, actionName, status: true }));
