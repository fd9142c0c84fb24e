/*
 * Shows what the open ticket costs and what is still owed, and lets the cashier unfold the reasons
 * for the difference. FooterTotals reads the ticket and picks one of three outputs: nothing, the
 * bare amounts, or the amounts inside a toggle. TotalRows draws the amounts in both visible cases
 * and reads the ticket itself, so no totals are passed down. The expanded flag lives in the sale
 * store, and TotalsBreakdown mounts below the toggle while it is set.
 */
import { StyleSheet, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import { ticketTotals } from '@/data/tickets/ticketTotals';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { TotalsBreakdown } from './TotalsBreakdown';

export function FooterTotals() {
  const theme = useThemeTokens();
  const isExpanded = useSaleStore((sale) => sale.saleIsPaymentFooterExpanded);
  const toggle = useSaleStore((sale) => sale.toggleSalePaymentFooterExpanded);
  // These conditions cover the four kinds of entry that TotalsBreakdown can list, so a new kind
  // there needs a condition here too, or its ticket gets no toggle. Boolean() reduces the counts
  // and amounts to a plain flag.
  const { hasLines, hasBreakdown } = useTicketValue((ticket) => {
    const { serviceFee, tagDiscount } = ticketTotals(ticket);
    return {
      hasLines: ticket.products.length > 0,
      hasBreakdown: Boolean(ticket.payments?.length || ticket.discounts?.length || serviceFee || tagDiscount),
    };
  });
  // The early returns stay below the hooks, because React needs the same hooks to run in each
  // render.
  if (!hasLines) return null;
  if (!hasBreakdown) return <TotalRows />;
  return (
    <>
      <AppPressable isExpanded={isExpanded} onPress={toggle} style={styles.toggle}>
        <View style={[styles.circle, theme.bgSurfaceSecondary]}>
          <Icon name={isExpanded ? 'ChevronDown' : 'ChevronUp'} size={20} color={theme.textPrimary.color} />
        </View>
        <View style={[styles.box, theme.borderDefault]}>
          <TotalRows />
        </View>
      </AppPressable>
      {isExpanded ? <TotalsBreakdown /> : null}
    </>
  );
}

/**
 * The second row appears while something is owed and its text differs from the total: 110 with 90
 * left shows both rows, 110 with 110 left shows one. Comparing the formatted texts prevents two
 * rows that read the same.
 */
function TotalRows() {
  const { total, remaining } = useTicketValue(ticketTotals);
  const totalText = formatLira(total);
  const remainingText = formatLira(remaining);
  return (
    <>
      <View style={styles.row}>
        <AppText variant="label">Toplam Tutar</AppText>
        <AppText variant="title" weight="bold" testID="ticket-total" style={styles.amount}>
          {totalText}
        </AppText>
      </View>
      {remaining > 0 && remainingText !== totalText ? (
        <View style={styles.row}>
          <AppText variant="label">Kalan Tutar</AppText>
          <AppText
            variant="title"
            weight="bold"
            tone="accent"
            testID="ticket-remaining"
            style={styles.amount}
          >
            {remainingText}
          </AppText>
        </View>
      ) : null}
    </>
  );
}

/**
 * The automatic margin keeps an amount at the right edge, even when a narrow row wraps it below
 * its label.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 2,
  },
  amount: { marginLeft: 'auto' },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  circle: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  box: { flex: 1, gap: 2, padding: 8, borderWidth: 1, borderRadius: radius.control },
});
