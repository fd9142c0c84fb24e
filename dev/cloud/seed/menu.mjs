/** [id, name, price, more]: what a product is when it is more than a name and a price stands in `more`. */
const TABLE = [
  [
    'corba',
    'Çorbalar',
    '#f59e0b',
    [
      ['mercimek', 'Mercimek Çorbası', 90, { portions: { yarim: ['Yarım', 60], tam: ['Tam', 90] } }],
      ['ezogelin', 'Ezogelin Çorbası', 95],
    ],
  ],
  [
    'izgara',
    'Izgaralar',
    '#ef4444',
    [
      ['adana', 'Adana Kebap', 340, { propertyGroups: ['aci', 'ekstra'] }],
      ['kofte', 'Izgara Köfte', 310, { propertyGroups: ['garnitur', 'ekstra'] }],
      ['tavuk', 'Tavuk Şiş', 280, { propertyGroups: ['ekstra'] }],
      [
        'menu',
        'Köfte Menü',
        390,
        { isComboMenu: true, isAutomaticSelection: true, comboMenuProducts: 'kofteMenu' },
      ],
    ],
  ],
  [
    'tatli',
    'Tatlılar',
    '#a855f7',
    [
      ['baklava', 'Fıstıklı Baklava', 220],
      ['kunefe', 'Künefe', 240],
      ['sutlac', 'Fırın Sütlaç', 130],
    ],
  ],
  ['icecek', 'İçecekler', '#0ea5e9', []],
  [
    'sicak',
    'Sıcak İçecekler',
    '#0ea5e9',
    [
      ['cay', 'Çay', 25],
      ['kahve', 'Türk Kahvesi', 85, { propertyGroups: ['seker'] }],
    ],
    'icecek',
  ],
  [
    'soguk',
    'Soğuk İçecekler',
    '#0ea5e9',
    [
      ['ayran', 'Ayran', 45.5],
      ['kola', 'Kola', 65],
      ['su', 'Su', 20],
    ],
    'icecek',
  ],
  [
    'tarti',
    'Tartıyla',
    '#22c55e',
    [
      [
        'peynir',
        'Ezine Peyniri',
        480,
        { productUnits: { kg: ['Kilogram', 'kg'], porsiyon: ['Porsiyon', 'prs'] } },
      ],
    ],
  ],
];

/** [name, rules, properties]. */
const PROPERTY_GROUPS = {
  aci: ['Acı', { minQuantity: 1, maxQuantity: 1 }, { acili: ['Acılı', 0], acisiz: ['Acısız', 0] }],
  seker: ['Şeker', { minQuantity: 1, maxQuantity: 1 }, { sade: ['Sade', 0], orta: ['Orta', 0] }],
  garnitur: ['Garnitür', { includeProductPrice: true }, { pilav: ['Pilav', 40], patates: ['Patates', 50] }],
  ekstra: ['Ekstra', { propertyQuantity: true }, { lavas: ['Lavaş', 7.5], kozbiber: ['Köz Biber', 30] }],
};

/**
 * Each group is a name and its choices, as product id and extra price. The ids must occur in
 * TABLE.
 */
const COMBO_MENUS = {
  kofteMenu: [
    ['Ana Yemek', { kofte: 0, tavuk: 0 }],
    ['İçecek', { ayran: 0, kola: 15 }],
  ],
};

/**
 * Searches the properties of all groups together and returns the first match, or undefined, so
 * property ids have to be unique across groups. It may refer to constants declared further down
 * because it runs only when called.
 */
export const findProperty = (id) => propertyGroups.flatMap(({ properties }) => properties).find(isCalled(id));

/** The menu of a department, as the sale side reads it. */
export const seedMenu = (menuId) => ({ menuId, categories });

const isCalled = (id) => (record) => record.id === id;

/**
 * The rules are spread over the defaults: `garnitur` keeps both quantities at 0 but turns
 * includeProductPrice on. That flag is also copied to each property of the group, so 'pilav'
 * carries true and 'lavas' false.
 */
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

/**
 * A product without portions gets a single one at its own price: 'ezogelin' yields 'ezogelin-tam',
 * named 'Normal', at 95. 'mercimek' yields 'mercimek-yarim' at 60 and 'mercimek-tam' at 90.
 */
const portionsOf = (id, price, portions = { tam: ['Normal', price] }) =>
  Object.entries(portions).map(([key, [name, portionPrice]]) => ({
    id: `${id}-${key}`,
    name,
    price: portionPrice,
  }));

/**
 * Groups are numbered from 1, so the drinks of 'kofteMenu' are 'kofteMenu-2', while the choices
 * inside a group are ordered from 0.
 */
const comboGroups = (key) =>
  COMBO_MENUS[key].map(([groupName, choices], at) => ({
    groupId: `${key}-${at + 1}`,
    groupName,
    order: at + 1,
    details: Object.entries(choices).map(([productId, extraPrice], order) => {
      // Name, price and portions come from the product's own row; the `= {}` serves rows without a
      // fourth element, such as 'ayran'. An id that has no row makes the destructuring throw while
      // the module loads.
      const [, productName, price, { portions } = {}] = rows.find(([id]) => id === productId);
      return {
        id: `${key}-${productId}`,
        productId,
        productName,
        extraPrice,
        order,
        portions: portionsOf(productId, price, portions),
      };
    }),
  }));

/**
 * Must stand above `categories`, because building those calls comboGroups(), which reads these
 * rows.
 */
const rows = TABLE.flatMap(([, , , products]) => products);

/**
 * Built once at load, so all menus from seedMenu() share these category objects. Categories are
 * numbered across the table, products afresh in each category. 'sicak' is fifth and gets 'icecek'
 * with its name as parentCategory; a parent id missing from TABLE would throw here.
 */
const categories = TABLE.map(([id, name, color, products, parentId], order) => ({
  id,
  name,
  color,
  order: order + 1,
  ...(parentId ? { parentCategory: { id: parentId, name: TABLE.find(([key]) => key === parentId)[1] } } : {}),
  products: products.map((row, at) => toProduct(row, at + 1)),
}));

function toProduct([id, name, price, more = {}], order) {
  // Takes out the keys that need converting; what is left in `rules`, such as isComboMenu, goes
  // onto the product unchanged. A key that needs its own treatment has to be named here.
  const { portions, propertyGroups: groupIds = [], comboMenuProducts, productUnits = {}, ...rules } = more;
  // Property groups are put in as the shared objects themselves, and an unknown id would leave
  // undefined in the list. The first unit is the default, so 'peynir' has 'peynir-kg' as default
  // and 'peynir-porsiyon' beside it.
  return {
    id,
    name,
    price,
    order,
    vatRate: 10,
    vatTemplateId: 'kdv-10',
    ...rules,
    portions: portionsOf(id, price, portions),
    propertyGroups: groupIds.map((groupId) => propertyGroups.find(isCalled(groupId))),
    ...(comboMenuProducts ? { comboMenuProducts: comboGroups(comboMenuProducts) } : {}),
    productUnits: Object.entries(productUnits).map(([unitId, [unitName, unitShortName]], at) => ({
      id: `${id}-${unitId}`,
      unitId,
      unitName,
      unitShortName,
      isDefault: at === 0,
    })),
  };
}
