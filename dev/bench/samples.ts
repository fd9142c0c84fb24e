/*
 * Generates the menu, price list and tickets that the measurements work on. Everything is computed
 * from an index, so each run sees the same data and a test can name a product or line in advance.
 * Menu products and ticket lines share the `product-N` ids, though their names and prices follow
 * separate rules.
 */
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';

const DISHES = ['Köfte', 'Çorba', 'Salata', 'Pilav', 'Tatlı', 'Ayran', 'Kebap', 'Pide'];
const PER_CATEGORY = 50;

/**
 * Product 85 becomes 'Ayran 85' (85 % 8 = 5) with price 25 (20 + 85 % 80) and order 35 within its
 * category.
 */
function productAt(at: number): Product {
  const price = 20 + (at % 80);
  return {
    id: `product-${at}`,
    name: `${DISHES[at % DISHES.length]} ${at}`,
    price,
    order: at % PER_CATEGORY,
    portions: [{ id: `portion-${at}`, name: 'Tam', price }],
  } as Product;
}

/**
 * 2,000 products give 40 categories, and category 1 starts at product 50. The size should be a
 * multiple of 50, because a remainder is dropped.
 */
export const bigMenu = (size: number): SalesCategory[] =>
  Array.from({ length: size / PER_CATEGORY }, (_, at) => ({
    id: `category-${at}`,
    name: `Kategori ${at}`,
    order: at,
    products: Array.from({ length: PER_CATEGORY }, (__, index) => productAt(at * PER_CATEGORY + index)),
  }));

export const withProperties = (product: Product): Product => ({
  ...product,
  propertyGroups: ['Sos', 'Garnitür', 'Ekstra'].map((name) => ({
    id: name,
    name,
    properties: DISHES.map((dish) => ({ id: `${name}-${dish}`, name: dish, price: 5 })),
  })),
});

/**
 * Prices the first portion of each product 5 above the menu, so applying the list changes every
 * sample price.
 */
export const priceList = (products: Product[]): PriceTag =>
  ({
    id: 'summer',
    name: 'Yaz',
    isActive: true,
    priceTagProducts: products.map(({ portions }) => ({
      portionId: portions?.[0]?.id,
      price: (portions?.[0]?.price ?? 0) + 5,
      isSalable: true,
    })),
  }) as unknown as PriceTag;

/**
 * The zero totals only fill the required fields; recomputeTicket works out the amounts from the
 * lines and the 10 % discount.
 */
export const ticketOf = (lines: number): Ticket =>
  recomputeTicket({
    products: Array.from({ length: lines }, (_, at) => lineAt(at)),
    totalAmount: 0,
    remainingAmount: 0,
    discounts: [{ discountType: 'Rate', value: 10 }],
  });

/**
 * Quantities run 1, 2, 3 and start over.
 */
const lineAt = (at: number): TicketItem => ({
  transactionId: `line-${at}`,
  productId: `product-${at}`,
  productName: `Köfte ${at}`,
  isNew: true,
  quantity: 1 + (at % 3),
  price: 40 + at,
  properties: [{ propertyName: 'Acılı', price: 5, quantity: 1 }],
});
