/*
 * Checks that a stored line which is opened for editing and saved untouched keeps its price,
 * whatever its properties or combo extras. The line's 120 is split into a bare price, rebuilt by
 * toEditedLine and then totalled. The last test covers the order of the warnings.
 */
import { makeLine } from '@dev/testing/tickets';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { barePriceOf, editedTotal, editWarnings, toEditedLine } from './editForm';

const RICE = { price: 20, includeProductPrice: true };
const COLA = { extraPrice: 15, comboMenuProductDetailProperties: [{ price: 5 }] };

// In the second row the bare price is 120 - 2 × 20 = 80. Saving adds the 40 back, while the
// separate 5 joins only in the total: 2 × (120 + 5) = 250.
test.each<[Partial<TicketItem>, number, number]>([
  [{ properties: [RICE] }, 100, 120],
  [{ properties: [{ ...RICE, quantity: 2 }, { price: 5 }], quantity: 2 }, 80, 250],
  [{ comboMenuProducts: [COLA] }, 100, 120],
])('a line of 120 with %j opens with %d, shows %d and saves unchanged', (fields, barePrice, total) => {
  // No portion is passed to toEditedLine below, so the name "Tam" has to come from the line
  // itself.
  const line = makeLine({ price: 120, mainPrice: 120, portionId: 'gone', portionName: 'Tam', ...fields });
  expect(barePriceOf(line)).toBe(barePrice);
  const form = {
    barePrice,
    quantity: line.quantity,
    portionId: 'gone',
    properties: line.properties ?? [],
    note: '',
  };
  const edited = toEditedLine(line, form, []);
  expect(edited).toMatchObject({ mainPrice: 120, portionName: 'Tam' });
  expect(editedTotal(line, edited)).toBe(total);
});

test.each([
  [-1, 10, "Miktar 0'dan büyük olmalıdır."],
  [1, -10, "Birim fiyat 0'dan küçük olamaz."],
  [1, 0, '"Sos" grubundan en az 1 adet seçmelisiniz.'],
])('quantity %d at price %d warns: %s', (quantity, mainPrice, warning) => {
  const groups = [{ id: 'sos', name: 'Sos', minQuantity: 1, properties: [] }];
  // The required sauce is missing in all three rows, so a single warning shows that the quantity
  // and price checks return before it.
  expect(editWarnings({ quantity, mainPrice }, groups)).toEqual([warning]);
});
