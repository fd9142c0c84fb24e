/*
 * Draws one movement as a table row with four cells: date, kind, payment and amount. Desk and
 * account movements are first converted to the shared view shape, then drawn by the same
 * MovementRow. The tablet flag picks text sizes and padding.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import {
  type AccountMovementProps,
  type DeskMovementProps,
  type MovementView,
  toAccountView,
  toDeskView,
} from './movementView';

/**
 * The remaining props, isPassive and isTablet, pass straight through. As with the cards, memo
 * compares the raw data, because the converted view is a new object each time.
 */
export const NormalTransactionRow = memo(
  ({ transaction, payment, ...row }: DeskMovementProps & { isTablet: boolean }) => (
    <MovementRow {...row} movement={toDeskView(transaction, payment)} />
  ),
);

/**
 * Limits the description to one line. Desk rows set no limit, so their longer texts can run over
 * several lines.
 */
export const AccountTransactionRow = memo(
  ({ accountTransaction, isTablet }: AccountMovementProps & { isTablet: boolean }) => (
    <MovementRow movement={toAccountView(accountTransaction)} descriptionLines={1} isTablet={isTablet} />
  ),
);

/**
 * Without isPassive a row is drawn at full strength, which is the case for account rows.
 */
interface MovementRowProps {
  movement: MovementView;
  descriptionLines?: number;
  isPassive?: boolean;
  isTablet: boolean;
}

/**
 * The cells have flex 1, 2, 1 and 1, the same shares as COLUMNS in the table header. Keep the two
 * in step, since nothing else ties a heading to its cells.
 */
function MovementRow({ movement, descriptionLines, isPassive, isTablet }: MovementRowProps) {
  const theme = useThemeTokens();
  const { look, subLabel, description } = movement;
  // The amount needs its own shade per theme; the icon keeps look.color in both.
  const amountColor = useIsDark() ? look.amountOnDark : look.amountOnLight;
  // Text and icon sizes come from one set, so they change together.
  const size = isTablet ? TABLET : PHONE;
  return (
    <View
      testID="case-movement"
      style={[styles.row, !isTablet && styles.narrowRow, theme.borderDefault, isPassive && styles.passive]}
    >
      <AppText size={size.text} style={ns.flex1}>
        {movement.date}
      </AppText>
      <View style={styles.type}>
        <Icon name={look.icon} size={size.icon} color={look.color} />
        <AppText size={size.text} weight="medium">
          {movement.label}
        </AppText>
        {subLabel ? <AppText size={size.note} tone="subtle">{`(${subLabel})`}</AppText> : null}
        {description ? (
          <AppText size={size.note} tone="subtle" lines={descriptionLines} style={styles.description}>
            {`(${description})`}
          </AppText>
        ) : null}
      </View>
      <View style={ns.flex1}>
        <AppText size={size.text} tone="secondary">
          {movement.paymentType}
        </AppText>
        <AppText size={size.currency} tone="subtle">
          {movement.currency}
        </AppText>
      </View>
      <AppText size={size.text} weight="semibold" align="right" color={amountColor} style={ns.flex1}>
        {movement.amount}
      </AppText>
    </View>
  );
}

/**
 * The steps between the sizes are the same in both sets: note is 2 below text, currency 3 below
 * and icon 2 above. The phone set is the tablet set less 1, apart from the icon, which is 2
 * smaller.
 */
const TABLET = { text: 13, note: 11, currency: 10, icon: 15 };
const PHONE = { text: 12, note: 10, currency: 9, icon: 13 };

/**
 * In the style list narrowRow follows row, so its padding of 10 and 12 replaces 12 and 16. In the
 * other order it would have no effect.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
  },
  narrowRow: { paddingVertical: 10, paddingHorizontal: 12 },
  passive: { opacity: 0.4 },
  // On a narrow tablet the description moves to a second line instead of shrinking to a few letters.
  type: { flex: 2, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  description: { flexGrow: 1, flexShrink: 1, flexBasis: 110 },
});
