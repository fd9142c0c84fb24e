/*
 * Checks which footer buttons are offered for a given ticket, role, set of payment types and sale
 * screen. Each table row changes a few fields of a default situation: one sent line, all rights,
 * three payment methods and no takeaway. The result of toFooterRules is flattened into a string of
 * the names that are true, and that string is compared with the last column.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { type FooterContext, toFooterRules } from './footerRules';

/**
 * Serves as the default line of each case. A row that lists its own products replaces it, which is
 * how the unsent and empty tickets arise.
 */
const sent = makeLine({ isSendDb: true });
const PAY = 'canPay canPayCash canPayCard canPayFoodCard';
const TAKEAWAY = { isTakeaway: true };
const PACKAGE_SCREEN = { ...TAKEAWAY, isPackSaleScreen: true };
const METHODS = ['Cash', 'CreditCard', 'FoodCard'];
/**
 * Fills in just an id and the method's value, hence the cast.
 */
const typeOf = (value: string) => ({ id: value, method: { value } }) as PaymentType;
/**
 * Starts from no rights at all, so a case holds exactly the rights it names.
 */
const withRights = (rights: Partial<RoleFlags>) => ({ role: { ...allFlags(false), ...rights } });

// The columns are the case name, ticket fields, context changes and expected names. An empty
// string means that no button is offered.
test.each<[string, Partial<Ticket>, Partial<FooterContext>, string]>([
  ['no lines', { products: [] }, {}, 'showsClose'],
  ['sent lines', {}, {}, `${PAY} showsClose`],
  ['an unsent line', { products: [makeLine(), sent] }, {}, `${PAY} showsSend`],
  ['a paid ticket', { isPaid: true }, TAKEAWAY, ''],
  ['only gifts', { products: [{ ...sent, isGifted: true }] }, {}, 'showsClose'],
  ['a discount above the total', { discounts: [{ discountType: 'Amount', value: 60 }] }, {}, 'showsClose'],
  [
    'a takeaway order on the house',
    { products: [makeLine({ isGifted: true })] },
    TAKEAWAY,
    'canHold showsSend',
  ],
  ['a takeaway order', { products: [makeLine()] }, TAKEAWAY, `${PAY} canHold`],
  [
    'a paid takeaway order that was reopened',
    { id: 'a', payments: [{ amount: 1000 }] },
    TAKEAWAY,
    'canHold showsClose',
  ],
  ['a recalled takeaway order', { id: 'held' }, TAKEAWAY, `${PAY} canHold`],
  ['a recalled order on the package screen', { id: 'held' }, PACKAGE_SCREEN, `${PAY} canHold showsClose`],
  ['an empty order on the package screen', { products: [] }, PACKAGE_SCREEN, ''],
  ['a role that may not take payments', {}, withRights({ cashPayment: true }), 'showsClose'],
  [
    'a cash-only role',
    {},
    withRights({ addPayment: true, cashPayment: true }),
    'canPay canPayCash showsClose',
  ],
  ['a branch that takes no cards', {}, { paymentTypes: [typeOf('Cash')] }, 'canPay canPayCash showsClose'],
  [
    'a card-only role',
    {},
    withRights({ addPayment: true, creditCardPayment: true }),
    'canPay canPayCard showsClose',
  ],
])('the footer buttons for %s', (_name, fields, context, expected) => {
  // The row's fields and context are spread last, so they win over the defaults.
  const rules = toFooterRules(makeTicket({ products: [sent], ...fields }), {
    role: allFlags(true),
    paymentTypes: METHODS.map(typeOf),
    isTakeaway: false,
    isPackSaleScreen: false,
    ...context,
  });
  // Object.entries keeps the order in which toFooterRules lists its keys, so the expected strings
  // must follow that order.
  const offered = Object.entries(rules).flatMap(([name, isOffered]) => (isOffered ? name : []));
  expect(offered.join(' ')).toBe(expected);
});
