/*
 * Renders the whole modal with the real query client and stores, replacing only the HTTP read, and
 * checks the texts the pages show. A helper opens the modal and waits out the loading state, and
 * another scrolls to a page, which also mounts the pages before it. The tests differ in the answer
 * they feed in, above all in what it lacks.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { getContainerWidth } from './summaryPages';
import { YearlySummaryModal } from './YearlySummaryModal';

// Pins the clock, because the year on show is derived from the current one.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 0, 15) }));
afterEach(() => jest.useRealTimers());

/**
 * The pager divides the offset by its page width, so the same width function must be used here.
 * Position 3 then means the fourth page.
 */
function scrollTo(position: number) {
  const x = position * getContainerWidth(Dimensions.get('window').width, false);
  fireEvent.scroll(screen.getByTestId('summary-pager'), { nativeEvent: { contentOffset: { x } } });
}

async function open(response: HttpResult<never>) {
  jest.spyOn(httpService, 'get').mockResolvedValue(response);
  // The client is shared between tests. A cached answer would skip the loading text expected
  // below.
  queryClient.clear();
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as never });
  render(
    <QueryClientProvider client={queryClient}>
      <YearlySummaryModal visible onClose={() => {}} />
    </QueryClientProvider>,
  );
  // A lookup by text throws when nothing matches, so these bare calls are assertions. The page
  // count is already shown while loading.
  screen.getByText('Yıllık özet yükleniyor...');
  screen.getByText('Sayfa 1 / 4');
  await act(() => jest.advanceTimersByTimeAsync(10));
}

test.each([
  ['a failed read', noAnswer],
  ['missing and null members', answer({ totalDiscount: null, topSellingProducts: null, busiestHours: null })],
])('shows empty values for %s', async (_, response) => {
  await open(response);
  // 0.4 rounds to page 0, so the count stays at 1 although the second page has come into view and
  // is mounted.
  scrollTo(0.4);
  screen.getByText('Sayfa 1 / 4');
  scrollTo(3);
  screen.getByText('Sayfa 4 / 4');
  // Counted over all four pages, which stay mounted side by side.
  expect(screen.getAllByText('₺0')).toHaveLength(4);
  for (const text of ['Lezzet Elçisi', '-', /Henüz ürün satış/, /Henüz yoğun saat/]) screen.getByText(text);
});

// The lead compares the first two entries: 9 against 8 is 12.5 percent more and shows as 13, while
// 101 against 200 is -49.5 and shows as -50, so halves round away from zero. The second case also
// shows that the list is not sorted. Missing quantities give 0.
test.each([
  { quantities: [9, 8], lead: '13' },
  { quantities: [101, 200, 5, 4, 3, 2], lead: '-50' },
  { quantities: [undefined, undefined], lead: '0' },
])('ranks five of $quantities as they come, with a lead of $lead', async ({ quantities, lead }) => {
  const topSellingProducts = quantities.map((totalQuantity, at) => ({
    productName: `Ürün ${at}`,
    totalQuantity,
  }));
  await open(answer({ topSellingProducts }));
  scrollTo(2);
  screen.getByText(`2. sıradakinden %${lead} daha fazla sattı`);
  // Names count from 0, so this is the sixth product, beyond the five shown.
  expect(screen.queryByText('Ürün 5')).toBeNull();
});

test('counts a peak that lies beyond the twelve drawn slots', async () => {
  // Counts rise from 100 to 1500, which puts the peak in the fifteenth slot. It must appear as
  // "1.500" although the drawing ends at 12:00.
  const busiestHours = Array.from({ length: 15 }, (_, at) => ({
    timeSlot: `${at + 1}:00`,
    ticketCount: (at + 1) * 100,
  }));
  await open(answer({ busiestHours, busiestDayAndHour: { dayName: 'Cuma', timeSlot: '15:00' } }));
  scrollTo(3);
  for (const text of ['1.500', '12:00', 'Cuma 15:00']) screen.getByText(text);
  for (const text of ['1500', '13:00']) expect(screen.queryByText(text)).toBeNull();
});

// Without a day the label falls back to the hour alone, and no "undefined" may leak into any text.
test('leaves out the missing day of a peak', async () => {
  await open(answer({ busiestHours: [{ timeSlot: '9:00' }], busiestDayAndHour: { timeSlot: '9:00' } }));
  scrollTo(3);
  screen.getByText('Saat 9:00');
  expect(screen.queryByText(/undefined/)).toBeNull();
});
