import { formatAmount, roundMoney } from '@/core/utils/amounts';
import type { PaymentMethodTotal } from '@/data/cashDesk/caseTypes';
import { colors } from '@/ui/theme/tokens';
import { colorOfPayment, DEFAULT_PAYMENT_METHODS, formatPaymentMethod } from '../caseTexts';

const { info, success, primary } = colors;

export const STATUS_SECTIONS = [
  {
    id: 'main',
    list: 'mainTotal',
    title: 'Mevcut Durum',
    centerLabel: 'Toplam',
    icon: 'Wallet',
    iconColor: info[500],
    iconBgLight: info[50],
    iconBgDark: info[800],
  },
  {
    id: 'income',
    list: 'incomeTotals',
    title: 'Gelir Hareketleri',
    centerLabel: 'Gelir',
    icon: 'TrendingUp',
    iconColor: success[500],
    iconBgLight: success[50],
    iconBgDark: success[700],
  },
  {
    id: 'expense',
    list: 'expenseTotals',
    title: 'Gider Hareketleri',
    centerLabel: 'Gider',
    icon: 'TrendingDown',
    iconColor: primary[500],
    iconBgLight: primary[50],
    iconBgDark: primary[900],
  },
] as const;

/** The total of a section and a legend entry per method. Its note is the share, if the total is above zero. */
export function summarizeSection(totals: PaymentMethodTotal[] | undefined) {
  const shown = totals?.length ? totals : DEFAULT_PAYMENT_METHODS;
  // Rounded, because amounts that cancel out can leave a tiny positive total and so absurd shares.
  const total = roundMoney(shown.reduce((sum, { totalAmount }) => sum + (totalAmount ?? 0), 0));
  const methods = shown.map(({ paymentMethod, totalAmount }) => ({
    name: formatPaymentMethod(paymentMethod),
    color: colorOfPayment(paymentMethod),
    amount: totalAmount ?? 0,
    value: formatAmount(totalAmount),
    note: total > 0 ? formatShare((totalAmount ?? 0) / total) : undefined,
  }));
  return { total, methods };
}

const formatShare = (ratio: number) => `%${formatAmount(ratio * 100, 0).replaceAll('.', '')}`;
