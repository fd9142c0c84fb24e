/*
 * Shows the products of the selected menu and category as a searchable grid, or a placeholder
 * while there is no such pair. The selection hook supplies the menu, the category and the chips;
 * only when both are present is the product list mounted and its query started. Products are
 * sorted, then narrowed by the search text for the grid, while the dialogs get the full sorted
 * list.
 */
import { memo, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCategoryProductsQuery } from '@/data/catalogue/catalogueQueries';
import type { CategoryProduct, CategoryTreeNode, Menu } from '@/data/catalogue/catalogueTypes';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsGridSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { CardGrid } from '../shared/CardGrid';
import { ListHeader } from '../shared/ListHeader';
import { searchItems } from '../shared/searchItems';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { byOrder } from './flatCategories';
import { ProductDialogs } from './ProductDialogs';
import { CategoryChipBarInner } from './page/CategoryChipBar';
import { ProductCardInner } from './page/ProductCard';
import { ActionButtons, ProductMenuPicker } from './page/ProductToolbar';
import { useProductActions } from './page/useProductActions';
import { useProductSelection } from './page/useProductSelection';
import { useProductSettingsState } from './useProductSettingsState';

export function ProductSettingsPageInner() {
  const { menus, menu, chips, category, isLoading } = useProductSelection();
  // Checked before isLoading, so a complete selection stays on screen even if something is still
  // being loaded.
  if (menu && category)
    return <CategoryProducts menus={menus} menu={menu} chips={chips} category={category} />;
  if (isLoading) return <SettingsGridSkeleton />;
  // The picker stays available in a menu without categories; otherwise there would be no way to
  // leave that menu from here.
  return (
    <View style={ns.flex1}>
      {menus.length > 0 ? <ProductMenuPicker menus={menus} /> : null}
      <EmptyState icon="Box" title={menu ? 'Bu menüde kategori bulunmuyor' : 'Lütfen bir menü seçiniz'} />
    </View>
  );
}

/**
 * The page takes no props, so a render of its parent alone does not render it again.
 */
export default memo(ProductSettingsPageInner);

/**
 * Neither menu nor category can be null here, because the page renders this component only when it
 * has both.
 */
interface CategoryProductsProps {
  menus: Menu[];
  menu: Menu;
  chips: CategoryTreeNode[];
  category: CategoryTreeNode;
}

function CategoryProducts({ menus, menu, chips, category }: CategoryProductsProps) {
  const { setSelectedCategory } = useProductSettingsState();
  // Selects the text alone, so this subscription does not cause a render when another field of the
  // product state changes.
  const searchText = useSettingsUI1Store((store) => store.su1Product.searchText);
  const setSearchText = useSettingsUI1Store((store) => store.setProductSettSearchText);
  const { data, isLoading } = useCategoryProductsQuery(menu.id, category.id);
  // Copied before sorting, since sort works in place and the array belongs to the query cache.
  // Without data, as after a failed first read, the list is empty.
  const products = useMemo(() => [...(data ?? [])].sort(byOrder), [data]);
  const matches = useMemo(
    () => searchItems(products, searchText, ({ product }) => [product?.name]),
    [products, searchText],
  );
  const actions = useProductActions();
  // Keeps its identity until the actions change, so a render for another reason hands the grid the
  // same function.
  const renderCard = useCallback(
    (product: CategoryProduct) => <ProductCardInner product={product} {...actions} />,
    [actions],
  );
  // While products load, the skeleton replaces just the grid, and the header, filters and chips
  // stay. The grid's key is the category id, so changing category mounts a new grid without the
  // old one's local state.
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="Box" title="Ürün Yönetimi" count={matches.length} />
      <ActionButtons />
      <View style={styles.filters}>
        <ProductMenuPicker menus={menus} />
        <SearchField
          placeholder="Ürün Ara"
          value={searchText}
          onChangeText={setSearchText}
          style={ns.flex1}
        />
      </View>
      <CategoryChipBarInner
        categories={chips}
        selectedCategoryId={category.id}
        onSelect={setSelectedCategory}
        isLoading={isLoading}
      />
      {isLoading ? (
        <SettingsGridSkeleton showSearch={false} />
      ) : (
        <CardGrid
          key={category.id}
          items={matches}
          renderCard={renderCard}
          empty={<EmptyState icon="AlertCircle" title="Bu kategoride ürün bulunmuyor" />}
        />
      )}
      <ProductDialogs products={products} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The menu picker's list covers the chips and the grid.
  filters: { flexDirection: 'row', gap: 8, zIndex: 1 },
});
