/*
 * Wraps React Native's `Pressable`, passing the handler and `isKey` through `usePress`. The
 * caller's other props are spread first, so the role, state and press handler set here win over
 * them. The role decides whether selection is announced as checked or as selected.
 */
import { Pressable } from 'react-native';
import { ns } from '../theme/atomicStyles';
import { type AppPressableProps, isCheckable } from './pressableProps';
import { usePress } from './usePress';

/** The base of every control: role, accessibility state, and the pressed and disabled looks. */
export function AppPressable({
  onPress,
  isKey,
  role = 'button',
  label,
  isSelected,
  isExpanded,
  isBusy = false,
  disabled = false,
  dimsWhenDisabled = true,
  style,
  ...pressable
}: AppPressableProps) {
  const press = usePress({ onPress, isKey });
  // `disabled` outranks `isBusy`: with both set, the look is `opacity50`, or no dimming if
  // `dimsWhenDisabled` is false.
  const dimming = disabled ? dimsWhenDisabled && ns.opacity50 : isBusy && ns.opacity70;
  return (
    <Pressable
      {...pressable}
      onPress={press}
      disabled={disabled || isBusy}
      role={role}
      accessibilityLabel={label}
      aria-checked={isCheckable(role) ? Boolean(isSelected) : undefined}
      aria-selected={isCheckable(role) ? undefined : isSelected}
      aria-expanded={isExpanded}
      aria-busy={isBusy}
      style={({ pressed }) => [style, pressed ? ns.opacity70 : dimming]}
    />
  );
}
