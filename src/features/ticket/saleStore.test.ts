/*
 * Checks the sale store's numpad typing, the pin that holds the numpad open and the screen reset.
 * The tests share one store, so its first state is put back after each.
 */
import { useSaleStore } from './saleStore';

const initial = useSaleStore.getState();
const sale = () => useSaleStore.getState();

afterEach(() => useSaleStore.setState(initial));

// The comma counts towards the limit of ten characters: "1000000,25" is full, so the last 5 is
// dropped, while backspace still works.
test.each([
  ['1 , ,', '1,'],
  ['backspace', ''],
  ['0 0 7', '007'],
  ['1 0 0 0 0 0 0 , 2 5 5', '1000000,25'],
  ['1 0 0 0 0 0 0 , 2 5 backspace', '1000000,2'],
])('the numpad keys %s give "%s"', (keys, value) => {
  for (const key of keys.split(' ')) sale().saleNumpadKeyPress(key);
  expect(sale().saleNumpadValue).toBe(value);
});

test('a pinned numpad stays open until it is hidden explicitly', () => {
  sale().toggleSaleNumpad();
  sale().toggleSaleNumpadPin();
  sale().toggleSaleNumpad();
  sale().closeSaleNumpad();
  expect(sale().saleShowNumpad).toBe(true);
  sale().setSaleShowNumpad(false);
  expect(sale().saleShowNumpad).toBe(false);
});

test('leaving the sale screen resets everything but the payment device', () => {
  sale().setSaleBekoEnabled(true);
  sale().setTicketTagFreeTagValue('5');
  sale().setSaleSearchText('çay');
  sale().resetSaleScreenState();
  expect(sale()).toEqual({ ...initial, saleBekoEnabled: true });
});
