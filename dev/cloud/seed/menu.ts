import { recordOf } from '../restaurants';

/** By id. */
type PricedOptions = Record<string, [name: string, price: number]>;

interface ProductDetails {
  portions?: PricedOptions;
  propertyGroups?: string[];
  productUnits?: Record<string, [name: string, shortName: string]>;
  /** The id of the conversion that the portions carry. */
  conversion?: string;
  isComboMenu?: boolean;
  isAutomaticSelection?: boolean;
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

type ComboGroupRow = [name: string, extraPriceByProduct: Record<string, number>];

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

const COMBO_MENUS: Record<'kofteMenu', ComboGroupRow[]> = {
  kofteMenu: [
    ['Ana Yemek', { kofte: 0, tavuk: 0 }],
    ['İçecek', { ayran: 0, kola: 15 }],
  ],
};

export const UNITS = [
  { id: 'kg', name: 'Kilogram', shortName: 'kg', isActive: true },
  { id: 'g', name: 'Gram', shortName: 'g', isActive: true },
  { id: 'porsiyon', name: 'Porsiyon', shortName: 'prs', isActive: true },
];

export const UNIT_CONVERSIONS = [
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

export const findProperty = (id?: string) =>
  propertyGroups.flatMap(({ properties }) => properties).find((property) => property.id === id);

export const seedMenu = (menuId: string) => ({ menuId, categories });

const propertyGroups = Object.entries(PROPERTY_GROUPS).map(([id, [name, rules, properties]]) => ({
  id,
  name,
  minQuantity: 0,
  maxQuantity: 0,
  includeProductPrice: false,
  ...rules,
  isActive: true,
  properties: Object.entries(properties).map(([propertyId, [propertyName, price]]) => ({
    id: propertyId,
    propertyGroupId: id,
    name: propertyName,
    price,
    includeProductPrice: rules.includeProductPrice ?? false,
  })),
}));

const portionsOf = (id: string, price: number, portions: PricedOptions = { tam: ['Normal', price] }) =>
  Object.entries(portions).map(([key, [name, portionPrice]]) => ({
    id: `${id}-${key}`,
    name,
    price: portionPrice,
  }));

const groupsOf = (ids: string[] = []) => ids.map((id) => recordOf(propertyGroups, id, 'Özellik grubu'));

const comboGroups = (key: keyof typeof COMBO_MENUS) =>
  COMBO_MENUS[key].map(([groupName, choices], at) => ({
    groupId: `${key}-${at + 1}`,
    groupName,
    order: at + 1,
    details: Object.entries(choices).map(([productId, extraPrice], order) => {
      const { name: productName, price, portions, groupIds } = recordOf(comboChoices, productId, 'Ürün');
      return {
        id: `${key}-${productId}`,
        productId,
        productName,
        extraPrice,
        order,
        portions: portionsOf(productId, price, portions).map((portion) => ({
          ...portion,
          extraPrice: extraPrice + portion.price - price,
        })),
        propertyGroups: groupsOf(groupIds),
      };
    }),
  }));

const comboChoices = CATEGORIES.flatMap(({ products }) =>
  products.map(([id, name, price, details]) => ({
    id,
    name,
    price,
    portions: details?.portions,
    groupIds: details?.propertyGroups,
  })),
);

const categories = CATEGORIES.map(({ parentId, products, ...category }, at) => ({
  ...category,
  order: at + 1,
  ...(parentId ? { parentCategory: recordOf(CATEGORIES, parentId, 'Kategori') } : {}),
  products: products.map((row, order) => toProduct(row, order + 1)),
}));

function toProduct([id, name, price, details = {}]: ProductRow, order: number) {
  const { portions, propertyGroups: groupIds, combo, conversion, productUnits = {}, ...rules } = details;
  const weighed = conversion
    ? { unitConversionId: conversion, unitConversion: recordOf(UNIT_CONVERSIONS, conversion, 'Dönüşüm') }
    : {};
  return {
    id,
    name,
    price,
    order,
    vatRate: 10,
    vatTemplateId: 'kdv-10',
    ...rules,
    portions: portionsOf(id, price, portions).map((portion) => ({ ...portion, ...weighed })),
    propertyGroups: groupsOf(groupIds),
    ...(combo ? { comboMenuProducts: comboGroups(combo) } : {}),
    productUnits: Object.entries(productUnits).map(([unitId, [unitName, unitShortName]], at) => ({
      id: `${id}-${unitId}`,
      unitId,
      unitName,
      unitShortName,
      isDefault: at === 0,
    })),
  };
}
