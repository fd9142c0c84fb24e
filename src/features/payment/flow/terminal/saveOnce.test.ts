import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { httpService } from '@/core/http/httpService';
import type { PaymentListRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import type { TicketItem, TicketPayment } from '@/data/tickets/ticketTypes';
import { savePaymentListOnce } from './saveOnce';

const CASH = { paymentTypeId: 'cash', amount: 40 };
const CARD = { paymentTypeId: 'card', amount: 60, mediatorPaymentReference: 'ref' };

afterEach(() => jest.restoreAllMocks());

/** The ticket has these lines before the booking. Without `after` it cannot be read again. */
async function book(payments: TicketPayment[], before = [makeLine()], after?: TicketItem[]) {
  const toResponse = (products: TicketItem[]) =>
    answer(makeTicket({ id: 'a', remainingAmount: 100, payments, products }));
  const responses = [before, ...(after ? [after] : [])].map(toResponse);
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => (/tickets\/a/.test(url) && responses.shift()) || noAnswer);
  const save = jest.spyOn(paymentService, 'savePaymentList').mockResolvedValue(answer(true));
  const saved = await savePaymentListOnce('a', {
    orderId: 'order',
    payments: [CASH, CARD],
  } as PaymentListRequest);
  return { saved, sent: save.mock.calls.flatMap(([request]) => request.payments) };
}

test.each([
  ['cash of another sale', [{ orderId: 'other' }], [CASH, CARD]],
  ['the card payment', [CARD], [CASH]],
  ['both', [CARD, { ...CASH, orderId: 'order' }], []],
])('sends only what is missing when the ticket has %s', async (_, payments, expected) => {
  expect((await book(payments)).sent).toEqual(expected);
});

test('books nothing on a ticket whose lines another till has moved to another one', async () => {
  expect(await book([], [])).toMatchObject({ saved: { isRefused: true }, sent: [] });
});

test('reports a payment as refused that reaches a ticket just after its merge', async () => {
  expect(await book([], [makeLine()], [])).toMatchObject({ saved: { isRefused: true }, sent: [CASH, CARD] });
});

test('counts the booked payments when the ticket cannot be read again', async () => {
  expect((await book([])).saved).toMatchObject({ ticket: { remainingAmount: 0, isPaid: true } });
});

test.each<[string, number, number, unknown]>([
  ['is refused', 200, 400, { isRefused: true, ticket: { id: 'a' } }],
  ['meets an expired session', 200, 401, null],
  ['comes too soon after others', 200, 429, null],
  ['finds no such ticket', 404, 0, { isRefused: true, ticket: null }],
  ['cannot read the ticket', 503, 0, null],
])('a booking that %s', async (_, readStatus, saveStatus, outcome) => {
  const read =
    readStatus === 200
      ? answer(makeTicket({ id: 'a', remainingAmount: 100, products: [makeLine()] }))
      : { ...noAnswer, status: readStatus };
  jest.spyOn(httpService, 'get').mockResolvedValue(read);
  const save = jest.spyOn(paymentService, 'savePaymentList');
  save.mockResolvedValue({ ...refusal(), status: saveStatus });
  const saved = await savePaymentListOnce('a', { orderId: 'order', payments: [CARD] } as PaymentListRequest);
  if (outcome) expect(saved).toMatchObject(outcome);
  else expect(saved).toBeNull();
});
