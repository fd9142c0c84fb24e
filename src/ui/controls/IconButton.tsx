/*
 * Wraps a single icon in an `AppPressable` with a minimum touch area, and swaps the icon for a
 * spinner while busy. Role, state and press props pass through unchanged.
 */
import { StyleSheet } from 'react-native';
import { Spinner } from '../feedback/Spinner';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { radius } from '../theme/radius';
import { type Tone, useTones } from '../theme/tones';
import { AppPressable } from './AppPressable';
import type { AppPressableProps } from './pressableProps';

interface IconButtonProps extends Omit<AppPressableProps, 'children'> {
  icon: IconName;
  /**
   * Required here, because an icon has no text from which a screen reader could take a name.
   */
  label: string;
  /** Size of the icon; the touch target is always at least 44. */
  size?: number;
  tone?: Tone;
  color?: string;
}

export function IconButton({
  icon,
  size = 22,
  tone = 'secondary',
  color,
  style,
  ...button
}: IconButtonProps) {
  const tones = useTones();
  // A given `color` wins over `tone`. The spinner uses the same result, so the colour does not
  // jump when the button becomes busy.
  const iconColor = color ?? tones[tone];
  return (
    <AppPressable {...button} style={[styles.button, style]}>
      {button.isBusy ? <Spinner color={iconColor} /> : <Icon name={icon} size={size} color={iconColor} />}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
