/*
 * Pins how stored integration values become form values and back, with emphasis on damaged or
 * older shapes. Most inputs go through `stored`, which wraps one value in a summary list like the
 * one the readers receive.
 */
import {
  createNextStep,
  moveStep,
  readIletmenForm,
  readKitchenForm,
  toIletmenSettings,
} from './serviceForms';

/**
 * A string goes in as it is, so that broken JSON such as `{` reaches the reader; other values are
 * serialised first.
 */
const stored = (integrationCompanyType: string, value: unknown) => [
  {
    integrationCompanyType,
    isActive: true,
    value: typeof value === 'string' ? value : JSON.stringify(value),
  },
];
const step = (order: number) => ({ id: `s${order}`, name: '', order, isEnable: true });

// Broken JSON and a list both fall back to an empty form, and the number 7 becomes the text '7'.
test.each([
  ['{', false, ''],
  [[{ isEnable: true, storeId: '7' }], false, ''],
  [{ isEnable: true, storeId: 7 }, true, '7'],
])('reads the Iletmen value %j', (value, isEnable, storeId) => {
  expect(readIletmenForm(stored('Iletmen', value))).toEqual({ isEnable, storeId });
});

test('an Iletmen save keeps the members that the form does not show', () => {
  const records = stored('Iletmen', {
    baseAddress: 'a',
    storeId: 'old',
    isEnable: false,
    iletmenRestaurants: [1],
  });
  // Comparing the JSON text also fixes the member order: form members first, then the kept ones.
  // The space in ' new' shows that saving does not trim.
  expect(JSON.stringify(toIletmenSettings({ isEnable: true, storeId: ' new' }, records))).toBe(
    '{"isEnable":true,"storeId":" new","baseAddress":"a","iletmenRestaurants":[1]}',
  );
});

test.each([
  [[step(5), null, step(2)], true, [step(5), step(2)]],
  [[], false, []],
  [{ customFlowSteps: [step(1)] }, false, [step(1)]],
  [{ customFlowSteps: [], customFlowEnabled: true }, true, []],
  [{ customFlowEnabled: true }, false, []],
  ['{', false, []],
])('reads the kitchen value %j', (value, customFlowEnabled, customFlowSteps) => {
  expect(readKitchenForm(stored('KitchenScreen', value))).toEqual({
    isEnable: true,
    customFlowEnabled,
    customFlowSteps,
  });
});

test('a new step follows the highest order, and a move renumbers all steps', () => {
  const steps = [step(1), step(5), step(2)];
  const withoutOrder = { id: 'damaged' } as never;
  // The step without an order counts as 0, so the highest of 1, 5, 2 and 0 is 5 and the new step
  // gets 6.
  expect([createNextStep([]).order, createNextStep([...steps, withoutOrder]).order]).toEqual([1, 6]);
  expect(moveStep(steps, 2, 1).map(({ id, order }) => `${order} ${id}`)).toEqual(['1 s1', '2 s2', '3 s5']);
});
