import { roundMoney } from '@/core/utils/amounts';
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { KIRAZ_COMPANY, type KirazSettings } from '@/features/platforms/kiraz/kirazSettings';
import { sumOfLines } from '@/features/platforms/tickets/platformTicket';
import { FALLBACK_VAT_RATE, FALLBACK_VAT_TEMPLATE_ID } from '@/features/platforms/tickets/vatRate';
import { type KirazOrder, type KirazOrderLine, turkishText } from '../kirazTypes';

export interface KirazMenuPortion {
  id?: string;
  portionId?: string;
  productId?: string;
  price?: number;
  vatTemplateId?: string;
  vatRate?: number;
}

export type KirazPricing = Partial<Pick<KirazSettings, 'useZuvORIPrices'>>;

type OptionPricing = 'included' | 'extra' | 'unknown';

const PLACEHOLDER_NAME = 'Varsayilan Kiraz Urunu';
/** Precedes the Kiraz product's name in a placeholder line's portion name. */
export const PLACEHOLDER_PREFIX = 'Kiraz: ';

export const isPlaceholderLine = (line: TicketItem): boolean => line.productName === PLACEHOLDER_NAME;

export function findKirazProductMatch(
  productId: string | undefined,
  matches: readonly IntegrationMatch[] | null | undefined,
): IntegrationMatch | null {
  if (!productId) return null;
  const isOfProduct = ({ integrationCompany, integratorItemType, integratorId }: IntegrationMatch) =>
    (integrationCompany === KIRAZ_COMPANY || integrationCompany === 'Kiraz') &&
    integratorItemType === 'Product' &&
    integratorId === productId;
  return matches?.find(isOfProduct) ?? null;
}

/** A line without a match goes on a placeholder that does not have to exist in the menu. */
export function processKirazProducts(
  lines: readonly KirazOrderLine[],
  matches: readonly IntegrationMatch[] | null | undefined,
  order: KirazOrder,
  settings: KirazPricing,
  portions: readonly KirazMenuPortion[] | null | undefined,
): TicketItem[] {
  const optionPricing = optionPricingOf(order);
  return lines.map((line, index) => {
    const match = findKirazProductMatch(line.product, matches);
    const product = match?.objectId
      ? matchedProduct(line, match, portions, settings, optionPricing)
      : placeholderProduct(line, optionPricing);
    return {
      id: product.id,
      productId: product.productId,
      productName: product.productName,
      portionId: product.portionId,
      portionName: product.portionName,
      quantity: line.quantity,
      price: product.price,
      orderIndex: index + 1,
      state: 'None',
      remainingQuantity: line.quantity,
      isPaid: false,
      note: product.note,
      waiterName: 'Kiraz',
      orderNumber: order.confirmationId || '',
      vatTemplateId: product.vatTemplateId || FALLBACK_VAT_TEMPLATE_ID,
      vatRate: product.vatRate || FALLBACK_VAT_RATE,
      isComboMenu: false,
      properties: product.properties,
      isSendDb: true,
      isSend: true,
      isNew: true,
    };
  });
}

/** Kiraz does not say whether a line's price holds its options. Only the order's total shows it. */
function optionPricingOf({ products = [], totalPrice }: KirazOrder): OptionPricing {
  const total = roundMoney(totalPrice ?? 0);
  if (sumOfLines(products) === total) return 'included';
  const withOptions = products.map((line) => ({
    quantity: line.quantity,
    price: toProperties(line).reduce((sum, { price, quantity }) => sum + price * quantity, line.price),
  }));
  return sumOfLines(withOptions) === total ? 'extra' : 'unknown';
}

const toProperties = ({ options }: KirazOrderLine) =>
  (options ?? []).map((option) => ({
    id: option.option || option.id || '',
    name: `${turkishText(option.optionGroupName)}: ${turkishText(option.name)}`,
    price: option.price || 0,
    quantity: option.quantity || 1,
  }));

function matchedProduct(
  line: KirazOrderLine,
  { objectId, name }: IntegrationMatch,
  portions: readonly KirazMenuPortion[] | null | undefined,
  { useZuvORIPrices }: KirazPricing,
  optionPricing: OptionPricing,
): Omit<TicketItem, 'quantity'> {
  const portion = portions?.find(({ portionId, id }) => portionId === objectId || id === objectId);
  const productId = portion?.productId || objectId;
  const menuPrice = useZuvORIPrices && portion?.price;
  const holdsOptions = optionPricing === 'included' && !menuPrice;
  const properties = toProperties(line).map((property) =>
    holdsOptions && property.price ? { ...property, includeProductPrice: true } : property,
  );
  if (line.note) properties.push({ id: newGuid(), name: line.note, price: 0, quantity: 1 });
  return {
    id: productId,
    productId,
    productName: name || turkishText(line.name),
    portionId: objectId,
    portionName: name || turkishText(line.portionName) || turkishText(line.name),
    price: menuPrice || line.price,
    note: line.note || '',
    vatTemplateId: portion?.vatTemplateId,
    vatRate: portion?.vatRate,
    properties,
  };
}

function placeholderProduct(
  line: KirazOrderLine,
  optionPricing: OptionPricing,
): Omit<TicketItem, 'quantity'> {
  const { name, price, note, options } = line;
  const summary = options?.map((option) => `${turkishText(option.name)}: ${option.price ?? 0} TL`).join(', ');
  return {
    id: newGuid(),
    productId: EMPTY_GUID,
    productName: PLACEHOLDER_NAME,
    portionId: EMPTY_GUID,
    portionName: PLACEHOLDER_PREFIX + turkishText(name),
    price,
    note: [note, summary].filter(Boolean).join('\n'),
    // An option that is only in the note would be missing from the bill.
    properties: optionPricing === 'extra' ? toProperties(line).filter((property) => property.price) : [],
  };
}
