/*
 * Draws the button that the delivery bars share: an icon, optional text beside it and an optional
 * count in the corner. `look` picks the box and its foreground colour as a pair, and the icon,
 * spinner and text all take that one colour.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface BarButtonProps {
  icon: IconName;
  /**
   * Handed to `AppPressable` and not drawn here, so it can say more than `text`, which may be
   * absent.
   */
  label: string;
  /** Shown beside the icon. */
  text?: string;
  look?: 'neutral' | 'highlighted' | 'primary';
  /** Shown in a badge when above zero. */
  count?: number;
  /**
   * Replaces the icon with a spinner, and reaches `AppPressable` as well through `...button`.
   */
  isBusy?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

export function BarButton({ icon, text, look = 'neutral', count = 0, ...button }: BarButtonProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  // A new `look` needs its own entry here, with a box and a colour that is readable on it.
  const { box, color } = {
    neutral: { box: [theme.bgSurface, theme.borderMedium], color: tones.secondary },
    highlighted: { box: [theme.bgPrimary50, theme.borderPrimary], color: tones.accent },
    primary: { box: primaryFill, color: tones.inverse },
  }[look];
  return (
    <AppPressable {...button} style={[styles.button, box]}>
      {button.isBusy ? <Spinner color={color} /> : <Icon name={icon} size={20} color={color} />}
      {text ? (
        <AppText variant="label" weight="semibold" color={color}>
          {text}
        </AppText>
      ) : null}
      {count > 0 ? (
        <View style={[styles.badge, primaryFill]}>
          <AppText size={10} weight="bold" tone="inverse">
            {count}
          </AppText>
        </View>
      ) : null}
    </AppPressable>
  );
}

/**
 * The transparent border reserves its pixel for a box that sets no border colour. The badge is
 * positioned absolutely, so its appearance does not resize the button.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 40,
    paddingHorizontal: 11,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.control,
  },
  badge: {
    position: 'absolute',
    top: -4,
    right: -4,
    alignItems: 'center',
    justifyContent: 'center',
    width: 16,
    height: 16,
    borderRadius: 8,
  },
});
