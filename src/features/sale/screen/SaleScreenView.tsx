/*
 * Draws the tablet form of the sale screen, switching between a skeleton and the real panels on
 * the loading flag alone. The panels take no data from here, only styles for the two panes. Being
 * memoized, it ignores a parent render that leaves the flag unchanged.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { NumpadPanel } from '../panels/NumpadPanel';
import { SaleActionBar } from '../panels/SaleActionBar';
import { SaleTopBar } from '../panels/SaleTopBar';
import { SaleSkeleton } from './SaleSkeleton';
import { BasketPane, ProductsPane } from './salePanes';

/** The tablet layout: the action rail, the basket and the menu side by side. */
export const SaleScreenView = memo(function SaleScreenView({ loading }: { loading: boolean }) {
  const theme = useThemeTokens();
  return (
    <Screen style={theme.bgBase} testID="sale-screen">
      {loading ? (
        <SaleSkeleton variant="tablet" />
      ) : (
        <>
          <SaleTopBar />
          <View style={ns.flex1Row}>
            <SaleActionBar />
            <BasketPane style={styles.basket} />
            <ProductsPane style={styles.products} />
          </View>
          <NumpadPanel />
        </>
      )}
    </Screen>
  );
});

/**
 * Shares of the width left beside the action bar: of 1000 points, the basket gets 350 and the
 * products 650.
 */
const styles = StyleSheet.create({
  basket: { flex: 35 },
  products: { flex: 65 },
});
