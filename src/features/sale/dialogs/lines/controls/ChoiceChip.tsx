/*
 * Draws a pill-shaped chip that acts as a radio button. It keeps no state: the parent passes
 * `isSelected` and changes it in `onPress`.
 */
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ChoiceChipProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

/** One of several chips that exclude each other. Keeps its width when selected, so its neighbours stay put. */
export function ChoiceChip({ text, isSelected, onPress }: ChoiceChipProps) {
  const theme = useThemeTokens();
  // Both variants bring a border color, while the border width sits in the shared `chip` style.
  const box = isSelected ? styles.selected : [theme.bgSurface, theme.borderMedium];
  return (
    <AppPressable role="radio" isSelected={isSelected} onPress={onPress} style={[styles.chip, box]}>
      <AppText variant="label" tone={isSelected ? 'inverse' : 'default'}>
        {text}
      </AppText>
    </AppPressable>
  );
}

/**
 * The selected border takes the color of the fill, so it blends in but still takes up its space.
 * `minHeight` instead of a fixed height lets a chip grow when its text wraps.
 */
const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: 44,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  selected: { ...primaryFill, borderColor: primaryFill.backgroundColor },
});
