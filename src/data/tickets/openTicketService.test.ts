/*
 * Checks which days a request for held tickets covers, with a fixed clock and a spy in place of
 * the HTTP `get`. The range must run from the earlier to the later of the UTC day and the business
 * date.
 */
import { answer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import { useConfigStore } from '@/core/session/configStore';
import { readPendingTickets } from './openTicketService';

afterEach(() => jest.useRealTimers());

// In the second case the business date is ahead of the UTC day, so the range has to start at the
// UTC day instead.
test.each([
  ['three hours after midnight', '2025-03-08T00:10:00Z', '2025-03-07', ['2025-03-07', '2025-03-08']],
  ['on a day begun right after midnight', '2025-03-07T21:30:00Z', '2025-03-08', ['2025-03-07', '2025-03-08']],
  ['at noon', '2025-03-07T09:00:00Z', '2025-03-07', ['2025-03-07', '2025-03-07']],
])('%s the held tickets of the whole work day are listed', async (_, now, date, [first, last]) => {
  jest.useFakeTimers({ now: new Date(now) });
  useConfigStore.setState({ configBusinessDate: { date, isOpen: true } });
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer({ dataList: [] }));
  await readPendingTickets('counter');
  // The dates are encoded in the path, so it is decoded before the comparison.
  expect(decodeURIComponent(get.mock.lastCall?.[0] ?? '')).toContain(
    `StartDate=${first}T00:00:00&FinishDate=${last}T23:59:59`,
  );
});
