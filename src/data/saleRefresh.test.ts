/*
 * Checks that writes made on management screens reach the data that the sale screens hold. There
 * are two ways: some writes must invalidate a cached query, others must set a flag in
 * `useDepartmentStore`. Both tables run their hooks through `write`, with the server mocked to
 * accept everything.
 */
import { answer } from '@dev/testing/answers';
import { renderQuery } from '@dev/testing/renderQuery';
import { waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useMenuImportMutation, useUpdateCategoryMutation } from './catalogue/menuMutations';
import { useCreateProductMutation, useUpdateProductMutation } from './catalogue/productMutations';
import { useUpdateDepartmentMutation } from './departments/departmentMutations';
import {
  useDeletePriceTagMutation,
  useUpdateBulkPricesMutation,
  useUpdatePriceTagMutation,
} from './priceTags/priceTagMutations';
import { useUpdatePropertyGroupMutation } from './propertyGroups/propertyGroupMutations';
import { queryKeys } from './queryKeys';
import { useDeleteTicketTagGroupMutation, useUpdateTicketTagGroupMutation } from './tags/tagMutations';

/**
 * The parameter type `never` lets hooks with different variables share one table. `write` casts
 * the variables to match, so the compiler does not check them against the hook.
 */
type UseWrite = () => { mutate(variables: never): void; isSuccess: boolean };

// Covers all three write verbs, so a case need not say which one its hook sends.
beforeEach(() => {
  for (const verb of ['post', 'put', 'delete'] as const)
    jest.spyOn(httpService, verb).mockResolvedValue(answer({}));
});
// The client is shared by all cases, so an entry left behind could affect the next one.
afterEach(() => queryClient.clear());

/**
 * Waits for success before returning, because `mutate` itself returns at once and the effects
 * checked afterwards would not be there yet.
 */
async function write(useWrite: UseWrite, variables: unknown) {
  const { result } = renderQuery(useWrite);
  result.current.mutate(variables as never);
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
}

/**
 * Keys with concrete arguments, as a screen would hold them. The mutations are not told about 'b1'
 * or 'salon', yet must still reach these entries.
 */
const PRICE_LISTS = queryKeys.priceTags('All', 'b1');
const SERVICE_FEES = queryKeys.ticketTagGroups('salon');

test.each<[string, UseWrite, unknown, string[]]>([
  ['changing a price list', useUpdatePriceTagMutation, { products: [] }, PRICE_LISTS],
  ['deleting a price list', useDeletePriceTagMutation, 'p1', PRICE_LISTS],
  ['changing a service fee', useUpdateTicketTagGroupMutation, { ticketTags: [] }, SERVICE_FEES],
  ['deleting a service fee', useDeleteTicketTagGroupMutation, 'g1', SERVICE_FEES],
  ['adding a courier', useUpdateTicketTagGroupMutation, { ticketTags: [] }, queryKeys.branchCouriers()],
  [
    'adding a product',
    () => useCreateProductMutation('m1', 'c1'),
    {},
    // The products that can be linked to those of a delivery platform.
    queryKeys.branchMenuProducts('b1'),
  ],
])('%s invalidates the cached copy that other screens use', async (_write, useWrite, variables, key) => {
  // Seeds the entry first: a key that was never cached has no state, and there would be nothing to
  // invalidate.
  queryClient.setQueryData(key, []);
  await write(useWrite, variables);
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
});

test.each<[string, UseWrite, unknown]>([
  ['a product update', () => useUpdateProductMutation('m1', 'c1'), {}],
  ['a category update', useUpdateCategoryMutation, { menuId: 'm1', category: {} }],
  ['a property group update', useUpdatePropertyGroupMutation, {}],
  ['a bulk price update', () => useUpdateBulkPricesMutation('m1'), {}],
  ['a menu import', useMenuImportMutation, { menuId: 'm1', data: {} }],
  ['a department update', () => useUpdateDepartmentMutation('salon'), { department: { posMenuId: 'm2' } }],
])("%s marks the sale screen's menu as outdated", async (_write, useWrite, variables) => {
  // Resets the flag, since the store outlives a case and a true left by the previous row would let
  // this one pass without any effect.
  useDepartmentStore.getState().deptSetIsMenuOutdated(false);
  await write(useWrite, variables);
  expect(useDepartmentStore.getState().deptIsMenuOutdated).toBe(true);
});
