import { ceilToKurus } from '@/core/utils/amounts';
import { newGuid } from '@/core/utils/text';
import type { BekoBasket, BekoBasketItem } from '@/data/integrations/providers/bekoTypes';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { isLineInState, ticketTotals } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';
import { BekoDocumentType } from '../bekoModel';
import { createBekoItem, createPaymentItem, toKurus } from './basketItems';

export interface BasketPayment {
  paymentType?: PaymentType;
  /** Defaults to the ticket's total. */
  amount?: number;
}

export const NO_BASKET_TEXT = 'Beko sepeti olusturulamadi. Lutfen urun bilgilerini kontrol edin.';

const SERVICE_TAX_PERCENT = 2000;

/** Returns null if the basket cannot be built, as when the device has no section for a VAT rate. */
export function createBasket(
  beko: BekoContext,
  ticket: Ticket,
  payment: BasketPayment = {},
): BekoBasket | null {
  try {
    const basket = buildBasket(beko, ticket, payment);
    beko.log('INFO', '[createBasket] Sepet olusturuldu', {
      basketID: basket.basketID,
      itemCount: basket.items.length,
      paymentCount: basket.paymentItems.length,
      hasAdjust: Boolean(basket.adjust),
    });
    return basket;
  } catch (error) {
    beko.log('ERROR', 'Beko basket olusturulurken hata:', error);
    return null;
  }
}

function buildBasket(beko: BekoContext, ticket: Ticket, { paymentType, amount }: BasketPayment): BekoBasket {
  const lines = (ticket.products ?? []).filter((line) => !isLineInState(line));
  const cloud = beko.settings?.isCloudEnabled ? beko.settings : null;
  // In cloud mode a ticket keeps one basket on the device for its whole life.
  const basketID = (cloud && ticket.id) || newGuid();
  beko.log('INFO', '[createBasket] basketID uretildi', {
    basketID,
    source: basketID === ticket.id ? 'ticket.id' : 'uuid (ticket.id yok!)',
    ticketId: ticket.id,
    mode: cloud ? 'cloud' : 'wired',
    lineCount: lines.length,
    tableName: ticket.tableName,
    ticketNumber: ticket.ticketNumber,
  });
  const discount = discountOf(ticket);
  const change = paymentType && amount ? amount - ticket.totalAmount : 0;
  return {
    basketID,
    documentType: BekoDocumentType.Normal,
    isVoid: false,
    checkNumber: Number(String(ticket.ticketNumber ?? '').replace(/\D/g, '')),
    title: ticket.tableName ?? '',
    filter: ticket.departmentName ?? '',
    terminalId: cloud?.terminalId ?? '',
    branchId: cloud?.branchId ?? '',
    items: withSections(beko, lines.map(createBekoItem), ticket.serviceFreeAmount ?? 0),
    paymentItems: paymentType ? [createPaymentItem(paymentType, amount || ticket.totalAmount)] : [],
    ...(discount > 0 && { adjust: { type: 0, discountOrSurcharge: 0, value: toKurus(discount) } }),
    ...(change > 0 && { note: `Para Ustu : ${change.toFixed(2)}` }),
  };
}

/** Assigns each item its VAT section and appends the service fee, which cannot be sent without one. */
function withSections(beko: BekoContext, items: BekoBasketItem[], serviceFee: number): BekoBasketItem[] {
  const sections = beko.fiscalInfo?.sections;
  if (!sections) return items;
  const findSection = (percent: number) => sections.find(({ taxPercent }) => taxPercent === percent);

  const matched = items.map((item) => {
    const section = findSection(item.taxPercent * 100);
    if (section) return { ...item, taxPercent: section.taxPercent, sectionNo: section.sectionNo };
    beko.log('ERROR', 'Beko sepet olusturma hatasi: Bolum bulunamadi', item);
    throw new Error(`Section not found for tax percent: ${item.taxPercent}`);
  });
  if (serviceFee <= 0) return matched;

  const section = findSection(SERVICE_TAX_PERCENT);
  if (!section) {
    beko.log('ERROR', 'Beko sepet olusturma hatasi: Hizmet bolumu bulunamadi');
    throw new Error('Service section not found');
  }
  const fee = {
    name: 'Hizmet Bedeli',
    price: toKurus(ceilToKurus(serviceFee)),
    quantity: 1000,
    unit: 'Adet',
  };
  return [...matched, { ...fee, taxPercent: section.taxPercent, sectionNo: section.sectionNo }];
}

/** The discount takes up the rounding, so the basket comes to the amount that the till asks for. */
function discountOf(ticket: Ticket): number {
  const { total, discount, tagDiscount } = ticketTotals(ticket);
  return ceilToKurus(total) - ceilToKurus(Math.max(total - discount - tagDiscount, 0));
}
