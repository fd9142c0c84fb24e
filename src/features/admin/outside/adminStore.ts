/*
 * Builds the single store behind the administration pages: company and user lists, dialog flags,
 * filters, terminals, releases and support tickets. INITIAL_PAGES supplies the starting state, the
 * defaults given to the slice tools and the field names passed as excludedFields. A newly loaded
 * list is written to a full field and a shown field together, while the later setters replace just
 * the shown one, so the full list survives a search or sort. When the session ends, the store is
 * put back to INITIAL_PAGES.
 */
import type { Branch } from '@/core/session/btmStore';
import { onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { patch, toggle } from '@/core/store/draftLists';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import type { AdminCompany, AdminUser, CompanyPreRegistration } from '@/data/admin/outside/adminTypes';
import { type AdminFields, INITIAL_PAGES } from './adminFields';

/**
 * Taken from the keys of the flags, so a dialog added to adminModals can be opened and closed
 * without a change here, and a misspelled name does not compile.
 */
type ModalName = keyof AdminFields['adminModals'];

/**
 * The initial fields are spread first, so an action whose key equals a field name would replace
 * that field. Keep the two sets of names apart.
 */
export function createAdminSlice(set: StoreSet<AdminFields>) {
  // Each slice(...) call picks one top-level field. The callbacks given to edit get that field's
  // state first and the arguments of the action after it.
  const slice = sliceTools(set, 'admin', INITIAL_PAGES);
  // Holds three pairs of lists. For companies and pre-registrations the full list is the "temp"
  // field; for users it is userList, and filteredUserList is the shown one.
  const lists = slice('adminCompaniesPage');
  const modals = slice('adminModals');
  // Closing a dialog here resets its flag to the initial value instead of writing false, so
  // addBranch and editBranch must start as false. The selected branch and currency are not part of
  // that reset.
  const branches = slice('adminCompanyBranches');
  // The branch's id and name are stored as two separate fields, so a later rename of the branch
  // does not reach selectedBranchName.
  const terminal = slice('adminTerminal');
  // Expanded releases are kept as a list of ids toggled one at a time, so several can be expanded
  // together.
  const releases = slice('adminVersionReleasePage');
  // The ticket list and the ticket detail are separate slices, so resetting one leaves the other
  // as it is.
  const tickets = slice('adminSupportTicketList');

  // clearAdminState takes the same INITIAL_PAGES that is spread here, so a field added there gets
  // its starting value and is cleared at the end of a session too.
  return {
    ...INITIAL_PAGES,

    setAdminCompanies: lists.edit('setCompanies', (page, list: AdminCompany[]) =>
      patch(page, { getAllCompanies: list, tempGetAllCompanies: list }),
    ),
    setAdminGetAll: lists.edit('setGetAll', (page, list: CompanyPreRegistration[]) =>
      patch(page, { getAll: list, tempGetAll: list }),
    ),
    setAdminUserList: lists.edit('setUserList', (page, list: AdminUser[]) =>
      patch(page, { userList: list, filteredUserList: list }),
    ),
    // These set the shown lists, although the fields named "temp" hold the full ones.
    ...lists.setters({
      setAdminTempCompanies: 'getAllCompanies',
      setAdminTempGetAll: 'getAll',
      setAdminFilteredUserList: 'filteredUserList',
    }),

    openAdminModal: modals.edit('openModal', (flags, name: ModalName) => patch(flags, { [name]: true })),
    closeAdminModal: modals.edit('closeModal', (flags, name: ModalName) => patch(flags, { [name]: false })),

    ...branches.setters({
      setAdminSelectedBranch: 'selectedBranch',
      setAdminSelectedCurrency: 'selectedCurrency',
    }),
    openAdminAddBranchModal: branches.edit('openAddBranchModal', (it) => patch(it, { addBranch: true })),
    closeAdminAddBranchModal: branches.reset('closeAddBranchModal', 'addBranch'),
    openAdminEditBranchModal: branches.edit('openEditBranchModal', (it) => patch(it, { editBranch: true })),
    closeAdminEditBranchModal: branches.reset('closeEditBranchModal', 'editBranch'),

    setAdminSelectedTerminalBranch: terminal.edit(
      'setSelectedTerminalBranch',
      (it, branch: Pick<Branch, 'id' | 'name'>) =>
        patch(it, { selectedBranchId: branch.id, selectedBranchName: branch.name }),
    ),
    ...terminal.setters({ setAdminSelectedTerminal: 'selectedTerminal' }),
    openAdminTerminalAddModal: terminal.edit('openTerminalAddModal', (it) =>
      patch(it, { terminalAdd: true }),
    ),
    closeAdminTerminalAddModal: terminal.reset('closeTerminalAddModal', 'terminalAdd'),
    openAdminTerminalEditModal: terminal.edit('openTerminalEditModal', (it) =>
      patch(it, { terminalEdit: true }),
    ),
    closeAdminTerminalEditModal: terminal.reset('closeTerminalEditModal', 'terminalEdit'),

    ...fieldSetters(set, 'admin', {
      setAdminMasterPasswordEntered: 'adminMasterPasswordEntered',
      setAdminSearchText: 'adminSearchText',
      setAdminSelectedCompany: 'adminSelectedCompany',
      setAdminSelectedTab: 'adminSelectedTab',
      setAdminSelectedAlphaSort: 'adminSelectedAlphaSort',
      setAdminSelectedDateSort: 'adminSelectedDateSort',
      setAdminSelectedSegmentation: 'adminSelectedSegmentation',
      setAdminAccordionActiveIndex: 'adminAccordionActiveIndex',
    }),

    setAdminPavoModalField: slice('adminPavoModal').merge('setPavoModalField'),
    resetAdminPavoModal: slice('adminPavoModal').reset('resetPavoModal'),

    setAdminVersionReleasePageField: releases.merge('setVersionReleasePageField'),
    toggleAdminVersionReleaseExpand: releases.edit('toggleVersionReleaseExpand', (page, id: string) =>
      toggle(page.expandedReleaseIds, id),
    ),
    resetAdminVersionReleasePage: releases.reset('resetVersionReleasePage'),

    setAdminSupportTicketListField: tickets.merge('setSupportTicketListField'),
    mergeAdminSupportTicketLocalSortOrders: tickets.mergeInto(
      'mergeSupportTicketLocalSortOrders',
      'localSortOrders',
    ),
    resetAdminSupportTicketList: tickets.reset('resetSupportTicketList'),
    setAdminSupportTicketDetailField: slice('adminSupportTicketDetail').merge('setSupportTicketDetailField'),
    resetAdminSupportTicketDetail: slice('adminSupportTicketDetail').reset('resetSupportTicketDetail'),

    clearAdminState: fieldReset(set, 'admin/clearState', INITIAL_PAGES),
  };
}

/** The lists, dialog flags and selections of the administration pages. */
export const useAdminStore = createZopStore('Admin', createAdminSlice, {
  excludedFields: Object.keys(INITIAL_PAGES),
});

// The store lives as long as the module, so without this the next user would find the previous
// one's companies, search text and adminMasterPasswordEntered.
onSessionEnded(() => useAdminStore.getState().clearAdminState());
