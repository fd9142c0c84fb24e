/*
 * Turns an order's status into the buttons and marks shown at the end of a table row or at the
 * foot of a card. Every candidate is first built as an element or a falsy value, then placed in
 * the sequence of the chosen variant, where falsy ones render nothing. Presses go back to the
 * caller through the handlers in the props. A status change also waits for the taps to cease, and
 * its button stays busy for that whole time. The step button takes its text and colour from the
 * status.
 */
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { untilRest } from '@/ui/controls/strayTap';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { getTheme } from '@/ui/theme/themeTokens';
import { colors } from '@/ui/theme/tokens';
import { getTones } from '@/ui/theme/tones';
import { useBusyAction } from '@/ui/useBusyAction';
import { OrderStatus } from '../model/packageOrder';
import { getActionButtonColor, getActionButtonText } from './orderDisplay';
import { isTrendyolOrder, type OrderItemProps } from './orderItem';

/**
 * The position in these lists is the position on the screen. Each name must be a key of the
 * controls object below, and a name left out of a list would hide that control in that variant.
 * Both end with the step, so the main action stays at the right edge.
 */
const SEQUENCES = {
  row: ['details', 'cancel', 'courier', 'assign', 'paid', 'step'],
  card: ['courier', 'cancel', 'assign', 'details', 'paid', 'step'],
} as const;

/**
 * An order in one of these states is no longer offered a courier. The element type is string, so
 * that includes accepts a status outside the three listed.
 */
const DISPATCHED: string[] = [OrderStatus.OnDelivery, OrderStatus.Delivered, OrderStatus.IsPaid];

/** The buttons and marks that an order offers in its status. */
export function OrderControls({
  variant,
  order,
  isDark,
  hasCourierTagGroup = false,
  onOpenDetails,
  onChangeStatus,
  onSelectCourier,
}: OrderItemProps & { variant: keyof typeof SEQUENCES }) {
  const theme = getTheme(isDark);
  const tones = getTones(isDark);
  const { status, courierName } = order;
  const isRow = variant === 'row';
  const isPaid = status === OrderStatus.IsPaid;
  const neutral = { color: tones.default, box: [theme.bgSurface, theme.borderMedium] };
  // A courier can be assigned only where the caller has couriers, the order has none yet and it
  // has not left. A Prepared order without a courier qualifies, while the same order with courier
  // Murat, or in OnDelivery, does not. The button also needs onSelectCourier, which is optional.
  const canAssign = hasCourierTagGroup && !courierName && !DISPATCHED.includes(status);

  // The list shows the new status once the taps have ceased.
  const untilShown = async (change: unknown) => {
    // If the change rejects, the wait below is skipped and the rejection goes on to the busy
    // handling in Control.
    await change;
    // Ending the promise before this wait would free the button while the row may still show the
    // old status, and a further tap could then ask for the next step.
    await untilRest();
  };

  // New orders of Trendyol are the only ones with a cancel button, and it passes true as the
  // second argument, while the step button passes the order alone. A paid order loses both details
  // and step and keeps just its mark, next to a courier if there is one.
  const controls = {
    details: !isPaid && status !== OrderStatus.Cancelled && (
      <Control {...neutral} text="Sipariş detayı" icon="List" onPress={() => onOpenDetails(order)} />
    ),
    cancel: status === OrderStatus.New && isTrendyolOrder(order) && (
      <Control
        text={isRow ? 'Iptal Et' : 'Iptal'}
        color={tones.danger}
        box={[theme.bgDanger50, styles.cancel]}
        onPress={() => untilShown(onChangeStatus(order, true))}
      />
    ),
    courier: courierName !== '' && (
      <View style={[styles.courier, !isRow && [styles.courierChip, theme.bgSurfaceSecondary]]}>
        <Icon name="Bike" size={14} color={tones.secondary} />
        <AppText variant="caption" tone="default" lines={1} style={styles.courierName}>
          {courierName}
        </AppText>
      </View>
    ),
    assign: canAssign && onSelectCourier && (
      <Control
        {...neutral}
        text="Paketci Ata"
        icon={isRow ? undefined : 'Bike'}
        onPress={() => onSelectCourier(order)}
      />
    ),
    paid: isPaid && <Icon name="XCircle" size={16} color={colors.success[600]} />,
    step: !isPaid && (
      <Control
        {...getStepLook(status, isDark)}
        text={getActionButtonText(status)}
        onPress={() => untilShown(onChangeStatus(order))}
      />
    ),
  };
  // The list reuses its rows: without the key, another order's controls would be busy.
  return (
    <View key={order.id} style={styles.controls}>
      {SEQUENCES[variant].map((name) => (
        <Fragment key={name}>{controls[name]}</Fragment>
      ))}
    </View>
  );
}

/**
 * Most states give white text on a filled button. Delivered instead gets a tinted button with a
 * green border, in a pair of greens for each scheme.
 */
function getStepLook(status: OrderStatus, isDark: boolean) {
  if (status !== OrderStatus.Delivered) {
    // No border colour is set here, so the transparent border of the base style remains and the
    // button keeps the size of the bordered ones.
    return { color: '#ffffff', box: { backgroundColor: getActionButtonColor(status) } };
  }
  // The green label would be unreadable on the dark scheme's green.
  const [color, backgroundColor] = isDark
    ? [colors.success[50], colors.success[700]]
    : [colors.success[600], colors.success[50]];
  return { color, box: { backgroundColor, borderColor: colors.success[500] } };
}

interface ControlProps {
  text: string;
  /** Replaces the text, which stays as the accessible name. */
  icon?: IconName;
  color: string;
  /**
   * Applied after the base style, so a border colour in it replaces the transparent one.
   */
  box: StyleProp<ViewStyle>;
  /** The control is busy until the returned promise has settled. */
  onPress: () => unknown;
}

/**
 * Each instance holds its own busy state, so a running cancel does not mark the step button as
 * busy. The text is passed as the label in both forms, which keeps an icon button readable for a
 * screen reader.
 */
function Control({ text, icon, color, box, onPress }: ControlProps) {
  const { run, isBusy } = useBusyAction(onPress);
  return (
    <AppPressable label={text} hitSlop={3} isBusy={isBusy} onPress={run} style={[styles.control, box]}>
      {icon ? (
        <Icon name={icon} size={16} color={color} />
      ) : (
        <AppText variant="detail" weight="semibold" color={color}>
          {text}
        </AppText>
      )}
    </AppPressable>
  );
}

/**
 * The hitSlop of 3 on a control is half of the gap of 6, so the touch areas of two neighbours meet
 * without overlapping. The container uses box-none: taps between the buttons fall through to
 * whatever lies behind, which on a card opens the order.
 */
const styles = StyleSheet.create({
  controls: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    pointerEvents: 'box-none',
  },
  control: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 36,
    paddingHorizontal: 9,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.small,
  },
  cancel: { borderColor: colors.danger[500] },
  courier: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: 90, pointerEvents: 'none' },
  courierChip: { height: 28, paddingHorizontal: 8, borderRadius: radius.small },
  courierName: { flexShrink: 1 },
});
