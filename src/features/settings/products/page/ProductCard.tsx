/*
 * Draws one product as a card with its picture, name, price and active switch. The card keeps no
 * state of its own: the menu button and the switch hand the whole product back through the
 * callbacks, and the caller decides what is written. The price is worked out from the product and
 * its portions at each render.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { IconButton } from '@/ui/controls/IconButton';
import { Picture } from '@/ui/controls/Picture';
import { Badge } from '@/ui/feedback/Badge';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ProductCardProps {
  product: CategoryProduct;
  onMenuPress: (product: CategoryProduct) => unknown;
  onToggleActive: (product: CategoryProduct) => unknown;
}

/**
 * `memo` compares the props by identity, so a card skips rendering only while it gets the same
 * product object and the same two callbacks.
 */
export const ProductCardInner = memo(function ProductCard({
  product,
  onMenuPress,
  onToggleActive,
}: ProductCardProps) {
  const theme = useThemeTokens();
  // A missing `isActive` counts as passive. A white `color`, with or without the hash sign, draws
  // no strip.
  const { color, image, isActive = false } = product;
  const price = shownPriceOf(product);
  const name = product.product?.name ?? '';
  return (
    <Card isPadded={false} style={styles.card} testID="settings-card">
      {color && !/^#?f{6}$/i.test(color) ? <View style={[styles.strip, { backgroundColor: color }]} /> : null}
      <View style={[styles.picture, theme.bgSurfaceSecondary]}>
        <Picture uri={image} iconSize={28} />
        {product.isComboMenu ? <Badge tone="accent" icon="Layers" text="Kombo" style={styles.combo} /> : null}
        <IconButton
          icon="MoreVertical"
          size={18}
          label={`${name} işlemleri`}
          onPress={() => onMenuPress(product)}
          style={[styles.more, theme.bgSurface]}
        />
      </View>
      <View style={styles.texts}>
        <AppText weight="semibold" lines={2}>
          {name}
        </AppText>
        <AppText tone="accent" weight="semibold">
          {typeof price === 'number' ? formatLira(price) : '₺'}
        </AppText>
      </View>
      <View style={[ns.rowCenter, ns.px3]}>
        <AppText variant="detail" tone={isActive ? 'success' : 'secondary'} style={ns.flex1}>
          {isActive ? 'Aktif' : 'Pasif'}
        </AppText>
        <Toggle
          accessibilityLabel={`${name} aktif`}
          value={isActive}
          onValueChange={() => onToggleActive(product)}
        />
      </View>
    </Card>
  );
});

/** A product that is priced only by its portions shows the lowest of them. */
function shownPriceOf({ price, portions }: CategoryProduct): number | null | undefined {
  // The `|| []` drops portions without a price or with a price of 0, since `flatMap` flattens an
  // empty array to nothing: 80, 0 and 50 leave [80, 50].
  const portionPrices = (portions ?? []).flatMap((portion) => portion.price || []);
  // A price other than 0 wins over the portions. The length check keeps `Math.min` from returning
  // Infinity for an empty list.
  return price || portionPrices.length === 0 ? price : Math.min(...portionPrices);
}

const styles = StyleSheet.create({
  card: { flexGrow: 1 },
  strip: { height: 4 },
  picture: { height: 100, alignItems: 'center', justifyContent: 'center' },
  combo: { position: 'absolute', top: 8, left: 8 },
  more: { position: 'absolute', top: 8, right: 8 },
  texts: { flexGrow: 1, gap: 2, paddingTop: 10, paddingHorizontal: 12 },
});
