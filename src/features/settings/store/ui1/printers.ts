/*
 * Supplies state and actions for three pages: printers, printer templates and redirections. Each
 * page has its own starting object and an action factory that receives the slice tools for it.
 * Most actions set one field; the template page adds a dialog that assigns a template to branches,
 * and the redirection page keeps open and closed states by key. Each factory also offers a reset
 * of its page.
 */
import { patch, removeAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { TemplateBranchAssignment } from '@/data/printers/templateTypes';
import { NO_ID } from '../sharedFields';

export const PRINTER_PAGE = {
  searchText: '',
  showAddModal: false,
  showEditModal: false,
  selectedPrinterId: NO_ID,
  menuPrinterId: NO_ID,
};

export const printerActions = ({ setters, reset }: SliceTools<typeof PRINTER_PAGE>) => ({
  ...setters({
    setPrinterSettSearchText: ['searchText', 'setPrinterSearchText'],
    setPrinterSettShowAddModal: ['showAddModal', 'setPrinterAddModal'],
    setPrinterSettShowEditModal: ['showEditModal', 'setPrinterEditModal'],
    setPrinterSettSelectedId: ['selectedPrinterId', 'setPrinterSelectedId'],
    setPrinterSettMenuPrinterId: ['menuPrinterId', 'setPrinterMenuId'],
  }),
  resetPrinterSettState: reset('resetPrinter'),
});

/**
 * The assignment dialog at rest. It is part of the page's starting state and is written again on
 * both opening and closing, so one template's branches, search text or saving flag cannot carry
 * over to the next. A new field of the dialog belongs here for that reason.
 */
const CLOSED_ASSIGNMENT = {
  assignModalOpen: false,
  assignTemplateId: NO_ID,
  assignSearchText: '',
  assignSelectedBranches: [] as TemplateBranchAssignment[],
  assignInitialized: false,
  assignSaving: false,
};

export const TEMPLATE_PAGE = {
  searchText: '',
  addModalOpen: false,
  editModalOpen: false,
  selectedTemplateId: NO_ID,
  menuTemplateId: NO_ID,
  ...CLOSED_ASSIGNMENT,
};

/**
 * Opening the dialog first restores its resting values and then sets the open flag and template
 * id, which must come after the spread to win over it. Branches are therefore chosen or loaded
 * after opening, not before.
 */
export const templateActions = ({ setters, reset, edit }: SliceTools<typeof TEMPLATE_PAGE>) => ({
  ...setters({
    setPrtTplSettSearchText: ['searchText', 'setPrtTplSearchText'],
    setPrtTplSettAddModalOpen: ['addModalOpen', 'setPrtTplAddModal'],
    setPrtTplSettEditModalOpen: ['editModalOpen', 'setPrtTplEditModal'],
    setPrtTplSettSelectedId: ['selectedTemplateId', 'setPrtTplSelectedId'],
    setPrtTplSettMenuTemplateId: ['menuTemplateId', 'setPrtTplMenuId'],
    setPrtTplSettAssignSearchText: ['assignSearchText', 'setPrtTplAssignSearch'],
    setPrtTplSettAssignBranches: ['assignSelectedBranches', 'setPrtTplAssignBranches'],
    setPrtTplSettAssignInitialized: ['assignInitialized', 'setPrtTplAssignInitialized'],
    setPrtTplSettAssignSaving: ['assignSaving', 'setPrtTplAssignSaving'],
  }),
  openPrtTplSettAssignModal: edit('openPrtTplAssignModal', (page, assignTemplateId: string) =>
    patch(page, { ...CLOSED_ASSIGNMENT, assignModalOpen: true, assignTemplateId }),
  ),
  closePrtTplSettAssignModal: edit('closePrtTplAssignModal', (page) => patch(page, CLOSED_ASSIGNMENT)),
  togglePrtTplSettAssignBranch: edit('togglePrtTplAssignBranch', (page, branchId: string) => {
    const branches = page.assignSelectedBranches;
    // Gives -1 for a branch that is not selected yet, which the next line takes as the sign to add
    // it.
    const index = branches.findIndex((branch) => branch.branchId === branchId);
    // A branch starts without the right to edit. Deselecting removes its whole entry, so selecting
    // it again brings canEdit back as false even if it was true.
    if (index < 0) branches.push({ branchId, canEdit: false });
    else removeAt(branches, index);
  }),
  togglePrtTplSettAssignBranchCanEdit: edit('togglePrtTplAssignBranchCanEdit', (page, id: string) => {
    const branch = page.assignSelectedBranches.find(({ branchId }) => branchId === id);
    // An unselected branch is ignored; it has to be added before its right can be switched.
    if (branch) branch.canEdit = !branch.canEdit;
  }),
  resetPrtTplSettState: reset('resetPrtTpl'),
});

/**
 * Both maps start empty and gain a key when it is first toggled, or are replaced as a whole by
 * their setters.
 */
export const REDIRECTION_PAGE = {
  selectedFilterPrinterId: NO_ID,
  /** Keyed by printer, template, department and category id, joined by "-". A missing key is collapsed. */
  categoryCollapseStates: {} as Record<string, boolean>,
  templateMenuStates: {} as Record<string, boolean>,
  showAddModal: false,
  showEditModal: false,
};

export const redirectionActions = ({ setters, reset, edit }: SliceTools<typeof REDIRECTION_PAGE>) => ({
  ...setters({
    setPrtRedirSettFilterPrinterId: ['selectedFilterPrinterId', 'setPrtRedirFilterId'],
    setPrtRedirSettCategoryCollapseStates: ['categoryCollapseStates', 'setPrtRedirCollapseStates'],
    setPrtRedirSettTemplateMenuStates: ['templateMenuStates', 'setPrtRedirTplMenuStates'],
    setPrtRedirSettShowAddModal: ['showAddModal', 'setPrtRedirAddModal'],
    setPrtRedirSettShowEditModal: ['showEditModal', 'setPrtRedirEditModal'],
  }),
  togglePrtRedirSettCategoryCollapse: edit('togglePrtRedirCollapse', (page, key: string) => {
    // A missing key counts as true, so the first toggle stores false and expands the category; the
    // second stores true. Without the fallback the first toggle would store true and the category
    // would stay collapsed.
    page.categoryCollapseStates[key] = !(page.categoryCollapseStates[key] ?? true);
  }),
  togglePrtRedirSettTemplateMenu: edit('togglePrtRedirTplMenu', (page, key: string) => {
    // Here a missing key counts as false, the opposite of the collapse states, so the first toggle
    // stores true.
    page.templateMenuStates[key] = !page.templateMenuStates[key];
  }),
  resetPrtRedirSettState: reset('resetPrtRedir'),
});
