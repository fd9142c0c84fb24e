import { roundMoney } from '@/core/utils/amounts';
import type { CustomerBalancesResponse, CustomerReceivableReport } from './reportRecords';

/** Computes the totals that the response lacks. A balance of 0 counts as a receivable. */
export function toReceivableReport(response: CustomerBalancesResponse): CustomerReceivableReport {
  const reports = [response.reports, response.customers].find((rows) => Array.isArray(rows)) ?? [];
  const balances = reports.map((row) => row.currentBalance).filter((balance) => typeof balance === 'number');
  const debts = balances.filter((balance) => balance < 0);
  const receivables = balances.filter((balance) => balance >= 0);
  return {
    reports,
    totalDebtBalance: response.totalDebtBalance ?? sum(debts),
    totalReceivableBalance: response.totalReceivableBalance ?? sum(receivables),
    totalBalance: response.totalBalance ?? sum(debts) + sum(receivables),
    debtCustomerCount: response.debtCustomerCount ?? debts.length,
    receivableCustomerCount: response.receivableCustomerCount ?? receivables.length,
  };
}

/** Rounded, so that balances which cancel out add up to exactly 0 and are not marked as a debt. */
const sum = (amounts: number[]): number => roundMoney(amounts.reduce((total, amount) => total + amount, 0));
