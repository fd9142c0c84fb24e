// The page for scenarios that time single steps without the application around them.

import { Speed } from '@dev/gallery/sections/Speed';
import { AppRegistry } from 'react-native';
import { log, logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { createZopStore } from '@/core/store/createZopStore';
import {
  applyActivePriceTagToMenu,
  extractProductsFromCategories,
  processCategoriesForDisplay,
} from '@/features/ticket/menu/menuDisplay';
import { filterProductsBySearchText } from '@/features/ticket/menu/productSearch';
import { encodePrintJob } from './printJob';
import {
  categoryTimes,
  openingTimes,
  paymentDialogTimes,
  productDialogTimes,
  productTapTimes,
  SaleBench,
  singleTextTimes,
  useIsSaleBenchShown,
} from './SaleBench';
import { bigMenu, priceList } from './samples';
import { dialogTimes, scrollTimes } from './screenTimes';

// Comes before the store below is created, because that store's state is kept in storage, where
// storeUpdates later looks for it.
initializeStorage(nativeStorageAdapter);

/**
 * The 100 history entries stay unchanged. They are written along with the counter and give the
 * stored text some length.
 */
const useCounterStore = createZopStore<{ count: number; history: number[]; add(): void }>('bench', (set) => ({
  count: 0,
  history: Array.from({ length: 100 }, (_, at) => at),
  // The callback changes the state it is handed in place and returns nothing; the store turns that
  // into the next state.
  add: () =>
    set((counter) => {
      counter.count += 1;
    }),
}));

const menu = bigMenu(2000);
const products = extractProductsFromCategories(menu);

const nextFrame = () => new Promise(requestAnimationFrame);

/**
 * Waits a frame between prepare and the start of the clock, so rendering caused by prepare is not
 * counted. An asynchronous run is timed until its promise settles.
 */
async function median(times: number, prepare: () => void, run: () => unknown): Promise<number> {
  const taken: number[] = [];
  for (let at = 0; at < times; at++) {
    prepare();
    await nextFrame();
    const start = performance.now();
    await run();
    taken.push(performance.now() - start);
  }
  // For an even count this is the upper of the two middle values: of 10 runs it takes index 5, the
  // sixth smallest. With no runs the result is NaN.
  return taken.sort((a, b) => a - b)[Math.floor(times / 2)] ?? Number.NaN;
}

const nothing = () => undefined;

/** Timed to the next frame, so that work the log does after the tap has returned is included. */
async function loggedTap() {
  // Brings up the sale screen, without which productTapTimes finds no product card.
  await openingTimes();
  // Takes the later time of the pair and leaves out the first tap.
  const timeTap = async () => (await productTapTimes())[1];
  // Must be measured before logging is switched on, since nothing here switches it off again.
  const off = await timeTap();
  await logService.setEnabled(true);
  // Fills the log to a realistic size. The flush after it writes these entries out, so the next
  // taps do not pay for them.
  for (let at = 0; at < 6000; at++) log('Sale', 'info', 'Ürün eklendi', { productId: `product-${at}` });
  await logService.flush();
  const on = await timeTap();
  // The entry is added in the untimed prepare step, so only the flush is measured.
  const write = await median(5, () => log('Sale', 'info', 'Ürün eklendi'), logService.flush);
  return { off, on, write };
}

// Scenarios call these through page.evaluate, which passes results back by serializing them, so
// they return plain numbers, arrays or objects. The driver takes the presence of `bench` as the
// sign that the page is ready.
Object.assign(window, {
  bench: {
    // The first number covers the 10,000 updates alone, the second runs until the stored text
    // holds the final count. The history only reaches 99, so '10000' can come from nothing but the
    // counter.
    storeUpdates: async () => {
      const start = performance.now();
      for (let at = 0; at < 10_000; at++) useCounterStore.getState().add();
      const updated = performance.now() - start;
      while (!localStorage.getItem('zuvori-bench')?.includes('10000')) await nextFrame();
      return [updated, performance.now() - start];
    },
    openingTimes,
    singleTextTimes,
    productTapTimes,
    categoryTimes,
    productDialogTimes,
    paymentDialogTimes,
    loggedTap,
    prepareMenu: () =>
      median(10, nothing, () => {
        const { updatedCategories, updatedProducts } = applyActivePriceTagToMenu(
          [priceList(products)],
          menu,
          products,
        );
        processCategoriesForDisplay(updatedCategories, updatedProducts);
      }),
    printJob: () => median(30, nothing, encodePrintJob),
    dialogTimes,
    scrollTimes,
    // The sample names carry their index, so the text fits products such as 'Köfte 192' and 'Köfte
    // 1904'.
    searchMenu: () => median(10, nothing, () => filterProductsBySearchText(products, 'köfte 19')),
  },
});

/**
 * Shows the gallery section until openingTimes sets isShown; from then on the sale screen takes
 * its place.
 */
const Page = () => (useIsSaleBenchShown() ? <SaleBench /> : <Speed />);

AppRegistry.registerComponent('Bench', () => Page);
AppRegistry.runApplication('Bench', { rootTag: document.getElementById('root') });
