/*
 * Shows a filter that can be on or off as a rounded chip, announced as a checkbox. It keeps no
 * state: a press only calls `onPress`, and the look changes when the parent passes a new
 * `isSelected`.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon } from '../icons/Icon';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface FilterChipProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

export function FilterChip({ text, isSelected, onPress }: FilterChipProps) {
  const theme = useThemeTokens();
  const box = isSelected ? [theme.bgPrimary50, theme.borderPrimary] : [theme.bgSurface, theme.borderMedium];
  const label = isSelected ? [ns.fontSemibold, theme.textPrimary] : theme.textSecondary;
  return (
    <Pressable onPress={onPress} role="checkbox" aria-checked={isSelected} style={[styles.chip, box]}>
      {isSelected ? <Icon name="Check" size={16} color={theme.textAccent.color} /> : null}
      <Text style={[ns.textSm, label]}>{text}</Text>
    </Pressable>
  );
}

/**
 * The radius of 22 is half the minimum height of 44, which makes the ends full half circles.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingVertical: 6,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 22,
  },
});
