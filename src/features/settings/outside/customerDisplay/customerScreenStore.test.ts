/*
 * Checks how the customer screen's store steps through slides, decides whether there is anything
 * to show, and resets its two groups of fields. The tests share one store, so each first sets the
 * fields it relies on.
 */
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import { useCustomerScreenStore } from './customerScreenStore';

const store = useCustomerScreenStore.getState;

// Three images have the indexes 0 to 2, so 2 wraps to 0. An index of 5, left from a longer list,
// gives 6 % 3 = 0, and an empty list gives 1 % 1 = 0.
test.each([
  [3, 1, 2],
  [3, 2, 0],
  [3, 5, 0],
  [0, 0, 0],
])('with %i images, slide %i is followed by %i', (count, currentSlideIndex, next) => {
  const settings = { images: Array(count).fill({}) } as CustomerScreenSettings;
  store().cspSetPageField({ settings, currentSlideIndex });
  store().cspIncrementSlideIndex();
  expect(store().cspCurrentSlideIndex).toBe(next);
});

test.each([
  [{ ticket: { products: [{}] } }, false],
  [{ ticket: { products: [] } }, true],
  [{}, true],
  [null, true],
])('the data %j leaves the page empty: %p', (data, isEmpty) => {
  store().cspSetPageData(data);
  expect(store().cspIsEmpty).toBe(isEmpty);
});

test('the page and the terminal picker are reset separately', () => {
  store().cspSetTerminalModalField({ selectedTerminalId: 'kasa' });
  store().cspResetPage();
  expect(store().cspSelectedTerminalId).toBe('kasa');
  store().cspSetPageField({ isModalOpen: true });
  store().cspResetTerminalModal();
  expect(store()).toMatchObject({ cspIsModalOpen: true, cspSelectedTerminalId: null });
});
