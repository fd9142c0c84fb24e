/*
 * Renders the details below a line's name: properties, combo menu contents, platform toppings and
 * the warning about a missing property. Properties get a row each because their price has its own
 * column and can be struck through. Combo contents and toppings are reduced to strings first and
 * share one multi-line text.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { getSelectedToppings } from '@/features/platforms/yemeksepeti/selectedToppings';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { colors } from '@/ui/theme/tokens';
import { toComboTexts } from './lineTexts';

export const struckThrough = { textDecorationLine: 'line-through' } as const;

interface PropertyListProps {
  properties: TicketItemProperty[];
  isStruck: boolean;
}

export const PropertyList = ({ properties, isStruck }: PropertyListProps) =>
  properties.map((property, position) => {
    const { propertyName, name, includeProductPrice, price = 0 } = property;
    // A missing or zero quantity counts as 1. With quantity 2 and price 5, the row reads "title
    // x2" and shows the amount for 10. No amount appears when the price is part of the product
    // price or is not above 0.
    const quantity = property.quantity || 1;
    const title = propertyName || name;
    // A line can hold the same property twice.
    const key = `${position}-${title}`;
    return (
      <View key={key} style={[ns.row, ns.gap2]}>
        <AppText variant="caption" style={ns.flex1}>
          {quantity > 1 ? `${title} x${quantity}` : title}
        </AppText>
        {!includeProductPrice && price > 0 ? (
          <AppText variant="caption" style={isStruck && struckThrough}>
            {formatLira(price * quantity)}
          </AppText>
        ) : null}
      </View>
    );
  });

export const ComboProducts = ({ line }: { line: TicketItem }) => <TextLines texts={toComboTexts(line)} />;

export function ToppingsList({ orderText, note }: { orderText: string; note?: string }) {
  // The options object is new on each render, so the memo depends on the note inside it. The
  // parsing runs again when the order text or the note changes.
  const toppings = useMemo(() => getSelectedToppings(orderText, { note }), [orderText, note]);
  const texts = toppings.map(
    ({ name, quantity, price }) => `. ${name} (${quantity ?? 1}x) - ${formatLira(Number(price))}`,
  );
  return <TextLines texts={texts} />;
}

export const MissingProperty = () => (
  <View style={[ns.rowCenter, ns.gap1]}>
    <Icon name="AlertTriangle" size={10} color={colors.primary[500]} />
    <AppText variant="caption" tone="accent" weight="medium">
      Zorunlu özellik eksik
    </AppText>
  </View>
);

/**
 * Returns null for an empty list, since an empty text would still take up a row and its gap in the
 * basket line.
 */
const TextLines = ({ texts }: { texts: string[] }) =>
  texts.length ? (
    <AppText variant="caption" style={ns.lh16}>
      {texts.join('\n')}
    </AppText>
  ) : null;
