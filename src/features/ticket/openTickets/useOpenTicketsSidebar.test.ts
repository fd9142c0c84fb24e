/*
 * Runs the hook against a mocked HTTP answer and checks which tickets each search text finds, and
 * when.
 */
import { answer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { useOpenTicketsSidebar } from './useOpenTicketsSidebar';

const OPEN_TICKETS = [
  {
    id: 'a',
    ticketNumber: 'T-7',
    tableName: 'IŞIK 5',
    businessDate: '2026-03-01T00:00:00',
    totalAmount: 112.5,
  },
  { id: 'b', tableName: 'Bahçe', note: 'Acısız', remainingAmount: 0, totalAmount: 33 },
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('debounces the search, and clearing it shows all tickets at once', async () => {
  jest.spyOn(httpService, 'get').mockResolvedValue(answer(OPEN_TICKETS));
  const { result } = renderHook(useOpenTicketsSidebar);
  await act(result.current.initSidebar);
  const found = () => result.current.filteredOpenTickets.map(({ id }) => id).join('');
  // The default pause equals the debounce time of the hook, so the filter has just run when it
  // ends.
  const type = (text: string, pause = 300) => {
    act(() => result.current.setFilterText(text));
    act(() => void jest.advanceTimersByTime(pause));
  };

  // One millisecond short of the debounce, so both tickets are still listed.
  type('bah', 299);
  expect(found()).toBe('ab');
  type('ışık');
  expect(found()).toBe('a');
  type('  ', 0);
  expect(found()).toBe('ab');
  const results = ['112.5', '112,5', '0', 't', 'ACISIZ'].map((text) => {
    type(text);
    return found();
  });
  // A comma finds nothing because amounts are compared with a decimal point. "0" finds only the
  // date of ticket a, as a remaining amount of zero is not searchable, and "t" finds T-7 by its
  // number.
  expect(results).toEqual(['a', '', 'a', 'a', 'b']);
});
