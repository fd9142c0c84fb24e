import type { Query } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { FIVE_MINUTES, queryClient } from '@/core/query/queryClient';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketValue } from '../saleSelectors';

/**
 * Other devices change prices and printers while a counter stays on this screen for days. Before an order only `readPrices`
 * runs, so that an idle till sends few requests; everything else is read again once the order begins.
 */
export function useCurrentMenu(readPrices: () => void): void {
  const isReady = useSaleStore((sale) => !sale.saleLoading);
  const isNewOrder = useTicketValue((ticket) => !ticket.id && ticket.products.length === 0);
  const categories = useDepartmentStore((dept) => dept.deptSalesCategories);
  const priceLists = useDepartmentStore((dept) => dept.deptPriceLists);

  // The start-up has shown the first ones.
  const shown = useRef<unknown[]>(null);
  useEffect(() => {
    if (!isReady) return;
    const known = shown.current ?? [categories, priceLists];
    const isChanged = known[0] !== categories || known[1] !== priceLists;
    shown.current = isNewOrder ? [categories, priceLists] : known;
    if (!isChanged || !isNewOrder) return;
    const { saleSelectedCategory, saleSelectedSubCategory } = useSaleStore.getState();
    showMenu({ categories, products: extractProductsFromCategories(categories) }, priceLists ?? [], {
      categoryId: saleSelectedCategory?.id,
      subCategoryId: saleSelectedSubCategory?.id,
    });
  }, [isReady, isNewOrder, categories, priceLists]);

  const read = useRef(readPrices);
  read.current = readPrices;
  useEffect(() => {
    if (!isReady) return;
    if (!isNewOrder) return void queryClient.refetchQueries({ type: 'active', predicate: isOld });
    const timer = setInterval(() => read.current(), FIVE_MINUTES);
    return () => clearInterval(timer);
  }, [isReady, isNewOrder]);
}

const isOld = ({ state }: Query): boolean => Date.now() - state.dataUpdatedAt > FIVE_MINUTES;
