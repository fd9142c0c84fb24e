/*
 * Checks that a line finds its toppings by note or by remote code, and gets an empty list
 * otherwise.
 */
import { getSelectedToppings } from './selectedToppings';

const CORN = { name: 'Mısır', price: 5, quantity: 2 };
const products = [
  { name: 'Ayran' },
  // The basket would crash on the empty entry.
  { name: 'Pizza', remoteCode: 'p7', selectedToppings: [CORN, null] },
];
/**
 * The information is JSON text inside JSON text, so the lookup has to parse twice.
 */
const ORDER = JSON.stringify({ orderInfo: JSON.stringify({ products }) });

test.each([
  ['by its note', ORDER, { note: 'Yemeksepeti: Pizza' }, [CORN]],
  ['by its remote code', ORDER, { remoteCode: 'p7' }, [CORN]],
  ['with neither', ORDER, {}, []],
  ['of an unreadable order', '{"orderInfo":"{"}', { remoteCode: 'p7' }, []],
])('finds the toppings of a line %s', (_, orderText, line, toppings) => {
  expect(getSelectedToppings(orderText, line)).toEqual(toppings);
});
