import { ceilToKurus, roundMoney } from '@/core/utils/amounts';
import { lineTotal } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { PavoSaleItem } from '../model/saleTypes';
import type { PartialPaymentItem } from '../pavoTypes';

const TAX_GROUP_RATES = [1, 10, 20];
const DEFAULT_VAT_RATE = 10;

const PIECE = 'C62';
const UNIT_NAMES: Record<string, string[]> = {
  KGM: ['kg'],
  GRM: ['g', 'gr', 'gram'],
  LTR: ['l', 'lt', 'litre'],
  MLT: ['ml', 'mlt'],
  MTR: ['m', 'metre'],
};

export const transformToSaleItem = (line: TicketItem): PavoSaleItem => ({
  ...toItem(line.productName, line.vatRate ?? DEFAULT_VAT_RATE, line.quantity, lineTotal(line, 1)),
  UnitCode: toUnitCode(line.unitName || line.unitConversion?.fromUnitShortName),
});

export const toServiceFeeItem = (fee: number): PavoSaleItem => ({
  ...toItem('Hizmet Bedeli', 0, 1, fee),
  TaxGroupCode: 'KDV20',
});

export const toPartialItem = ({
  vatTemplateName,
  vatRate,
  quantity,
  amount,
}: PartialPaymentItem): PavoSaleItem => ({
  ...toItem(vatTemplateName, vatRate, quantity, quantity > 0 ? amount / quantity : amount),
  ReservedText: '',
});

export const sumOfItems = (items: PavoSaleItem[]): number =>
  items.reduce((sum, item) => sum + item.GrossPriceAmount, 0);

/**
 * Brings the items to whole kuruş without changing their sum, which is rounded up. Rounding the running
 * total leaves items that are already whole as they are.
 */
export function roundItems(items: PavoSaleItem[], factor = 1): PavoSaleItem[] {
  let total = 0;
  return items.map((item) => {
    const before = ceilToKurus(total);
    total += item.GrossPriceAmount * factor;
    return withAmount(item, roundMoney(ceilToKurus(total) - before));
  });
}

/** The terminal refuses a sale whose items do not add up to its total, so they are scaled if necessary. */
export function fitItems(items: PavoSaleItem[], total: number): PavoSaleItem[] {
  const sum = sumOfItems(items);
  if (ceilToKurus(sum) === total) return roundItems(items);
  if (sum > 0) return roundItems(items, total / sum);
  return [...items, toItem(`%${DEFAULT_VAT_RATE}`, DEFAULT_VAT_RATE, 1, total)];
}

/** The terminal also checks that the unit price times the quantity gives the amount. */
function withAmount(item: PavoSaleItem, amount: number): PavoSaleItem {
  const { ItemQuantity: quantity, UnitPriceAmount: unitPrice } = item;
  const shortPrice = [roundMoney(unitPrice), unitPrice].find(
    (price) => roundMoney(price * quantity) === amount,
  );
  return {
    ...item,
    UnitPriceAmount: shortPrice ?? amount / quantity,
    GrossPriceAmount: amount,
    TotalPriceAmount: amount,
  };
}

const toItem = (name: string, vatRate: number, quantity: number, unitPrice: number): PavoSaleItem => ({
  Name: name,
  IsGeneric: false,
  UnitCode: PIECE,
  TaxGroupCode: `KDV${TAX_GROUP_RATES.includes(vatRate) ? vatRate : DEFAULT_VAT_RATE}`,
  VatRate: vatRate,
  ItemQuantity: quantity,
  UnitPriceAmount: unitPrice,
  GrossPriceAmount: unitPrice * quantity,
  TotalPriceAmount: unitPrice * quantity,
  ReservedText: null,
  PriceEffect: null,
});

function toUnitCode(unitName?: string | null): string {
  const name = unitName?.trim().toLowerCase() ?? '';
  return Object.entries(UNIT_NAMES).find(([, names]) => names.includes(name))?.[0] ?? PIECE;
}
