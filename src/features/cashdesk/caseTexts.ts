import { formatDate } from '@/core/utils/dates';
import { CaseTransactionType, type PaymentMethodTotal } from '@/data/cashDesk/caseTypes';
import { replaceTurkishChars } from '@/features/printing/job/printText';

/** Account movements have no payment type and are listed under this name. */
export const ACCOUNT_PAYMENT_TYPE = 'Cari';

export const DEFAULT_PAYMENT_METHODS: PaymentMethodTotal[] = [
  'Nakit',
  'Kredi Karti',
  'Yemek Karti',
  'Cari',
].map((paymentMethod) => ({ paymentMethod, totalAmount: 0 }));

const SUB_LABELS = new Map<string, string>([
  [CaseTransactionType.OperatingIncome, 'Satis Geliri'],
  [CaseTransactionType.StartDay, 'Gun Basi'],
  [CaseTransactionType.Expense, 'Gider'],
  [CaseTransactionType.Income, 'Gelir'],
]);

export function getTransactionTypeLabel(type: string) {
  const isExpense = type === CaseTransactionType.Expense;
  return {
    label: isExpense ? 'Gider Hareketi' : 'Gelir Hareketi',
    subLabel: SUB_LABELS.get(type) ?? type,
    isExpense,
  };
}

const METHOD_COLORS = [
  { names: ['Cash', 'Nakit'], color: '#ee403c' },
  { names: ['Current', 'Cari'], color: '#8B5CF6' },
  { names: ['CreditCard', 'Kredi Karti'], color: '#3B82F6' },
  { names: ['DebitCard', 'Banka Karti'], color: '#06B6D4' },
  { names: ['MealCard', 'Yemek Karti'], color: '#F59E0B' },
  { names: ['Online'], color: '#EC4899' },
  { names: ['Check', 'Cek'], color: '#14B8A6' },
];

/** Names are compared as written: "Kredi Kartı" has the colour of any other name. */
export const getColorForPaymentMethod = (name: string): string =>
  METHOD_COLORS.find(({ names }) => names.includes(name))?.color ?? '#6366F1';

/** Also for a name in Turkish letters. */
export const colorOfPayment = (name: string): string => getColorForPaymentMethod(replaceTurkishChars(name));

export const formatPaymentMethod = (name: string): string =>
  name === 'Current' ? ACCOUNT_PAYMENT_TYPE : name;

/** The local day as "2025-03-07". */
export const formatDateForApi = (date: Date): string => formatDate(date).split('.').reverse().join('-');

/** The local day as "07/03/2025"; empty if the text is not a date. */
export function formatDateDisplay(text?: string | null): string {
  const date = new Date(text ?? '');
  return Number.isNaN(date.getTime()) ? '' : formatDate(date).replace(/\./g, '/');
}
