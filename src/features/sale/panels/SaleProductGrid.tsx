/*
 * Shows the products left by the current filter as a grid of cards, or a message when there are
 * none. The sale store supplies the products and the image setting, and that setting together with
 * the device type and window width decides the column count. The product list also goes to the
 * scroll hook, whose ref is attached to the list.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { memo, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import type { Product } from '@/data/menu/menuTypes';
import { useSaleStore } from '@/features/ticket/saleStore';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { useDeviceType } from '@/ui/useDeviceType';
import { countColumns } from './menu/gridColumns';
import { ProductCard } from './menu/ProductCard';
import { NO_SCROLL_ANCHOR, useScrollToTop } from './useScrollToTop';

export const SaleProductGrid = memo(SaleProductGridInner);

function SaleProductGridInner() {
  const { isTablet, screenWidth } = useDeviceType();
  const products = useSaleStore((sale) => sale.saleFilteredProducts);
  const showsImages = useSaleStore((sale) => sale.saleShowProductImages);
  const columns = countColumns({ isTablet, screenWidth, showsImages });
  const list = useScrollToTop<Product>(products);
  // Depends on the image setting alone, so the function keeps its identity when just the products
  // change.
  const renderItem: ListRenderItem<Product> = useCallback(
    ({ item }) => <ProductCard product={item} showsImage={showsImages} />,
    [showsImages],
  );

  // Must stay below the hooks, because React needs the same hooks to run whether or not the list
  // is empty.
  if (!products.length) return <NoProducts />;
  // The key holds the column count, so going from 4 to 5 columns mounts a new list instead of
  // changing numColumns on the existing one.
  return (
    <FlashList
      key={`grid-${columns}`}
      ref={list}
      testID="product-grid"
      data={products}
      numColumns={columns}
      keyExtractor={toKey}
      renderItem={renderItem}
      maintainVisibleContentPosition={NO_SCROLL_ANCHOR}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={isTablet ? styles.content : styles.phoneContent}
    />
  );
}

function NoProducts() {
  // Reduced to a boolean, so typing further letters into a search without matches does not
  // re-render the message.
  const isSearching = useSaleStore((sale) => Boolean(sale.saleSearchText));
  return <EmptyState icon="Package" title={isSearching ? 'Ürün bulunamadı' : 'Bu kategoride ürün yok'} />;
}

const toKey = (product: Product) => product.id;

const styles = StyleSheet.create({
  content: { padding: 3 },
  // The last row must be able to scroll clear of the floating basket badge.
  phoneContent: { padding: 3, paddingBottom: 60 },
});
