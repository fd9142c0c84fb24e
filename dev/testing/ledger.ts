/** Prices in kuruş, as on the stand-in cloud's menu. */
export const PRICES = { cay: 2500, ayran: 4550, baklava: 22000 };

export interface LedgerLine {
  productId: keyof typeof PRICES;
  units: number;
}

/** A table's bill in whole kuruş. Uses none of the application's code, so it can check the till and the cloud. */
export class Bill {
  lines: LedgerLine[] = [];
  payments: number[] = [];
  percentOff = 0;
  hasUnprintedLines = false;

  get total(): number {
    const gross = sum(this.lines.map(({ productId, units }) => PRICES[productId] * units));
    return (gross * (100 - this.percentOff)) / 100;
  }

  get owed(): number {
    return this.total - sum(this.payments);
  }

  /** A line that can lose one unit without emptying it or settling the bill. */
  findDivisibleLine(): LedgerLine | undefined {
    return this.lines.find(({ productId, units }) => units > 1 && this.owed > PRICES[productId]);
  }
}

export class Ledger {
  /** Everything the kitchen must have cooked by the end of the day. */
  ordered: LedgerLine[] = [];
  /** In the order in which they were opened. */
  bills: Bill[] = [];
  private lastBills = new Map<string, Bill>();

  openBillOf(table: string): Bill | undefined {
    const bill = this.lastBills.get(table);
    return bill?.owed ? bill : undefined;
  }

  order(table: string, lines: LedgerLine[]): Bill {
    this.ordered.push(...lines);
    return this.bill(table, lines);
  }

  /** The kitchen does not cook it again. */
  moveUnit(line: LedgerLine, table: string): void {
    this.bill(table, [{ ...line, units: 1 }]);
    line.units--;
  }

  private bill(table: string, lines: LedgerLine[]): Bill {
    const bill = this.openBillOf(table) ?? new Bill();
    if (!bill.lines.length) this.bills.push(bill);
    this.lastBills.set(table, bill);
    bill.lines.push(...lines.map((line) => ({ ...line })));
    return bill;
  }
}

export function countUnits(lines: { productId: string; units: number }[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { productId, units } of lines) counts[productId] = (counts[productId] ?? 0) + units;
  return counts;
}

const sum = (amounts: number[]): number => amounts.reduce((total, amount) => total + amount, 0);
