import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';

/**
 * The running balance of the newest movement, or undefined without movements. The cloud's order is not fixed,
 * so the dates at both ends of the list decide; if they cannot, `assumeNewest` does.
 */
export function findAccountBalance(
  movements: CustomerAccountTransaction[],
  assumeNewest: 'first' | 'last',
): number | undefined {
  const first = movements[0];
  const last = movements[movements.length - 1];
  if (!first || !last) return undefined;
  const gap = timeOf(last) - timeOf(first);
  const isLastNewest = gap ? gap > 0 : assumeNewest === 'last';
  return (isLastNewest ? last : first).balance;
}

const timeOf = ({ date }: CustomerAccountTransaction) => (date ? new Date(date).getTime() : Number.NaN);
