/*
 * Builds a KirazOrder from a table order whose lines arrive as JSON text. The converter fills the
 * header, a fixed guest customer and a payment text read from the note, while readLines parses the
 * JSON and toLine maps the details it finds. Missing texts become empty strings and missing totals
 * become 0. Line text that cannot be read is logged and yields an order without lines, so the
 * header still gets through.
 */
import { log } from '@/core/log/logService';
import { parseKioskPaymentTypeFromNote } from '../kirazOrders';
import { KirazOrderStatusType } from '../kirazStates';
import type { KirazOrder, KirazOrderLine, KirazTableOrder } from '../kirazTypes';

interface OrderDetail {
  id?: string | number;
  productId?: string | number;
  quantity: number;
  name?: string;
  portionName?: string;
  price: number;
  discountAmount?: number;
  note?: string;
  orderDetailProperties?: {
    productPropertyId?: string | number;
    productPropertyGroupId?: string | number;
    name?: string;
    productPropertyGroupName?: string;
    price?: number;
    quantity?: number;
  }[];
}

/** The placeholder customer of a table order. */
export const TABLE_GUEST = { name: 'Masadan Siparis', phone: '9999999999', email: 'masa@example.com' };

export function convertTableOrderToOrder(tableOrder: KirazTableOrder): KirazOrder {
  const { departmentName, departmentCategoryName, note } = tableOrder;
  // Read once, so that checkoutDate and deliverDate hold the same instant. An empty string also
  // falls back to the current time.
  const orderTime = tableOrder.orderTime || new Date().toISOString();
  return {
    id: tableOrder.transactionId || '',
    status: KirazOrderStatusType.TableOrder,
    confirmationId: '',
    tableName: departmentName || '',
    orderNote: note || '',
    discountAmount: 0,
    totalPointUsage: 0,
    totalPrice: tableOrder.totalAmount || 0,
    products: readLines(tableOrder),
    customer: {
      id: '0',
      name: TABLE_GUEST.name,
      clientPhoneNumber: TABLE_GUEST.phone,
      contactPhoneNumber: TABLE_GUEST.phone,
      clientEmail: TABLE_GUEST.email,
      deliveryAddress: {
        id: 0,
        addressDetail: `Departman: ${text(departmentCategoryName)} Masa: ${text(departmentName)}`,
        title: '',
        townName: '',
        districtName: '',
        cityName: '',
        description: '',
        latitude: 0,
        longitude: 0,
      },
    },
    paymentMethodText: {
      PaymentType: 0,
      paymentName: { tr: parseKioskPaymentTypeFromNote(note) ?? '', en: '' },
    },
    checkoutDate: orderTime,
    deliverDate: orderTime,
    verifyDate: '',
    prepareDate: '',
    handoverDate: '',
    reachDate: '',
    deliveryType: 0,
    isEcoFriendly: false,
    doNotKnock: false,
    company: { id: text(tableOrder.branchId), name: '', key: '' },
  };
}

function readLines({ order, transactionId }: KirazTableOrder): KirazOrderLine[] {
  // Missing or empty text means an order without lines and is not logged as an error.
  if (!order) return [];
  try {
    // The parsed value is not checked against OrderDetail. Absent orderDetails gives no lines, but
    // the JSON text "null" or an orderDetails that is not an array throws here and ends in the
    // catch, just like broken JSON.
    return (JSON.parse(order).orderDetails ?? []).map(toLine);
  } catch (error) {
    log('Kiraz', 'error', 'convertTableOrderToOrder: TableOrder parse hatasi', { transactionId, error });
    return [];
  }
}

/**
 * Quantity and price are copied without a default, unlike the discount. An option without price
 * and quantity counts as price 0, quantity 1.
 */
const toLine = (detail: OrderDetail): KirazOrderLine => ({
  id: text(detail.productId),
  product: text(detail.productId),
  imageURL: null,
  wideImageURL: null,
  quantity: detail.quantity,
  price: detail.price,
  productPortion: text(detail.portionName),
  name: inBothLanguages(detail.name),
  portionName: { tr: text(detail.portionName), en: '' },
  discountAmount: detail.discountAmount ?? 0,
  note: text(detail.note),
  options: (detail.orderDetailProperties ?? []).map((property) => ({
    id: text(detail.id),
    option: text(property.productPropertyId),
    optionGroup: text(property.productPropertyGroupId),
    optionType: 1,
    name: inBothLanguages(property.name),
    optionGroupName: inBothLanguages(property.productPropertyGroupName),
    price: property.price ?? 0,
    quantity: property.quantity ?? 1,
    note: '',
  })),
});

/**
 * Uses ?? and not ||, so an id of 0 becomes "0" while null and undefined become an empty string.
 */
const text = (value: string | number | undefined) => String(value ?? '');

const inBothLanguages = (name: string | undefined) => ({ tr: text(name), en: text(name) });
