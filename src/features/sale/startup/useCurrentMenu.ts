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
 * Other devices change prices and printers while a counter or a bill stays on this screen. Between orders only the menu and
 * the price lists are read, so that an idle till sends few requests; everything else is read again once one begins or ends.
 */
export function useCurrentMenu(readMenu: () => unknown, readPriceLists: () => unknown): void {
  const isReady = useSaleStore((sale) => !sale.saleLoading);
  const isIdle = useTicketValue((ticket) => ticket.products.every((line) => line.isSendDb));
  const categories = useDepartmentStore((dept) => heldMenuOf(dept.deptSelectedDepartment?.id));
  const priceLists = useDepartmentStore((dept) => dept.deptPriceLists);
  const menu = useMemo(() => ({ categories, priceLists }), [categories, priceLists]);

  const shown = useRef<typeof menu>(null);
  useEffect(() => {
    if (!isReady) return;
    // The start-up has shown the first one.
    shown.current ??= menu;
    if (!isIdle || shown.current === menu) return;
    shown.current = menu;
    const { saleSelectedCategory, saleSelectedSubCategory } = useSaleStore.getState();
    // Nothing is sold while the menu of the department is read. If it is cached, it has just been stored.
    const held = heldMenuOf(useDepartmentStore.getState().deptSelectedDepartment?.id) ?? [];
    showMenu({ categories: held, products: extractProductsFromCategories(held) }, menu.priceLists ?? [], {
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
