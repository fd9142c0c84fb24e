/*
 * Checks that a payment or discount whose response is lost is looked up on the server's ticket
 * before it counts as failed or is sent again. A spied post gives no answer by default, and a
 * spied get returns the ticket set by onServer. The store of unconfirmed writes carries the state
 * from one attempt to the next.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { makeTicket } from '@dev/testing/tickets';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { discountService } from '../discountService';
import { ticketService } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { useUnconfirmedWritesStore } from './unconfirmedWritesStore';

const get = jest.spyOn(httpService, 'get');
const post = jest.spyOn(httpService, 'post');

const CASH = { paymentTypeId: 'cash', amount: 30, processTime: 1 };
const pay = () => salePaymentService.addPayment('t1', CASH);
/**
 * A rejection becomes null, so the table can compare both kinds of addition by id alone.
 */
const discount = () =>
  discountService.applyDiscount('t1', 'Rate', 10, 'try').then(
    (applied) => applied?.discountId,
    () => null,
  );
const onServer = (fields: Partial<Ticket>) =>
  get.mockResolvedValue(answer(makeTicket({ id: 't1', ...fields })));

beforeEach(() => {
  // The store outlives a test, and a leftover write would cause a lookup before the next send.
  useUnconfirmedWritesStore.setState({ writes: [] });
  post.mockReset().mockResolvedValue(noAnswer);
});

test.each<[string, () => Promise<unknown>, Partial<Ticket>, string | null]>([
  ['the same payment', pay, { payments: [{ ...CASH, id: 'p1' }] }, 'p1'],
  ['an equal payment of another time', pay, { payments: [{ ...CASH, id: 'p1', processTime: 2 }] }, null],
  ['the same discount', discount, { discounts: [{ id: 'd1', discountType: 'Rate', value: 10 }] }, 'd1'],
  [
    'a discount of another value',
    discount,
    { discounts: [{ id: 'd1', discountType: 'Rate', value: 5 }] },
    null,
  ],
  [
    'a discount of another type',
    discount,
    { discounts: [{ id: 'd1', discountType: 'Amount', value: 10 }] },
    null,
  ],
])('after a lost response the ticket has %s', async (_case, add, fields, id) => {
  onServer(fields);
  expect(await add()).toBe(id);
});

test('a payment whose outcome could not be looked up is not sent again if the server has it', async () => {
  get.mockResolvedValue(noAnswer);
  expect(await pay()).toBeNull();
  // The second attempt still has the stored write, so it reads the ticket first and returns p1
  // without another post.
  onServer({ payments: [{ ...CASH, id: 'p1' }] });
  expect(await pay()).toBe('p1');
  expect(post).toHaveBeenCalledTimes(1);
});

test('a read during the request does not resolve the payment', async () => {
  onServer({});
  // The inner read sees no payment while the request is still running. If it settled the write as
  // absent, the later read would have nothing to match with p1.
  post.mockImplementationOnce(async (): Promise<HttpResult> => {
    await ticketService.getTicketById('t1');
    onServer({ payments: [{ ...CASH, id: 'p1' }] });
    return noAnswer;
  });
  expect(await pay()).toBe('p1');
});

test.each([
  ['its response', answer('p1')],
  ['a read after a lost response', noAnswer],
])('a restart never finds a payment that %s has settled, but not as its own', async (_, response) => {
  onServer({ payments: [{ ...CASH, id: 'p1' }] });
  post.mockResolvedValueOnce(response);
  useUnconfirmedWritesStore.setState({ ownPayments: [] });
  const settled: number[] = [];
  // Notes how many own payments are stored at the moment the last write disappears. A 1 shows that
  // the payment was remembered before its write was settled, so a restart between the two steps
  // loses neither.
  const stop = useUnconfirmedWritesStore.subscribe(({ writes, ownPayments }, before) => {
    if (before.writes.length && !writes.length) settled.push(ownPayments.length);
  });
  await pay();
  stop();
  expect(settled).toEqual([1]);
});
