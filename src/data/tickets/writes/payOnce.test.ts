/*
 * Checks that a payment is booked at most once when its response is lost. The real payment and
 * ticket services run against mocked GET and POST calls, so a payment's path leads from the POST
 * through the store of unconfirmed writes to the read that looks for it. That store outlives a
 * single test and is emptied before each.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeTicket } from '@dev/testing/tickets';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { ticketService } from '../ticketService';
import type { Ticket } from '../ticketTypes';
import { useUnconfirmedWritesStore } from './unconfirmedWritesStore';

const get = jest.spyOn(httpService, 'get');
const post = jest.spyOn(httpService, 'post');

const CASH = { paymentTypeId: 'cash', amount: 30, processTime: 1 };
const pay = () => salePaymentService.addPayment('t1', CASH);
const onServer = (fields: Partial<Ticket>) =>
  get.mockResolvedValue(answer(makeTicket({ id: 't1', ...fields })));

beforeEach(() => {
  hearAlerts();
  useUnconfirmedWritesStore.setState({ writes: [] });
  // The reset also clears the call count that the tests check. By default the response is lost.
  post.mockReset().mockResolvedValue(noAnswer);
});

test.each([
  ['the same payment', 1, 'p1'],
  ['an equal payment of another time', 2, null],
])('after a lost response the ticket has %s', async (_case, processTime, id) => {
  // Type and amount 30 match in both cases; only process time 1 against 2 tells the payments
  // apart.
  onServer({ payments: [{ ...CASH, id: 'p1', processTime }] });
  expect(await pay()).toBe(id);
});

test('a payment whose outcome could not be looked up is not sent again if the server has it', async () => {
  get.mockResolvedValue(noAnswer);
  expect(await pay()).toBeNull();
  onServer({ payments: [{ ...CASH, id: 'p1' }] });
  expect(await pay()).toBe('p1');
  expect(post).toHaveBeenCalledTimes(1);
});

test('a payment is not sent again if only another read has found it', async () => {
  get.mockResolvedValue(noAnswer);
  expect(await pay()).toBeNull();
  onServer({ payments: [{ ...CASH, id: 'p1' }] });
  // The inner read takes the default answer and finds p1, while the lookup that triggered it gets
  // none.
  get.mockImplementationOnce(async () => {
    await ticketService.getTicketById('t1');
    return noAnswer;
  });
  expect(await pay()).toBeNull();
  expect(post).toHaveBeenCalledTimes(1);
});

test('a read during the request does not resolve the payment', async () => {
  onServer({});
  post.mockImplementationOnce(async (): Promise<HttpResult> => {
    await ticketService.getTicketById('t1');
    // The read above saw no payment, which must not count as proof that none will arrive.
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
  const stop = useUnconfirmedWritesStore.subscribe(({ writes, ownPayments }, before) => {
    // Notes how many own payments are known at the moment the last write goes. Zero would mean
    // that a restart in between loses track of whose payment it is.
    if (before.writes.length && !writes.length) settled.push(ownPayments.length);
  });
  await pay();
  stop();
  expect(settled).toEqual([1]);
});
