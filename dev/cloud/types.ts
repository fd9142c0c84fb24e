import type { CashBook } from './cashBook';
import type { Catalogue } from './catalogue/types';
import type { PlatformAccount } from './platforms/platform';
import type { CustomerDisplay } from './routes/customerDisplay';
import type { SupportDesk } from './routes/support';
import type { Customer, Reason, Settings, TagGroup } from './seed/definitions';
import type { Printing } from './seed/printing';
import type { Ticket } from './ticketTypes';
import type { WorkPeriod } from './workPeriods';

/** One company with all of its data. */
export interface World {
  domain: string;
  branches: Branch[];
  branchGroups: BranchGroup[];
  terminals: Terminal[];
  users: User[];
  roles: Role[];
  roleUsers: RoleUser[];
  /** By branch id. */
  restaurants: Record<string, Restaurant>;
  onboarding?: unknown;
  /** The match ids of the missed platform orders that a terminal has acknowledged. */
  acknowledgedOrders?: unknown[];
  /** By platform name. Created on first use; read them with `accountOf`. */
  platforms?: Record<string, PlatformAccount>;
}

export interface Branch {
  id: string;
  companyId: string;
  name: string;
  address: string;
  phoneNumber: string;
  email: string;
  branchKey: string;
  currencyId: string;
  isMasterBranch: boolean;
  isActive: boolean;
}

export interface BranchGroup {
  id: string;
  name: string;
  color: string;
  isActive: boolean;
  branches: { branchId: string }[];
}

export interface Terminal {
  id: string;
  name: string;
  branchId: string;
  isUsed: boolean;
  useInIntegration: boolean;
  useInPackage: boolean;
  isMain: boolean;
  isSelected: boolean;
}

export interface User {
  id: string;
  email: string;
  username: string;
  fullName: string;
  roleId: string;
  phoneNumber?: string;
  branchId: string | null;
  branches: string[];
  companyId: string;
  usePinCode: boolean;
  isActive: boolean;
  isVerified: boolean;
  isOnboarded: boolean;
  password: string;
  pinCode?: string;
  /** The branch list is empty for this user. */
  hasNoBranch?: boolean;
}

export interface Role {
  id: string;
  name: string;
  isAdmin: boolean;
  /** The names of the granted actions. */
  rights: string[];
}

/** A user's role in one branch. It takes the place of the user's main role there. */
export interface RoleUser {
  id: string;
  branchId: string;
  userId: string;
  roleId: string;
}

/** The sales data of one branch. */
export interface Restaurant {
  departments: Department[];
  areas: Area[];
  printing: Printing;
  tagGroups: TagGroup[];
  reasons: Reason[];
  customers: Customer[];
  /** Missing until it is first written. */
  customerDisplay?: CustomerDisplay;
  catalogue: Catalogue;
  settings: Partial<Record<keyof Settings, unknown>>;
  /** Newest first. */
  workPeriods: WorkPeriod[];
  tickets: Ticket[];
  /** The tickets of earlier days. Seeded on first use; read them with `archiveOf`. */
  archive?: Ticket[];
  /** Created on first use; read it with `cashBookOf`. */
  cashBook?: CashBook;
  supportDesk?: SupportDesk;
  lastNumber: number;
  integrations?: IntegrationRecord[];
  integrationMatches?: IntegrationMatch[];
}

export interface IntegrationRecord {
  id: string;
  integrationCompanyType: string;
  /** The settings as JSON text. */
  value: string;
  isActive: boolean;
}

/** Links a platform's product (`integratorId`) to a menu portion. Other members are stored unchanged. */
export interface IntegrationMatch {
  id?: string;
  integrationCompany: string | number;
  integratorId: string;
}

export interface Department {
  id: string;
  name: string;
  type: number;
  branchId: string;
  order: number;
  isActive: boolean;
  posMenuId: string;
  terminalMenuId: string;
  departmentTicketTags: { ticketTagGroupId: string; departmentId: string }[];
}

export interface Area {
  id: string;
  name: string;
  order: number;
  isActive: boolean;
  tables: Table[];
}

export interface Table {
  id: string;
  name: string;
  order: number;
  isActive: boolean;
}
