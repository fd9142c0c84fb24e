/*
 * Checks through the console output that a flush reports the newest 40 records with their template
 * decisions and leaves nothing for the next flush.
 */
import { addPrintAuditRecord, flushPrintAuditForTableOrder } from './printAudit';

test('a flush reports the newest 40 events once, with the decision of each automatic template', () => {
  const trace = jest.spyOn(console, 'info').mockImplementation(() => undefined);
  // With an empty name and no reason, the row must fall back to the id and to skipReason.
  const outcome = {
    id: 't1',
    name: '',
    success: false,
    printedCount: 0,
    skipped: true,
    skipReason: 'no lines',
  };
  for (let count = 0; count < 40; count++) {
    addPrintAuditRecord({ type: 'CASH_DRAWER', ticketId: '', payload: {} });
  }
  // This is record 41, so the oldest cash drawer record drops out and the total stays 40.
  addPrintAuditRecord({ type: 'AUTO', ticketId: 'a', payload: { templates: [outcome] } });
  flushPrintAuditForTableOrder({ phase: 'no_products' });
  flushPrintAuditForTableOrder();
  const decision = { ticketId: 'a', template: 't1', triggered: false, success: false, reason: 'no lines' };
  expect(trace.mock.calls).toEqual([
    [
      expect.stringContaining('Print flow summary'),
      expect.objectContaining({
        context: { phase: 'no_products' },
        totalEvents: 40,
        autoTemplateDecisions: [expect.objectContaining(decision)],
      }),
    ],
    [expect.stringContaining('No print events to report'), {}],
  ]);
});
