/*
 * Keeps the state of the table settings page, covering tables and the areas they belong to. Dialog
 * flags and the open menu are plain fields, while each dialog has its own form with a reset. Area
 * editing works on a list in the form: the list is set first, then single areas are updated or
 * removed by id, and nothing here writes the result anywhere else.
 */
import { patch, removeById } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * One row of the area dialog's working list, identified by id; order is stored data and is not
 * recalculated when a row is removed.
 */
export interface EditableRegion {
  id: string;
  name: string;
  isActive: boolean;
  order: number;
}

/**
 * The edit form for areas holds a list because that dialog edits several at once, unlike the add
 * form, which takes a single name. The error flags and the saving flag belong to their forms and
 * are cleared with them.
 */
export const TABLE_PAGE = {
  searchText: '',
  showAddTable: false,
  showAddMultipleTables: false,
  showEditTable: false,
  showAddRegion: false,
  showEditRegion: false,
  showSortTable: false,
  showSortRegion: false,
  menuOpen: NO_ID,
  menuPosition: MENU_POSITION,
  addTableForm: { tableName: '', tableCount: 1, tableNameError: false, maxValueError: false },
  editTableForm: { tableName: '', isActive: true },
  addRegionForm: { regionName: '', regionNameError: false },
  editRegionForm: { editableRegions: [] as EditableRegion[], saving: false },
};
/**
 * Taken from the page's initial value, so the table count and both error flags are part of the
 * type.
 */
export type AddTableForm = typeof TABLE_PAGE.addTableForm;

/**
 * The area setter replaces the complete working list, whereas update and remove touch one row of
 * it. Resetting the area form empties the list and clears the saving flag, so the areas must be
 * set again before the dialog is next used.
 */
export const tableActions = ({ setters, setIn, mergeInto, reset, edit }: SliceTools<typeof TABLE_PAGE>) => ({
  ...setters({
    setTableSettSearchText: ['searchText', 'setTblSearch'],
    setTableSettShowAddTable: ['showAddTable', 'setTblShowAdd'],
    setTableSettShowAddMultipleTables: ['showAddMultipleTables', 'setTblShowAddMulti'],
    setTableSettShowEditTable: ['showEditTable', 'setTblShowEdit'],
    setTableSettShowAddRegion: ['showAddRegion', 'setTblShowAddReg'],
    setTableSettShowEditRegion: ['showEditRegion', 'setTblShowEditReg'],
    setTableSettShowSortTable: ['showSortTable', 'setTblShowSort'],
    setTableSettShowSortRegion: ['showSortRegion', 'setTblShowSortReg'],
    setTableSettMenuOpen: ['menuOpen', 'setTblMenuOpen'],
    setTableSettMenuPosition: ['menuPosition', 'setTblMenuPos'],
  }),
  setTableSettAddFormField: mergeInto('setTblAddForm', 'addTableForm'),
  resetTableSettAddForm: reset('resetTblAddForm', 'addTableForm'),
  setTableSettEditFormField: mergeInto('setTblEditForm', 'editTableForm'),
  resetTableSettEditForm: reset('resetTblEditForm', 'editTableForm'),
  setTableSettAddRegionFormField: mergeInto('setTblAddRegForm', 'addRegionForm'),
  resetTableSettAddRegionForm: reset('resetTblAddReg', 'addRegionForm'),
  setTableSettEditableRegions: setIn('setTblEditRegions', 'editRegionForm', 'editableRegions'),
  updateTableSettEditableRegion: edit(
    'updateTblRegion',
    (page, change: { id: string; updates: Partial<EditableRegion> }) => {
      // Gives undefined for an unknown id, and patch then leaves the page as it is. With areas b
      // and c, an update for c changes only that row, and b stays the same object.
      const region = page.editRegionForm.editableRegions.find(({ id }) => id === change.id);
      patch(region, change.updates);
    },
  ),
  removeTableSettEditableRegion: edit('removeTblRegion', (page, id: string) =>
    removeById(page.editRegionForm.editableRegions, id),
  ),
  setTableSettEditRegionSaving: setIn('setTblRegSaving', 'editRegionForm', 'saving'),
  resetTableSettEditRegionForm: reset('resetTblEditReg', 'editRegionForm'),
  resetTableSettState: reset('resetTbl'),
});
