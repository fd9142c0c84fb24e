/*
 * Joins the category, department, customer, user, table, ticket label and branch pages into one
 * store. Each page's factory receives tools bound to its own key and returns actions that are
 * spread flat into the store. A common reset restores every page and is passed to resetWithSession
 * at load time.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { BRANCH_PAGE, branchActions } from './branches';
import { CATEGORY_PAGE, categoryActions } from './categories';
import { CUSTOMER_PAGE, customerActions } from './customers';
import { DEPARTMENT_PAGE, departmentActions } from './departments';
import { TABLE_PAGE, tableActions } from './tables';
import { TICKET_LABEL_PAGE, ticketLabelActions } from './ticketLabels';
import { USER_PAGE, userActions } from './users';

/**
 * The keys must match those given to slice below, and the values are what the full reset returns
 * to.
 */
const INITIAL = {
  su2Category: CATEGORY_PAGE,
  su2Department: DEPARTMENT_PAGE,
  su2Customer: CUSTOMER_PAGE,
  su2User: USER_PAGE,
  su2Table: TABLE_PAGE,
  su2TicketLabel: TICKET_LABEL_PAGE,
  su2Branch: BRANCH_PAGE,
};

/**
 * Pages stay nested under their keys but actions do not, so two pages may share a field name such
 * as openMenuId, while an action name must be unique.
 */
export function createSettingsUI2Slice(set: StoreSet<typeof INITIAL>) {
  // The su2 prefix is the same one used by hand in the label of the full reset.
  const slice = sliceTools(set, 'su2', INITIAL);
  return {
    ...INITIAL,
    ...categoryActions(slice('su2Category')),
    ...departmentActions(slice('su2Department')),
    ...customerActions(slice('su2Customer')),
    ...userActions(slice('su2User')),
    ...tableActions(slice('su2Table')),
    ...ticketLabelActions(slice('su2TicketLabel')),
    ...branchActions(slice('su2Branch')),
    resetSettingsUI2State: fieldReset(set, 'su2/resetAll', INITIAL),
  };
}

/** Page and dialog state of the category, department, customer, user, table, label and branch settings. */
export const useSettingsUI2Store = createZopStore('SettingsUI2', createSettingsUI2Slice, {
  excludedFields: Object.keys(INITIAL),
});

// Must follow the creation of the store, since the reset action is read from its state.
resetWithSession(useSettingsUI2Store.getState().resetSettingsUI2State);
