/*
 * Draws two kinds of selectable chip from the same props and base style. Neither keeps state:
 * `onPress` carries no value, so the caller decides what a press means and passes the new
 * `isSelected` back.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';

interface ChipProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

// Both chips keep their width when selected, so the next one does not move away from the finger.

/** One of several chips that exclude each other. */
export function ChoiceChip({ text, isSelected, onPress }: ChipProps) {
  const theme = useThemeTokens();
  // The selected chip keeps the base border and gives it the colour of the fill, since dropping
  // the border would make the chip 2 narrower.
  const box = isSelected ? styles.selected : [theme.bgSurface, theme.borderMedium];
  return (
    <AppPressable role="radio" isSelected={isSelected} onPress={onPress} style={[styles.chip, box]}>
      <AppText variant="label" tone={isSelected ? 'inverse' : 'default'} style={styles.text}>
        {text}
      </AppText>
    </AppPressable>
  );
}

/** A chip that is switched on and off by itself. */
export function CheckChip({ text, isSelected, onPress }: ChipProps) {
  const theme = useThemeTokens();
  // The side padding makes room for the check mark: unchecked it is 17 + 17 = 34, checked 9 + 14
  // for the icon + 2 for the gap + 9 = 34. Another icon size or gap needs new paddings.
  const box = isSelected
    ? [styles.checked, theme.bgPrimary50, theme.borderPrimary]
    : [styles.unchecked, theme.bgSurface, theme.borderMedium];
  return (
    <AppPressable role="checkbox" isSelected={isSelected} onPress={onPress} style={[styles.chip, box]}>
      {isSelected ? <Icon name="Check" size={14} color={theme.textAccent.color} /> : null}
      <AppText variant="label" tone="default" style={styles.text}>
        {text}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    maxWidth: '100%',
    minHeight: 44,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  unchecked: { paddingHorizontal: 17 },
  checked: { paddingHorizontal: 9 },
  text: { flexShrink: 1 },
  selected: { ...primaryFill, borderColor: primaryFill.backgroundColor },
});
