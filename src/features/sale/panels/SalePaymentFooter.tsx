/*
 * Stacks the ticket's tags, the totals and the payment buttons in one bordered column. The frame
 * passes no ticket data down; it depends on the theme and on the device type, which adds a right
 * border on tablets.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useTicketValue } from '../saleSelectors';
import { FooterButtons } from './footer/FooterButtons';
import { FooterTotals } from './footer/FooterTotals';

/** Each part selects its own values, so a new line re-renders only the amounts. */
export const SalePaymentFooter = memo(SalePaymentFooterInner);

function SalePaymentFooterInner() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  return (
    <View testID="payment-footer" style={[styles.footer, isTablet && ns.borderR, theme.borderDefault]}>
      <TagLines />
      <FooterTotals />
      <FooterButtons />
    </View>
  );
}

function TagLines() {
  // The tags become one string, one row per tag, such as "Group : Name", so the selected value can
  // be compared by content. A missing list gives undefined and an empty one gives an empty string;
  // both render nothing.
  const text = useTicketValue(({ tags }) =>
    tags?.map(({ tagGroupName, tagName }) => [tagGroupName, tagName].join(' : ')).join('\n'),
  );
  if (!text) return null;
  return (
    <AppText variant="detail" tone="default" weight="bold" style={styles.tags}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  footer: { flexShrink: 1, gap: 6, padding: 8, borderTopWidth: 1 },
  tags: { paddingHorizontal: 2 },
});
