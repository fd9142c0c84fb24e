/*
 * Draws the two tabs of the phone's sale screen and switches between them through the sale store.
 * The bar subscribes to the basket lines for the count, while a tab subscribes to the active tab.
 * A press changes the store, and the layout that reads the same value swaps the pane.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { primaryFill } from '@/ui/theme/primaryFill';
import { useBasketLines } from '../saleSelectors';

export const MobileBottomBar = memo(function MobileBottomBar() {
  const lineCount = useBasketLines().length;
  return (
    <View role="tablist" style={ns.row}>
      <Tab tab="products" text="Ürünler" />
      <Tab tab="basket" text={lineCount ? `Sepet (${lineCount})` : 'Sepet'} />
    </View>
  );
});

const Tab = memo(function Tab({ tab, text }: { tab: 'products' | 'basket'; text: string }) {
  // Selecting a boolean lets a tab render again just when it becomes active or stops being so.
  const isActive = useSaleStore((sale) => sale.saleMobileActiveTab === tab);
  return (
    <AppPressable
      role="tab"
      isSelected={isActive}
      onPress={() => useSaleStore.getState().setSaleMobileActiveTab(tab)}
      style={[styles.tab, tab === 'products' ? styles.products : primaryFill]}
    >
      <AppText tone="inverse" weight="semibold" lines={1}>
        {text}
      </AppText>
    </AppPressable>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  products: { backgroundColor: '#7C3AED' },
});
