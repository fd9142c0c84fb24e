import { report } from '../createBench.mjs';

/** How many requests one till sends to the cloud. After a power cut, thousands send them together. */
export default async function requests(bench) {
  const { page } = await bench.openTill();
  const home = page.getByRole('heading', { name: 'Ana Sayfa' });
  const sent = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (/\/v\d+\//.test(pathname) && request.method() !== 'OPTIONS')
      sent.push(`${request.method()} ${pathname}`);
  });
  const count = async (what, run) => {
    sent.length = 0;
    await run();
    await page.waitForTimeout(5000);
    report(what, `${sent.length}, ${sent.length - new Set(sent).size} of them repeated`);
    if (process.env.VERBOSE) console.log(sent.sort().join('\n'));
  };

  await count('requests of a restart', async () => {
    await page.reload();
    await home.waitFor();
  });
  // The table plan is shown twice. Each time it reads the tables and the payment terminal's counter, which other tills
  // change.
  await count('requests of a table sale', async () => {
    await page.getByRole('button', { name: 'Satışlar' }).click();
    await page.getByRole('button', { name: /^Salon 1/ }).click();
    await page.getByRole('button', { name: /^İçecekler/ }).click();
    await page.getByRole('button', { name: /^Çay/ }).click();
    await page.getByRole('button', { name: 'GÖNDER' }).click();
    await page.getByRole('button', { name: /^Salon 1/ }).waitFor();
  });
}
