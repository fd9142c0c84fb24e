/*
 * Checks which rail buttons appear, in which order, and which of them are disabled. Each case
 * describes a situation as a small change to a saved table ticket seen by an administrator. The
 * helper railOf builds the ticket and context, runs the rule functions and reduces their buttons
 * to a list of ids. The first table compares that list as a whole; the second takes one right away
 * at a time and looks at the difference.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { allFlags, type Permission } from '@/core/session/rights/permissions';
import { DepartmentType } from '@/core/types/departmentType';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import {
  type RailContext,
  toActionVisibility,
  toNavigationVisibility,
  toRailActions,
  toTagActions,
} from './railRules';

const { AlaCarte, Package, Takeaway } = DepartmentType;

/**
 * The flag isSendDb separates the two kinds of line: a selected sent line offers void, waste and
 * split, an unsent one offers cancel instead.
 */
const sent = makeLine({ id: 'sent', isSendDb: true });
const unsent = makeLine({ transactionId: 'unsent', isNew: true });
/**
 * A second sent line, so that the default ticket keeps one when the first is selected.
 */
const OTHER = makeLine({ id: 'other', isSendDb: true });
/**
 * The explicit undefined is needed to overwrite the id that railOf sets by default.
 */
const NEW = { id: undefined, products: [] };
/**
 * The holder differs from the branch selected below, so the lock counts as someone else's. The
 * case "its own lock" names that branch and gets the same buttons as an unlocked ticket.
 */
const LOCKED = { isLocked: true, lockedBy: 'other' };

beforeEach(() => useBTMStore.setState({ selectedBranch: { id: 'branch' } as Branch }));

/**
 * Any field of the context can be overridden directly, next to the ticket's fields and the
 * selected lines.
 */
interface Situation extends Partial<RailContext> {
  ticket?: Partial<Ticket>;
  selection?: TicketItem[];
}

/** The ids of the shown buttons for an administrator on a saved table ticket; "!" marks a disabled one. */
function railOf({ ticket: fields, selection = [], ...changes }: Situation): string[] {
  // Three lines at 50 each match the default remaining amount of 150. A case that changes the
  // products has to set a fitting remaining amount itself.
  const products = [sent, unsent, OTHER];
  const ticket = makeTicket({ id: 'ticket', tableId: 'table', products, remainingAmount: 150, ...fields });
  // Optional buttons start switched off, so a case must ask for the terminal, the drawer or the
  // cancel actions. Line mode follows from the selection unless a case overrides it.
  const context: RailContext = {
    role: allFlags(true),
    departmentType: AlaCarte,
    departments: [{ type: AlaCarte }, { type: Package }],
    tagGroups: [{ id: 'guests', name: 'Kişi' } as TicketTagGroup],
    isLineMode: selection.length > 0,
    isPackSaleScreen: false,
    isTablet: true,
    canShowCancelTransactions: false,
    canCancelTicketAction: false,
    canUsePavo: false,
    pavoPartialStatus: false,
    hasCashDrawer: false,
    ...changes,
  };
  // The order is part of the result: actions first, then tag groups, then navigation such as "pkg"
  // and "back".
  return [
    ...toRailActions(toActionVisibility(ticket, selection, context)),
    ...toTagActions(context),
    ...toRailActions(toNavigationVisibility(ticket, context)),
  ].map(({ id, disabled }) => (disabled ? `!${id}` : id));
}

const TERMINAL = { canUsePavo: true, pavoPartialStatus: true };
/**
 * Has no department with tables, which makes selectTable disabled even for a recalled order.
 */
const TAKEAWAY = { departmentType: Takeaway, departments: [{ type: Takeaway }, { type: Package }] };

// Reading neighbouring rows together shows the rule behind them. A new ticket lacks the customer
// and invoice buttons of a saved one, and a single department removes "dept". With two lines
// selected, the quantity buttons disappear. Without any rights, "inc", "dec" and "edit" are what
// remains for a sent line.
test.each<[string, Situation, string]>([
  ['a saved ticket', {}, 'dept table cust note inv tag-guests'],
  ['a new ticket on a table', { ticket: NEW }, '!table note tag-guests'],
  ['a ticket without a table', { ticket: { tableId: null } }, 'selectTable cust note inv tag-guests'],
  ['a single department', { departments: [{ type: AlaCarte }] }, 'table cust note inv tag-guests'],
  [
    'a ticket with everything',
    {
      ...TERMINAL,
      ticket: { customerId: 'ali' },
      canShowCancelTransactions: true,
      canCancelTicketAction: true,
      hasCashDrawer: true,
    },
    'dept table pavo custX note inv disc clTx clTk drawer tag-guests',
  ],
  ['a locked ticket', { ...TERMINAL, ticket: LOCKED }, '!table pavo note unlock tag-guests'],
  [
    'a locked ticket with a customer',
    { ticket: { ...LOCKED, customerId: 'ali' } },
    '!table note unlock tag-guests',
  ],
  ['its own lock', { ticket: { ...LOCKED, lockedBy: 'branch' } }, 'dept table cust note inv tag-guests'],
  ['a new takeaway order', { ...TAKEAWAY, ticket: NEW }, '!selectTable note pend tag-guests pkg'],
  [
    'a new takeaway order on a phone, in a branch with tables',
    { departmentType: Takeaway, ticket: NEW, isTablet: false },
    '!selectTable note pend tag-guests back',
  ],
  [
    'a recalled takeaway order',
    { departmentType: Takeaway, ticket: { tableId: null }, isTablet: false },
    'selectTable cust note inv pend tag-guests',
  ],
  [
    'the same, in a branch without tables',
    { ...TAKEAWAY, ticket: { tableId: null } },
    '!selectTable cust note inv pend tag-guests',
  ],
  ['a sent line', { selection: [sent] }, 'inc dec gift void waste edit split extra price'],
  [
    'the last unpaid line, whose buttons say why it must stay',
    {
      ticket: { products: [sent, OTHER], payments: [{ amount: 1 }], remainingAmount: 50 },
      selection: [sent],
    },
    'inc dec gift void waste edit split extra price',
  ],
  ['an unsent line', { selection: [unsent] }, 'inc dec gift cancel edit extra price'],
  ['a gifted line', { selection: [{ ...sent, isGifted: true }] }, 'inc dec undoGift cancel edit extra'],
  ['two lines with a combo menu', { selection: [sent, { ...unsent, isComboMenu: true }] }, 'gift edit extra'],
  ['a user whose rights are not loaded', { role: allFlags(false), selection: [sent] }, 'inc dec edit'],
])('the rail for %s', (_name, situation, expected) => {
  expect(railOf(situation).join(' ')).toBe(expected);
});

// Each row names a right, the one button that depends on it and a situation in which an
// administrator sees that button enabled. The discount needs the terminal settings, since the
// default situation does not show it.
test.each<[Permission, string, Situation]>([
  ['changeDepartment', 'dept', {}],
  ['changeTable', 'table', {}],
  ['selectCustomer', 'cust', {}],
  ['addDiscount', 'disc', TERMINAL],
  ['cancelTicket', 'clTk', { canCancelTicketAction: true }],
  ['cancelTicketLocked', 'unlock', { ticket: LOCKED }],
  ['addTicketLabel', 'tag-guests', {}],
  ['gifted', 'gift', { selection: [sent] }],
  ['cancel', 'void', { selection: [sent] }],
  ['waste', 'waste', { selection: [sent] }],
  ['cancelProduct', 'cancel', { selection: [unsent] }],
  ['splitTicketItem', 'split', { selection: [sent] }],
  ['addExtraProperty', 'extra', { selection: [sent] }],
  ['changeProductPrice', 'price', { selection: [sent] }],
])('a role without %s loses only "%s"', (right, id, situation) => {
  // The role keeps the other rights but loses isAdmin as well, so the test also shows that being
  // no administrator costs no further button.
  const rest = railOf({ ...situation, role: { ...allFlags(true), isAdmin: false, [right]: false } });
  // A button that turns from "table" into "!table" counts as lost here, because the two strings
  // differ.
  expect(railOf(situation).filter((each) => !rest.includes(each))).toEqual([id]);
  // Tells the two kinds of loss apart: without their right, the table and discount buttons stay
  // visible but disabled, and the others vanish.
  expect(rest.includes(`!${id}`)).toBe(id === 'table' || id === 'disc');
});
