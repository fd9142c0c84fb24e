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

/** The department sells everything for its own prices. */
function addMenu({ catalogue, departments }: Place, departmentId: string, factor: number): void {
  const menu = structuredClone(catalogue.menus[0] as (typeof catalogue.menus)[number]);
  for (const product of menu.categories.flatMap(({ products }) => products)) {
    product.price *= factor;
    for (const portion of product.portions)
      Object.assign(portion, { id: `${departmentId}-${portion.id}`, price: portion.price * factor });
  }
  const id = `${departmentId}-menu`;
  catalogue.menus.push({ ...menu, id });
  for (const department of departments)
    if (department.id === departmentId) department.posMenuId = department.terminalMenuId = id;
}

/** What a restaurant may do otherwise than the sample one, which asks for no mandatory label and has quick payment. */
export const CUSTOMS = {
  'a terrace with its own menu': {
    change: (place) => {
      const [salon] = place.departments;
      if (salon) place.departments.push({ ...salon, id: 'teras', name: 'Teras', order: 4 });
      addMenu(place, 'teras', 1.2);
    },
  },
  'orders print on payment': { change: print(ORDER_SLIPS, { printTrigger: 3 }) },
  'only drinks print with the order': { change: print(['mutfak-fisi'], { printTrigger: 3 }) },
  'order slips print by hand': { change: print(ORDER_SLIPS, { printTrigger: 1 }) },
  'order slips show the whole bill': { change: print(ORDER_SLIPS, { printContent: 1 }) },
  'the counter has its own kitchen': {
    change: ({ printing, departments }) => {
      printing.maps = printing.maps.flatMap((map) =>
        map.printerTemplateId === 'mutfak-fisi'
          ? departments.map(({ id }) => ({
              ...map,
              id: `${map.id}:${id}`,
              departmentId: id,
              printerId: id === 'gelal' ? 'kasa' : map.printerId,
            }))
          : [map],
      );
    },
  },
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
  'a cheaper counter': { change: (place) => addMenu(place, 'gelal', 0.8) },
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
      place.departments = place.departments.filter(({ id }) => id === 'gelal');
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
} satisfies Record<string, Custom>;

export type CustomName = keyof typeof CUSTOMS;

export function isCustom(name: string): name is CustomName {
  if (name && !(name in CUSTOMS)) throw new Error(`The customs are ${Object.keys(CUSTOMS).join(', ')}`);
  return name !== '';
}

/** The customs of the restaurant in which a day is played. */
export const drawCustoms = (roll: Dice): CustomName[] =>
  (Object.keys(CUSTOMS) as CustomName[]).filter(() => roll() < 0.15);
