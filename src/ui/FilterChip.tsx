/*
 * Draws a rounded chip that is announced as a checkbox. It holds no state: the caller owns
 * isSelected and changes it in onPress.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon } from './Icon';
import { ns } from './themeIndex';
import { useThemeTokens } from './useThemeTokens';

interface FilterChipProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

export function FilterChip({ text, isSelected, onPress }: FilterChipProps) {
  const theme = useThemeTokens();
  const box = isSelected ? [theme.bgPrimary50, theme.borderPrimary] : [theme.bgSurface, theme.borderDefault];
  // The check icon reads its colour from this style as well, so either choice must carry a color.
  const label = isSelected ? theme.textAccent : theme.textSecondary;
  return (
    <Pressable
      onPress={onPress}
      hitSlop={4}
      role="checkbox"
      aria-checked={isSelected}
      style={[styles.chip, box]}
    >
      {isSelected ? <Icon name="Check" size={14} color={label.color} /> : null}
      <Text style={[ns.text13, isSelected && ns.fontSemibold, label]}>{text}</Text>
    </Pressable>
  );
}

/**
 * The radius is half the least height, which makes the ends round. With a hitSlop of 4 above and
 * below, the chip takes touches over at least 36 + 8 = 44 points.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 18,
  },
});
