/*
 * Flattens a Getir order into the package record, taking the Turkish texts and filling absent
 * optional values with empty strings. optionsOf does the same for a product's nested option
 * categories and is shared with the code that builds ticket lines.
 */
import type { GetirOrder, GetirOrderProduct } from './getirTypes';

const BY_COURIER = 2;

/**
 * Expects `client`, `products` and each product's `name` to be present, and throws without them. A
 * payment method with no Turkish text shows its code, so 3 becomes "3", and no method at all
 * becomes an empty string.
 */
export const convertGetirOrderToPackageFormat = (order: GetirOrder, businessDate: string) => ({
  id: order.id,
  ticketNumber: order.confirmationId,
  status: order.status,
  businessDate,
  customerName: order.client.name,
  customerPhone: order.client.contactPhoneNumber,
  customerAddress: order.client.deliveryAddress?.address ?? '',
  customerNote: order.clientNote ?? '',
  orderDate: order.checkoutDate,
  paymentMethod: order.paymentMethodText?.tr || String(order.paymentMethod ?? ''),
  totalPrice: order.totalPrice,
  items: order.products.map((product) => ({
    id: product.id,
    name: product.name.tr,
    quantity: product.count,
    price: product.price,
    totalPrice: product.totalPriceWithOption,
    note: product.note,
    options: optionsOf(product).map(({ name, price }) => ({ name, price })),
  })),
  source: 'Getir',
  deliveryType: order.deliveryType === BY_COURIER ? 'Kurye' : 'Al-Götür',
  restaurantId: order.restaurant?.id ?? '',
});

/** The chosen options of every category, named "category: option". */
export const optionsOf = ({ optionCategories }: GetirOrderProduct) =>
  (optionCategories ?? []).flatMap((category) =>
    (category.options ?? []).map(({ option, name, price }) => ({
      id: option ?? '',
      name: `${category.name?.tr ?? ''}: ${name?.tr ?? ''}`,
      price: price ?? 0,
    })),
  );
