import { formatAmount } from '@/core/utils/amounts';

/** "1.234,50 ₺" */
export const formatMoney = (amount: number): string => `${formatAmount(amount)} ₺`;
