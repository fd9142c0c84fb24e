/*
 * Shows a skeleton while the sale loads, and then the bars, the numpad and one of two panes. The
 * pane depends on a value in the sale store, which the tab bar and the floating badge write. It is
 * read in a small component of its own, so a tab switch leaves the surrounding layout alone.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { useSaleStore } from '@/features/ticket/saleStore';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { NumpadPanel } from '../panels/NumpadPanel';
import { SaleActionBar } from '../panels/SaleActionBar';
import { SaleTopBar } from '../panels/SaleTopBar';
import { FloatingBasketBadge } from './FloatingBasketBadge';
import { MobileBottomBar } from './MobileBottomBar';
import { SaleSkeleton } from './SaleSkeleton';
import { BasketPane, ProductsPane } from './salePanes';

/** The phone layout: the menu and the basket on two tabs. */
export const SaleMobileView = memo(function SaleMobileView({ loading }: { loading: boolean }) {
  const theme = useThemeTokens();
  return (
    <Screen style={theme.bgBase} testID="sale-screen">
      {loading ? (
        <SaleSkeleton variant="mobile" />
      ) : (
        <>
          <SaleTopBar />
          <View style={ns.flex1}>
            <ActiveTab />
            <MobileBottomBar />
            <SaleActionBar />
          </View>
          <NumpadPanel />
        </>
      )}
    </Screen>
  );
});

function ActiveTab() {
  const tab = useSaleStore((sale) => sale.saleMobileActiveTab);
  // Whatever is not 'products' counts as the basket, where a badge leading to it would be
  // pointless.
  if (tab !== 'products') return <BasketPane style={ns.flex1} />;
  return (
    <View style={ns.flex1}>
      <ProductsPane style={ns.flex1} />
      <FloatingBasketBadge />
    </View>
  );
}
