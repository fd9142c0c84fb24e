import { useEffect } from 'react';
import { FIVE_MINUTES, queryClient } from '@/core/query/queryClient';
import { useCategoriesQuery } from '@/data/menu/saleMenuQueries';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { holdMenu } from '@/features/ticket/departmentMenu';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketValue } from '../saleSelectors';

/** Longer than the lists' lifetime, so that they are read each time. */
const WHILE_WAITING = FIVE_MINUTES + 10_000;

/**
 * Reads an old menu again before each order, because prices change on other devices: a counter stays on this
 * screen for days, and the table plan holds the menu of the last visit.
 */
export function useCurrentMenu(branchId: string | undefined, departmentId: string | undefined): void {
  const isNewOrder = useTicketValue((ticket) => !ticket.id && ticket.products.length === 0);
  const isReady = useSaleStore((sale) => !sale.saleLoading);
  useEffect(() => {
    if (!departmentId || !isNewOrder || !isReady) return;
    let isOver = false;
    let shown: unknown[] = [];
    const update = async () => {
      const reads = [
        useCategoriesQuery.fetch(departmentId),
        usePriceTagsQuery.fetch('All', branchId),
      ] as const;
      const [menu, priceTags] = await Promise.all(reads);
      if (isOver || !menu.categories.length || (shown[0] === menu && shown[1] === priceTags)) return;
      shown = [menu, priceTags];
      const { categories } = menu;
      const { saleSelectedCategory, saleSelectedSubCategory } = useSaleStore.getState();
      holdMenu(departmentId, categories);
      showMenu({ categories, products: extractProductsFromCategories(categories) }, priceTags, {
        categoryId: saleSelectedCategory?.id,
        subCategoryId: saleSelectedSubCategory?.id,
      });
    };
    const run = () => {
      // Printers, payment types and labels too: mounted queries do not read themselves again.
      void queryClient.refetchQueries({ type: 'active', stale: true });
      void update().catch(() => undefined);
    };
    run();
    const timer = setInterval(run, WHILE_WAITING);
    return () => {
      isOver = true;
      clearInterval(timer);
    };
  }, [branchId, departmentId, isNewOrder, isReady]);
}
