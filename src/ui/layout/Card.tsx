import { StyleSheet, View } from 'react-native';
import { AppPressable } from '../controls/AppPressable';
import type { AppPressableProps } from '../controls/pressableProps';
import { radius } from '../theme/radius';
import { useThemeTokens } from '../theme/useThemeTokens';

interface CardProps extends Partial<AppPressableProps> {
  /** False for content that reaches the edges, such as list rows or a picture. */
  isPadded?: boolean;
}

/** A bordered surface. With `onPress` the whole card is one control. */
export function Card({ onPress, isPadded = true, style, ...card }: CardProps) {
  const theme = useThemeTokens();
  const cardStyle = [
    styles.card,
    isPadded ? styles.padded : styles.clipped,
    card.isSelected ? [theme.bgPrimary50, theme.borderPrimary] : [theme.bgSurface, theme.borderDefault],
    style,
  ];
  if (onPress) return <AppPressable {...card} onPress={onPress} style={cardStyle} />;
  return (
    <View style={cardStyle} testID={card.testID} onLayout={card.onLayout}>
      {card.children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: radius.card },
  padded: { padding: 16 },
  clipped: { overflow: 'hidden' },
});
