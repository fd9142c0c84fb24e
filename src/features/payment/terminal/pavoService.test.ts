/*
 * Runs the service against a simulated terminal and a mocked cloud. `startTerminalTill` supplies
 * the service and the terminal, and `startPaidTill` makes a sale first, so that the terminal's
 * ledger holds the order number and reference a cancel has to match. The cancel tests then vary
 * how the terminal answers and whether the cloud deletes the payment; the others cover usability,
 * sequence numbers, tax number lookups and the choice of transport.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { editTicket, startTerminalTill } from '@dev/testing/payments/terminalTill';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, render } from '@testing-library/react-native';
import { createElement } from 'react';
import { httpService } from '@/core/http/httpService';
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { showMessage } from '@/ui/feedback/showMessage';
import { usePavoStore } from './pavoStore';
import { RefundRecovery } from './RefundRecovery';
import { settleRefunds } from './service/settleRefunds';

jest.mock('@/ui/feedback/showMessage');

const counter = () => usePavoStore.getState().pavoDevicePairingCount;

// Requests are routed by these globals, so one left behind would redirect the requests of the next
// test.
afterEach(() => Object.assign(globalThis, { electronAPI: undefined, flutter_inappwebview: undefined }));

test('a terminal that is enabled only for the application is not usable in a browser', () => {
  const { service } = startTerminalTill();
  expect(service.canUsePavo()).toBe(true);
  // The call above has also marked the terminal as paired.
  expect(usePavoStore.getState().pavoPairingStatus).toBe(true);
  getPavoPlatformAdapter()!.isAvailable = () => false;
  expect(service.canUsePavo()).toBe(false);
});

// Without a reset the current counter, 42, is sent and the store moves on to 43. With a reset 1 is
// sent and the store holds 2.
test.each([
  [false, 42],
  [true, 1],
])('pairing with reset %p sends the sequence %p and advances it', async (reset, sequence) => {
  const { service, terminal } = startTerminalTill();
  const handle = jest.spyOn(terminal, 'handle');
  await service.startPairing(true, true, reset);
  expect(JSON.parse(handle.mock.calls[0]![1]).TransactionHandle.TransactionSequence).toBe(sequence);
  expect(counter()).toBe(sequence + 1);
});

/**
 * Only 'card' carries the reference of the sale on the terminal, so a cancel that chose payments
 * by anything else would delete the wrong one. The edited ticket and the cloud's answer hold the
 * same three payments.
 */
async function startPaidTill() {
  const till = startTerminalTill();
  await till.pay();
  const { orderNo, reference } = till.terminal.ledger[0]!;
  const payments = [
    { id: 'cash' },
    { id: 'otherCard', mediatorPaymentReference: 'other' },
    { id: 'card', mediatorPaymentReference: reference },
  ];
  editTicket('a', { payments });
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(makeTicket({ id: 'a', payments })));
  return { till, orderNo };
}

// The cancel's own deletion gets no answer. `RefundRecovery` then repeats it within a minute,
// failing once more before the third call succeeds.
test('payments whose deletion fails after the refund are deleted once the cloud responds', async () => {
  const { till, orderNo } = await startPaidTill();
  const remove = jest
    .spyOn(httpService, 'delete')
    .mockResolvedValueOnce(noAnswer)
    .mockResolvedValueOnce(noAnswer)
    .mockResolvedValue(answer());
  // Set before the cancel and the recovery start, so that a minute of retries passes without real
  // waiting.
  jest.useFakeTimers();
  // Both taps must report success while causing a single deletion.
  const doubleTap = [1, 2].map(() => till.service.cancelSaleByTicketId(orderNo));
  expect(await Promise.all(doubleTap)).toEqual([true, true]);
  expect(remove).toHaveBeenCalledTimes(1);
  render(createElement(RefundRecovery));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(remove).toHaveBeenCalledTimes(3);
  expect(remove.mock.calls[2]?.[1]).toMatchObject({ body: { ids: ['card'] } });
  expect([till.terminal.charged(), till.errors]).toEqual([[], []]);
  jest.useRealTimers();
});

// In both rows the money is already back. For 'lost' the terminal carries out the cancel but its
// reply is unusable; for 'refused' the sale was cancelled beforehand, so the service's own request
// is turned down.
test.each([
  ['by a cancel whose response was lost', 'lost'],
  ['on the terminal itself', 'refused'],
])('the payments of a sale that was refunded %s are deleted', async (_, reply) => {
  const { till, orderNo } = await startPaidTill();
  const remove = jest.spyOn(httpService, 'delete').mockReset().mockResolvedValue(answer());
  // Taken before the spy replaces it, so the mock can still carry out the cancel.
  const { handle } = till.terminal;
  if (reply === 'refused') handle('CancelSale', JSON.stringify({ OrderNo: orderNo }));
  else
    jest.spyOn(till.terminal, 'handle').mockImplementationOnce((...request) => {
      handle(...request);
      return 'lost';
    });
  expect(await till.service.cancelSaleByTicketId(orderNo)).toBe(true);
  expect([remove.mock.calls.length, till.errors]).toEqual([1, []]);
});

// Null is the result between success and failure: the money is refunded, but the payment is still
// on the ticket. `settleRefunds` must nevertheless give true for that ticket.
test('a refund whose payment the cloud refuses to delete is no success, but holds back no other payment', async () => {
  const { till, orderNo } = await startPaidTill();
  jest.spyOn(httpService, 'delete').mockReset().mockResolvedValue(refusal('Olmaz'));
  expect(await till.service.cancelSaleByTicketId(orderNo)).toBeNull();
  expect(await settleRefunds('a')).toBe(true);
});

test.each([
  ['at a counter, whose open orders the cloud may not list,', null, []],
  ['of a closed bill', 'salon-1', ['Kapalı adisyonun ödemesi iptal edildi']],
])('the refund %s is announced only if it has to be paid again', async (_, tableId, told) => {
  const { till, orderNo } = await startPaidTill();
  const { data } = await httpService.get<Ticket>('');
  const ticket = { ...data, tableId, products: [makeLine()] };
  // Whatever is not a ticket request gets an empty list, so no open order is found in either row
  // and only the table id makes the difference.
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => answer(url.includes('tickets/') ? ticket : []));
  jest.spyOn(httpService, 'delete').mockReset().mockResolvedValue(answer());
  jest.mocked(showMessage).mockClear();
  expect(await till.service.cancelSaleByTicketId(orderNo)).toBe(true);
  expect(jest.mocked(showMessage).mock.calls.map(([title]) => title)).toEqual(told);
});

// False, unlike null, means that nothing was refunded.
test('a payment that the terminal does not refund stays', async () => {
  const { till } = await startPaidTill();
  expect(await till.service.cancelSaleByTicketId('unknown')).toBe(false);
  expect(till.errors).toEqual(['3 Satış iptal edilemez: Bu satış iptal edilebilir durumda değil']);
});

// Nine digits send nothing, ten go out as Vkn once the spaces are trimmed, and eleven go out as
// Tckn.
test.each([
  ['123456789', []],
  [' 1234567890 ', [{ Tckn: '', Vkn: '1234567890' }]],
  ['12345678901', [{ Tckn: '12345678901', Vkn: '' }]],
])('the lookup of %p sends %j', async (number, inputs) => {
  const { service, terminal } = startTerminalTill();
  const handle = jest.spyOn(terminal, 'handle');
  await service.getTurmobInfo(number);
  expect(handle.mock.calls.map(([, body]) => JSON.parse(body).TurmobInput)).toEqual(inputs);
});

test('a request that the port does not take goes to a host, and a browser prints no receipt', async () => {
  const { service } = startTerminalTill();
  const port = getPavoPlatformAdapter()!;
  // Null means that the port did not take the request, which leaves it to the hosts.
  port.sendRequest = async () => null;
  const request = { Method: 'Pairing', Body: '{}' };

  Object.assign(globalThis, { flutter_inappwebview: { callHandler: async () => '{"success":true}' } });
  expect(await service.sendPavoRequest(request)).toEqual({ success: true });
  // `flutter_inappwebview` is still set and would succeed, so the rejection shows that
  // `electronAPI` comes first.
  Object.assign(globalThis, {
    electronAPI: { pavoRequest: () => Promise.reject(new Error('IPC: [object Object]')) },
  });
  await expect(service.sendPavoRequest(request)).rejects.toThrow('Pavo cihazına bağlanılamadı');

  Object.assign(globalThis, { electronAPI: undefined, flutter_inappwebview: undefined });
  const refused = new Error('fetch failed: java.net.ConnectException: Connection refused');
  const fetch = jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(refused);
  await expect(service.sendPavoRequest({ ...request, Url: '10.0.0.9:4567/Pairing' })).rejects.toThrow(
    'Pavo cihazına bağlanılamadı',
  );
  // The request's address had no scheme; the transport adds it before calling fetch.
  expect(fetch).toHaveBeenCalledWith('http://10.0.0.9:4567/Pairing', expect.anything());
  expect(await service.printTicketToPavo()).toBe(true);
  port.isAvailable = () => false;
  expect(await service.printTicketToPavo()).toBe(false);
  expect(counter()).toBe(2);
});
