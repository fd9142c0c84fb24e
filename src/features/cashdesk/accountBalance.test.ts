/*
 * Checks which end of the list `findAccountBalance` takes for the newest movement. The cases go
 * from dates that differ, through dates that tell nothing, to running balances that fit both ways.
 */
import { findAccountBalance } from './accountBalance';

/**
 * Two days let the dates decide. Rows that share one date, or have the unreadable "dün", leave the
 * decision to the balances.
 */
const EARLY = '2025-03-01T10:00:00';
const LATE = '2025-03-02T10:00:00';
/**
 * The amount is signed here, and the balance is the one after the movement.
 */
type Row = [date: string, amount: number, balance: number];

test.each<{ order: string; rows: Row[]; balance?: number }>([
  { order: 'no movements', rows: [], balance: undefined },
  {
    order: 'dates, oldest first',
    rows: [
      [EARLY, -300, -300],
      [LATE, 120, -180],
    ],
    balance: -180,
  },
  {
    order: 'dates, newest first',
    rows: [
      [LATE, 120, -180],
      [EARLY, -300, -300],
    ],
    balance: -180,
  },
  {
    order: 'balances, oldest first',
    rows: [
      [EARLY, -300, -300],
      [EARLY, 120.1, -179.9],
    ],
    balance: -179.9,
  },
  {
    order: 'balances, newest first',
    rows: [
      [EARLY, 120.1, -179.9],
      [EARLY, -300, -300],
    ],
    balance: -179.9,
  },
  {
    order: 'balances without dates',
    rows: [
      ['dün', -300, -300],
      [EARLY, 120, -180],
    ],
    balance: -180,
  },
  // Paid and borrowed again: both orders are possible.
  {
    order: 'neither',
    rows: [
      [EARLY, -50, 0],
      [EARLY, 50, 50],
    ],
    balance: 0,
  },
])('finds the newest balance by $order', ({ rows, balance }) => {
  // The sign becomes the type: -300 turns into an Expense of 300.
  const movements = rows.map(([date, amount, balance], id) => {
    const type = amount < 0 ? ('Expense' as const) : ('Income' as const);
    return { id: String(id), date, name: '', type, amount: Math.abs(amount), balance };
  });
  expect(findAccountBalance(movements)).toBe(balance);
});
