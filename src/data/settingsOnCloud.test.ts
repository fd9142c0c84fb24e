/** @jest-environment node */

import { renderQuery } from '@dev/testing/renderQuery';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { act, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useCategoryProductsQuery, useSettingsMenuCategoriesQuery } from './catalogue/catalogueQueries';
import { useCreateCategoryMutation } from './catalogue/menuMutations';
import { useCreateProductMutation, useUpdateProductStatusMutation } from './catalogue/productMutations';
import { useUpdateDepartmentMutation } from './departments/departmentMutations';
import { useCategoriesQuery } from './menu/saleMenuQueries';
import { useTogglePropertyGroupStatusMutation } from './propertyGroups/propertyGroupMutations';
import { useAllPropertyGroupsQuery, usePropertyGroupsQuery } from './propertyGroups/propertyGroupQueries';
import { useCreateGiftReasonMutation, useDeleteLookupMutation } from './reasons/reasonMutations';
import { useAllLookupsQuery, useGiftReasonsQuery } from './reasons/reasonQueries';
import {
  useCreateMultipleTablesMutation,
  useCreateRegionMutation,
  useSortRegionsMutation,
  useUpdateTableMutation,
} from './tables/layoutMutations';
import { useRegionsQuery, useTablesByRegionQuery } from './tables/layoutQueries';
import { readSalesRegions } from './tables/saleTableService';
import { useTicketTagGroupsQuery } from './tags/tagQueries';

const cloud = setUpCloud();

afterEach(() => queryClient.clear());

/** Mounts a query and returns a getter for its data, once that has loaded. */
async function mount<Data>(useHook: () => { data?: Data }) {
  const { result } = renderQuery(() => useHook().data);
  await waitFor(() => expect(result.current).toBeDefined());
  return () => result.current as Data;
}

/** Runs a mutation and waits for the queries it invalidated. */
async function write<Variables>(
  useHook: () => { mutateAsync(variables: Variables): Promise<unknown> },
  variables: NoInfer<Variables>,
) {
  const { result } = renderQuery(useHook);
  await act(() => result.current.mutateAsync(variables));
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
}

const names = (records: { name: string }[] = []) => records.map(({ name }) => name);

test('a new area and its active tables appear on the table plan', async () => {
  await cloud.openBranch('layout.test');
  const regions = await mount(() => useRegionsQuery());
  await write(useCreateRegionMutation, { name: 'Teras' });
  const regionId = regions()[2]!.id;
  await write(useSortRegionsMutation, [{ regionId, order: 0 }]);
  expect(names(regions())).toEqual(['Teras', 'Salon', 'Bahçe']);

  const tables = await mount(() => useTablesByRegionQuery(regionId));
  await write(() => useCreateMultipleTablesMutation(regionId), { baseName: 'T', count: 3 });
  await write(() => useUpdateTableMutation(regionId), { id: tables()[1]!.id, name: 'T 2', isActive: false });
  expect(names(tables())).toEqual(['T 1', 'T 2', 'T 3']);
  expect(names((await readSalesRegions())?.[0]?.tables)).toEqual(['T 1', 'T 3']);
});

test('reason writes refresh both the settings list and the sale list', async () => {
  await cloud.openBranch('reasons.test');
  const lookups = await mount(() => useAllLookupsQuery());
  const giftReasons = await mount(() => useGiftReasonsQuery());
  await write(useCreateGiftReasonMutation, { name: 'Doğum günü', value: 'Doğum günü' });
  expect(lookups().at(-1)).toMatchObject({ type: 'GiftReason', value: 'Doğum günü' });
  await write(useDeleteLookupMutation, giftReasons()[0]!.id);
  expect(giftReasons()).toEqual([]);
});

test("changing a department's tag groups reaches the next sale", async () => {
  await cloud.openBranch('links.test');
  const groups = await mount(() => useTicketTagGroupsQuery('salon'));
  const departmentTicketTags = [{ ticketTagGroupId: 'kisi', departmentId: 'salon' }];
  await write(() => useUpdateDepartmentMutation('salon'), {
    department: { name: 'Salon' },
    ticketTags: { branchId: 'links.test:kadikoy', departmentTicketTags },
  });
  expect(names(groups())).toEqual(['Kişi Sayısı']);
});

test('a combo menu in a new category is on sale until it is switched off', async () => {
  await cloud.openBranch('catalogue.test');
  const categories = await mount(() => useSettingsMenuCategoriesQuery('ana-menu'));
  const saleMenu = await mount(() => useCategoriesQuery('salon'));
  await write(useCreateCategoryMutation, {
    menuId: 'ana-menu',
    categories: [{ name: 'Menüler', order: 99, parentCategoryId: null }],
  });
  const categoryId = categories().at(-1)!.id;
  const products = await mount(() => useCategoryProductsQuery('ana-menu', categoryId));

  const details = [{ productId: 'kola', portionId: 'kola-buyuk', extraPrice: 12.5, order: 1 }];
  await write(() => useCreateProductMutation('ana-menu', categoryId), {
    name: 'Öğle Menüsü',
    price: 250,
    isComboMenu: true,
    comboMenuProducts: [{ groupName: 'İçecek', order: 1, details }],
  });
  const productId = products()[0]!.id;
  const onSale = () => saleMenu().products.find(({ id }) => id === productId);
  expect(onSale()).toMatchObject({
    portions: [{ price: 250 }],
    comboMenuProducts: [
      { details: [{ productName: 'Kola', portions: [{ name: 'Büyük', extraPrice: 12.5 }] }] },
    ],
  });

  await write(() => useUpdateProductStatusMutation('ana-menu', categoryId), { productId, isActive: false });
  expect(products()).toMatchObject([{ product: { name: 'Öğle Menüsü' }, isActive: false }]);
  expect(onSale()).toBeUndefined();
});

test("switching a property group off withdraws it and empties the sale screen's products", async () => {
  await cloud.openBranch('properties.test');
  const offered = await mount(() => usePropertyGroupsQuery());
  const all = await mount(() => useAllPropertyGroupsQuery());
  useSaleStore.getState().setSaleProducts([{ id: 'adana', name: 'Adana Kebap' }]);
  await write(useTogglePropertyGroupStatusMutation, { propertyGroupId: 'aci', status: false });
  expect(names(all())).toContain('Acı');
  expect(names(offered())).not.toContain('Acı');
  expect(useSaleStore.getState().saleProducts).toEqual([]);
});
