/*
 * Builds a sample Yemeksepeti order: an outer record that carries the order details twice, as JSON
 * text and as an object. One draw supplies the time, code, customer, product and count. The net
 * amount is worked out from it once and handed down, so that the record's total, the product line
 * and the price block agree. Text fields without a sample value are still present, as empty
 * strings.
 */
import { ZuvORIOrderStates } from '@/features/platforms/orderStates';
import { drawSample, pickOne, SAMPLE_ADDRESS, SAMPLE_NOTE } from './sampleData';

type Sample = ReturnType<typeof drawSample>;

/**
 * Added only to the grand total and the amount to collect; the record's `totalPrice` stays net.
 */
const DELIVERY_FEE = 5;
/**
 * In milliseconds, 30 × 60 × 1000. Delivery is expected one half hour after the draw, and the
 * order expires after two.
 */
const HALF_HOUR_MS = 1_800_000;

/** Has every member that the plugin sends, which is more than `YemeksepetiOrder` lists. */
export function createYemeksepetiOrderObject() {
  const sample = drawSample('YS');
  // Three Lahmacun at 18 give 54, which becomes `totalPrice`, `subTotal`, `totalNet` and the
  // line's `paidPrice`.
  const net = sample.product.price * sample.count;
  // Built once for both copies. The JSON text is a snapshot, so a later change to `orderInfoObj`
  // does not reach it.
  const orderInfo = toOrderInfo(sample, net);
  return {
    id: sample.time,
    key: sample.id,
    isDeleted: false,
    isClosed: false,
    isActive: true,
    branchId: 0,
    posId: 0,
    onlineSystemId: 0,
    ...blank('branchKey', 'statusMessage', 'token', 'onlineSystemKey'),
    status: ZuvORIOrderStates.NewOrder,
    orderInfo: JSON.stringify(orderInfo),
    orderInfoObj: orderInfo,
    code: sample.code,
    totalPrice: net,
    customerName: sample.customerName,
    posTransactionId: null,
  };
}

function toOrderInfo({ time, id, code, customer, customerId, product, count }: Sample, net: number) {
  // Counts from the time of the draw, not from now, so `createdAt` is the same moment as the
  // record's `id`. The result is ISO text in UTC.
  const after = (ms: number) => new Date(time + ms).toISOString();
  return {
    id,
    code,
    shortCode: code.slice(-4),
    ...blank('token', 'corporateTaxId'),
    test: true,
    mobileOrder: true,
    preOrder: false,
    corporateOrder: false,
    webOrder: false,
    expeditionType: 'delivery',
    createdAt: after(0),
    expiryDate: after(2 * HALF_HOUR_MS),
    customer: {
      id: String(customerId),
      firstName: customer.firstName,
      lastName: customer.lastName,
      email: customer.email,
      mobilePhone: customer.phone,
      code: '',
      mobilePhoneCountryCode: '+90',
      flags: [],
    },
    delivery: {
      address: deliveryAddress(),
      expectedDeliveryTime: after(HALF_HOUR_MS),
      expressDelivery: false,
      riderPickupTime: null,
    },
    comments: { customerComment: SAMPLE_NOTE, vendorComment: '' },
    payment: { status: 'pending', type: pickOne(['cash', 'online']) },
    platformRestaurant: { id: 'demo-restaurant-001' },
    price: toPrice(net),
    products: [
      {
        id: String(product.id),
        name: product.name,
        quantity: count,
        unitPrice: String(product.price),
        paidPrice: String(net),
        remoteCode: `YS_${product.id}`,
        ...blank('comment', 'description'),
        discountAmount: '0',
        halfHalf: false,
        categoryName: 'Demo',
        selectedToppings: [],
        selectedChoices: [],
        variation: { name: '' },
        vatPercentage: '18',
      },
    ],
    discounts: [],
    vouchers: [],
    extraParameters: blank('property1', 'property2'),
    localInfo: {
      countryCode: 'TR',
      currencySymbol: '₺',
      platform: 'YemekSepeti',
      currencySymbolPosition: 'after',
      decimalDigits: '2',
      decimalSeparator: ',',
      thousandsSeparator: '.',
      ...blank('platformKey', 'currencySymbolSpaces', 'email', 'phone', 'website'),
    },
    pickup: { pickupTime: after(0), ...blank('pickupAddress', 'pickupCity') },
    callbackUrls: blank('orderAcceptedUrl', 'orderRejectedUrl', 'orderPickedUpUrl', 'orderPreparedUrl'),
  };
}

function deliveryAddress() {
  // These two are taken out because the order calls them `flatNumber` and `deliveryMainArea`. The
  // rest keeps its names, so a member added to `SAMPLE_ADDRESS` would appear in the order too.
  const { flat, neighborhood, ...place } = SAMPLE_ADDRESS;
  return {
    ...place,
    flatNumber: flat,
    deliveryMainArea: neighborhood,
    deliveryInstructions: 'Zili çalmayın',
    ...blank('building', 'company', 'entrance', 'intercom', 'other', 'room', 'structure'),
    ...blank('deliveryArea', 'deliveryAreaPostcode', 'deliveryMainAreaPostcode'),
    ...blank('line1', 'line2', 'line3', 'line4', 'line5'),
  };
}

/**
 * Amounts are partly numbers and partly text, so keep each field's type when changing one. A net
 * of 54 gives `grandTotal` 59, `collectFromCustomer` '59' and `vatTotal` 54 × 18 / 100 = 9.72. The
 * VAT is stated but not added to the grand total. The rate 18 also stands in `vatPercent` and in
 * the product's `vatPercentage`, and the three must stay equal.
 */
const toPrice = (net: number) => ({
  grandTotal: net + DELIVERY_FEE,
  subTotal: String(net),
  vatTotal: (net * 18) / 100,
  deliveryFee: String(DELIVERY_FEE),
  totalNet: net,
  payRestaurant: String(net),
  collectFromCustomer: String(net + DELIVERY_FEE),
  discountAmountTotal: '0',
  serviceFeeTotal: '0',
  minimumDeliveryValue: '0',
  comission: '0',
  containerCharge: '0',
  deliveryFeeDiscount: '0',
  serviceFeePercent: '0',
  differenceToMinimumDeliveryValue: '0',
  vatPercent: '18',
  vatVisible: true,
  deliveryFees: [{ name: 'Teslimat', value: DELIVERY_FEE }],
  riderTip: 0,
  serviceTax: 0,
  serviceTaxValue: 0,
});

/**
 * Makes an object with an empty string under each given name. The type parameter keeps the literal
 * names, so the spread fields stay visible to the compiler; `Object.fromEntries` alone would lose
 * them, hence the cast.
 */
const blank = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, ''])) as Record<Name, string>;
