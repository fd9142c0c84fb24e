/*
 * Turns the till's tickets and lines into the bodies of two requests: creating a ticket and adding
 * a line to one. Both use toTicketItemPayload, which copies a line and overrides what the server
 * wants in another form. Lines of a new ticket also pass through toCreateFields, whose values win
 * and whose fields come first. The input is left unchanged, and each create request gets new
 * temporary line ids.
 */
import { DepartmentType } from '@/core/types/departmentType';
import { createProcessTime } from '@/core/utils/dates';
import { ticketTotals } from './ticketTotals';
import {
  type ComboMenuSelection,
  type Ticket,
  type TicketItem,
  type TicketItemProperty,
  TicketItemState,
} from './ticketTypes';

const DEPARTMENT_TYPE_NAMES: Record<number, string> = {
  [DepartmentType.AlaCarte]: 'AlaCarte',
  [DepartmentType.Package]: 'Package',
  [DepartmentType.Takeaway]: 'Takeaway',
  [DepartmentType.OnlineSystem]: 'OnlineSystem',
};

export type TicketCreateRequest = ReturnType<typeof toCreateRequest>;
export type TicketItemPayload = ReturnType<typeof toTicketItemPayload>;

/** Here `totalAmount` is the gross, without the service fee. */
export function toCreateRequest(ticket: Ticket) {
  const { gross, serviceFee } = ticketTotals(ticket);
  const products = (ticket.products ?? []).map(toNewLine);
  // The order of these keys is checked by a test, so a new field needs a deliberate place.
  // products and tempProducts are one array, so a later change to it shows in both. With a gross
  // of 100 and a fee of 10, remainingAmount is 110.
  return {
    id: '',
    products,
    totalAmount: gross,
    note: ticket.note || '',
    tableId: ticket.tableId || null,
    businessDate: ticket.businessDate,
    remainingAmount: gross + serviceFee,
    isPaid: ticket.isPaid ?? false,
    isReturned: false,
    tableName: ticket.tableName || '',
    ticketNumber: ticket.ticketNumber || '',
    dailyTicketNumber: ticket.dailyTicketNumber || '',
    departmentId: ticket.departmentId,
    tempProducts: products,
    tags: ticket.tags ?? [],
    processTime: createProcessTime(),
    ticketOrders: [],
    paymenProducts: [],
    pavoNumber: '',
    serviceFreeAmount: serviceFee,
    departmentType: toDepartmentTypeName(ticket.departmentType),
    ...pickNonEmpty(
      ticket,
      'platformName',
      'integrationCompanyType',
      'integrationOrderId',
      'orderStatus',
      'customerId',
      'customerName',
      'phoneNumber',
      'address',
      'lastOrderDate',
    ),
  };
}

/** A line for the add request: all its own fields plus those the server requires. */
export const toTicketItemPayload = (line: TicketItem) => ({
  ...line,
  properties: toProperties(line.properties),
  comboMenuProducts: (line.comboMenuProducts ?? []).map(toComboProduct),
  allComboMenuProducts: [],
  isComboMenu: line.isComboMenu ?? false,
  portion: line.portionId ? { id: line.portionId, name: line.portionName || '', price: line.price } : null,
  changePrice: line.price,
  stateQuantity: 0,
  isStateQuantityStatus: false,
  remainingQuantity: line.quantity,
  salesCount: 0,
  id: line.id || line.transactionId,
  isSelected: false,
  ...toState(line),
  ...toReason(line),
});

export const mapPropertyToBackend = (property: TicketItemProperty) => ({
  propertyGroupId: property.propertyGroupId || null,
  propertyId: property.propertyId || null,
  propertyName: property.propertyName || property.name || '',
  price: property.price ?? 0,
  isExtraProperty: property.isExtraProperty ?? false,
  priceWithDiscount: property.price ?? 0,
  quantity: property.quantity ?? 1,
  // The server reads this flag from the menu, which does not list a platform order's toppings.
  ...(property.isExtraProperty && property.includeProductPrice ? { includeProductPrice: true } : {}),
});

/** The same fields as an added line has, after those that the create request has of its own. */
function toNewLine(line: TicketItem, index: number) {
  // The index and the random part keep the ids apart when several lines are mapped within the same
  // millisecond.
  const fields = toCreateFields(line, `temp-${Date.now()}-${index}-${Math.random()}`);
  // The first spread fixes the position of the create fields, the second appends what only the
  // payload has, such as decimalPrecision, and the third restores the values that the second has
  // overwritten. Without it, a line's own id would replace the temporary one.
  return { ...fields, ...toTicketItemPayload(line), ...fields };
}

/**
 * An empty product name gives the portion code DEFAULT/Default. mainPrice falls back to the price
 * only if it is null or undefined, so 0 is kept.
 */
function toCreateFields(line: TicketItem, temporaryId: string) {
  return {
    comboMenuProducts: line.comboMenuProducts ?? [],
    allComboMenuProducts: [],
    isComboMenu: line.isComboMenu ?? false,
    productId: line.productId,
    productName: line.productName,
    price: line.price,
    note: line.note || '',
    properties: toProperties(line.properties),
    portion: line.portionId
      ? {
          price: line.price,
          portionCode: `${(line.productName || 'DEFAULT').toUpperCase()}/Default`,
          isDefaultRecord: true,
          name: line.portionName || 'Normal',
          id: line.portionId,
        }
      : null,
    isSelected: false,
    quantity: line.quantity,
    mainPrice: line.mainPrice ?? line.price,
    transactionId: temporaryId,
    changePrice: line.price,
    portionId: line.portionId,
    orderIndex: line.orderIndex,
    stateQuantity: 0,
    isStateQuantityStatus: false,
    vatRate: line.vatRate,
    vatTemplateId: line.vatTemplateId,
    isNew: true,
    image: line.image || '',
    categoryId: line.categoryId || '',
    remainingQuantity: line.quantity,
    salesCount: 0,
    id: temporaryId,
    portionName: line.portionName || 'Normal',
    selectedQuantity: 0,
    originalPrice: line.price,
    paymentPagePrice: line.price,
    ...toState(line),
    ...pickNonEmpty(line, 'reasonId'),
    ...toReason(line),
    ...pickNonEmpty(line, 'unitId', 'unitName', 'unitConversionId', 'productUnitId'),
  };
}

function toState({ isGifted = false, isReturned = false, isWasted = false, isCanceled = false }: TicketItem) {
  // The first flag that is set wins: a line both gifted and wasted is sent as Gifted, with both
  // flags still true.
  const state =
    (isGifted && TicketItemState.Gifted) ||
    (isReturned && TicketItemState.Returned) ||
    (isWasted && TicketItemState.Wasted) ||
    (isCanceled && TicketItemState.Canceled) ||
    TicketItemState.None;
  return { state, isGifted, isReturned, isWasted, isCanceled };
}

/** The server has one field for the gift, void and waste reasons. */
function toReason(line: TicketItem): { additionalReason?: string } {
  // Unlike in toState, waste comes first and gift last, so a gifted and wasted line carries its
  // waste reason. A line without flags gets no key at all, and the spread then overwrites nothing.
  if (line.isWasted) return { additionalReason: line.wasteReason || '' };
  if (line.isReturned || line.isCanceled) return { additionalReason: line.voidReason || '' };
  return line.isGifted ? { additionalReason: line.giftReason || '' } : {};
}

/**
 * A property with neither name is dropped together with its price.
 */
const toProperties = (properties: TicketItemProperty[] | null | undefined) =>
  (properties ?? []).filter((property) => property.propertyName || property.name).map(mapPropertyToBackend);

/**
 * A choice may carry either set of names; the server's wins unless it is empty. An extraPrice of 0
 * also falls through to selectedExtraPrice.
 */
const toComboProduct = (selection: ComboMenuSelection) => ({
  comboMenuGroupId: selection.comboMenuGroupId || selection.groupId,
  productId: selection.productId,
  portionId: selection.portionId || selection.selectedPortionId,
  extraPrice: selection.extraPrice || selection.selectedExtraPrice || 0,
  productName: selection.productName,
  productPortionName: selection.productPortionName || selection.selectedPortionName,
  comboMenuProductDetailProperties: selection.comboMenuProductDetailProperties ?? [],
});

/**
 * The inner fallback replaces only null and undefined. A 0 passes it, finds no name in the table
 * and takes the outer fallback.
 */
const toDepartmentTypeName = (type: Ticket['departmentType']): string =>
  typeof type === 'string' ? type : (DEPARTMENT_TYPE_NAMES[type ?? DepartmentType.AlaCarte] ?? 'AlaCarte');

/** Picks the given fields, omitting empty ones. */
function pickNonEmpty<Source extends object, Key extends keyof Source>(
  source: Source,
  ...keys: Key[]
): Partial<Pick<Source, Key>> {
  // Empty means falsy, so 0 and false are dropped too. flatMap removes one level of brackets,
  // which leaves a key and value pair for fromEntries, in the order of the given keys.
  const entries = keys.flatMap((key) => (source[key] ? [[key, source[key]]] : []));
  return Object.fromEntries(entries) as Partial<Pick<Source, Key>>;
}
