/*
 * Keeps the state of the ticket label settings page, where a label group is edited together with
 * its tags and seven switches. The add and edit forms have one shape and parallel actions. Tags
 * are replaced as a complete list, while a switch is set by its position, so the order of the
 * switches is part of the data's meaning.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import { type FormName, MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * A row without an id is one added in the dialog and not yet stored, so the id cannot serve as a
 * key for all rows.
 */
export interface TicketLabelTagRow {
  /** Set only for a tag that the server has. */
  id?: string;
  name: string;
  note: string;
  phoneNumber: string;
  /** 1 rate, 2 amount. */
  serviceFree: number | null;
  price: number;
  count: number;
}

/**
 * The three codes start as null, meaning nothing is chosen yet. Properties must keep its length
 * and order, because callers address a switch by number: index 1 is terminalActive.
 */
const TAG_GROUP_FORM = {
  name: '',
  /** 1 Person, 2 Courier, 3 ServiceFree, 4 Discount, 5 Other. */
  groupType: null as number | null,
  /** 1 Number, 2 String. */
  numeratorType: null as number | null,
  /** 1 Refresh, 2 CloseTicket, 3 GetPayment, 4 UpdateWaiter. */
  actionType: null as number | null,
  /** posActive, terminalActive, forceValue, excludeInReports, useWithPermission, freeTagging, saveFreeTags. */
  properties: [false, false, false, false, false, false, false],
  tags: [] as TicketLabelTagRow[],
  nameError: false,
  groupTypeError: false,
};
/**
 * Used for both dialogs, since their forms have the same fields.
 */
export type TicketLabelForm = typeof TAG_GROUP_FORM;

/**
 * Both forms start from the same object, properties array included, so a switch may be changed
 * only through the actions below.
 */
export const TICKET_LABEL_PAGE = {
  /** Searches the groups' names. */
  searchUser: '',
  selectedTicketTagGroupId: NO_ID,
  selectedGroupIdForEdit: NO_ID,
  showAddModal: false,
  showEditModal: false,
  activeMenu: NO_ID,
  menuPosition: MENU_POSITION,
  addForm: TAG_GROUP_FORM,
  editForm: TAG_GROUP_FORM,
};

/**
 * Builds the page's actions; a small local helper is needed first because the switches are set by
 * index, which the general tools do not cover.
 */
export function ticketLabelActions({
  setters,
  setIn,
  mergeInto,
  reset,
  edit,
}: SliceTools<typeof TICKET_LABEL_PAGE>) {
  // The form is fixed when the action is built, so the caller passes only index and value.
  const setProperty = (label: string, form: FormName) =>
    edit(label, (page, { index, value }: { index: number; value: boolean }) => {
      // The check keeps the list at seven entries. Index 1 exists and is set, whereas 7 would
      // append an eighth switch and -1 would create a stray property on the array, so both are
      // ignored.
      if (index in page[form].properties) page[form].properties[index] = value;
    });

  // Tags have their own setter that takes the full list, so adding or removing one tag means
  // passing a new array. A form reset turns all switches off and drops the tags, but leaves
  // selectedGroupIdForEdit as it was.
  return {
    ...setters({
      setTicketLabelSettSearchUser: ['searchUser', 'setTLSearch'],
      setTicketLabelSettSelectedId: ['selectedTicketTagGroupId', 'setTLSelectedId'],
      setTicketLabelSettGroupIdForEdit: ['selectedGroupIdForEdit', 'setTLEditId'],
      setTicketLabelSettShowAddModal: ['showAddModal', 'setTLAddModal'],
      setTicketLabelSettShowEditModal: ['showEditModal', 'setTLEditModal'],
      setTicketLabelSettActiveMenu: ['activeMenu', 'setTLActiveMenu'],
      setTicketLabelSettMenuPosition: ['menuPosition', 'setTLMenuPos'],
    }),
    setTicketLabelSettAddFormField: mergeInto('setTLAddForm', 'addForm'),
    setTicketLabelSettAddFormTags: setIn('setTLAddTags', 'addForm', 'tags'),
    setTicketLabelSettAddFormProperty: setProperty('setTLAddProp', 'addForm'),
    resetTicketLabelSettAddForm: reset('resetTLAddForm', 'addForm'),
    setTicketLabelSettEditFormField: mergeInto('setTLEditForm', 'editForm'),
    setTicketLabelSettEditFormTags: setIn('setTLEditTags', 'editForm', 'tags'),
    setTicketLabelSettEditFormProperty: setProperty('setTLEditProp', 'editForm'),
    resetTicketLabelSettEditForm: reset('resetTLEditForm', 'editForm'),
    resetTicketLabelSettState: reset('resetTL'),
  };
}
