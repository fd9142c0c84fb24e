import { act, renderHook } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useSaleScreenState } from './useSaleScreenState';

test('a setter sees what was set just before, and outlives the drawing it came from', () => {
  const { result } = renderHook(useSaleScreenState);
  const { setTicket, setLastOrderIndex, ticket: empty } = result.current;
  act(() => {
    setTicket((ticket) => ({ ...ticket, tableName: 'V2' }));
    setTicket((ticket) => ({ ...ticket, note: `${ticket.tableName} acele` }));
    setLastOrderIndex((last) => last + 1);
    setLastOrderIndex((last) => last + 1);
  });
  expect(result.current).toMatchObject({ ticket: { products: [], note: 'V2 acele' }, lastOrderIndex: 2 });
  act(() => setTicket(null));
  expect(result.current.ticket).toBe(empty);
});

test('the business day is shared as its date alone', () => {
  const { result } = renderHook(useSaleScreenState);
  act(() => result.current.setBusinessDate('2026-01-05'));
  expect(result.current.businessDate).toBe('2026-01-05');
  expect(useConfigStore.getState().configBusinessDate).toEqual({ date: '2026-01-05', isOpen: true });
  act(() => result.current.setBusinessDate(''));
  expect([result.current.businessDate, useConfigStore.getState().configBusinessDate]).toEqual([null, null]);
});

test('the screen is drawn again only for what it shows', () => {
  const { result } = renderHook(useSaleScreenState);
  const before = result.current;
  act(() => usePaymentCartStore.getState().setPpAmount(5));
  expect(result.current).toBe(before);
  act(() => before.setCurrencies([{ id: 'try', name: 'Lira' }]));
  expect(result.current).not.toBe(before);
});
