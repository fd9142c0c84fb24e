/*
 * Draws a filter chip on top of `AppPressable`, which supplies the checkbox state and the pressed
 * and disabled looks. The parent owns `isSelected` and changes it in answer to `onPress`; here it
 * only decides the colours, the text weight and whether the check icon is present.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';

interface FilterChipProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
  disabled?: boolean;
}

export function FilterChip({ text, isSelected, onPress, disabled }: FilterChipProps) {
  const theme = useThemeTokens();
  const box = isSelected ? [theme.bgPrimary50, theme.borderPrimary] : [theme.bgSurface, theme.borderMedium];
  return (
    <AppPressable
      onPress={onPress}
      disabled={disabled}
      role="checkbox"
      isSelected={isSelected}
      style={[styles.chip, box]}
    >
      {isSelected ? <Icon name="Check" size={16} color={theme.textAccent.color} /> : null}
      <AppText
        variant="label"
        weight={isSelected ? 'semibold' : 'regular'}
        tone={isSelected ? 'default' : 'secondary'}
        style={styles.text}
      >
        {text}
      </AppText>
    </AppPressable>
  );
}

/**
 * `maxWidth` and the text's `flexShrink` work together: a long text wraps inside the chip instead
 * of pushing it past the edge of its container. The chip then grows, as 44 is only its minimum
 * height.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    minHeight: 44,
    paddingVertical: 6,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  text: { flexShrink: 1 },
});
