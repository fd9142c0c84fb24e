/*
 * Draws one platform product as a card: an optional picture with name and price, the linked
 * portion's name if there is one, and a status button. The card keeps no state of its own. What it
 * shows comes from its props, and a press on the button goes straight to the caller's `onPress`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

interface ProductMatchCardProps {
  name: string;
  /**
   * Passed through `Number` before formatting, so a numeric string that slips past the type, such
   * as "12.5", is formatted as 12.5.
   */
  price: number;
  /** The linked portion; empty when there is none. */
  cloudName: string;
  /**
   * Independent of `cloudName`. A match whose portion can't be found is passed as true with an
   * empty name, and the card then says 'Ürün Seçildi' without a link row.
   */
  isMatched: boolean;
  onPress: () => void;
  picture?: ReactNode;
  /** Shown beside the status button. */
  action?: ReactNode;
}

// The border colours are too light for text on these fills.
const MATCHED = { text: 'Ürün Seçildi', fill: '#a6e7d8', border: '#00b087', color: '#005c46' };
const UNMATCHED = { text: 'Ürün Seçilmedi', fill: '#ffc5c5', border: '#d04542', color: '#8f1d1b' };

/**
 * The status text is also part of the button's label, so a screen reader hears the product's name
 * together with its state.
 */
export function ProductMatchCard(card: ProductMatchCardProps) {
  const tones = useTones();
  const status = card.isMatched ? MATCHED : UNMATCHED;
  return (
    <Card testID="match-card" style={styles.card}>
      <View style={[ns.rowCenter, ns.gap3]}>
        {card.picture}
        <View style={ns.flex1}>
          <AppText weight="semibold" lines={2}>
            {card.name}
          </AppText>
          <AppText variant="detail">{`${formatAmount(Number(card.price))} TL`}</AppText>
        </View>
      </View>
      {card.cloudName ? (
        <View style={[ns.rowCenter, ns.gap2]}>
          <Icon name="LinkIcon" size={14} color={tones.success} />
          <AppText variant="detail" tone="success" style={ns.flex1}>
            {card.cloudName}
          </AppText>
        </View>
      ) : null}
      <View style={[ns.rowCenter, ns.gap2]}>
        <AppPressable
          label={`${card.name}: ${status.text}`}
          onPress={card.onPress}
          style={[styles.status, { backgroundColor: status.fill, borderColor: status.border }]}
        >
          <AppText variant="label" weight="semibold" color={status.color}>
            {status.text}
          </AppText>
        </AppPressable>
        {card.action}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: 12, gap: 8 },
  status: {
    flex: 1,
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.small,
  },
});
