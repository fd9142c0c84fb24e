import { median, ms, report } from '../createBench.mjs';

/** The two reports that grow with the restaurant. Their time must not. */
export default async function longreports(bench) {
  const [fewCustomers, fewProducts] = await timeOpenings(bench, 30);
  const [customers, products] = await timeOpenings(bench, 3000);
  report('receivable report: 30 and 3,000 customers', `${ms(fewCustomers)}, ${ms(customers)}`);
  report('product sales: 30 and 3,000 products', `${ms(fewProducts)}, ${ms(products)}`);
}

/** Processor time, with what the page does in the second after the tap. */
async function timeOpenings(bench, count) {
  const { page, devtools } = await bench.openTill({
    async prepare(control) {
      await control('grant-rights', {
        rights: ['Raporlar', 'Ürün Satış Raporu', 'Cari Raporu'],
      });
      await control('fill-reports', { branch: 'besiktas', count });
    },
  });
  await devtools.send('Performance.setTimeDomain', { timeDomain: 'threadTicks' });
  await devtools.send('Performance.enable');
  const busyTime = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration').value * 1000;
  };
  const time = async (name, text) => {
    const start = await busyTime();
    await page.getByRole('button', { name }).last().click();
    await page.getByText(text, { exact: true }).waitFor();
    await page.waitForTimeout(1000);
    return (await busyTime()) - start;
  };

  await page
    .getByRole('button', { name: /^Raporlar/ })
    .first()
    .click();
  const times = [[], []];
  // The first opening also loads the page's code and its data.
  for (let run = 0; run < 6; run++) {
    times[0].push(await time('Alacak/Borçlu Bakiye Raporu', 'Müşteri 1'));
    times[1].push(await time('Ürün Satış Raporu', 'Ürün 1'));
  }
  await page.close();
  return times.map(([, ...later]) => median(later));
}
