import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';

/**
 * The running balance of the newest movement, or undefined without movements. The cloud's order is not fixed,
 * so the dates at both ends of the list decide, then the running balances; if they cannot, `assumeNewest` does.
 */
export function findAccountBalance(
  movements: CustomerAccountTransaction[],
  assumeNewest: 'first' | 'last',
): number | undefined {
  const first = movements[0];
  const last = movements[movements.length - 1];
  if (!first || !last) return undefined;
  const gap = timeOf(last) - timeOf(first);
  if (gap) return (gap > 0 ? last : first).balance;
  const second = movements[1];
  if (second && follows(first, second) !== follows(second, first))
    return (follows(first, second) ? first : last).balance;
  return (assumeNewest === 'last' ? last : first).balance;
}

/** True if `later` turns the balance after `earlier` into its own. */
const follows = (later: CustomerAccountTransaction, earlier: CustomerAccountTransaction): boolean =>
  Math.abs(earlier.balance + (later.type === 'Income' ? later.amount : -later.amount) - later.balance) <
  0.005;

const timeOf = ({ date }: CustomerAccountTransaction) => (date ? new Date(date).getTime() : Number.NaN);
