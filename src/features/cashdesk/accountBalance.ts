import { roundMoney } from '@/core/utils/amounts';
import type { CustomerAccountTransaction } from '@/data/cashDesk/caseTypes';

/** The running balance of the newest movement, or undefined without movements. */
export const findAccountBalance = (movements: CustomerAccountTransaction[]): number | undefined =>
  (isOldestFirst(movements) ? movements.at(-1) : movements[0])?.balance;

/** The cloud's order is not fixed: the dates decide, then the running balances, else the first one counts as newest. */
function isOldestFirst(movements: CustomerAccountTransaction[]): boolean {
  const timeSpan = timeOf(movements.at(-1)) - timeOf(movements[0]);
  if (timeSpan) return timeSpan > 0;
  return isInOrder(movements) && !isInOrder([...movements].reverse());
}

/** True if each movement turns the balance before it into its own. */
const isInOrder = (movements: CustomerAccountTransaction[]): boolean =>
  movements.every(({ type, amount, balance }, at) => {
    const before = movements[at - 1]?.balance;
    const change = type === 'Income' ? amount : -amount;
    return before === undefined || roundMoney(before + change - balance) === 0;
  });

const timeOf = (movement?: CustomerAccountTransaction) =>
  movement?.date ? new Date(movement.date).getTime() : Number.NaN;
