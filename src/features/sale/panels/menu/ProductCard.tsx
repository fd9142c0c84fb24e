/*
 * Draws one product of the menu as a card and hands the product to the sale actions when it is
 * tapped. The showsImage flag switches between two layouts, a plain card and a taller one with
 * room for a picture beside the text. The card works out the price text first, since its length
 * also decides the font size.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { clamp, formatLira } from '@/core/utils/amounts';
import type { Product } from '@/data/menu/menuTypes';
import { useSaleActions } from '@/features/sale/saleActions';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ProductPicture } from './ProductPicture';

/**
 * memo can stand above the function because function declarations are hoisted. An arrow function
 * in a const would not be ready here.
 */
export const ProductCard = memo(ProductCardInner);

function ProductCardInner({ product, showsImage }: { product: Product; showsImage: boolean }) {
  const theme = useThemeTokens();
  const { handleProductSelect } = useSaleActions();
  // The first portion's price wins over the product's own, which serves products without portions.
  // toPriceSize then divides 125 by the text length: "₺25,00" has 6 characters, giving 20, which
  // is held to 14, while "₺1.525,00" has 9 and gets 13.
  const price = formatLira(product.portions?.[0]?.price ?? product.price);
  return (
    <View style={styles.cell}>
      <AppPressable
        onPress={() => handleProductSelect(product)}
        style={[
          styles.card,
          showsImage ? styles.pictureCard : styles.plainCard,
          theme.bgSurface,
          theme.borderDefault,
        ]}
      >
        {product.color ? (
          <View style={[styles.colorMark, { left: showsImage ? 0 : 6, backgroundColor: product.color }]} />
        ) : null}
        {showsImage && product.image ? <ProductPicture uri={product.image} /> : null}
        <View style={showsImage ? styles.besidePicture : styles.texts}>
          <AppText
            variant="detail"
            tone="default"
            weight={showsImage ? 'semibold' : 'medium'}
            lines={showsImage ? 2 : 3}
            style={styles.name}
          >
            {product.name}
          </AppText>
          <View style={styles.priceRow}>
            <AppText size={toPriceSize(price)} weight="bold" style={styles.price}>
              {price}
            </AppText>
            {product.isComboMenu ? <Icon name="Layers" size={14} color={theme.textInfo.color} /> : null}
          </View>
        </View>
      </AppPressable>
    </View>
  );
}

/** Long prices are set smaller, so that they fit a narrow card. */
const toPriceSize = (price: string) => clamp(Math.floor(125 / price.length), 10, 14);

/**
 * The colour mark is positioned absolutely and takes no space, so the left padding has to clear
 * it: on a plain card it spans 6 to 9 within a padding of 15. The text beside a picture is at
 * least 70 high, like the picture's frame.
 */
const styles = StyleSheet.create({
  cell: { padding: 3 },
  card: { flexDirection: 'row', borderWidth: 1, borderRadius: radius.control },
  plainCard: { height: 100, paddingVertical: 8, paddingLeft: 15, paddingRight: 6 },
  pictureCard: { height: 110, alignItems: 'center', gap: 6, paddingLeft: 8, paddingRight: 4 },
  colorMark: { position: 'absolute', top: 8, bottom: 8, width: 3, borderRadius: 2 },
  texts: { flex: 1, justifyContent: 'space-between' },
  besidePicture: { flex: 1, minHeight: 70, justifyContent: 'space-between' },
  // The combo mark moves above a price that fills the row.
  priceRow: { flexDirection: 'row', flexWrap: 'wrap-reverse', alignItems: 'center' },
  name: { lineHeight: 17 },
  price: { flexGrow: 1 },
});
