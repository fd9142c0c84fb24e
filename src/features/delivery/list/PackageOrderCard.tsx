/*
 * Draws one order as a bordered card in which a tap anywhere outside the buttons opens the
 * details. The touch target is laid first and fills the card, and the content drawn over it lets
 * touches through, apart from the controls in the footer. Texts and colours come from
 * useOrderDisplay, and the same props are handed on whole to OrderControls. The frame style is
 * exported for the placeholder card.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { getTheme } from '@/ui/theme/themeTokens';
import { useTones } from '@/ui/theme/tones';
import { OrderControls } from './OrderControls';
import { type OrderItemProps, useOrderDisplay } from './orderItem';

/** An order on a phone. Controls must not nest, so the card's own touch target lies behind its content. */
export const PackageOrderCard = memo(function PackageOrderCard(props: OrderItemProps) {
  // The props object is kept whole because OrderControls needs the handlers as well. Memo compares
  // the props shallowly, so a handler recreated on every render would make every card render
  // again.
  const { order, statusLabel, isDark, onOpenDetails } = props;
  // The line colour must come last in the frame's style list, so that it wins over the general
  // border colour on the left edge.
  const { name, payment, amount, date, badge, lineColor } = useOrderDisplay(order, isDark);
  const theme = getTheme(isDark);
  return (
    <View
      testID="package-order"
      style={[cardFrame, theme.bgSurface, theme.borderDefault, { borderLeftColor: lineColor }]}
    >
      <AppPressable
        label={`Sipariş ${order.orderNo} ${name}`}
        onPress={() => onOpenDetails(order)}
        style={StyleSheet.absoluteFill}
      />
      <View style={[ns.gap1, styles.passive]}>
        <View style={[ns.rowCenter, ns.gap1h]}>
          <Badge text={badge.label} color={badge.textColor} backgroundColor={badge.bg} />
          <Badge text={statusLabel} />
          <AppText size={11} tone="subtle" align="right" style={ns.flex1}>
            {date}
          </AppText>
        </View>
        <AppText weight="semibold" lines={1}>
          {name}
        </AppText>
        {order.customerPhone ? <Fact icon="Phone" text={order.customerPhone} /> : null}
        {order.address ? <Fact icon="MapPin" text={order.address} /> : null}
      </View>
      <View style={[styles.footer, theme.borderDefault]}>
        <View style={styles.passive}>
          <AppText variant="subtitle" weight="bold">
            {amount}
          </AppText>
          {payment ? <AppText variant="caption">{payment}</AppText> : null}
        </View>
        <OrderControls {...props} variant="card" />
      </View>
    </View>
  );
});

/**
 * One line of contact data with its icon. The card renders it only for a non-empty value, so an
 * order without a phone or an address takes no blank line. The flexible text wraps beside the icon
 * and is cut after two lines.
 */
const Fact = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={[ns.rowCenter, ns.gap1h]}>
    <Icon name={icon} size={13} color={useTones().subtle} />
    <AppText variant="detail" lines={2} style={ns.flex1}>
      {text}
    </AppText>
  </View>
);

/**
 * The content blocks need passive, or they would take the taps meant for the target behind them.
 * The footer needs box-none instead: with none its buttons would be dead, and with the default its
 * empty space would not open the order.
 */
const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginVertical: 4,
    marginHorizontal: 8,
    padding: 10,
    borderWidth: 1,
    borderLeftWidth: 4,
    borderRadius: radius.card,
  },
  passive: { pointerEvents: 'none' },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 6,
    paddingTop: 8,
    borderTopWidth: 1,
    pointerEvents: 'box-none',
  },
});

/**
 * The placeholder uses the same frame, so spacing and borders do not jump when the orders arrive.
 */
export const cardFrame = styles.card;
