/*
 * Builds a made-up Getir order from randomly picked and fixed sample data. One draw supplies the
 * customer, product, count and codes, and the fixed address is joined into a single line of text.
 */
import type { GetirOrder } from '@/features/platforms/getir/getirTypes';
import { drawSample, pickOne, SAMPLE_ADDRESS, SAMPLE_NOTE, SAMPLE_STORE_ID } from './sampleData';

/** The totals leave out the price of the option. */
export function createGetirOrderObject(): GetirOrder {
  // Taken from one draw, so the customer's name and phone belong together, as do the product's id,
  // name and price.
  const { time, id, code, customer, customerName, product, count } = drawSample('GTR');
  const { street, number, flat, neighborhood, district, city } = SAMPLE_ADDRESS;
  // Used for both the order and its one line, so the two agree: a price of 50 and a count of 2
  // give 100, although the option is listed with a price of 5.
  const total = product.price * count;
  return {
    id,
    confirmationId: code,
    status: 400,
    checkoutDate: new Date(time).toISOString(),
    totalPrice: total,
    clientNote: SAMPLE_NOTE,
    deliveryType: 2,
    paymentMethodText: { tr: pickOne(['Kapida Odeme', 'Online Odeme']) },
    client: {
      name: customerName,
      contactPhoneNumber: customer.phone,
      deliveryAddress: {
        address: `${street} No: ${number}, Daire: ${flat}, ${neighborhood}, ${district}/${city}`,
      },
    },
    products: [
      {
        id: String(product.id),
        name: { tr: product.name },
        count,
        price: product.price,
        totalPriceWithOption: total,
        note: 'Test urun notu',
        optionCategories: [
          { name: { tr: 'Boyut' }, options: [{ option: 'size_large', name: { tr: 'Buyuk' }, price: 5 }] },
        ],
      },
    ],
    restaurant: { id: String(SAMPLE_STORE_ID) },
  };
}
