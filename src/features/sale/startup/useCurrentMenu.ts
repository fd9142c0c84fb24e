import type { Query } from '@tanstack/react-query';
import { useEffect, useMemo, useRef } from 'react';
import { FIVE_MINUTES, queryClient } from '@/core/query/queryClient';
import { heldMenuOf } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketValue } from '../saleSelectors';

/**
 * Other devices change prices and printers while a counter, or a bill, stays on this screen. While nothing is being ordered
 * only the menu and the price lists are read, so that an idle till sends few requests; everything else is read again once an
 * order begins or ends.
 */
export function useCurrentMenu(readMenu: () => unknown, readPriceLists: () => unknown): void {
  const isReady = useSaleStore((sale) => !sale.saleLoading);
  const isIdle = useTicketValue((ticket) => ticket.products.every((line) => line.isSendDb));
  const categories = useDepartmentStore((dept) => dept.deptSalesCategories);
  const priceLists = useDepartmentStore((dept) => dept.deptPriceLists);
  const menu = useMemo(() => ({ categories, priceLists }), [categories, priceLists]);

  const shown = useRef<typeof menu>(null);
  useEffect(() => {
    if (!isReady) return;
    // The start-up has shown the first one.
    shown.current ??= menu;
    const { deptSelectedDepartment: department } = useDepartmentStore.getState();
    // The bill may be another department's, whose menu is then held too.
    if (!isIdle || shown.current === menu || !heldMenuOf(department?.id)) return;
    shown.current = menu;
    const { saleSelectedCategory, saleSelectedSubCategory } = useSaleStore.getState();
    const products = extractProductsFromCategories(menu.categories);
    showMenu({ categories: menu.categories, products }, menu.priceLists ?? [], {
      categoryId: saleSelectedCategory?.id,
      subCategoryId: saleSelectedSubCategory?.id,
    });
  }, [isReady, isIdle, menu]);

  useEffect(() => {
    void queryClient.refetchQueries({ type: 'active', predicate: isOld }, { cancelRefetch: false });
    if (!isIdle) return;
    const timers = [readMenu, readPriceLists].map((read) => setInterval(read, FIVE_MINUTES));
    return () => timers.forEach(clearInterval);
  }, [isIdle, readMenu, readPriceLists]);
}

const isOld = ({ state }: Query): boolean => Date.now() - state.dataUpdatedAt > FIVE_MINUTES;
