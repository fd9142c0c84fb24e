import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface SetupCardProps {
  icon: IconName;
  title: string;
  /** Stands behind the title. */
  mark?: string;
  /** Stands in the corner while the card is not selected. */
  badge?: { icon?: IconName; text: string };
  isSelected?: boolean;
  isDimmed?: boolean;
  /** Makes something new instead of choosing what is there. */
  isOffer?: boolean;
  isBusy?: boolean;
  disabled?: boolean;
  onPress: () => void;
  children?: ReactNode;
}

const SELECTED = { icon: 'Check', text: 'Seçili' } as const;

/** A branch or a terminal to choose. */
export function SetupCard({
  icon,
  title,
  mark,
  badge,
  isSelected = false,
  isDimmed = false,
  isOffer = false,
  isBusy = false,
  disabled,
  onPress,
  children,
}: SetupCardProps) {
  const theme = useThemeTokens();
  const plain = [isDimmed ? theme.bgSurfaceSubtle : theme.bgSurface, theme.borderDefault];
  const symbolColor = isSelected ? theme.textInverse.color : theme.textAccentSecondary.color;
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      role="button"
      aria-selected={isSelected}
      style={({ pressed }) => [
        styles.card,
        isSelected ? [theme.bgPrimary50, theme.borderPrimary] : plain,
        isOffer && [styles.offer, theme.borderPrimary],
        (isDimmed || pressed) && ns.opacity70,
      ]}
    >
      {isSelected ? <Badge {...SELECTED} isPrimary /> : badge && <Badge {...badge} />}
      <View style={[styles.symbol, isSelected ? theme.bgPrimary : theme.bgPrimary50]}>
        {isBusy ? (
          <ActivityIndicator color={symbolColor} />
        ) : (
          <Icon name={icon} size={26} color={symbolColor} />
        )}
      </View>
      <View style={styles.line}>
        <Text style={[ns.text17, ns.fontSemibold, styles.text, theme.textPrimary]} numberOfLines={1}>
          {title}
        </Text>
        {mark && (
          <Text
            style={[
              styles.mark,
              ns.textXs,
              ns.fontMedium,
              theme.textAccent,
              { borderColor: theme.textAccent.color },
            ]}
          >
            {mark}
          </Text>
        )}
      </View>
      {children}
    </Pressable>
  );
}

function Badge({ icon, text, isPrimary }: { icon?: IconName; text: string; isPrimary?: boolean }) {
  const theme = useThemeTokens();
  const [box, label] = isPrimary
    ? [primaryFill, theme.textInverse]
    : [theme.bgSurfaceTertiary, theme.textSecondary];
  return (
    <View style={[styles.badge, box]}>
      <Icon name={icon} size={12} color={label.color} />
      <Text style={[ns.textXs, ns.fontSemibold, label]}>{text}</Text>
    </View>
  );
}

/** A detail of the card. Without an icon its colour stands before it as a dot. */
export function CardLine({ icon, text, color }: { icon?: IconName; text: string; color?: string }) {
  const theme = useThemeTokens();
  return (
    <View style={styles.line}>
      {icon ? (
        <Icon name={icon} size={13} color={color ?? theme.textSubtle.color} />
      ) : (
        <View style={[styles.dot, { backgroundColor: color }]} />
      )}
      <Text style={[ns.text13, styles.text, theme.textSecondary]} numberOfLines={1}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 8,
    minHeight: 200,
    // Clear of the badge.
    paddingTop: 36,
    paddingBottom: 24,
    paddingHorizontal: 16,
    borderWidth: 1.5,
    borderRadius: 16,
  },
  offer: { justifyContent: 'center', paddingTop: 24, borderStyle: 'dashed' },
  symbol: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  text: { flexShrink: 1 },
  mark: { flexShrink: 0, paddingVertical: 1, paddingHorizontal: 7, borderWidth: 1, borderRadius: 6 },
  badge: {
    position: 'absolute',
    top: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 6,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
