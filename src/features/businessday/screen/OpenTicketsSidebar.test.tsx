/*
 * Renders the sidebar on mocked HTTP answers and follows a press of "Ödeme Al" to the sale screen
 * and back. Navigation is replaced by two mocks, so the tests read the arguments of `navigate` and
 * play the return to the screen themselves.
 */
import { answer } from '@dev/testing/answers';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
import { OpenTicketsSidebar } from './OpenTicketsSidebar';

const mockNavigate = jest.fn();
const mockAddListener = jest.fn((_event: string, _onFocus: () => void) => jest.fn());
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => ({ navigate: mockNavigate, addListener: mockAddListener }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Moves the fake clock on by 400 ms within `act`, so that pending promises and timers have taken
 * effect before the next step.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(400));

test('opens a takeaway ticket in its department, so that it can be paid without a table', async () => {
  const row = { id: 'a', ticketNumber: 'T-1', departmentId: 'gelal', departmentName: 'Gel-Al' };
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => answer(url.includes('tickets/a') ? { id: 'a', products: [] } : [row]));
  render(<OpenTicketsSidebar visible onClose={jest.fn()} />);
  await settle();
  fireEvent.press(screen.getByText('Ödeme Al'));
  await settle();

  expect(mockNavigate).toHaveBeenCalledWith(
    'SaleScreen',
    expect.objectContaining({ ticketId: 'a', department: { id: 'gelal', name: 'Gel-Al' } }),
  );
});

test.each([1, 2])(
  'with %i open tickets, the list is shown again after a payment while one is left',
  async (count) => {
    const rows = ['a', 'b'].slice(0, count).map((id) => ({ id, ticketNumber: id }));
    jest
      .spyOn(httpService, 'get')
      .mockImplementation(async (url) =>
        answer(url.includes('tickets/a') ? { id: 'a', products: [] } : rows),
      );
    render(<OpenTicketsSidebar visible onClose={jest.fn()} />);
    await settle();
    fireEvent.press(screen.getAllByText('Ödeme Al')[0]!);
    await settle();
    // Runs the focus listener registered last, as if the user had come back from the sale screen.
    // With one ticket the store then holds false, with two it holds true.
    mockAddListener.mock.lastCall?.[1]();
    expect(useCaseEndOfDayStore.getState().eodShowOpenTicketsSidebar).toBe(count > 1);
  },
);
