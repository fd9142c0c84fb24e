/*
 * Checks the rules for line actions by calling `lineActionRules` directly, without rendering a
 * hook. `allowed` builds a ticket and a selection, asks each rule and joins the names of the
 * permitted actions into one string, which the first table compares with the expected one. The
 * second table covers only the change of table, which depends on the ticket and the place, not on
 * the selection.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { allFlags } from '@/core/session/rights/permissions';
import { ServiceFreeType, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { lineActionRules } from './useTicketItemValidation';

const line = (fields: Partial<TicketItem> = {}) => makeLine({ id: 'a', isSendDb: true, ...fields });
const sent = line();
const unsent = line({ isSendDb: false });
const gifted = line({ isGifted: true });
const returned = line({ isReturned: true });
const half = line({ price: 10, quantity: 5, stateQuantity: 2 });
const tenPercentFee = {
  ticketTagGroupId: 'g',
  ticketTagGroupType: TicketTagGroupType.ServiceFree,
  serviceFreeType: ServiceFreeType.Round,
  note: '10',
};
/**
 * Any entry in `payments` makes the ticket count as partly paid; the amount is not compared with
 * the remaining one.
 */
const paidPart = { payments: [{ amount: 1 }] };

const COOK = allFlags(false);
const CASHIER = {
  ...COOK,
  gifted: true,
  cancel: true,
  waste: true,
  cancelProduct: true,
  splitTicketItem: true,
};
/**
 * Has no other flag set, so what it is allowed comes from `isAdmin` alone.
 */
const ADMIN = { ...COOK, isAdmin: true };

const ACTIONS = {
  gift: 'canGiftItems',
  undo: 'canUndoGiftItems',
  void: 'canVoidItems',
  waste: 'canWasteItems',
  cancel: 'canCancelItems',
  split: 'canSplitItems',
} as const;

/** The actions allowed on the first `count` lines. The remaining amount is 200 by default. */
function allowed(
  lines: TicketItem[],
  count: number,
  fields: Partial<Ticket> = {},
  userRole: object | null = CASHIER,
) {
  // The selected lines are also the first lines of the ticket, so a `count` equal to their number
  // selects the whole ticket.
  const rules = lineActionRules({
    selectedTicketItems: lines.slice(0, count),
    ticket: { id: 't', products: lines, totalAmount: 200, remainingAmount: 200, ...fields },
    userRole: userRole as typeof CASHIER | null,
    isLocked: false,
  });
  // Names come out in the order of `ACTIONS`, so the expected strings must follow it.
  return Object.entries(ACTIONS)
    .flatMap(([action, rule]) => (rules[rule]() ? action : []))
    .join(' ');
}

// The amounts sit right at the limits. A line of 50 with 50 left may not be voided, and after a
// payment not gifted or wasted either; with 50.01 left, all of these are allowed again. A ten
// percent fee makes the line worth 55, more than the 54 left, so splitting is refused too. For
// part of a line, 2 × 10 = 20 may be split off when 20 is left but not when 19.99 is, and with the
// fee 22 exceeds 21.99. Unknown rights permit gift, void and waste, but not splitting, which needs
// a known right.
test.each([
  ['nothing is selected', allowed([sent], 0), ''],
  ['a sent line', allowed([sent, sent], 1), 'gift void waste split'],
  ['an administrator', allowed([sent, sent], 1, {}, ADMIN), 'gift void waste split'],
  ['no rights', allowed([sent, unsent], 1, {}, COOK), ''],
  ['no rights, an unsent line', allowed([unsent, sent], 1, {}, COOK), ''],
  ['rights that are not known yet', allowed([sent, sent], 1, {}, null), 'gift void waste'],
  ['an unsent line', allowed([unsent, sent], 1), 'gift cancel'],
  ['all lines of a new ticket', allowed([unsent, unsent], 2, { id: undefined }), 'gift cancel'],
  ['a gifted line', allowed([gifted, sent], 1), 'gift undo cancel'],
  ['a gifted and an open line', allowed([gifted, sent], 2), ''],
  ['a returned line', allowed([returned, sent], 1), 'cancel'],
  ['a paid ticket', allowed([gifted, sent], 1, { isPaid: true }), 'cancel'],
  ['a served line of a paid ticket', allowed([sent, sent], 1, { isPaid: true, remainingAmount: 0 }), ''],
  ['all that is left to pay', allowed([sent, gifted], 1, { remainingAmount: 50 }), 'gift waste split'],
  ['the same after a payment', allowed([sent, gifted], 1, { remainingAmount: 50, ...paidPart }), 'split'],
  ['the same, unsent', allowed([unsent, gifted], 1, { remainingAmount: 50, ...paidPart }), ''],
  [
    'a kuruş less',
    allowed([sent, gifted], 1, { remainingAmount: 50.01, ...paidPart }),
    'gift void waste split',
  ],
  [
    'all that is left to pay with its fee',
    allowed([sent, gifted], 1, { remainingAmount: 54, tags: [tenPercentFee], ...paidPart }),
    '',
  ],
  ['nothing left to pay', allowed([sent, gifted], 1, { remainingAmount: 0, ...paidPart }), 'gift void waste'],
  ['every line of the ticket', allowed([sent, sent], 2), 'gift void waste'],
  ['its only line', allowed([sent], 1), 'gift void waste'],
  ['the only line left after a split', allowed([sent, { ...sent, quantity: 0 }], 1), 'gift void waste'],
  ['its only line, of several units', allowed([half], 1), 'gift void waste split'],
  ['some of its last units', allowed([half], 1, { remainingAmount: 50 }), 'gift void waste split'],
  ['units worth what is left', allowed([half, sent], 1, { remainingAmount: 20 }), 'gift waste split'],
  ['units worth more', allowed([half, sent], 1, { remainingAmount: 19.99 }), 'gift waste'],
  [
    'units worth more with their fee',
    allowed([half, sent], 1, { remainingAmount: 21.99, tags: [tenPercentFee] }),
    'gift waste',
  ],
])('%s', (_case, actions, expected) => expect(actions).toBe(expected));

// A package order with lines may change its table even without an id. Without lines that exception
// does not apply, and the takeaway department then rules the change out.
test.each([
  { name: 'a new ticket', isLocked: false, can: false },
  { name: 'a saved ticket', id: 't', isLocked: false, can: true },
  { name: 'a locked ticket', id: 't', isLocked: true, can: false },
  { name: 'a new package order', isLocked: false, isPackageOrTakeAway: true, can: true },
  {
    name: 'an empty takeaway order',
    id: 't',
    products: [],
    isLocked: false,
    isPackageOrTakeAway: true,
    selfServiceTicketStatus: true,
    can: false,
  },
])('$name may change its table: $can', ({ id, products = [sent], can, ...place }) => {
  const ticket = makeTicket({ id, products });
  // `canChangeTable` is a plain value worked out during the call, unlike the rules above, which
  // are functions.
  expect(lineActionRules({ selectedTicketItems: [], ticket, ...place }).canChangeTable).toBe(can);
});
