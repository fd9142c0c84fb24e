/*
 * Maps desk and account movements to one view shape, which the table rows and the cards both draw.
 * Account movements pass through the desk mapping too, so sign, colour and date follow the same
 * rules for both kinds.
 */
import { formatAmount } from '@/core/utils/amounts';
import type {
  CaseAccountTransaction,
  CaseTransaction,
  CaseTransactionPayment,
} from '@/data/cashDesk/caseTypes';
import { colors } from '@/ui/theme/tokens';
import { ACCOUNT_PAYMENT_TYPE, formatDateDisplay, getTransactionTypeLabel } from '../caseTexts';

/**
 * Stands in when a desk payment names no currency, and is the fixed currency of account movements.
 */
const LIRA = 'Türk Lirası';

export interface DeskMovementProps {
  transaction: CaseTransaction['transaction'];
  payment: CaseTransactionPayment;
  isPassive: boolean;
}

export interface AccountMovementProps {
  accountTransaction: CaseAccountTransaction;
}

/** What a table row and a card show of a movement. */
export type MovementView = ReturnType<typeof toDeskView>;

/**
 * The sign comes from the kind of movement, not from the amount. A missing transaction is treated
 * as an empty one, so the payment part can still be shown.
 */
export function toDeskView(
  { businessDate, type, value }: Partial<CaseTransaction['transaction']> = {},
  { paymentType, currency, amount }: CaseTransactionPayment,
) {
  // isExpense sets both the sign and the look, so the two can't disagree.
  const { label, subLabel, isExpense } = getTransactionTypeLabel(type ?? '');
  return {
    date: formatDateDisplay(businessDate),
    label,
    subLabel,
    description: value,
    paymentType,
    currency: currency || LIRA,
    amount: `${isExpense ? '-' : '+'}${formatAmount(amount)} TL`,
    look: isExpense ? EXPENSE : INCOME,
  };
}

/**
 * The account's name takes the place of the description. The subLabel must come after the spread,
 * or the one from the desk mapping would win.
 */
export const toAccountView = ({
  businessDate,
  type,
  name,
  amount,
}: CaseAccountTransaction): MovementView => ({
  ...toDeskView(
    { businessDate, type, value: name },
    { paymentType: ACCOUNT_PAYMENT_TYPE, currency: LIRA, amount },
  ),
  subLabel: 'Cari Hesap',
});

/**
 * The icon uses one colour in both themes, while the amount has a separate shade for light and for
 * dark backgrounds.
 */
const EXPENSE = {
  icon: 'ArrowUpRight' as const,
  color: colors.primary[500],
  amountOnLight: colors.primary[600],
  amountOnDark: colors.primary[300],
};

const INCOME = {
  icon: 'ArrowDownLeft' as const,
  color: colors.success[500],
  amountOnLight: colors.success[600],
  amountOnDark: colors.success[100],
};
