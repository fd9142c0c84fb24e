/*
 * Turns the stored catalogue into the menu a till sells from. Categories, products and portions
 * are reduced to the active ones, and ids that point to property groups, unit conversions and
 * combo products are replaced by the records themselves. Stored fields that the sale form does not
 * carry are removed on the way.
 */
import { activeOf } from '../collection';
import { VATS } from '../seed/definitions';
import type { Catalogue, Category, ComboGroup, Product } from './types';

/** The active part of a menu with its references resolved, as a till reads it. */
export function saleMenu(catalogue: Catalogue, menuId: string) {
  // An unknown menu id gives a menu without categories, not an error.
  const categories = activeOf(catalogue.menus.find(({ id }) => id === menuId)?.categories ?? []);
  return {
    menuId,
    categories: categories.flatMap((category) => {
      const parent = categories.find(({ id }) => id === category.parentCategoryId);
      // The parent is searched among the active categories only. A child whose parent is inactive
      // or gone is therefore dropped with its products, even if the child itself is active.
      if (category.parentCategoryId && !parent) return [];
      return {
        ...toSaleCategory(category),
        ...(parent ? { parentCategory: toSaleCategory(parent) } : {}),
        products: activeOf(category.products).map((product) => toSaleProduct(catalogue, product)),
      };
    }),
  };
}

export const categoriesOf = ({ menus }: Catalogue) => menus.flatMap(({ categories }) => categories);

/**
 * Covers all menus and includes inactive products, so callers filter where they need to.
 */
export const productsOf = (catalogue: Catalogue) =>
  categoriesOf(catalogue).flatMap(({ products }) => products);

/**
 * A product whose tax template is not among the known rates counts as 0.
 */
export const vatRateOf = ({ vatTemplateId }: Product) =>
  VATS.find(({ id }) => id === vatTemplateId)?.rate ?? 0;

const toSaleCategory = ({ id, name, color, order }: Category) => ({ id, name, color, order });

function toSaleProduct(catalogue: Catalogue, product: Product) {
  // These fields are taken out so that the copy does not carry them. Only the combo groups return,
  // in their resolved form.
  const { comboMenuProducts, isActive, code, currencyId, ...shown } = product;
  return {
    ...shown,
    vatRate: vatRateOf(product),
    portions: portionsOf(catalogue, product),
    propertyGroups: propertyGroupsOf(catalogue, product),
    comboMenuProducts: comboMenuProducts?.map((group) => toSaleComboGroup(catalogue, product, group)),
    productUnits: catalogue.productUnits
      .filter(({ menuProductId }) => menuProductId === product.id)
      .map(({ menuProductId, ...unit }) => unit),
  };
}

/**
 * `unitConversion` is undefined for a portion whose conversion id matches none.
 */
const portionsOf = ({ unitConversions }: Catalogue, { portions }: Product) =>
  activeOf(portions).map(({ id, name, price, unitConversionId }) => ({
    id,
    name,
    price,
    unitConversionId,
    unitConversion: unitConversions.find((conversion) => conversion.id === unitConversionId),
  }));

/**
 * Starts from the product's references, so the groups keep the product's order. References to
 * inactive or deleted groups disappear. Each property also gets its group's id and
 * `includeProductPrice`, so it can be priced without the group.
 */
const propertyGroupsOf = ({ propertyGroups }: Catalogue, product: Product) =>
  product.propertyGroups
    .flatMap(({ propertyGroupId }) =>
      propertyGroups.filter(({ id, isActive }) => id === propertyGroupId && isActive),
    )
    .map((group) => ({
      ...group,
      properties: group.properties.map((property) => ({
        ...property,
        propertyGroupId: group.id,
        includeProductPrice: group.includeProductPrice,
      })),
    }));

/** The stored details are per portion; the till gets one per product. */
function toSaleComboGroup(catalogue: Catalogue, combo: Product, { groupName, order, details }: ComboGroup) {
  const groupId = `${combo.id}-${order}`;
  // Choices are searched in all menus, so a combo can offer a product that is not in the menu
  // being sold.
  const products = productsOf(catalogue);
  // The set keeps one entry per product in the order of first appearance: details for portions of
  // A, A and B give the choices A and B. Inactive products are left out.
  const choices = [...new Set(details.map(({ productId }) => productId))].flatMap((productId) =>
    products.filter(({ id, isActive }) => id === productId && isActive),
  );
  return {
    groupId,
    groupName,
    order,
    details: choices.map((product, at) => {
      // Only active portions that the group names are offered, each with its own extra price.
      const portions = portionsOf(catalogue, product).flatMap((portion) => {
        const detail = details.find(({ portionId }) => portionId === portion.id);
        return detail ? { ...portion, extraPrice: detail.extraPrice } : [];
      });
      // The product's extra price is that of its first offered portion: with 10 for the first and
      // 15 for the second it is 10, and with no offered portion it is 0. For combo `c1` with order
      // 2, product `p7` gets the id `c1-2-p7`.
      return {
        id: `${groupId}-${product.id}`,
        productId: product.id,
        productName: product.name,
        extraPrice: portions[0]?.extraPrice ?? 0,
        order: at,
        portions,
        propertyGroups: propertyGroupsOf(catalogue, product),
      };
    }),
  };
}
