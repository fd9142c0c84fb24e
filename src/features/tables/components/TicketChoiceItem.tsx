/*
 * Draws one ticket of a table as a pressable row with its number, waiter and amount, and marks the
 * main ticket with a badge and a faint tint. It holds no state, and a press hands the whole ticket
 * back to the parent. Waiter and amount are left out when the ticket has none.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { TicketChoiceRow } from '../tablePlanTypes';

interface TicketChoiceItemProps {
  ticket: TicketChoiceRow;
  /**
   * Receives the ticket, so one function can serve all rows and keep its identity for memo.
   */
  onPress: (ticket: TicketChoiceRow) => void;
  isTablet: boolean;
}

/**
 * memo compares the ticket by reference, so a list rebuilt from new objects draws its rows again
 * even if their contents are equal.
 */
export const TicketChoiceItem = memo(function TicketItemInner({
  ticket,
  onPress,
  isTablet,
}: TicketChoiceItemProps) {
  // The amount is tested by type, so 0 is still drawn. The waiter is tested with a ternary,
  // because with && an empty name would itself become a child of the View, and React Native allows
  // strings only inside Text.
  const { ticketNumber, waiterName, totalAmount, isMain } = ticket;
  const theme = useThemeTokens();
  const { secondary } = useTones();
  // Both tints are the same red, at 8 percent on dark and 4 percent on light.
  const mainTint = useIsDark() ? styles.mainOnDark : styles.mainOnLight;
  const size = isTablet ? 14 : 13;
  const tile = isTablet ? 40 : 36;
  return (
    <AppPressable
      onPress={() => onPress(ticket)}
      style={[styles.row, theme.borderDefault, isMain && mainTint]}
    >
      <View style={[ns.center, ns.rounded10, theme.bgSurfaceSecondary, { width: tile, height: tile }]}>
        <Icon name="Receipt" size={isTablet ? 18 : 16} color={secondary} />
      </View>
      <View style={[ns.flex1, ns.gap0h]}>
        <View style={[ns.rowCenter, ns.gap2]}>
          <AppText size={size} weight="semibold" lines={1} style={styles.shrinks}>
            {ticketNumber}
          </AppText>
          {isMain && (
            <AppText size={9} weight="bold" tone="inverse" style={[styles.badge, primaryFill]}>
              ANA
            </AppText>
          )}
        </View>
        {waiterName ? (
          <View style={[ns.rowCenter, ns.gap1]}>
            <Icon name="User" size={11} color={secondary} />
            <AppText size={isTablet ? 12 : 11} tone="secondary" lines={1} style={styles.shrinks}>
              {waiterName}
            </AppText>
          </View>
        ) : null}
      </View>
      {typeof totalAmount === 'number' && (
        <View>
          <AppText size={size} weight="semibold" align="right">
            {formatAmount(totalAmount)}
          </AppText>
          <AppText size={10} tone="secondary" align="right">
            ₺
          </AppText>
        </View>
      )}
      <Icon name="ArrowRight" size={14} color={secondary} />
    </AppPressable>
  );
});

/**
 * Text in a row does not shrink by default in React Native. Without the shrinks style, a long
 * ticket number would push the badge out of its place instead of being cut.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 70,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
  },
  mainOnDark: { backgroundColor: 'rgba(238,64,60,0.08)' },
  mainOnLight: { backgroundColor: 'rgba(238,64,60,0.04)' },
  badge: { paddingVertical: 2, paddingHorizontal: 6, borderRadius: radius.small },
  shrinks: { flexShrink: 1 },
});
