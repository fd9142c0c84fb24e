/*
 * Draws the parts of a customer row: a pressable box that selects the customer, and the balance as
 * text and as a badge. Both balance parts ask findBalanceClass for the side of the balance, so
 * their words and colours agree. Selection overrides the colour of the side in both, because the
 * box then has the primary fill behind them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { CustomerTransactionReport } from '@/data/reports/reportRecords';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export interface CustomerProps {
  customer: CustomerTransactionReport;
  isSelected: boolean;
  onSelect: (customer: CustomerTransactionReport) => void;
  onPhonePress: (customer: CustomerTransactionReport) => void;
}

/**
 * Controls must not be nested, so the one that selects lies behind the content.
 * Content other than the phone button needs `pointerEvents: 'none'`.
 */
export function CustomerBox({
  customer,
  isSelected,
  onSelect,
  style,
  children,
}: CustomerProps & { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const theme = useThemeTokens();
  // The caller's style comes after this look in the style array, so where both set a property the
  // caller's value wins.
  const look = isSelected ? [primaryFill, theme.borderPrimary] : [theme.bgSurface, theme.borderDefault];
  return (
    <View style={[styles.box, look, style]} testID="report-customer">
      <AppPressable
        label={customer.customerName || 'Cari'}
        isSelected={isSelected}
        onPress={() => onSelect(customer)}
        style={styles.selector}
      />
      {children}
    </View>
  );
}

export function BalanceText({ customer: { currentBalance }, isSelected }: CustomerProps) {
  // A zero or missing balance belongs to no side and falls back to 'secondary'.
  const tone = isSelected ? 'inverse' : (findBalanceClass(currentBalance)?.tone ?? 'secondary');
  return (
    <AppText variant="label" weight="bold" tone={tone}>
      {formatAmount(currentBalance)}
    </AppText>
  );
}

export function BalanceBadge({ customer, isSelected }: CustomerProps) {
  // Must stay above the early return, since hooks have to run in the same order on each render.
  const tones = useTones();
  const balanceClass = findBalanceClass(customer.currentBalance);
  if (!balanceClass) return null;
  // A lighter tint of the selected row would leave the white text too little contrast.
  const selectedLook = isSelected && { color: tones.inverse, backgroundColor: 'rgba(0,0,0,0.2)' };
  // For an unselected row selectedLook is false, and spreading false adds no props.
  return <Badge {...balanceClass} {...selectedLook} />;
}

/**
 * The sign decides the side: -180 gives 'Borçlu', 450 gives 'Alacaklı'. Zero and undefined give no
 * side, so the badge is left out.
 */
function findBalanceClass(balance: number | undefined) {
  if (!balance) return undefined;
  return balance < 0
    ? ({ text: 'Borçlu', tone: 'danger' } as const)
    : ({ text: 'Alacaklı', tone: 'success' } as const);
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 12, borderWidth: 1, borderRadius: radius.card },
  selector: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, borderRadius: radius.card },
});
