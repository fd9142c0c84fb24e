/*
 * Pins the exact bodies that the two builders in ticketWire produce, both the values and the order
 * of fields. Small factories supply a ticket with one line, and each case overrides the fields its
 * rule depends on. Lines of a new ticket go through the whole create request, while an added line
 * is mapped directly, because the two differ in ids and portion data.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { Ticket, TicketItem } from './ticketTypes';
import { toCreateRequest, toTicketItemPayload } from './ticketWire';

/**
 * Two pieces at the factory's price of 50 give the gross of 100 that the first test expects.
 */
const line = (fields: Partial<TicketItem> = {}) => makeLine({ quantity: 2, ...fields });
const ticket = (fields: Partial<Ticket> = {}) => makeTicket({ products: [line()], ...fields });
const sentLine = (fields: Partial<TicketItem>) =>
  toCreateRequest(ticket({ products: [line(fields)] })).products[0];

test('a new ticket is sent with the gross as its total, its fields in the order the cloud expects', () => {
  const fee = { ticketTagGroupType: 'ServiceFree', tagName: '10' } as const;
  const request = toCreateRequest(ticket({ tags: [fee], customerName: 'Ayşe', phoneNumber: '' }));
  expect(request).toMatchObject({
    totalAmount: 100,
    serviceFreeAmount: 10,
    remainingAmount: 110,
    tableId: null,
  });
  expect(request.tempProducts).toBe(request.products);
  // toMatchObject ignores order and extra fields, so the joined keys check both. The empty phone
  // number is absent, while the customer name follows the fixed fields.
  expect(Object.keys(request).join(' ')).toBe(
    'id products totalAmount note tableId businessDate remainingAmount isPaid isReturned tableName ticketNumber ' +
      'dailyTicketNumber departmentId tempProducts tags processTime ticketOrders paymenProducts pavoNumber ' +
      'serviceFreeAmount departmentType customerName',
  );
  // Optional fields keep their place: reasonId directly after the flags and unitId last. The gift
  // flag alone brings in additionalReason, even without a reason text.
  expect(Object.keys(sentLine({ isGifted: true, reasonId: 'r1', unitId: 'kg' })!).join(' ')).toBe(
    'comboMenuProducts allComboMenuProducts isComboMenu productId productName price note properties portion ' +
      'isSelected quantity mainPrice transactionId changePrice portionId orderIndex stateQuantity ' +
      'isStateQuantityStatus vatRate vatTemplateId isNew image categoryId remainingQuantity salesCount id ' +
      'portionName selectedQuantity originalPrice paymentPagePrice state isGifted isReturned isWasted isCanceled ' +
      'reasonId additionalReason unitId',
  );
});

// Zero has no entry in the name table and undefined is replaced before the lookup; both end as
// AlaCarte, while a string passes unchanged.
test.each<[Ticket['departmentType'], string]>([
  [1, 'AlaCarte'],
  [3, 'Takeaway'],
  [0, 'AlaCarte'],
  [undefined, 'AlaCarte'],
  ['Package', 'Package'],
])('department type %s is sent as %s', (departmentType, name) => {
  expect(toCreateRequest(ticket({ departmentType })).departmentType).toBe(name);
});

test.each<{ rule: string; fields: Partial<TicketItem>; sent: object }>([
  {
    rule: 'a portion without a product name',
    fields: { portionId: 'p1', productName: '' },
    sent: { portion: { portionCode: 'DEFAULT/Default', name: 'Normal', id: 'p1' } },
  },
  {
    rule: 'the fields that only an added line needs',
    fields: { decimalPrecision: 2 },
    sent: { decimalPrecision: 2 },
  },
  { rule: 'no portion', fields: {}, sent: { portion: null } },
  {
    rule: 'nameless properties are omitted',
    fields: { properties: [{ price: 5 }] },
    sent: { properties: [] },
  },
  {
    rule: 'with several states, the first state and the last reason are sent',
    fields: { isGifted: true, giftReason: 'doğum günü', isWasted: true, wasteReason: 'döküldü' },
    sent: { state: 'Gifted', additionalReason: 'döküldü' },
  },
])('a line of a new ticket: $rule', ({ fields, sent }) => {
  expect(sentLine(fields)).toMatchObject(sent);
});

test('an added line keeps its own id and uses the server field names for combo choices', () => {
  const choice = {
    groupId: 'drinks',
    selectedPortionId: 'p2',
    selectedPortionName: 'Büyük',
    selectedExtraPrice: 4,
  };
  const sent = toTicketItemPayload(
    line({
      transactionId: 'temp-1',
      portionId: 'p1',
      isReturned: true,
      voidReason: 'soğuk',
      comboMenuProducts: [choice],
    }),
  );
  // Unlike on a new ticket, a missing portion name is sent as an empty text here, not as Normal.
  expect(sent).toMatchObject({
    id: 'temp-1',
    portion: { id: 'p1', name: '', price: 50 },
    state: 'Returned',
    additionalReason: 'soğuk',
    comboMenuProducts: [
      { comboMenuGroupId: 'drinks', portionId: 'p2', productPortionName: 'Büyük', extraPrice: 4 },
    ],
  });
  // A line's own id takes precedence; the transaction id stands in for it only if there is none,
  // as above.
  expect(toTicketItemPayload(line({ id: 'l1', transactionId: 'temp-1' }))).toMatchObject({
    id: 'l1',
    state: 'None',
  });
});
