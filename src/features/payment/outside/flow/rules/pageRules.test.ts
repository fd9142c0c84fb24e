import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { type AddPaymentInput, addPayment } from './addPayment';
import { changeAmount, type PavoAccess, ratioCalculate } from './pageRules';

const terminal = ({ isPartial = false, isPaired = true } = {}): PavoAccess => ({
  canUsePavo: () => true,
  pavoPartialControl: () => isPartial,
  getPavoPairingStatus: () => isPaired,
  getPavoInfo: () => ({ IsEnabled: true, IsWebEnable: true, TryAgainOnPaymentFailure: true }) as PavoSettings,
});

test.each([
  ['', '5', false, '5', 5],
  ['0', '.', false, '0.', 0],
  ['0.00', '7', false, '0', 0],
  ['12.', '.', false, '12..', 12],
  ['12', '', false, '0', 0],
  ['12', '', true, '80', 80],
])('"%s" and the key "%s", partial mode %s, give "%s"', (currentAmount, char, isPartial, text, amount) => {
  const result = changeAmount({ currentAmount, char, ticketRemainingAmount: 80 }, terminal({ isPartial }));
  expect(result).toMatchObject({ currentAmount: text, amount });
});

test.each([
  [3, false, 33.33],
  [0, false, null],
  [3, true, null],
])('100 in %i shares, partial mode %s, is %s', (amount, isPartial, share) => {
  const input = {
    amount,
    ticketRemainingAmount: 100,
    paySelectedTicketItems: [],
    selectedTicketItemsTotalAmount: 0,
  };
  expect(ratioCalculate(input, terminal({ isPartial }))).toBe(share);
});

test.each<[string, Partial<SavePaymentRequest>, Partial<AddPaymentInput>, boolean, string[]]>([
  ['a card', {}, {}, true, ['terminal', 'terminal']],
  ['a payment on account', { paymentTypeName: 'Cari' }, {}, true, ['cloud']],
  ['an other payment', { isOtherPayment: true }, {}, true, ['cloud']],
  ['a ticket that cannot be created', {}, { ticketId: null, onCreateTicket: async () => null }, true, []],
  ['a declined pairing warning', {}, { onPavoPairingWarning: async () => false }, false, []],
])('addPayment routes %s', async (_, payment, fields, isPaired, expected) => {
  const requests: string[] = [];
  await addPayment(
    {
      ticketId: 'a',
      savePayment: payment as SavePaymentRequest,
      amount: 100,
      paySelectedTicketItems: [],
      paymentWithProductsTotalAmount: 0,
      onSavePayment: async () => requests.push('cloud') > 0,
      onPavoGetPayment: async () => {
        requests.push('terminal');
        return null;
      },
      ...fields,
    },
    terminal({ isPaired }),
  );
  expect(requests).toEqual(expected);
});
