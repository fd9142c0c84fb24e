/*
 * Draws a bar over the bottom of the menu with the number of basket lines and their total, and
 * leads to the basket when pressed. Both figures come from the sale selectors, so they follow the
 * ticket being edited. A press writes the tab to the sale store, where the phone layout reads
 * which pane to show.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useSaleActions } from '../saleActions';
import { useBasketLines, useTicketValue } from '../saleSelectors';

export const FloatingBasketBadge = memo(FloatingBasketBadgeInner);

function FloatingBasketBadgeInner() {
  const { formatPrice } = useSaleActions();
  const lineCount = useBasketLines().length;
  // Computed like the footer's total: the cloud's `totalAmount` leaves out the service fee.
  const total = useTicketValue((ticket) => ticketTotals(ticket).total);
  // Has to stay below the hooks, as React needs the same hooks in each render.
  if (!lineCount) return null;
  return (
    <AppPressable onPress={showBasket} style={[styles.badge, ns.rowBetween, primaryFill]}>
      <AppText tone="inverse" weight="medium" lines={1} style={ns.flex1}>
        {`${lineCount} ürün — ${formatPrice(total)}`}
      </AppText>
      <AppText tone="inverse" weight="bold">
        Sepete Git
      </AppText>
    </AppPressable>
  );
}

/**
 * Reads the store at the press, without a subscription.
 */
const showBasket = () => useSaleStore.getState().setSaleMobileActiveTab('basket');

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    left: 12,
    right: 12,
    bottom: 8,
    minHeight: 44,
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: radius.card,
  },
});
