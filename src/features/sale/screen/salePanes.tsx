/*
 * Provides the two panes that the sale screen is built from. Each shows a spinner while the sale
 * is starting and its panels afterwards. The caller's style goes to the spinner as well, so a pane
 * keeps its share of the width when the content replaces it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/atomicStyles';
import { SaleBasket } from '../panels/SaleBasket';
import { SaleCategorySidebar } from '../panels/SaleCategorySidebar';
import { SalePaymentFooter } from '../panels/SalePaymentFooter';
import { SaleProductGrid } from '../panels/SaleProductGrid';
import { useIsStarting, useIsTicketLocked } from '../saleSelectors';
import { LockedOverlay } from './LockedOverlay';

interface PaneProps {
  style: StyleProp<ViewStyle>;
}

/**
 * Both hooks run before the early return, as React needs the same hook order on every render. The
 * overlay comes last among its siblings so that it draws above the menu.
 */
export function ProductsPane({ style }: PaneProps) {
  const isLocked = useIsTicketLocked();
  const isStarting = useIsStarting();
  if (isStarting) return <Waiting style={style} />;
  return (
    <View style={style}>
      <SaleCategorySidebar>
        <SaleProductGrid />
      </SaleCategorySidebar>
      {isLocked && <LockedOverlay />}
    </View>
  );
}

export function BasketPane({ style }: PaneProps) {
  if (useIsStarting()) return <Waiting style={style} />;
  return (
    <View style={style}>
      <SaleBasket />
      <SalePaymentFooter />
    </View>
  );
}

const Waiting = ({ style }: PaneProps) => (
  <View style={[style, ns.center]}>
    <Spinner size="large" />
  </View>
);
