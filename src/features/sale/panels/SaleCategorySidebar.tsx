/*
 * Puts the main categories beside the product grid on a tablet and above it on a phone, with the
 * sub-categories directly over the grid in both. A tap goes to an action from useSaleActions, and
 * the lists read their categories and selection from the sale store.
 */
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { useSaleStore } from '@/features/ticket/saleStore';
import { ns } from '@/ui/theme/atomicStyles';
import { useDeviceType } from '@/ui/useDeviceType';
import { useSaleActions } from '../saleActions';
import { CategoryList } from './menu/CategoryList';

/** The categories and sub-categories around the product grid, which it receives as its children. */
export const SaleCategorySidebar = memo(SaleCategorySidebarInner);

function SaleCategorySidebarInner({ children }: { children: ReactNode }) {
  const { isTablet } = useDeviceType();
  const { handleCategorySelect } = useSaleActions();
  const categories = useSaleStore((sale) => sale.saleParentCategories);
  // Only the id is read, so a category replaced by one with the same id does not cause a redraw.
  // It is undefined while nothing is selected.
  const selectedId = useSaleStore((sale) => sale.saleSelectedCategory?.id);
  return (
    <View style={isTablet ? ns.flex1Row : ns.flex1}>
      <CategoryList
        categories={categories}
        selectedId={selectedId}
        onSelect={handleCategorySelect}
        isColumn={isTablet}
      />
      <View style={ns.flex1}>
        {/* The key resets the scroll position for another category. */}
        <SubTabs key={selectedId} />
        {children}
      </View>
    </View>
  );
}

/**
 * A component of its own, so that its key remounts these tabs alone and a change of sub-category
 * does not redraw the main list.
 */
function SubTabs() {
  const { handleSubCategorySelect } = useSaleActions();
  const categories = useSaleStore((sale) => sale.saleSubCategories);
  const selectedId = useSaleStore((sale) => sale.saleSelectedSubCategory?.id);
  return <CategoryList categories={categories} selectedId={selectedId} onSelect={handleSubCategorySelect} />;
}
