/*
 * Renders the payment gate hook with spies for the screen's setters and checks which starts are
 * refused, with which alert, and what an accepted start hands to the screen. The defaults are a
 * ticket of 100 at a table and one cash type, so a test names only the options it is about.
 * Outcomes are read from the setter calls and the collected alerts, and for a payment that waits
 * for tags also from the payment cart store.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { renderHook } from '@testing-library/react-native';
import type { RoleFlags } from '@/core/session/rights/permissions';
import { DepartmentType } from '@/core/types/departmentType';
import type { Product } from '@/data/menu/menuTypes';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { usePaymentCartStore } from '../paymentCartStore';
import type { PaymentGateOptions } from './gateTypes';
import { usePaymentGate } from './usePaymentOperations';

const CASH = { id: 'cash', name: 'Nakit', method: { id: 1, value: 'Cash' } };
const TICKET = makeTicket({ tableId: 'table', products: [makeLine({ price: 100 })], totalAmount: 100 });
const NO_TABLE = { ...TICKET, tableId: null };
const NO_TYPES = 'Ödeme türleri bulunamadı.';

/**
 * The right to take payments is on unless a case turns it off. The cast covers the flags that a
 * case leaves out.
 */
const role = (flags: Partial<RoleFlags>) => ({ userRole: { addPayment: true, ...flags } as RoleFlags });

/**
 * `fields` is spread last, so a test can replace any default. The operations come from the first
 * render and are called outside React.
 */
function openGate(fields: Partial<PaymentGateOptions>) {
  const spies = {
    setTicket: jest.fn(),
    setSelectedTicketItems: jest.fn(),
    setShowPaymentModal: jest.fn(),
    setSelectedTagGroup: jest.fn(),
    setShowTicketTagsModal: jest.fn(),
  };
  const options = {
    ticket: TICKET,
    paymentTypes: [CASH],
    ticketTagGroups: [],
    allProducts: [],
    ...spies,
    ...fields,
  };
  return {
    ...renderHook(() => usePaymentGate(options)).result.current,
    ...spies,
    alerts: hearAlerts(),
  };
}

// A case without a third entry expects the dialog to open. The admin has the same cash flag as the
// refused role before it, so only `isAdmin` makes the difference. The package, reopened and
// takeaway cases all use the ticket that is refused for having no table.
test.each<[string, Partial<PaymentGateOptions>, string?]>([
  ['a role without the right', role({ addPayment: false }), 'Ödeme alma yetkiniz bulunmamaktadır.'],
  ['a role that may use no type', role({ cashPayment: false }), NO_TYPES],
  ['an admin', role({ cashPayment: false, isAdmin: true })],
  ['a branch without types', { paymentTypes: [] }, NO_TYPES],
  ['no table', { ticket: NO_TABLE }, 'Masa seçilmeden ödeme yapılamaz.'],
  ['a package order', { ticket: NO_TABLE, isPackSaleScreen: true }],
  ['a reopened ticket', { ticket: { ...NO_TABLE, returnTicket: true } }],
  [
    'a takeaway order',
    { ticket: NO_TABLE, selectedDepartment: { id: 'd', name: '', type: DepartmentType.Takeaway } },
  ],
  [
    'a missing property',
    { allProducts: [{ id: 'tea', propertyGroups: [{ id: 'g', name: 'Şeker', minQuantity: 1 }] } as Product] },
    'Ürün: Çay - Şeker grubundan seçim yapılmalı',
  ],
])('with %s', async (_, fields, refusal = undefined) => {
  const gate = openGate(fields);
  // The second start shows that the first has released the lock.
  await gate.handlePayment();
  await gate.handlePayment();
  // With two starts a refusal is heard twice, or the dialog opens twice. A lock left over from the
  // first start would make the second return silently, and both counts would be too low.
  expect(gate.alerts).toEqual(refusal ? [refusal, refusal] : []);
  expect(gate.setShowPaymentModal).toHaveBeenCalledTimes(refusal ? 0 : 2);
});

test('a second tap, or a tap while the ticket is being sent, does nothing', async () => {
  const gate = openGate({});
  // The first call takes the lock before it awaits anything, so the second finds it held.
  await Promise.all([gate.handlePayment(), gate.handlePayment()]);
  // The gate's own lock is free again here, so it is the ticket lock that stops this tap.
  await withTicketLock(() => gate.handlePayment());
  expect(gate.setShowPaymentModal).toHaveBeenCalledTimes(1);
});

test('an other payment waits for a mandatory tag', async () => {
  const gate = openGate({
    paymentTypes: [{ ...CASH, code: 98 }],
    ticketTagGroups: [{ name: 'Kişi', forceValue: true } as TicketTagGroup],
  });
  await gate.handleOtherPayments();
  // The tag dialog opens in place of the payment dialog, and the store remembers that an other
  // payment is waiting.
  expect(gate.alerts).toEqual(['"Kişi" etiketi zorunludur. Lütfen bir etiket seçiniz.']);
  expect([gate.setShowTicketTagsModal.mock.calls, gate.setShowPaymentModal.mock.calls]).toEqual([
    [[true]],
    [],
  ]);
  expect(usePaymentCartStore.getState()).toMatchObject({
    ppIsOtherPayment: true,
    ppPendingPaymentAfterTags: true,
  });
});

test('the dialog opens without the line amounts of an earlier payment, and keeps untouched lines', async () => {
  const untouched = makeLine({ price: 40 });
  const products = [makeLine({ paymentPagePrice: 60 }), untouched];
  const gate = openGate({ ticket: { ...TICKET, products } });
  await gate.handlePayment();
  // The first argument of the first call is the ticket that the dialog opens with.
  const [opened] = gate.setTicket.mock.calls[0];
  expect(opened.products[0].paymentPagePrice).toBeUndefined();
  // The basket behind the dialog draws a line again when its record changes.
  expect(opened.products[1]).toBe(untouched);
});

// From the total of 100 the tag takes 20, the discount 5 and the earlier payment 30, which leaves
// 45. Matching the whole call list also proves that the ticket is set just once.
test('a new ticket opens with its discounts and payments taken off', async () => {
  const tags = [{ ticketTagGroupType: TicketTagGroupType.Discount, note: '20' }];
  const gate = openGate({ ticket: { ...TICKET, tags, discountAmount: 5, payments: [{ amount: 30 }] } });
  await gate.handlePayment();
  expect(gate.setTicket.mock.calls).toMatchObject([[{ remainingAmount: 45 }]]);
});
