import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SaleBasket } from '../panels/SaleBasket';
import { SaleCategorySidebar } from '../panels/SaleCategorySidebar';
import { SalePaymentFooter } from '../panels/SalePaymentFooter';
import { SaleProductGrid } from '../panels/SaleProductGrid';
import { useIsTicketLocked } from '../saleSelectors';
import { LockedOverlay } from './LockedOverlay';

interface PaneProps {
  style: StyleProp<ViewStyle>;
}

export function ProductsPane({ style }: PaneProps) {
  const isLocked = useIsTicketLocked();
  return (
    <View style={style}>
      <SaleCategorySidebar>
        <SaleProductGrid />
      </SaleCategorySidebar>
      {isLocked && <LockedOverlay />}
    </View>
  );
}

export const BasketPane = ({ style }: PaneProps) => (
  <View style={style}>
    <SaleBasket />
    <SalePaymentFooter />
  </View>
);
