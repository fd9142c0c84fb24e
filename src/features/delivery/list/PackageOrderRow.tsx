/*
 * Draws one order as a table row whose cells take their widths from the shared columns. Texts and
 * colours come from useOrderDisplay, and the last cell holds the controls. The row itself is no
 * touch target, so the details open only through their button. A new order blinks as a whole until
 * its status changes.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { getTheme } from '@/ui/theme/themeTokens';
import { OrderStatus } from '../model/packageOrder';
import { BlinkingView } from './BlinkingView';
import { OrderControls } from './OrderControls';
import { columns } from './orderColumns';
import { type OrderItemProps, useOrderDisplay } from './orderItem';

/** An order on a tablet. */
export const PackageOrderRow = memo(function PackageOrderRow(props: OrderItemProps) {
  // The whole props object goes on to OrderControls, which needs the handlers that the row does
  // not use itself.
  const { order, statusLabel, isDark } = props;
  const { name, payment, amount, date, badge, lineColor } = useOrderDisplay(order, isDark);
  // The two wrappers are different component types, so a change from New to another status makes
  // React unmount the row's content and build it again, including any busy state in the controls.
  // On native, this unmount is also what lowers the count of blinking views and lets the shared
  // animation end with the last one.
  const Row = order.status === OrderStatus.New ? BlinkingView : View;
  return (
    <Row testID="package-order" style={[columns.row, getTheme(isDark).bgSurface]}>
      <View style={columns.platform}>
        <View style={[styles.stripe, { backgroundColor: lineColor }]} />
        <View style={styles.origin}>
          <Badge text={badge.label} color={badge.textColor} backgroundColor={badge.bg} />
          <AppText variant="caption" lines={1}>
            {statusLabel}
          </AppText>
          <AppText size={11} tone="subtle" align="center">
            {date}
          </AppText>
        </View>
      </View>
      <View style={columns.customer}>
        <AppText variant="label" tone="default" weight="semibold" lines={1}>
          {name}
        </AppText>
        <AppText variant="caption">{order.customerPhone}</AppText>
      </View>
      <View style={columns.address}>
        <AppText variant="caption" align="center" lines={3}>
          {order.address}
        </AppText>
      </View>
      <View style={columns.amount}>
        <AppText variant="label" tone="default" weight="bold" align="center">
          {amount}
        </AppText>
        {payment ? (
          <AppText variant="caption" align="center">
            {payment}
          </AppText>
        ) : null}
      </View>
      <View style={columns.status}>
        <OrderControls {...props} variant="row" />
      </View>
    </Row>
  );
});

/**
 * The stripe carries the status colour. The placeholder row draws a bar of the same 3 by 40, so
 * both sizes should change together.
 */
const styles = StyleSheet.create({
  stripe: { width: 3, height: 40, borderRadius: 2 },
  origin: { flex: 1, alignItems: 'center', gap: 1 },
});
