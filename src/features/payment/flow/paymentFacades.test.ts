/*
 * Checks the hooks through which the screens reach the payment terminal and the payment cart. They
 * share the same stores but answer differently on whether the terminal can be used, and the first
 * test pins those differences down. The others check that page operations go through the cart
 * store, and which payment types a terminal payment is given.
 */
import { attachTerminal } from '@dev/testing/payments/terminal';
import { makeLine } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { usePavoPayment } from '../outside/flow/usePavoPayment';
import { usePaymentActions } from '../outside/flow/usePaymentActions';
import { usePavo } from '../terminal/hooks/usePavo';
import { pavoService } from '../terminal/pavoService';
import { usePavoStore } from '../terminal/pavoStore';
import { usePaymentCartStore } from './paymentCartStore';

// The expected values follow the order of the hooks below. The first needs an enabled, paired
// terminal, the second also needs `IsWebEnable`, and the third ignores pairing, so it is true even
// in the unpaired row. Turning off `IsEnabled` makes all three false.
test.each([
  [{ IsWebEnable: true }, false, [false, false, true]],
  [{ IsWebEnable: true }, true, [true, true, true]],
  [{ IsWebEnable: false }, true, [true, false, true]],
  [{ IsEnabled: false }, true, [false, false, false]],
])('each facade applies its own usability rule to %j, paired: %s', (settings, isPaired, expected) => {
  attachTerminal(settings);
  usePavoStore.getState().setPavoPairingStatus(isPaired);
  const { result } = renderHook(() => [
    usePavo().canUsePavo,
    usePavoPayment().canUsePavo(),
    usePaymentActions().pavoService.canUsePavo(),
  ]);
  expect(result.current).toEqual(expected);
  // Asking whether the terminal can be used must not change the pairing status.
  expect(usePavoStore.getState().pavoPairingStatus).toBe(isPaired);
});

test('the page operations read and write the payment cart', () => {
  attachTerminal({ IsPartial: false });
  const cart = usePaymentCartStore.getState();
  const { result } = renderHook(usePaymentActions);

  // Each step has its own `act`, so the next one reads `result.current` after the re-render and
  // works on the state left by the step before.
  act(() => void result.current.changeAmount('3', 100));
  act(() => cart.setPpPaySelectedTicketItems([makeLine({ paymentPagePrice: 120 })]));
  act(() => void result.current.getPaymentTicketItemAmount(100));
  act(() => void result.current.ratioCalculate(500));
  expect(result.current.paymentPageState).toMatchObject({ amount: 33.33, currentAmount: '' });

  act(() => result.current.resetPaymentInfo());
  expect(result.current.paymentPageState).toMatchObject({ amount: 0, paySelectedTicketItems: [] });
});

test("a terminal payment without a list offers the cart's payment types", async () => {
  const getPayment = jest.spyOn(pavoService, 'getPayment').mockResolvedValue(null);
  usePaymentCartStore.setState({ ppPaymentTypes: [{ id: 'cash', name: 'Nakit' }] });
  const { result } = renderHook(usePavoPayment);
  await result.current.getPayment('t1', 1);
  // An empty list is passed on as it is. Only a missing one falls back to the types in the cart.
  await result.current.getPayment('t1', 1, []);
  // Picks the third argument of each call, which is the list of payment types.
  expect(getPayment.mock.calls.map(([, , types]) => types)).toMatchObject([[{ id: 'cash' }], []]);
});
