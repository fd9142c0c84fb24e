/*
 * Runs the sale screen's state hook against the real stores: setters work on the latest value, a
 * business day reads back as a plain date, and unrelated store changes leave the record as it is.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useSaleScreenState } from './useSaleScreenState';

test('setters read the latest value, also when captured in an earlier render', () => {
  const { result } = renderHook(useSaleScreenState);
  const { setTicket, setLastOrderIndex, ticket: empty } = result.current;
  act(() => {
    setTicket((ticket) => ({ ...ticket, tableName: 'V2' }));
    // This updater sees 'V2' only because the setter reads the store at each call; the ticket
    // captured at render would give 'undefined acele'.
    setTicket((ticket) => ({ ...ticket, note: `${ticket.tableName} acele` }));
    setLastOrderIndex((last) => last + 1);
    setLastOrderIndex((last) => last + 1);
  });
  expect(result.current).toMatchObject({ ticket: { products: [], note: 'V2 acele' }, lastOrderIndex: 2 });
  act(() => setTicket(null));
  expect(result.current.ticket).toBe(empty);
});

test('stores the business day without its time', () => {
  const { result } = renderHook(useSaleScreenState);
  act(() => result.current.setBusinessDate('2026-01-05'));
  expect(result.current.businessDate).toBe('2026-01-05');
  expect(useConfigStore.getState().configBusinessDate).toEqual({ date: '2026-01-05', isOpen: true });
  act(() => result.current.setBusinessDate(''));
  expect([result.current.businessDate, useConfigStore.getState().configBusinessDate]).toEqual([null, null]);
});

test('re-renders only when a selected field changes', () => {
  const { result } = renderHook(useSaleScreenState);
  const before = result.current;
  // The hook reads this store but does not list this field, so the record must stay the very same
  // object.
  act(() => usePaymentCartStore.getState().setPpAmount(5));
  expect(result.current).toBe(before);
  act(() => before.setCurrencies([{ id: 'try', name: 'Lira' }]));
  expect(result.current).not.toBe(before);
});
