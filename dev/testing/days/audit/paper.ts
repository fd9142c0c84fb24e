import { kurus } from '../../../terminal/sale';
import type { Restaurant } from '../place/Restaurant';
import { sum } from './orders';

/** On every bill the rows add up to the total, and the amounts below it to one another. */
export const checkPaper = ({ slips }: Restaurant): string[] =>
  slips.flatMap(({ lines }) => {
    const [, products = '', amounts = ''] = lines.join('\n').split(/^-+$/m);
    const [total, ...parts] = amountsIn(amounts);
    const rows = amountsIn(products);
    return total === undefined || (sum(rows) === total && sum(parts) === total)
      ? []
      : [`a bill that does not add up: ${rows.join(' + ')} is not ${total}, or ${parts.join(' + ')}`];
  });

const amountsIn = (text: string): number[] =>
  [...text.matchAll(/ (-?\d+\.\d\d)$/gm)].map(([, amount]) => kurus(Number(amount)));
