/*
 * Turns compact tables of categories, products, property groups and combo menus into a full
 * catalogue. seedCatalogue() walks the categories and hands each product row to toProduct(), which
 * expands portions and, for a combo, calls toComboGroup(). That in turn runs toProduct() on the
 * combo's choices to learn their portions and prices. Units of sale are not kept on the product
 * but listed separately in the catalogue. Each call builds new records, so a restaurant can change
 * its catalogue without touching another's.
 */
import type { Catalogue, Product } from '../catalogue/types';
import { recordOf } from '../restaurants';

/** By id. */
type PricedOptions = Record<string, [name: string, price: number]>;

/**
 * The optional part of a row. toProduct() converts some of these keys and copies the others to the
 * product as they are, so a new key lands on the product unless it is taken out there.
 */
interface ProductDetails {
  portions?: PricedOptions;
  propertyGroups?: string[];
  productUnits?: Record<string, [name: string, shortName: string]>;
  /** The id of the conversion that the portions carry. */
  conversion?: string;
  isComboMenu?: boolean;
  isAutomaticSelection?: boolean;
  /**
   * Limited to the keys of COMBO_MENUS, so a misspelt combo fails type checking. The ids in
   * propertyGroups are plain strings without that check.
   */
  combo?: keyof typeof COMBO_MENUS;
}

type ProductRow = [id: string, name: string, price: number, details?: ProductDetails];

interface CategoryRow {
  id: string;
  name: string;
  color: string;
  parentId?: string;
  products: ProductRow[];
}

interface PropertyRules {
  minQuantity?: number;
  maxQuantity?: number;
  includeProductPrice?: boolean;
  propertyQuantity?: boolean;
}

/**
 * The extra price is what the choice adds to the combo at the product's base price.
 */
type ComboGroupRow = [name: string, extraPriceByProduct: Record<string, number>];

/**
 * Array position decides the order of categories and products. The ids are used elsewhere:
 * printing.ts sends categories to printers by id, and closedDays.ts leaves out 'tarti'. Products
 * under 'sicak' and 'soguk' belong to those categories, not to their parent.
 */
const CATEGORIES: CategoryRow[] = [
  {
    id: 'corba',
    name: 'Çorbalar',
    color: '#f59e0b',
    products: [
      ['mercimek', 'Mercimek Çorbası', 90, { portions: { yarim: ['Yarım', 60], tam: ['Tam', 90] } }],
      ['ezogelin', 'Ezogelin Çorbası', 95],
    ],
  },
  {
    id: 'izgara',
    name: 'Izgaralar',
    color: '#ef4444',
    products: [
      ['adana', 'Adana Kebap', 340, { propertyGroups: ['aci', 'ekstra'] }],
      ['kofte', 'Izgara Köfte', 310, { propertyGroups: ['garnitur', 'ekstra'] }],
      ['tavuk', 'Tavuk Şiş', 280, { propertyGroups: ['ekstra'] }],
      ['menu', 'Köfte Menü', 390, { isComboMenu: true, isAutomaticSelection: true, combo: 'kofteMenu' }],
      [
        'iskender',
        'Tereyağlı İskender',
        360,
        {
          portions: { tam: ['Tam', 360], birbucuk: ['Bir Buçuk', 510], duble: ['Duble', 680] },
          propertyGroups: ['aci', 'garnitur', 'ekstra'],
        },
      ],
    ],
  },
  {
    id: 'tatli',
    name: 'Tatlılar',
    color: '#a855f7',
    products: [
      ['baklava', 'Fıstıklı Baklava', 220],
      ['kunefe', 'Künefe', 240],
      ['sutlac', 'Fırın Sütlaç', 130],
    ],
  },
  { id: 'icecek', name: 'İçecekler', color: '#0ea5e9', products: [] },
  {
    id: 'sicak',
    name: 'Sıcak İçecekler',
    color: '#0ea5e9',
    parentId: 'icecek',
    products: [
      ['cay', 'Çay', 25],
      ['kahve', 'Türk Kahvesi', 85, { propertyGroups: ['seker'] }],
    ],
  },
  {
    id: 'soguk',
    name: 'Soğuk İçecekler',
    color: '#0ea5e9',
    parentId: 'icecek',
    products: [
      ['ayran', 'Ayran', 45.5],
      ['kola', 'Kola', 65, { portions: { tam: ['Normal', 65], buyuk: ['Büyük', 85] } }],
      ['su', 'Su', 20],
    ],
  },
  {
    id: 'tarti',
    name: 'Tartıyla',
    color: '#22c55e',
    products: [
      [
        'peynir',
        'Ezine Peyniri',
        480,
        { productUnits: { kg: ['Kilogram', 'kg'], porsiyon: ['Porsiyon', 'prs'] } },
      ],
      ['lokum', 'Güllü Lokum', 600, { conversion: 'kg-g', isAutomaticSelection: true }],
    ],
  },
];

/**
 * Groups that leave out minQuantity get 0 from seedCatalogue(), which makes `garnitur` and
 * `ekstra` run from 0 to 2, while `aci` and `seker` are fixed at exactly 1.
 */
const PROPERTY_GROUPS: Record<string, [name: string, rules: PropertyRules, properties: PricedOptions]> = {
  aci: ['Acı', { minQuantity: 1, maxQuantity: 1 }, { acili: ['Acılı', 0], acisiz: ['Acısız', 0] }],
  seker: ['Şeker', { minQuantity: 1, maxQuantity: 1 }, { sade: ['Sade', 0], orta: ['Orta', 0] }],
  garnitur: [
    'Garnitür',
    { maxQuantity: 2, includeProductPrice: true },
    { pilav: ['Pilav', 40], patates: ['Patates', 50] },
  ],
  ekstra: [
    'Ekstra',
    { maxQuantity: 2, propertyQuantity: true },
    { lavas: ['Lavaş', 7.5], kozbiber: ['Köz Biber', 30] },
  ],
};

/**
 * A combo must not list itself or another combo that leads back to it: toProduct() and
 * toComboGroup() call each other and would not stop.
 */
const COMBO_MENUS: Record<'kofteMenu', ComboGroupRow[]> = {
  kofteMenu: [
    ['Ana Yemek', { kofte: 0, tavuk: 0 }],
    ['İçecek', { ayran: 0, kola: 15 }],
  ],
};

/**
 * The ids are what productUnits in a product row and the conversions below refer to.
 */
const UNITS = [
  { id: 'kg', name: 'Kilogram', shortName: 'kg', isActive: true },
  { id: 'g', name: 'Gram', shortName: 'g', isActive: true },
  { id: 'porsiyon', name: 'Porsiyon', shortName: 'prs', isActive: true },
];

/**
 * One kilogram is 1000 grams. 'lokum' names this id, and its portion carries it as
 * unitConversionId.
 */
const UNIT_CONVERSIONS = [
  {
    id: 'kg-g',
    fromUnitId: 'kg',
    fromUnitName: 'Kilogram',
    fromUnitShortName: 'kg',
    toUnitId: 'g',
    toUnitName: 'Gram',
    toUnitShortName: 'g',
    factor: 1000,
    isActive: true,
  },
];

/**
 * parentCategoryId becomes null for a top-level category, and 'sicak', fifth in the table, gets
 * order 5. Units and conversions are cloned because the constants would otherwise be shared
 * between catalogues; the other records are made anew by the maps. In productUnits the first unit
 * of a product is its default, so 'peynir-kg' is and 'peynir-porsiyon' is not.
 */
export const seedCatalogue = (): Catalogue => ({
  menus: [
    {
      id: 'ana-menu',
      name: 'Ana Menü',
      isActive: true,
      useOnline: false,
      createdDate: '2024-01-15T09:00:00',
      categories: CATEGORIES.map(({ parentId = null, products, ...category }, at) => ({
        ...category,
        parentCategoryId: parentId,
        order: at + 1,
        isActive: true,
        products: products.map(toProduct),
      })),
    },
  ],
  propertyGroups: Object.entries(PROPERTY_GROUPS).map(([id, [name, rules, properties]]) => ({
    id,
    name,
    code: id.toUpperCase(),
    minQuantity: 0,
    maxQuantity: 0,
    includeProductPrice: false,
    ...rules,
    isActive: true,
    properties: toOptions(properties),
  })),
  priceTags: [],
  units: structuredClone(UNITS),
  unitConversions: structuredClone(UNIT_CONVERSIONS),
  productUnits: PRODUCT_ROWS.flatMap(([menuProductId, , , details]) =>
    Object.entries(details?.productUnits ?? {}).map(([unitId, [unitName, unitShortName]], at) => ({
      id: `${menuProductId}-${unitId}`,
      menuProductId,
      unitId,
      unitName,
      unitShortName,
      isDefault: at === 0,
    })),
  ),
});

const PRODUCT_ROWS = CATEGORIES.flatMap(({ products }) => products);

/**
 * Portions pass the product id as prefix because keys such as 'tam' recur: 'kola' gets 'kola-tam'
 * and 'kola-buyuk'. Properties pass none and keep their key as id.
 */
const toOptions = (options: PricedOptions, idPrefix = '') =>
  Object.entries(options).map(([key, [name, price]]) => ({ id: idPrefix + key, name, price }));

function toProduct([id, name, price, details = {}]: ProductRow, at: number): Product {
  // Without portions the product gets one, named 'Normal', at its own price. `productUnits` is
  // taken out only to keep it off the product, as seedCatalogue() reads it from the rows.
  const {
    portions = { tam: ['Normal', price] },
    propertyGroups = [],
    combo,
    conversion,
    productUnits,
    ...rules
  } = details;
  // The portion 'birbucuk' of 'iskender' becomes 'iskender-birbucuk', with that id in capitals as
  // its code and order 2. comboMenuProducts stays undefined for a product without a combo.
  return {
    id,
    name,
    code: id.toUpperCase(),
    price,
    order: at + 1,
    isActive: true,
    vatTemplateId: 'kdv-10',
    currencyId: 'tl',
    ...rules,
    portions: toOptions(portions, `${id}-`).map((portion, index) => ({
      ...portion,
      portionCode: portion.id.toUpperCase(),
      order: index + 1,
      isActive: true,
      unitConversionId: conversion,
    })),
    propertyGroups: propertyGroups.map((propertyGroupId) => ({ propertyGroupId })),
    comboMenuProducts: combo && COMBO_MENUS[combo].map(toComboGroup),
  };
}

/** A larger portion costs its price difference on top. */
function toComboGroup([groupName, choices]: ComboGroupRow, at: number) {
  // Expands just the rows named in `choices`. Expanding all rows would reach the combo itself
  // again and recurse without end.
  const products = PRODUCT_ROWS.filter(([id]) => id in choices).map(toProduct);
  const details = Object.entries(choices).flatMap(([productId, extraPrice]) => {
    const { price, portions } = recordOf(products, productId, 'Ürün');
    // One entry for each portion. 'kola' has extra price 15 and base price 65, so its normal
    // portion adds 15 + 65 - 65 = 15 and its large one 15 + 85 - 65 = 35.
    return portions.map((portion) => ({
      productId,
      portionId: portion.id,
      extraPrice: extraPrice + portion.price - price,
    }));
  });
  return { groupName, order: at + 1, details };
}
