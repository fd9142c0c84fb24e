import { answer } from '@dev/testing/answers';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { OpenTicketsSidebar } from './OpenTicketsSidebar';

const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ navigate: mockNavigate }) }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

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
