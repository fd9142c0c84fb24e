/*
 * Draws a mock-up of the customer screen: a sample receipt, a brand panel and, if there are
 * campaign images, their number. Settings flow one way, from `DisplayPreview` into the two panels,
 * and nothing here changes them. The product font size reaches the names and prices on the receipt
 * and the general font size reaches the business name; the other texts keep the size of their
 * variant.
 */
import { Image } from 'expo-image';
import { memo, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { resolveScreenImageUri } from './displayRules';

interface PanelProps {
  settings: CustomerScreenSettings;
  /**
   * Carries the panel's share of the row on a tablet and is `false` otherwise, which a style prop
   * accepts and ignores.
   */
  style?: StyleProp<ViewStyle>;
}

/**
 * The names serve as React keys, so they must differ. The prices add up to 3 + 6 + 6 = 15, the
 * fixed total in `ReceiptCard`, so the two have to change together. The tax shown there is
 * contained in that total, not added to it.
 */
const SAMPLE_LINES = [
  { name: 'Çay', portion: 'Tam', price: '3,00 TL' },
  { name: 'Türk Kahvesi', portion: 'Tam', price: '6,00 TL' },
  { name: 'Filtre Kahve', portion: 'Tam', price: '6,00 TL' },
];

export function DisplayPreview({ settings }: PanelProps) {
  // On a tablet the panels stand side by side and split the width left after the gap 7 to 5.
  // Elsewhere they are stacked and get no flex, so each is as high as its content.
  const { isTablet } = useDeviceType();
  return (
    // It holds no control, so the keyboard can scroll it only if it takes the focus itself.
    <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} contentContainerStyle={ns.gap3}>
      <View style={[ns.gap3, isTablet && ns.row]}>
        <ReceiptCard settings={settings} style={isTablet && styles.receiptShare} />
        <BrandPanel settings={settings} style={isTablet && styles.brandShare} />
      </View>
      {settings.images.length > 0 ? (
        <Card>
          <AppText weight="medium">{`Kampanya Resimleri: ${settings.images.length} adet`}</AppText>
        </Card>
      ) : null}
    </ScrollView>
  );
}

function ReceiptCard({ settings, style }: PanelProps) {
  const theme = useThemeTokens();
  // The initializer runs once per mount, so the receipt keeps its time when changed settings
  // render it again.
  const [shownAt] = useState(() => new Date());
  return (
    <Card style={[ns.gap3, style]}>
      <View style={[styles.spread, styles.wraps]}>
        <AppText weight="semibold">Masa 1 #13251</AppText>
        <AppText variant="caption">{`${shownAt.toLocaleDateString()} ${shownAt.toLocaleTimeString()}`}</AppText>
      </View>
      {SAMPLE_LINES.map((line) => (
        <MockProductItemInner
          key={line.name}
          {...line}
          fontSize={settings.productFontSize}
          textColor={theme.textPrimary.color}
          subTextColor={theme.textSecondary.color}
        />
      ))}
      <View style={[styles.totals, theme.borderDefault]}>
        <TotalRow name="İndirim" amount="0,00 TL" variant="detail" />
        <TotalRow name="KDV (%10)" amount="1,37 TL" variant="detail" />
        <TotalRow name="Toplam" amount="15,00 TL" variant="subtitle" />
      </View>
    </Card>
  );
}

interface MockProductProps {
  name: string;
  portion: string;
  price: string;
  /**
   * Applies to the name and the price; the portion keeps the caption size.
   */
  fontSize: number;
  textColor: string;
  subTextColor: string;
}

/**
 * The props are plain strings and numbers, so `memo` can compare them by value and skips a row
 * until its font size or a colour changes. This is also why the colours are passed in one by one
 * and not as a theme object.
 */
const MockProductItemInner = memo(
  ({ name, portion, price, fontSize, textColor, subTextColor }: MockProductProps) => (
    <View style={styles.spread}>
      <View>
        <Badge tone="accent" text="x 1" />
      </View>
      <View style={ns.flex1}>
        <AppText size={fontSize} color={textColor} weight="medium">
          {name}
        </AppText>
        <AppText variant="caption" color={subTextColor}>
          {portion}
        </AppText>
      </View>
      <AppText size={fontSize} color={textColor} weight="semibold">
        {price}
      </AppText>
    </View>
  ),
);

/**
 * One variant sets both texts, so a label and its amount stay the same size. The product font size
 * has no effect here.
 */
const TotalRow = ({
  name,
  amount,
  variant,
}: {
  name: string;
  amount: string;
  variant: 'detail' | 'subtitle';
}) => (
  <View style={styles.spread}>
    <AppText variant={variant}>{name}</AppText>
    <AppText variant={variant}>{amount}</AppText>
  </View>
);

/**
 * An empty business name is replaced by a notice, while an empty subtitle leaves no line at all. A
 * save sends the business name in place of an empty subtitle, so afterwards the same text can
 * appear twice.
 */
function BrandPanel({ settings: { logo, businessName, subTitle, generalFontSize }, style }: PanelProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // The frame is 20 larger than the logo on either device, which leaves a ring 10 wide around it.
  // Without a logo the icon takes half the logo's size: 40 on a tablet, otherwise 30.
  const [frameSize, logoSize] = isTablet ? [100, 80] : [80, 60];
  // Undefined for an empty logo, which selects the icon.
  const uri = resolveScreenImageUri(logo);
  return (
    <View style={[styles.brand, primaryFill, style]}>
      <View style={[styles.frame, circle(frameSize), { backgroundColor: theme.textInverse.color }]}>
        {uri ? (
          <Image source={uri} accessibilityLabel="Logo" contentFit="cover" style={circle(logoSize)} />
        ) : (
          <Icon name="Monitor" size={logoSize / 2} color={primaryFill.backgroundColor} />
        )}
      </View>
      {businessName ? (
        <AppText tone="inverse" size={generalFontSize} weight="bold" align="center" lines={2}>
          {businessName}
        </AppText>
      ) : (
        <AppText variant="caption" tone="inverse" align="center" style={styles.unset}>
          İşletme adı tanımlanmamış
        </AppText>
      )}
      {subTitle ? (
        <AppText variant="caption" tone="inverse" align="center" lines={1}>
          {subTitle}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * A radius of half the side turns the square into a circle: 80 gives a radius of 40.
 */
const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

/**
 * `wraps` joins `spread` only in the receipt's head, where the date can move to a second line on a
 * narrow card.
 */
const styles = StyleSheet.create({
  receiptShare: { flex: 7 },
  brandShare: { flex: 5 },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: 12 },
  wraps: { flexWrap: 'wrap' },
  totals: { gap: 6, paddingTop: 12, borderTopWidth: 1 },
  brand: { alignItems: 'center', justifyContent: 'center', gap: 8, padding: 20, borderRadius: radius.card },
  frame: { alignItems: 'center', justifyContent: 'center' },
  // Dimming would leave too little contrast on the primary colour.
  unset: { fontStyle: 'italic' },
});
