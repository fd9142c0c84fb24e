/*
 * Times the dialog that matches a delivery platform's menu with the restaurant's own. The
 * platform's menu response is replaced by 2,000 products, and the dialog is opened six times, with
 * the first reported apart because it also loads code and data.
 */
import { median, ms, report, timeTap } from '../createBench.mjs';

const products = Array.from({ length: 2000 }, (_, at) => ({
  id: `getir-${at}`,
  name: { tr: `Kebap ${at + 1}` },
  price: 100 + at / 4,
  status: 100,
}));

export default async function matching(bench) {
  const { page } = await bench.openTill({
    prepare: async (control) => {
      await control('grant-rights', { rights: ['Ayarlar', 'Entegrasyon Yönetimi'] });
      await control('connect-platform', { platform: 'getir', branch: 'besiktas' });
    },
  });
  await page.route('**/post-integration', async (route) => {
    // Different calls share this address and differ only in their body, so those that do not ask
    // for the menu go through unchanged.
    if (!route.request().postData()?.includes('/restaurants/menu')) return route.continue();
    const response = await route.fetch();
    await route.fulfill({ response, json: { data: { productCategories: [{ products }] } } });
  });
  const button = (name) => page.getByRole('button', { name, exact: true });
  await button('Ayarlar').click();
  await button('Entegrasyon Yönetimi').click();

  const openings = [];
  for (let run = 0; run < 6; run++) {
    await button('Getir Yemek işlemleri').click();
    // timeTap clicks from inside the page without moving the pointer. The hover supplies the
    // pointer events that come before a real click.
    await button('Menü Eşleştir').hover();
    openings.push(await timeTap(button('Menü Eşleştir'), 'Kebap 1'));
    await button('İptal').click();
  }
  report('opening the Getir matching: 2,000 products, code and requests', ms(openings[0]));
  report('opening it again', ms(median(openings.slice(1))));
}
