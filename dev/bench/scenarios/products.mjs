import { median, ms, report, timeTap } from '../createBench.mjs';

const PRODUCTS = Array.from({ length: 2000 }, (_, at) => ({
  id: `product-${at}`,
  product: { name: `Kebap ${at + 1}` },
  price: 100 + at / 4,
  order: at + 1,
  isActive: true,
  portions: [{ id: `portion-${at}`, name: 'Normal', portionCode: 'N', price: 100 + at / 4 }],
}));

export default async function products(bench) {
  const { page } = await bench.openTill({
    prepare: (control) => control('grant-rights', { rights: ['Ayarlar', 'Ürün Yönetimi'] }),
  });
  await page.route('**/categories/*/products?*', async (route) => {
    const response = await route.fetch();
    // Only `data` is replaced; the other fields of the real response are kept for the page to
    // read.
    await route.fulfill({ response, json: { ...(await response.json()), data: PRODUCTS } });
  });
  const button = (name) => page.getByRole('button', { name, exact: true });
  await button('Ayarlar').click();

  const openings = [];
  for (let run = 0; run < 6; run++) {
    // Moves to another page first, so that 'Kebap 1' is gone and the next tap really opens the
    // list anew.
    await button('Log Kayıtları').click();
    openings.push(await timeTap(button('Ürünler'), 'Kebap 1'));
  }
  report('opening the page: 2,000 products, code and requests', ms(openings[0]));
  report('opening it again', ms(median(openings.slice(1))));

  const searches = [];
  // No number starts with the one before it, so results such as 'Kebap 190' left from one search
  // do not already contain the name that the next one waits for.
  for (const number of [19, 7, 123, 45, 8]) {
    searches.push(await timeSearch(page.getByPlaceholder('Ürün Ara'), `kebap ${number}`, `Kebap ${number}`));
  }
  report('one search, until its first match shows', ms(median(searches)));
}

/**
 * Types and waits inside the page, so the driver's work is not counted. evaluate passes on a
 * single argument, hence the pair.
 */
const timeSearch = (field, text, firstMatch) =>
  field.evaluate(
    async (input, [typed, expected]) => {
      const start = performance.now();
      // React ignores a value that is set through the element's own property.
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(input, typed);
      // React listens at the root of the page, so the event has to bubble to be noticed.
      input.dispatchEvent(new Event('input', { bubbles: true }));
      do {
        await new Promise(requestAnimationFrame);
        if (performance.now() - start > 30_000) throw new Error(`"${expected}" did not appear`);
      } while (!document.body.textContent.includes(expected));
      return performance.now() - start;
    },
    [text, firstMatch],
  );
