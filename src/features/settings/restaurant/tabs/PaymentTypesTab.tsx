/*
 * Shows the payment types as a grid of cards, each with a switch and three number fields, and a
 * button that opens the sorting. The section passes its own props on as the handlers, and a card
 * reports each edit with the payment type it was given. Cards are memoised by the values of their
 * payment type, so typing in one does not render the others.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallow } from 'zustand/shallow';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { CardGrid } from '@/features/settings/shared/CardGrid';
import { IconTile } from '@/features/settings/shared/IconTile';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { toWholeNumber } from '../state/fieldHandlers';
import type { RestaurantSettings } from '../state/useNativeRestaurantSettings';
import { RestaurantPaymentSkeleton } from './skeletons';
import { Divider } from './tabLayout';

/**
 * Holds the label, the member of the payment type and the handler for each row. The literal types
 * from `as const` also feed `CardHandlers`, so a row added here makes its handler part of the
 * required props.
 */
const CODE_ROWS = [
  ['Ödeme Kodu', 'code', 'handleNativePaymentCodeChange'],
  ['Mediator', 'mediator', 'handleNativePaymentMediatorChange'],
  ['Type', 'type', 'handleNativePaymentTypeChange'],
] as const;

type CardHandlers = Pick<RestaurantSettings, 'handlePaymentToggle' | (typeof CODE_ROWS)[number][2]>;
type PaymentSectionProps = CardHandlers &
  Pick<RestaurantSettings, 'allPaymentTypes' | 'isLoadingPaymentTypes' | 'openPaymentSort'>;

/**
 * The device type is read before the loading check because hooks may not be skipped between
 * renders.
 */
export function RestaurantPaymentSectionInner(tab: PaymentSectionProps) {
  const { isTablet } = useDeviceType();
  if (tab.isLoadingPaymentTypes) return <RestaurantPaymentSkeleton />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <Button text="Sırala" icon="ArrowUpDown" onPress={tab.openPaymentSort} style={ns.selfStart} />
      <CardGrid
        items={tab.allPaymentTypes}
        columns={isTablet ? 3 : 1}
        // The key keeps a recycled cell from passing its focus on to another payment type.
        renderCard={(type) => <MemoPaymentCard key={type.id} paymentType={type} handlers={tab} />}
      />
    </View>
  );
}

/**
 * The memo compares only `paymentType`, so a change in `handlers` alone does not render the card
 * again. A card may therefore go on using the handlers it first received.
 */
function PaymentCard({ paymentType, handlers }: { paymentType: PaymentType; handlers: CardHandlers }) {
  // On a tablet 800 wide, each of three columns gets less than 267, so the icon is left out. A
  // phone shows one column and keeps the icon whatever its width.
  const { isTablet, screenWidth } = useDeviceType();
  // Three columns on an upright tablet leave room for either the icon or the name.
  const isNarrow = isTablet && screenWidth < 960;
  return (
    <Card testID="settings-card" style={[ns.gap2, ns.p3]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        {isNarrow ? null : <IconTile icon="Wallet" />}
        <AppText weight="semibold" lines={1} style={ns.flex1}>
          {paymentType.name}
        </AppText>
        <Toggle
          accessibilityLabel={paymentType.name}
          value={paymentType.isActive === true}
          onValueChange={(isActive) => handlers.handlePaymentToggle(paymentType, isActive)}
        />
      </View>
      <Divider />
      {CODE_ROWS.map(([label, member, handler]) => (
        <PaymentInputRowInner
          key={member}
          label={label}
          number={paymentType[member]}
          onChangeNumber={(number) => handlers[handler](paymentType, String(number))}
        />
      ))}
    </Card>
  );
}

// Each key press rebuilds all entries, so they are compared by value. The handlers never change.
const MemoPaymentCard = memo(PaymentCard, (last, next) => shallow(last.paymentType, next.paymentType));

/**
 * `number` may be missing for a payment type without that code, while `onChangeNumber` always
 * hands over a number, which the card turns into text.
 */
interface PaymentInputRowProps {
  label: string;
  number: number | null | undefined;
  onChangeNumber: (number: number) => void;
}

/**
 * The remaining props, `number` and `onChangeNumber`, are spread last into the field.
 */
const PaymentInputRowInner = ({ label, ...field }: PaymentInputRowProps) => (
  <View style={[ns.rowCenter, ns.gap2]}>
    <AppText variant="detail" style={styles.label}>{`${label}:`}</AppText>
    <NumberField
      accessibilityLabel={label}
      placeholder="0"
      maxLength={6}
      textAlign="center"
      toNumber={toWholeNumber}
      isCompact
      style={ns.flex1}
      {...field}
    />
  </View>
);

/**
 * The label takes 40% of the row within limits: a row of 200 gives 80, one of 300 is held at 90
 * and one of 150 is raised to 68.
 */
const styles = StyleSheet.create({ label: { width: '40%', minWidth: 68, maxWidth: 90 } });
