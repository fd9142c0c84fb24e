import type { Restaurant as Place } from '../../../cloud/types';
import type { Device } from '../bundled/application';
import type { Dice } from './clock';

export interface Custom {
  /** Changes the data of the sample restaurant. */
  change?: (place: Place) => void;
  /** The payment terminal of the second till; null if it has none. */
  pavo?: Device['pavo'] | null;
}

/** A dish that is tapped on the menu gets no note, so there is one for each thing that the waiters do. */
export function addSoups({ catalogue }: Place): void {
  const soups = catalogue.menus[0]?.categories[0]?.products;
  const soup = soups?.[1];
  if (!soup) return;
  for (let no = 0; no < 27; no++) {
    const portions = soup.portions.map((portion) => ({ ...portion, id: `corba-${no}-tam` }));
    soups.push({ ...soup, id: `corba-${no}`, name: `Corba ${no}`, portions });
  }
}

const ORDER_SLIPS = ['mutfak-fisi', 'bar-fisi'];

/** Changes the settings of some printer templates. */
const print =
  (ids: string[], settings: object) =>
  ({ printing }: Place): void => {
    for (const template of printing.templates.filter(({ id }) => ids.includes(id))) {
      const content = JSON.parse(template.settings);
      Object.assign(content.templateSettings, settings);
      template.settings = JSON.stringify(content);
    }
  };

const ask =
  (groupId: string) =>
  ({ tagGroups }: Place): void => {
    for (const group of tagGroups) if (group.id === groupId) group.forceValue = true;
  };

/** The ids of what each department has for itself. */
const OWN_IDS = /(salon|paket|gelal|ana-menu|-tam|servis|kuver|mutfak|bar|kasa)"/g;

/** The same for a second department, with "-2" after these ids. */
const copy = <Item>(item: Item): Item => JSON.parse(JSON.stringify(item).replace(OWN_IDS, '$1-2"'));

/** A second department of each type has its own prices, cover charge, kitchen, bar and cash desk. */
function addDepartments({ catalogue, departments, printing, tagGroups }: Place): void {
  const menus = copy(catalogue.menus);
  const products = menus.flatMap(({ categories }) => categories).flatMap((category) => category.products);
  for (const priced of products.flatMap((product) => [product, ...product.portions])) priced.price *= 1.2;
  catalogue.menus.push(...menus);

  const fees = copy(tagGroups.filter(({ id }) => id === 'servis'));
  for (const tag of fees.flatMap(({ ticketTags }) => ticketTags))
    if (tag.id === 'servis-kuver-2') Object.assign(tag, { note: '50', price: 50 });
  tagGroups.push(...fees);

  const maps = printing.maps.flatMap((map) =>
    departments.map(({ id }) => ({ ...map, id: `${map.id}:${id}`, departmentId: id })),
  );
  printing.maps = [...maps, ...copy(maps)];
  for (const own of copy(printing.printers))
    printing.printers.push(Object.assign(own, { name: `${own.name} 2`, port: own.port + 10 }));
  for (const department of copy(departments))
    departments.push({ ...department, name: department.type === 1 ? 'Teras' : `${department.name} 2` });
}

/** What a restaurant may do otherwise than the sample one, which asks for no mandatory label and has quick payment. */
export const CUSTOMS = {
  'two departments of each type': { change: addDepartments },
  'orders print on payment': { change: print(ORDER_SLIPS, { printTrigger: 3 }) },
  'only drinks print with the order': { change: print(['mutfak-fisi'], { printTrigger: 3 }) },
  'order slips print by hand': { change: print(ORDER_SLIPS, { printTrigger: 1 }) },
  'order slips show the whole bill': { change: print(ORDER_SLIPS, { printContent: 1 }) },
  'one printer': {
    change: ({ printing }) => {
      for (const map of printing.maps) map.printerId = 'kasa';
    },
  },
  'the bar also gets the dishes': {
    change: ({ printing }) => {
      const dishes = printing.maps.filter(({ printerTemplateId }) => printerTemplateId === 'mutfak-fisi');
      printing.maps.push(
        ...dishes.map((map) => ({ ...map, id: `${map.id}:bar`, departmentId: null, printerId: 'bar' })),
      );
    },
  },
  'no print service': {},
  'no receipts': { change: print(['odeme-fisi'], { printTrigger: 1 }) },
  'bills stay open when printed': { change: print(['hesap'], { closeTicket: false }) },
  'the bill locks nothing': { change: print(['hesap'], { lockTicket: false }) },
  'no quick payment': {
    change: ({ settings }) => {
      settings.generalSettings = { ...(settings.generalSettings as object), quickPayment: false };
    },
  },
  'asks for the number of guests': { change: ask('kisi') },
  'gifts need a reason': {
    change: ({ reasons }) =>
      void reasons.push({ id: 'GiftReason-1', type: 'GiftReason', value: 'Doğum Günü', name: 'Doğum Günü' }),
  },
  'a happy hour': {
    change: ({ catalogue: { menus, priceTags } }) => {
      const products = menus[0]?.categories.flatMap((category) => category.products) ?? [];
      const priceTagProducts = products
        .flatMap(({ portions }) => portions)
        .map(({ id, price }) => ({ id, portionId: id, price: price / 2, isSalable: true }));
      priceTags.push({
        id: 'mutlu',
        name: 'Mutlu Saat',
        menuId: 'ana-menu',
        isActive: true,
        priceTagProducts,
      });
    },
  },
  'no tables': {
    change: (place) => {
      place.areas = [];
      place.departments = place.departments.filter(({ type }) => type === 3);
    },
  },
  'tables only': {
    change: (place) => {
      if (place.areas.length) place.departments = place.departments.filter(({ type }) => type === 1);
    },
  },
  'no payment terminal': { pavo: null },
  'the terminal tries again': { pavo: { TryAgainOnPaymentFailure: true } },
  'the terminal is in the network': { pavo: { IsTerminalEnable: false, IsWebEnable: true } },
  'guests split bills on the terminal': { pavo: { IsPartial: true } },
  'the cloud lists the newest first': {},
} satisfies Record<string, Custom>;

export type CustomName = keyof typeof CUSTOMS;

export function isCustom(name: string): name is CustomName {
  if (name && !(name in CUSTOMS)) throw new Error(`The customs are ${Object.keys(CUSTOMS).join(', ')}`);
  return name !== '';
}

/** The customs of the restaurant in which a day is played. */
export const drawCustoms = (roll: Dice): CustomName[] =>
  (Object.keys(CUSTOMS) as CustomName[]).filter(() => roll() < 0.15);
