/*
 * Flattens a Trendyol order into the fields of a package form, filling in defaults where the order
 * lacks an address, note or lines.
 */
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import { formatTrendyolAddress, fullNameOf } from '@/features/platforms/trendyol/orders/orderTexts';
import {
  isPaidOnDelivery,
  pieceCountOf,
  type TrendyolOrder,
} from '@/features/platforms/trendyol/orders/orderTypes';
import {
  mapTicketStatusToZuvORIOrderState,
  mapTrendyolStatusToZuvORI,
} from '@/features/platforms/trendyol/orders/statusMaps';

/**
 * Derived from the converter, so a field added there becomes part of the type by itself.
 */
export type TrendyolPackageForm = ReturnType<typeof convertTrendyolOrderToPackageFormat>;

/**
 * `integrationOrderId` holds the whole order as JSON text, not an id; the plain id is in `id`. A
 * payment that is not made on delivery counts as 'CreditCard'. The status passes through two maps,
 * and the outer one needs the inner one's result, so they cannot be swapped.
 */
export const convertTrendyolOrderToPackageFormat = (order: TrendyolOrder) => ({
  id: order.id,
  orderNumber: order.orderNumber,
  integrationOrderId: JSON.stringify(order),
  integrationCompany: IntegrationCompanyType.TrendyolYemek,
  customerName: fullNameOf(order),
  phoneNumber: order.address?.phone || '',
  address: formatTrendyolAddress(order.address),
  customerNote: order.customerNote || '',
  totalPrice: order.totalPrice,
  paymentType: isPaidOnDelivery(order) ? 'Cash' : 'CreditCard',
  deliveryType: order.deliveryType,
  orderDate: order.packageCreationDate,
  status: mapTicketStatusToZuvORIOrderState(mapTrendyolStatusToZuvORI(order.packageStatus)),
  products: (order.lines ?? []).map((line) => ({
    productId: line.productId,
    name: line.name,
    price: line.price,
    quantity: pieceCountOf(line),
    modifiers: line.modifierProducts ?? [],
    extraIngredients: line.extraIngredients ?? [],
    removedIngredients: line.removedIngredients ?? [],
  })),
});
