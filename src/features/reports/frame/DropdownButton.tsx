/*
 * Draws a pressable field with an icon, one line of text and an arrow. It keeps no state: the
 * caller owns isExpanded and changes it in onPress, and the arrow merely follows.
 */
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface DropdownButtonProps {
  icon: IconName;
  text: string;
  onPress: () => void;
  /**
   * If left out, the arrow points down as it does for false, but AppPressable receives undefined.
   */
  isExpanded?: boolean;
  isCompact?: boolean;
}

export function DropdownButton({ icon, text, onPress, isExpanded, isCompact = false }: DropdownButtonProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <AppPressable
      isExpanded={isExpanded}
      onPress={onPress}
      style={[styles.button, isCompact && styles.compact, theme.bgSurface, theme.borderMedium]}
    >
      <Icon name={icon} size={18} color={colors.primary[500]} />
      <AppText
        variant={isCompact ? 'label' : 'body'}
        tone="default"
        weight="medium"
        lines={1}
        style={ns.flex1}
      >
        {text}
      </AppText>
      <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={18} color={tones.secondary} />
    </AppPressable>
  );
}

/**
 * The heights are minimums, so larger text can still stretch the button. compact stands after
 * button in the style list, which is why its 40 wins over 44.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  compact: { minHeight: 40 },
});
