/*
 * Finds the product behind a ticket line in the stored order text and returns its toppings.
 * Failures give an empty list.
 */
import { log } from '@/core/log/logService';
import { isRecord } from '@/core/utils/json';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { YemeksepetiOrderInfo, YemeksepetiTopping } from './orderTypes';

/** The toppings of a line, read from the platform order that its ticket carries as JSON text. */
export function getSelectedToppings(
  orderText: string | undefined,
  { note, remoteCode }: Pick<TicketItem, 'note' | 'remoteCode'>,
): YemeksepetiTopping[] {
  if (!orderText) return [];
  try {
    const { orderInfo } = JSON.parse(orderText) as { orderInfo?: string };
    const { products }: YemeksepetiOrderInfo = orderInfo ? JSON.parse(orderInfo) : {};
    // Undoes the prefix of toLineNote: "Yemeksepeti: Pizza" becomes "Pizza".
    const name = note?.replace('Yemeksepeti: ', '');
    // The first product that matches by either key wins. Testing note and remoteCode for content
    // keeps two missing values from counting as a match.
    const product = products?.find(
      (each) => (note && each.name === name) || (remoteCode && each.remoteCode === remoteCode),
    );
    return Array.isArray(product?.selectedToppings) ? product.selectedToppings.filter(isRecord) : [];
  } catch (error) {
    log('Yemeksepeti', 'warn', 'getSelectedToppings: SelectedToppings ayristirilamadi', { error });
    return [];
  }
}
