/*
 * Draws one movement as a card, for desk and account movements alike. Two thin memoised components
 * convert their data with toDeskView or toAccountView and pass the result to a shared
 * MovementCard. Its three lines show the kind of movement, the payment, and the date with the
 * amount.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { colorOfPayment } from '../caseTexts';
import {
  type AccountMovementProps,
  type DeskMovementProps,
  type MovementView,
  toAccountView,
  toDeskView,
} from './movementView';

/**
 * Memo sits here and not on MovementCard because the view is a new object at each conversion,
 * which would defeat a comparison there. A card is therefore converted again only when its own
 * props change.
 */
export const NormalTransactionCard = memo(({ transaction, payment, isPassive }: DeskMovementProps) => (
  <MovementCard movement={toDeskView(transaction, payment)} isPassive={isPassive} />
));

/**
 * Passes no isPassive, so account cards are never dimmed.
 */
export const AccountTransactionCard = memo(({ accountTransaction }: AccountMovementProps) => (
  <MovementCard movement={toAccountView(accountTransaction)} isAccount />
));

/**
 * isAccount changes the layout only; the texts in the movement are already prepared.
 */
interface MovementCardProps {
  movement: MovementView;
  isAccount?: boolean;
  isPassive?: boolean;
}

/**
 * The description has two places. A desk movement shows it in brackets on the first line, where it
 * takes the remaining width; an account movement shows it without brackets on the second line,
 * after the currency. An empty description is left out in both cases.
 */
function MovementCard({ movement, isAccount, isPassive }: MovementCardProps) {
  const theme = useThemeTokens();
  const { look, subLabel, description } = movement;
  // The hook is called before the choice, so it runs at each render, as React requires.
  const amountColor = useIsDark() ? look.amountOnDark : look.amountOnLight;
  // Colours the dot beside the payment type and, on account cards, the left edge as well.
  const paymentColor = colorOfPayment(movement.paymentType);
  // Account cards take the edge from the payment type, since income and expense are already told
  // apart by the icon and the amount. Desk cards take it from the look.
  const edge = { borderLeftColor: isAccount ? paymentColor : look.color };
  // Only account cards may wrap. On a desk card the description is cut to one line instead.
  const line = [styles.line, isAccount && styles.wraps];
  return (
    <View
      testID="case-movement"
      style={[styles.card, theme.bgSurface, theme.borderDefault, edge, isPassive && ns.opacity50]}
    >
      <View style={line}>
        <Icon name={look.icon} size={16} color={look.color} />
        <AppText size={14} weight="semibold">
          {movement.label}
        </AppText>
        {subLabel ? <AppText size={12} tone="subtle">{`(${subLabel})`}</AppText> : null}
        {description && !isAccount ? (
          <AppText size={11} tone="subtle" lines={1} style={ns.flex1}>{`(${description})`}</AppText>
        ) : null}
      </View>
      <View style={line}>
        <View style={[styles.line, styles.chip, theme.bgSurfaceSecondary]}>
          <View style={[styles.dot, { backgroundColor: paymentColor }]} />
          <AppText size={12} weight="medium" lines={1} style={styles.shrinks}>
            {movement.paymentType}
          </AppText>
        </View>
        <AppText size={11} tone="subtle">
          {movement.currency}
        </AppText>
        {description && isAccount ? (
          <AppText size={12} tone="subtle" lines={1} style={styles.shrinks}>
            {description}
          </AppText>
        ) : null}
      </View>
      <View style={[ns.rowBetween, ns.borderT, ns.pt2, theme.borderDefault]}>
        <AppText size={12} tone="subtle">
          {movement.date}
        </AppText>
        <AppText size={16} weight="bold" color={amountColor}>
          {movement.amount}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The left border is 4 wide against 1 elsewhere, which makes its colour readable as a marker. The
 * chip and the account description can shrink, so long texts are cut instead of pushing past the
 * card.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: 12,
    marginBottom: 8,
    padding: 12,
    borderWidth: 1,
    borderLeftWidth: 4,
    borderRadius: radius.card,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wraps: { flexWrap: 'wrap' },
  chip: { flexShrink: 1, paddingVertical: 3, paddingHorizontal: 8, borderRadius: radius.small },
  dot: { width: 7, height: 7, borderRadius: radius.pill },
  shrinks: { flexShrink: 1 },
});
