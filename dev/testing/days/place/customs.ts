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

const copy = <Item extends { id: string }>(item: Item, changes: object): Item =>
  Object.assign(structuredClone(item), { id: `${item.id}-2` }, changes);

/** A second department of each type has its own prices, cover charge, kitchen, bar and cash desk. */
function addDepartments({ catalogue, departments, printing, tagGroups }: Place): void {
  const [menu] = catalogue.menus.map((own) => copy(own, {}));
  for (const product of menu?.categories.flatMap(({ products }) => products) ?? []) {
    product.price *= 1.2;
    product.portions = product.portions.map((portion) => copy(portion, { price: portion.price * 1.2 }));
  }
  if (menu) catalogue.menus.push(menu);
  for (const group of tagGroups.filter(({ id }) => id === 'servis')) {
    const cover = { id: 'servis-kuver-2', name: 'Kuver', note: '50', price: 50, serviceFreeType: 'Amount' };
    tagGroups.push(copy(group, { ticketTags: [...group.ticketTags.slice(0, 1), cover] }));
  }
  printing.printers.push(
    ...printing.printers.map((own) => copy(own, { name: `${own.name} 2`, port: own.port + 10 })),
  );
  const names = ['Teras', 'Paket 2', 'Gel-Al 2'];
  const added = departments.map((own, index) =>
    copy(own, {
      name: names[index],
      posMenuId: menu?.id,
      terminalMenuId: menu?.id,
      departmentTicketTags: own.departmentTicketTags.map(({ ticketTagGroupId: id }) => ({
        ticketTagGroupId: id === 'servis' ? 'servis-2' : id,
        departmentId: `${own.id}-2`,
      })),
    }),
  );
  printing.maps = printing.maps.flatMap((map) =>
    departments.flatMap(({ id: departmentId }) => {
      const own = { ...map, id: `${map.id}:${departmentId}`, departmentId };
      return [own, copy(own, { departmentId: `${departmentId}-2`, printerId: `${map.printerId}-2` })];
    }),
  );
  departments.push(...added);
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
} satisfies Record<string, Custom>;

export type CustomName = keyof typeof CUSTOMS;

export function isCustom(name: string): name is CustomName {
  if (name && !(name in CUSTOMS)) throw new Error(`The customs are ${Object.keys(CUSTOMS).join(', ')}`);
  return name !== '';
}

/** The customs of the restaurant in which a day is played. */
export const drawCustoms = (roll: Dice): CustomName[] =>
  (Object.keys(CUSTOMS) as CustomName[]).filter(() => roll() < 0.15);
