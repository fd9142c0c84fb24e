/*
 * Checks with two tables how often a template for new lines prints a line, and whether an
 * automatic template prints for a given ticket state.
 */
import { makeLine } from '@dev/testing/tickets';
import type { PrinterTemplateSettings } from '@/data/printers/templateTypes';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { autoPrintControl, getPrintItems } from './printItems';

// Beyond new lines, the result turns on comparing `isStateStatus` with `isReturned`: equal flags
// mean unchanged, different ones print if the template announces returns. Without a return flag,
// only a true status counts as a change.
test.each<[string, Partial<TicketItem>, withReturned: number, without: number]>([
  ['new', { isNew: true }, 1, 1],
  ['sent and unchanged', { isReturned: false, isStateStatus: false }, 0, 0],
  ['sent, without a return flag', { isStateStatus: false }, 0, 0],
  ['gifted', { isGifted: true, isReturned: false, isStateStatus: false }, 0, 0],
  ['returned', { isReturned: true, isStateStatus: false }, 1, 0],
  ['no longer returned', { isStateStatus: true }, 1, 0],
])('how often a template for new lines prints a line that is %s', (_, fields, withReturned, without) => {
  expect(getPrintItems([makeLine(fields)], 2, true)).toHaveLength(withReturned);
  expect(getPrintItems([makeLine(fields)], 2)).toHaveLength(without);
});

// A return prints even on an unpaid ticket with the payment trigger. For an online order only
// `printOnlineTicket` decides, so the sixth row stays silent despite a new line, a payment and a
// return.
test.each<
  [
    PrinterTemplateSettings,
    added: number,
    isPaid: boolean,
    returned: number,
    isOnline: boolean,
    prints: boolean,
  ]
>([
  [{ printTrigger: 2 }, 1, false, 0, false, true],
  [{ printTrigger: 2 }, 0, true, 0, false, false],
  [{ printTrigger: 3 }, 1, false, 0, false, false],
  [{ printTrigger: 3 }, 0, true, 0, false, true],
  [{ printTrigger: 3 }, 0, false, 1, false, true],
  [{ printTrigger: 2 }, 1, true, 1, true, false],
  [{ printOnlineTicket: true }, 0, false, 0, true, true],
])(
  '%j with %i new, paid %s, %i returned, online %s prints: %s',
  (settings, added, isPaid, returned, isOnline, prints) => {
    expect(autoPrintControl(settings, added, isPaid, returned, isOnline)).toBe(prints);
  },
);
