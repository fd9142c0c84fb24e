/*
 * Draws a sideways scrolling row of pill-shaped radio buttons. The row only groups and scrolls its
 * children. Which chip is selected is up to the caller, who passes `isSelected` and changes it in
 * `onPress`, as a chip keeps no state.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** A row of `Chip`s that scrolls sideways; at most one is selected. */
export const ChipRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <ScrollView
    horizontal
    role="radiogroup"
    aria-label={label}
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.row}
    contentContainerStyle={ns.gap2}
  >
    {children}
  </ScrollView>
);

interface ChipProps {
  text: string;
  icon?: IconName;
  /** The text colour, and the fill when selected. Pass a light colour in the dark scheme. */
  color?: string;
  isSelected: boolean;
  /** For chips that wrap: shows the whole text. */
  isWide?: boolean;
  onPress: () => void;
}

/**
 * Icon and text share one colour. Unselected, it is `color` or the default tone; selected, it is
 * whatever contrasts with the fill.
 */
export function Chip({ text, icon, color, isSelected, isWide = false, onPress }: ChipProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // In the dark scheme a custom fill is light, so the selected text takes the dark screen
  // background as its colour. The primary fill keeps the inverse tone in both schemes.
  const hasLightFill = useIsDark() && color !== undefined;
  const fill = color ? { backgroundColor: color } : primaryFill;
  const onFill = hasLightFill ? theme.bgScreen.backgroundColor : tones.inverse;
  const textColor = isSelected ? onFill : (color ?? tones.default);
  return (
    <AppPressable
      role="radio"
      isSelected={isSelected}
      onPress={onPress}
      style={[styles.chip, isWide && styles.wide, isSelected ? fill : [theme.bgScreen, theme.borderDefault]]}
    >
      {icon ? <Icon name={icon} size={16} color={textColor} /> : null}
      <AppText variant="label" color={textColor} lines={isWide ? undefined : 1} style={styles.text}>
        {text}
      </AppText>
    </AppPressable>
  );
}

/**
 * Without `flexGrow: 0` the scroll view would stretch along its parent's column. The transparent
 * border of `chip` keeps a selected chip as large as one with a visible border.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: 240,
    minHeight: 40,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.pill,
  },
  wide: { maxWidth: '100%', paddingVertical: 8 },
  text: { flexShrink: 1, lineHeight: 20 },
});
