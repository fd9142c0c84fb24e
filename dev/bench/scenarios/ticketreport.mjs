import { median, ms, report } from '../createBench.mjs';
import { timeFromResponse } from '../timeFromResponse.mjs';

export default async function ticketreport(bench) {
  const few = await timeOpening(bench, 50);
  const many = await timeOpening(bench, 5000);
  report('from the response to a report of 50 tickets', ms(few));
  report('the same with 5,000 (at most twice as long)', `${ms(many)}, ${(many / few).toFixed(1)} times`);
}

async function timeOpening(bench, count) {
  const { page } = await bench.openTill({
    async prepare(control) {
      await control('grant-rights', { rights: ['Raporlar', 'Adisyon Raporu'] });
      await control('add-closed-tickets', { branch: 'besiktas', count });
    },
  });
  const press = (name) => page.getByRole('button', { name }).first().click();
  await press(/^Raporlar/);
  await page.evaluate(replayFirstTicketResponse);
  await press('Adisyon Raporu');
  await page.getByTestId('report-ticket').first().waitFor();

  // A refresh replaces the list with placeholders and builds it anew, as opening the page does.
  const times = [];
  for (let run = 0; run < 7; run++) {
    times.push(
      await timeFromResponse(page, { member: 'tickets', testId: 'report-ticket' }, () => press('Yenile')),
    );
  }
  await page.getByText(`${count} sonuç`, { exact: true }).waitFor();
  await page.close();
  return median(times);
}

/**
 * Runs in the page. The driver copies each response body on the page's thread after delivering it, which
 * would be timed too. Later requests therefore fetch an empty list and read the first response's text.
 */
function replayFirstTicketResponse() {
  const { open } = XMLHttpRequest.prototype;
  let first;
  XMLHttpRequest.prototype.open = function (method, url, ...rest) {
    if (!url.includes('reports/v1/tickets?')) return open.call(this, method, url, ...rest);
    first ??= this;
    if (this === first) return open.call(this, method, url, ...rest);
    Object.defineProperty(this, 'responseText', { value: first.responseText });
    return open.call(
      this,
      method,
      url.replace(/\?.*/, '?Period=range&FirstDate=2020-01-01&LastDate=2020-01-01'),
      ...rest,
    );
  };
}
