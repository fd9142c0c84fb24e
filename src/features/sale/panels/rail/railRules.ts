/*
 * Decides which buttons the rail offers for a ticket. Two rule sets, one for the ticket as a whole
 * and one for selected lines, each yield a flat map from button name to shown, hidden or
 * 'disabled', and the line mode flag picks the set that applies. Navigation buttons have a map of
 * their own, while tag buttons skip the maps because their number depends on the department data.
 * toRailActions turns a finished map into button descriptions, so a caller can compare maps before
 * it creates any objects.
 */
import { ButtonRole, buttonRoleControl, type RoleFlags } from '@/core/session/rights/permissions';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { toLineRules } from '@/features/sale/saleRules';
import { hasTablePlan } from '@/features/ticket/departmentStore';
import { findPaymentObstacle } from '@/features/ticket/lines/useTicketItemValidation';
import { isLockedByOther } from '@/features/ticket/sending/sameBill';
import { RAIL_BUTTONS, type RailAction, type RailButtonName } from './railButtons';

/** What the rules depend on besides the ticket and the selection. */
export interface RailContext {
  role: RoleFlags;
  departmentType?: DepartmentType;
  departments: { type?: DepartmentType }[];
  tagGroups: TicketTagGroup[];
  isLineMode: boolean;
  isPackSaleScreen: boolean;
  isTablet: boolean;
  canShowCancelTransactions: boolean;
  canCancelTicketAction: boolean;
  canUsePavo: boolean;
  pavoPartialStatus: boolean;
  hasCashDrawer: boolean;
}

/** Whether each button is shown. Flat, so that a selector can compare it shallowly. */
type Visibility = Partial<Record<RailButtonName, boolean | 'disabled'>>;

export const toActionVisibility = (ticket: Ticket, selection: TicketItem[], context: RailContext) =>
  context.isLineMode ? lineMode(ticket, selection, context) : ticketMode(ticket, context);

export function toNavigationVisibility(ticket: Ticket, context: RailContext): Visibility {
  // Any one of the three is enough. A takeaway order with lines but no id still counts as idle,
  // while a stored, unpaid one with two lines does not, which hides both navigation buttons.
  const isIdle = !ticket.id || !ticket.products.length || Boolean(ticket.isPaid);
  const showTakeAwayNavButtons = context.departmentType === DepartmentType.Takeaway && isIdle;
  const isPackageExist =
    context.departments.some(({ type }) => type === DepartmentType.Package) &&
    !hasTablePlan(context.departments);
  return {
    pkg: showTakeAwayNavButtons && isPackageExist,
    back: showTakeAwayNavButtons && !context.isPackSaleScreen && !context.isTablet,
  };
}

/** The shown buttons, in the order of the rules. */
export const toRailActions = (visibility: Visibility): RailAction[] =>
  (Object.keys(visibility) as RailButtonName[])
    .filter((id) => visibility[id])
    .map((id) => ({ id, ...RAIL_BUTTONS[id], disabled: visibility[id] === 'disabled' }));

/**
 * Each group carries itself in `run`, so the handler receives the group and needs no lookup by id.
 * A group with id 7 becomes the button `tag-7`.
 */
export function toTagActions({ role, isLineMode, tagGroups }: RailContext): RailAction[] {
  if (isLineMode || !buttonRoleControl(ButtonRole.AddTicketLabel, role)) return [];
  return tagGroups.map((group) => ({ id: `tag-${group.id}`, label: group.name, icon: 'Tag', run: group }));
}

function ticketMode(ticket: Ticket, context: RailContext): Visibility {
  const { role, departmentType } = context;
  const may = (right: ButtonRole) => buttonRoleControl(right, role);
  const isLocked = isLockedByOther(ticket);
  const hasLines = ticket.products.length > 0;
  const isEditable = hasLines && !isLocked;
  const isMovable = Boolean(ticket.id) && !isLocked;
  const hasTable = Boolean(ticket.tableId);
  // A package or takeaway sale offers choosing a table even if the ticket already has one.
  const choosesTable = isPackageOrTakeaway(departmentType) || !hasTable;
  // This is true or 'disabled' but never false, so exactly one of `selectTable` and `table`
  // appears below, greyed out when the ticket has no id, is locked, or the role or table plan is
  // missing.
  const table = isMovable && role.changeTable && hasTablePlan(context.departments) ? true : 'disabled';
  // Moving an entry moves its button, since toRailActions walks the keys in this order. `disc` has
  // three states: hidden without `pavoPartialStatus` or an editable ticket, greyed out without the
  // right, otherwise active.
  return {
    dept: isMovable && hasTable && context.departments.length > 1 && may(ButtonRole.ChangeDepartment),
    selectTable: choosesTable && table,
    table: !choosesTable && table,
    pavo: hasLines && context.canUsePavo,
    cust: isEditable && !ticket.customerId && may(ButtonRole.SelectCustomer),
    custX: Boolean(ticket.customerId) && !isLocked,
    note: true,
    inv: isEditable,
    disc: isEditable && context.pavoPartialStatus && (may(ButtonRole.AddDiscount) || 'disabled'),
    clTx: context.canShowCancelTransactions,
    clTk: context.canCancelTicketAction && may(ButtonRole.CancelTicket),
    pend: departmentType === DepartmentType.Takeaway,
    unlock: isLocked && may(ButtonRole.CancelTicketLocked),
    drawer: context.hasCashDrawer,
  };
}

function lineMode(ticket: Ticket, selection: TicketItem[], { role }: RailContext): Visibility {
  const may = (right: ButtonRole) => buttonRoleControl(right, role);
  // Takes the bill as a parameter so that the same selection can also be judged against a copy of
  // the ticket without payments.
  const rulesOf = (bill: Ticket) =>
    toLineRules({ ticket: bill, selectedTicketItems: selection, userRole: role });
  const rules = rulesOf(ticket);
  // The length check is needed because `some` is false for an empty selection, which would
  // otherwise count as steppable.
  const canStep = selection.length > 0 && !selection.some((line) => line.isComboMenu);
  // After a payment these buttons stay, and show why the dish cannot be taken off.
  const states = findPaymentObstacle(ticket, selection)
    ? rulesOf({ ...ticket, payments: [], remainingAmount: 0 })
    : rules;
  // Both gift buttons need this, and whether the lines are gifts already decides between them, so
  // they never appear together.
  const canGift = states.canGiftItems();
  return {
    inc: canStep,
    dec: canStep,
    gift: canGift && !rules.isAllSelectedGifted(),
    undoGift: canGift && rules.isAllSelectedGifted(),
    void: states.canVoidItems(),
    waste: states.canWasteItems(),
    cancel: rules.canCancelItems(),
    edit: true,
    split: rules.canSplitItems(),
    extra: may(ButtonRole.AddExtraProperty),
    price: !rules.isChangePriceDisabled() && may(ButtonRole.ChangeProductPrice),
  };
}
