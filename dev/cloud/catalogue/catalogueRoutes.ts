/*
 * Declares the back-office routes of a restaurant's catalogue: tax rates, property groups, menus,
 * price tags and units. Most come from `collectionRoutes`, which is told the path, the list that
 * holds the records and how a request body is turned into a stored record. The lists belong to the
 * restaurant found from the request's context.
 */
import { collectionRoutes, withIds } from '../collection';
import { restaurantOf } from '../restaurants';
import { type Context, get, page } from '../route';
import { VATS } from '../seed/definitions';
import { menuRoutes } from './menuRoutes';
import type { Catalogue, PriceTag, ProductUnit, PropertyGroup, Unit, UnitConversion } from './types';

/**
 * Requests call the list `products`, while the stored record calls it `priceTagProducts`.
 */
type SentPriceTag = Partial<PriceTag> & { products?: PriceTag['priceTagProducts'] };

/**
 * The key is fixed when the routes are declared, but the list is looked up at each request, so it
 * belongs to the restaurant of that request.
 */
const listOf =
  <Key extends keyof Catalogue>(key: Key) =>
  (context: Context) =>
    restaurantOf(context).catalogue[key];

export const catalogueRoutes = [
  get('backoffice/v1/definitions/vats', () => page(VATS.map((vat) => ({ ...vat, isActive: true })))),
  ...collectionRoutes<PropertyGroup>({
    path: 'backoffice/v1/menus/property-groups',
    name: 'Özellik grubu',
    records: listOf('propertyGroups'),
    toStored: (group) => ({ ...group, properties: withIds(group.properties) }),
  }),
  ...menuRoutes,
  ...collectionRoutes<PriceTag, SentPriceTag>({
    path: 'backoffice/v1/tags/price-tags',
    name: 'Fiyat etiketi',
    records: listOf('priceTags'),
    // A price tag's default state is inactive.
    defaults: () => ({ isActive: false }),
    // `products` is taken out before the rest is copied, so the stored tag holds the list under
    // one name only.
    toStored: ({ products, ...priceTag }) => ({ ...priceTag, priceTagProducts: withIds(products) }),
  }),
  // Here the id is the product's, not a record's.
  get('backoffice/v1/units/product-units/:productId', (context) =>
    listOf('productUnits')(context).filter(
      ({ menuProductId }) => menuProductId === context.param('productId'),
    ),
  ),
  ...collectionRoutes<ProductUnit>({
    path: 'backoffice/v1/units/product-units',
    name: 'Ürün birimi',
    records: listOf('productUnits'),
  }),
  ...collectionRoutes<UnitConversion>({
    path: 'backoffice/v1/units/conversions',
    name: 'Dönüşüm',
    records: listOf('unitConversions'),
  }),
  ...collectionRoutes<Unit>({ path: 'backoffice/v1/units', name: 'Birim', records: listOf('units') }),
];
