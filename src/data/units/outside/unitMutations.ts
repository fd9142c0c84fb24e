/*
 * Turns the write calls of `unitService` into mutation hooks for units, unit conversions and
 * product units. Each hook passes its variables to one service call and names the query key to
 * refresh after it. Most go through `unitMutation`, which takes a fixed key; creating a product
 * unit builds its key from the variables instead.
 */
import type { QueryKey } from '@tanstack/react-query';
import { createMutation } from '@/data/createMutation';
import { queryKeys } from '@/data/queryKeys';
import { unitService } from '../unitService';

// `unitService` throws on failure. A create may succeed with a null id, so its value passes through.
const unitMutation = <Variables, Output>(write: (variables: Variables) => Promise<Output>, key: QueryKey) =>
  createMutation({ write, passThrough: true, refreshes: [key] });

export const useCreateUnitMutation = unitMutation(unitService.createUnit, queryKeys.units());
export const useUpdateUnitMutation = unitMutation(unitService.updateUnit, queryKeys.units());
export const useDeleteUnitMutation = unitMutation(unitService.deleteUnit, queryKeys.units());

const CONVERSIONS = queryKeys.unitConversions();

export const useCreateUnitConversionMutation = unitMutation(unitService.createUnitConversion, CONVERSIONS);
export const useUpdateUnitConversionMutation = unitMutation(unitService.updateUnitConversion, CONVERSIONS);
export const useDeleteUnitConversionMutation = unitMutation(unitService.deleteUnitConversion, CONVERSIONS);

/**
 * The new unit carries its `menuProductId`, so only the list of that product has to be refreshed.
 */
export const useCreateProductUnitMutation = createMutation({
  write: unitService.createProductUnit,
  passThrough: true,
  refreshes: ({ menuProductId }) => [queryKeys.productUnits(menuProductId)],
});
/**
 * A delete receives just the id of the product unit, so the product is unknown here and the key
 * names none.
 */
export const useUpdateProductUnitMutation = unitMutation(unitService.updateProductUnit, ['product-units']);
export const useDeleteProductUnitMutation = unitMutation(unitService.deleteProductUnit, ['product-units']);
