import { withList } from '../lists';
import type { ProductUnit, UnitConversion } from '../menu/menuTypes';
import { restCalls, uri } from '../restCalls';

export interface Unit {
  id: string;
  name: string;
  shortName: string;
  /** An inactive unit is not offered as a conversion target. */
  isActive?: boolean;
}

type New<Record> = Omit<Record, 'id'>;
type MenuProductUnit = ProductUnit & { menuProductId: string };

const { call } = restCalls('backoffice', 'Unit');

const CONVERSIONS = 'units/conversions';
const PRODUCT_UNITS = 'units/product-units';

/** These return a failure as such, so that the query cache does not keep it as an empty list. */
export const unitReads = {
  units: () => readList<Unit>('units'),
  conversions: () => readList<UnitConversion>(CONVERSIONS),
  productUnits: (menuProductId: string) =>
    readList<MenuProductUnit>(uri`units/product-units/${menuProductId}`),
};

/** A failed read returns an empty list; a failed write throws. */
export const unitService = {
  getAllUnits: async () => (await unitReads.units()).data ?? [],
  createUnit: (unit: New<Unit>) => create('units', unit, 'Birim oluşturulamadı'),
  updateUnit: (unit: Unit) => change('put', 'units', unit, 'Birim güncellenemedi'),
  deleteUnit: (id: string) => change('delete', uri`units/${id}`, undefined, 'Birim silinemedi'),

  getAllUnitConversions: async () => (await unitReads.conversions()).data ?? [],
  createUnitConversion: (conversion: UnitConversion) =>
    create(CONVERSIONS, conversion, 'Dönüşüm oluşturulamadı'),
  updateUnitConversion: (conversion: UnitConversion) =>
    change('put', CONVERSIONS, conversion, 'Dönüşüm güncellenemedi'),
  deleteUnitConversion: (id: string) =>
    change('delete', uri`units/conversions/${id}`, undefined, 'Dönüşüm silinemedi'),

  getProductUnits: async (menuProductId: string) => (await unitReads.productUnits(menuProductId)).data ?? [],
  createProductUnit: (unit: New<MenuProductUnit>) =>
    create(PRODUCT_UNITS, unit, 'Ürün birimi oluşturulamadı'),
  updateProductUnit: (unit: MenuProductUnit) =>
    change('put', PRODUCT_UNITS, unit, 'Ürün birimi güncellenemedi'),
  deleteProductUnit: (id: string) =>
    change('delete', uri`units/product-units/${id}`, undefined, 'Ürün birimi silinemedi'),
};

const readList = async <Item>(path: string) => withList<Item>(await call('get', path));

/** Returns the new id, which the response holds as a text or in its `data`. */
async function create(path: string, record: object, failureText: string): Promise<string | null> {
  const result = await call<string | { data?: string } | null>('post', path, record);
  if (!result.success) throw new Error(result.error || failureText);
  return (typeof result.data === 'string' ? result.data : result.data?.data) || null;
}

async function change(
  verb: 'put' | 'delete',
  path: string,
  body: unknown,
  failureText: string,
): Promise<true> {
  const result = await call(verb, path, body);
  if (!result.success) throw new Error(result.error || failureText);
  return true;
}
