/*
 * Measures whether the cash screen stays quick as its list grows, by comparing 50 movements with
 * 5,000. Each size gets a fresh restaurant, filled before the sign-in, and the result is the
 * median of seven openings. Timing starts at the response, which leaves the request itself out.
 */
import { median, ms, report } from '../createBench.mjs';
import { timeFromResponse } from '../timeFromResponse.mjs';

/**
 * Added as a pair and repeated: 25 times for 50 movements, 2,500 times for 5,000.
 */
const MOVEMENTS = [
  { type: 'OperatingIncome', amount: 412.5, value: 'Adisyon', paymentTypeId: 'kart' },
  { type: 'Expense', amount: 80, value: 'Limon' },
];

export default async function cashdesk(bench) {
  const few = await timeOpening(bench, 50);
  const many = await timeOpening(bench, 5000);
  report('from the response to a list of 50 movements', ms(few));
  report('the same with 5,000 (at most twice as long)', `${ms(many)}, ${(many / few).toFixed(1)} times`);
}

async function timeOpening(bench, count) {
  const { page } = await bench.openTill({
    async prepare(control) {
      await control('grant-rights', { rights: ['Kasa Ekranı', 'Kasa Toplamı Görüntüleme'] });
      await control('add-cash-movements', {
        branch: 'besiktas',
        movements: MOVEMENTS,
        times: count / MOVEMENTS.length,
      });
    },
  });
  const times = [];
  for (let run = 0; run < 7; run++) {
    const open = () => page.getByRole('button', { name: 'Kasa', exact: true }).click();
    times.push(await timeFromResponse(page, { member: 'caseStatus', testId: 'case-movement' }, open));
    // Leaves the cash screen, so that the next run opens it again.
    await page.getByRole('button', { name: 'Geri' }).first().click();
  }
  await page.close();
  return median(times);
}
