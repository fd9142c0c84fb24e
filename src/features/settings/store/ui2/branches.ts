/*
 * Keeps the state of the branch settings page, which shows branches and branch groups on two tabs.
 * Each tab has its own search text, selection and menu fields, and the group dialog has a form of
 * its own. Most actions replace a single field; changing the tab is the exception, since it writes
 * three fields together.
 */
import { patch } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * Named apart from the page so that the cast on activeTab admits both tabs and not just the
 * starting one.
 */
export type BranchTab = 'branches' | 'groups';

/**
 * The group form holds its defaults in place, so resetting it gives an empty name, the starting
 * colour, an active group and no branches.
 */
export const BRANCH_PAGE = {
  searchTerm: '',
  selectedBranchId: NO_ID,
  selectedCurrencyId: NO_ID,
  showEditModal: false,
  activeMenu: NO_ID,
  menuPosition: MENU_POSITION,
  activeTab: 'branches' as BranchTab,
  groupSearchTerm: '',
  selectedGroupId: NO_ID,
  showGroupModal: false,
  /** Null while the dialog creates a group. */
  editingGroupId: NO_ID,
  groupActiveMenu: NO_ID,
  groupMenuPosition: MENU_POSITION,
  groupForm: { name: '', color: '#ee403c', isActive: true, selectedBranchIds: [] as string[] },
};
/**
 * Derived from the initial value, so a field added to the form changes the type as well.
 */
export type BranchGroupForm = typeof BRANCH_PAGE.groupForm;

/**
 * Tab and searches change in one edit, so no state exists in which the new tab is shown with an
 * old search. With searches x and y, choosing groups leaves both empty and keeps selections and
 * dialogs as they were. The group form reset does not touch editingGroupId, which has to be set
 * separately.
 */
export const branchActions = ({ setters, mergeInto, reset, edit }: SliceTools<typeof BRANCH_PAGE>) => ({
  ...setters({
    setBranchSettSearchTerm: ['searchTerm', 'setBranchSearch'],
    setBranchSettSelectedId: ['selectedBranchId', 'setBranchId'],
    setBranchSettSelectedCurrencyId: ['selectedCurrencyId', 'setBranchCurrency'],
    setBranchSettShowEditModal: ['showEditModal', 'setBranchEditModal'],
    setBranchSettActiveMenu: ['activeMenu', 'setBranchMenu'],
    setBranchSettMenuPosition: ['menuPosition', 'setBranchMenuPos'],
    setBranchSettGroupSearchTerm: ['groupSearchTerm', 'setBranchGroupSearch'],
    setBranchSettSelectedGroupId: ['selectedGroupId', 'setBranchGroupId'],
    setBranchSettShowGroupModal: ['showGroupModal', 'setBranchGroupModal'],
    setBranchSettEditingGroupId: ['editingGroupId', 'setBranchEditGroupId'],
    setBranchSettGroupActiveMenu: ['groupActiveMenu', 'setBranchGroupMenu'],
    setBranchSettGroupMenuPosition: ['groupMenuPosition', 'setBranchGroupMenuPos'],
  }),
  setBranchSettActiveTab: edit('setBranchTab', (page, activeTab: BranchTab) =>
    patch(page, { activeTab, searchTerm: '', groupSearchTerm: '' }),
  ),
  setBranchSettGroupFormField: mergeInto('setBranchGroupForm', 'groupForm'),
  resetBranchSettGroupForm: reset('resetBranchGroupForm', 'groupForm'),
  resetBranchSettState: reset('resetBranch'),
});
