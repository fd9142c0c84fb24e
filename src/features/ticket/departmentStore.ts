/*
 * Keeps the branch's departments, the selected one, its menu and tag groups, and the state of the
 * requests that read them. Departments that come in from a server answer, a setter or a batch have
 * their type turned into a number before they are stored, so readers can compare it with
 * DepartmentType directly. Batches go through fieldsOf, which leaves out absent keys so that the
 * store keeps their values. The store is emptied when the session ends or the branch changes,
 * while a change of the sale menu merely flags the held menu.
 */
import { requestAction } from '@/core/http/requestAction';
import { useBTMStore } from '@/core/session/btmStore';
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { DepartmentType, normalizeDepartmentType } from '@/core/types/departmentType';
import { deepClone } from '@/core/utils/objects';
import { departmentService } from '@/data/departments/departmentService';
import type { Department, DepartmentTicketTag } from '@/data/departments/departmentTypes';
import { departmentService as saleDepartmentService } from '@/data/departments/saleDepartmentService';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { onSaleMenuChanged } from '@/data/menu/saleMenuChanges';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';

/** A department whose type is normalised to a number. */
export interface SaleDepartment extends Department {
  /**
   * Narrowed so that comparisons such as those in findDepartment and hasTablePlan work whichever
   * form the server sent.
   */
  type: DepartmentType;
}

/** An entry of the change-department dialog. */
interface DepartmentChoice {
  id: string;
  name: string;
  type: DepartmentType;
  selected: boolean;
}

interface DepartmentFields {
  deptDepartments: SaleDepartment[];
  deptSelectedDepartment: SaleDepartment | null;
  deptDepartmentTypes: unknown[];
  /** The menu of the selected department. */
  deptSalesCategories: SalesCategory[];
  /**
   * Written by the object form of deptSetSalesCategories. While it is null the owner is unknown,
   * and heldMenuOf then returns the menu for whichever department asks.
   */
  deptSalesCategoriesDepartmentId: string | null;
  /** This till has changed the catalogue since the sale screen last read its menu. */
  deptIsMenuOutdated: boolean;
  /** The price lists as last read by the sale screen, for when they cannot be read again. */
  deptPriceLists: PriceTag[] | null;
  deptTicketTagGroups: TicketTagGroup[];
  deptLoading: boolean;
  deptError: string | null;
  deptSelfServiceTicketStatus: boolean;
  /** The sale screen is in package mode. */
  deptIsPackSaleScreen: boolean;
  deptChangeDepartments: DepartmentChoice[];
  deptAllTicketTagGroups: TicketTagGroup[];
  /** A department's tags: the edited copy and the saved ones. */
  deptCloneDepartmentTicketTags: DepartmentTicketTag[];
  deptDepartmentTicketTags: DepartmentTicketTag[];
  deptMenuStatus: boolean;
  deptIsEmptyMenu: boolean;
  /** Held tickets of a takeaway department. */
  deptPendingTicketsCount: number;
}

/**
 * The keys as callers name them, without the store's prefix; departments may still have the
 * server's raw types, which fieldsOf normalises.
 */
interface DepartmentBatch {
  departments: Department[];
  selectedDepartment: Department | null;
  salesCategories: SalesCategory[];
  ticketTagGroups: TicketTagGroup[];
  isEmptyMenu: boolean;
  isPackSaleScreen: boolean;
  selfServiceTicketStatus: boolean;
}
/**
 * Limits a batch setter to the keys it names, all of them optional, so that a caller can leave out
 * what should stay unchanged.
 */
type BatchOf<Key extends keyof DepartmentBatch> = Partial<Pick<DepartmentBatch, Key>>;

/**
 * What deptClearDepartments restores. The loading flag is left out, so a clear in the middle of a
 * request does not touch it.
 */
const EMPTY: Omit<DepartmentFields, 'deptDepartmentTypes' | 'deptLoading'> = {
  deptDepartments: [],
  deptSelectedDepartment: null,
  deptSalesCategories: [],
  deptSalesCategoriesDepartmentId: null,
  deptIsMenuOutdated: false,
  deptPriceLists: null,
  deptTicketTagGroups: [],
  deptError: null,
  deptSelfServiceTicketStatus: false,
  deptIsPackSaleScreen: false,
  deptChangeDepartments: [],
  deptAllTicketTagGroups: [],
  deptCloneDepartmentTicketTags: [],
  deptDepartmentTicketTags: [],
  deptMenuStatus: false,
  deptIsEmptyMenu: false,
  deptPendingTicketsCount: 0,
};
/**
 * Its keys are also the store's excludedFields, so a field added here is excluded along with the
 * rest.
 */
const INITIAL: DepartmentFields = { ...EMPTY, deptDepartmentTypes: [], deptLoading: false };

/**
 * Plain fields get generated setters. Departments and the selected one have setters of their own
 * because their types must be normalised, and the menu has one because it can arrive with its
 * owner's id.
 */
export const createDepartmentSlice = (set: StoreSet<DepartmentFields>, get: () => DepartmentFields) => ({
  ...INITIAL,
  ...fieldSetters(set, 'dept', {
    deptSetTicketTagGroups: 'deptTicketTagGroups',
    deptSetSelfServiceTicketStatus: 'deptSelfServiceTicketStatus',
    deptSetIsPackSaleScreen: 'deptIsPackSaleScreen',
    deptSetChangeDepartments: 'deptChangeDepartments',
    deptSetAllTicketTagGroups: 'deptAllTicketTagGroups',
    deptSetCloneDepartmentTicketTags: 'deptCloneDepartmentTicketTags',
    deptSetDepartmentTicketTags: 'deptDepartmentTicketTags',
    deptSetIsMenuOutdated: 'deptIsMenuOutdated',
    deptSetPriceLists: 'deptPriceLists',
    deptSetMenuStatus: 'deptMenuStatus',
    deptSetIsEmptyMenu: 'deptIsEmptyMenu',
    deptSetPendingTicketsCount: 'deptPendingTicketsCount',
  }),
  deptSetDepartments: (departments: Department[]) =>
    set({ deptDepartments: normalizeDepartments(departments) }, false, 'dept/setDepartments'),
  deptSetSelectedDepartment: (department: Department | null) =>
    set({ deptSelectedDepartment: toSaleDepartment(department) }, false, 'dept/setSelectedDepartment'),
  // A bare array replaces the categories and leaves the recorded owner as it was; the object form
  // writes both in one step, so the menu and its owner cannot be seen out of step.
  deptSetSalesCategories: (menu: SalesCategory[] | { categories: SalesCategory[]; departmentId: string }) =>
    set(
      Array.isArray(menu)
        ? { deptSalesCategories: menu }
        : {
            deptSalesCategories: menu.categories,
            deptSalesCategoriesDepartmentId: menu.departmentId,
          },
      false,
      'dept/setSalesCategories',
    ),
  // Rebuilds the whole list so that choosing one entry deselects the others; an id that is not in
  // the list leaves none selected.
  deptSelectChangeDepartment: (id: string) =>
    set(
      {
        deptChangeDepartments: get().deptChangeDepartments.map((choice) => ({
          ...choice,
          selected: choice.id === id,
        })),
      },
      false,
      'dept/selectChangeDepartment',
    ),
  // Cloned in both directions, here and in the cancel action below, because a shared array would
  // let later edits of the copy reach the saved tags, and cancelling would have nothing to go back
  // to.
  deptSaveDepartmentTicketTagsFromClone: () =>
    set(
      { deptDepartmentTicketTags: deepClone(get().deptCloneDepartmentTicketTags) },
      false,
      'dept/saveDepartmentTicketTagsFromClone',
    ),
  deptCancelDepartmentTicketTagsToClone: () =>
    set(
      { deptCloneDepartmentTicketTags: deepClone(get().deptDepartmentTicketTags) },
      false,
      'dept/cancelDepartmentTicketTagsToClone',
    ),
  deptClearDepartments: fieldReset(set, 'dept/clearDepartments', EMPTY),
  deptClearDepartmentError: fieldReset(set, 'dept/clearDepartmentError', { deptError: null }),

  // Writes its fields in a single set call, as the other batch setters do, so that subscribers do
  // not see a new department together with the former one's menu.
  deptSetDepartmentInitBatch: (
    batch: BatchOf<
      'departments' | 'selectedDepartment' | 'salesCategories' | 'isEmptyMenu' | 'isPackSaleScreen'
    >,
  ) => set(fieldsOf(batch), false, 'dept/setDepartmentInitBatch'),
  deptSetPackageInitBatch: (
    batch: BatchOf<'selectedDepartment' | 'isPackSaleScreen' | 'selfServiceTicketStatus'>,
  ) => set(fieldsOf(batch), false, 'dept/setPackageInitBatch'),
  deptSetTableScreenDeptBatch: (
    batch: BatchOf<
      'departments' | 'selectedDepartment' | 'salesCategories' | 'isEmptyMenu' | 'ticketTagGroups'
    >,
  ) => set(fieldsOf(batch), false, 'dept/setTableScreenDeptBatch'),
  /** An empty menu leaves the categories unchanged. */
  deptSetSaleScreenInit: ({
    salesCategories,
    ...batch
  }: Pick<
    DepartmentBatch,
    'departments' | 'selectedDepartment' | 'salesCategories' | 'isPackSaleScreen' | 'ticketTagGroups'
  >) =>
    set(
      fieldsOf(salesCategories.length > 0 ? { ...batch, salesCategories } : batch),
      false,
      'dept/setSaleScreenInit',
    ),

  deptFetchDepartments: (branchId?: string): Promise<SaleDepartment[] | null> =>
    requestAction(set, {
      ...REQUEST,
      label: 'dept/fetchDepartments/',
      // An empty branch id counts as missing too, since || skips it, and the session's selected
      // branch is used instead.
      send: () =>
        departmentService.getAllDepartments(
          'All',
          false,
          branchId || useBTMStore.getState().selectedBranch?.id,
        ),
      refused: 'Departmanlar alınamadı',
      read: normalizeDepartments,
      // Fills only an empty selection, with the first department or with null if the list is
      // empty. A department that is already selected stays the object it was and is not exchanged
      // for its fresh copy from the list.
      store: (departments, { deptSelectedDepartment }) => ({
        deptDepartments: departments,
        deptSelectedDepartment: deptSelectedDepartment ?? departments[0] ?? null,
      }),
    }),
  deptFetchSalesCategories: (departmentId: string): Promise<SalesCategory[] | null> =>
    requestAction(set, {
      ...REQUEST,
      label: 'dept/fetchSalesCategories/',
      // The service resolves to the bare menu, so it is wrapped in the answer shape that
      // requestAction is given elsewhere. A failing call rejects at the await, before success is
      // claimed.
      send: async () => ({
        success: true,
        status: 200,
        data: await saleDepartmentService.getSalesCategories(departmentId),
      }),
      refused: '',
      read: (menu) => menu.categories,
      store: (deptSalesCategories) => ({ deptSalesCategories }),
    }),
});

/**
 * Shared by both fetches, so the screen has one loading flag and one error for the two of them.
 */
const REQUEST = { loading: 'deptLoading', error: 'deptError' } as const;

/** The branch's departments and the selected one, with its menu and ticket tags. */
export const useDepartmentStore = createZopStore('Department', createDepartmentSlice, {
  excludedFields: Object.keys(INITIAL),
});

const clear = () => useDepartmentStore.getState().deptClearDepartments();
// Without the clear on a branch change, deptFetchDepartments would keep the former branch's
// department selected, because it does not replace an existing selection.
onSessionEnded(clear);
onBranchChanged(clear);
// The flag stays up until deptSetIsMenuOutdated(false) or a clear takes it down.
onSaleMenuChanged(() => useDepartmentStore.getState().deptSetIsMenuOutdated(true));

/** Only a hall department has tables. */
export const hasTablePlan = (departments: { type?: DepartmentType }[]): boolean =>
  departments.some(({ type }) => type === DepartmentType.AlaCarte);

/**
 * Returns copies, so the objects passed in keep their raw type. Anything that is not an array,
 * null included, gives an empty list, which lets the fetch use this directly to read an answer.
 */
export const normalizeDepartments = (departments: Department[] | null | undefined): SaleDepartment[] =>
  Array.isArray(departments)
    ? departments.map((department) => ({ ...department, type: toDepartmentType(department.type) }))
    : [];

const toSaleDepartment = (department: Department | null | undefined): SaleDepartment | null =>
  department ? { ...department, type: toDepartmentType(department.type) } : null;

/**
 * The lookup does not lower-case its input, so only these exact spellings match.
 */
const LOWER_CASE_NAMES: Record<string, DepartmentType> = {
  alacarte: DepartmentType.AlaCarte,
  package: DepartmentType.Package,
  takeaway: DepartmentType.Takeaway,
  onlinesystem: DepartmentType.OnlineSystem,
};

/** The server sends a number, a numeric string or a name. Unknown values count as table service. */
function toDepartmentType(type: Department['type'] | null | undefined): DepartmentType {
  // Numbers are not checked against the known types: 0 stays 0.
  if (typeof type === 'number') return type;
  // '2' gives 2, while a name such as 'Package' gives NaN, as does a missing type. NaN fails both
  // comparisons below and so goes on to the lookup by name.
  const number = Number(type ?? Number.NaN);
  // Works as long as AlaCarte is the lowest and OnlineSystem the highest type. '0' is below
  // AlaCarte's 1 and is therefore not taken as a number.
  if (number >= DepartmentType.AlaCarte && number <= DepartmentType.OnlineSystem) {
    return number as DepartmentType;
  }
  // 'takeaway' ends as 3 at the latest through the lower-case table; 'PACKAGE' is found in neither
  // lookup and becomes AlaCarte, 1.
  return normalizeDepartmentType(type) ?? LOWER_CASE_NAMES[type ?? ''] ?? DepartmentType.AlaCarte;
}

/** Maps the keys present in a batch to store fields. */
function fieldsOf(batch: Partial<DepartmentBatch>): Partial<DepartmentFields> {
  // These two are taken out because they need their types normalised; the others are copied as
  // they are.
  const { departments, selectedDepartment, ...plain } = batch;
  // Starts empty instead of with undefined values: { isPackSaleScreen: true } must yield that one
  // field, or merging the result would wipe the selected department.
  const fields: Partial<DepartmentFields> = {};
  if (departments !== undefined) fields.deptDepartments = normalizeDepartments(departments);
  // Null passes this check and clears the selection, whereas undefined leaves it alone.
  if (selectedDepartment !== undefined) fields.deptSelectedDepartment = toSaleDepartment(selectedDepartment);
  if (plain.salesCategories !== undefined) fields.deptSalesCategories = plain.salesCategories;
  if (plain.ticketTagGroups !== undefined) fields.deptTicketTagGroups = plain.ticketTagGroups;
  // Compared with undefined, not tested for truth, so that false can switch a flag off again.
  if (plain.isEmptyMenu !== undefined) fields.deptIsEmptyMenu = plain.isEmptyMenu;
  if (plain.isPackSaleScreen !== undefined) fields.deptIsPackSaleScreen = plain.isPackSaleScreen;
  if (plain.selfServiceTicketStatus !== undefined) {
    fields.deptSelfServiceTicketStatus = plain.selfServiceTicketStatus;
  }
  return fields;
}
