import type { KeyboardEvent, SyntheticEvent } from 'react';
import { Pressable, View } from 'react-native';
import { ns } from '../theme/atomicStyles';
import { colors } from '../theme/tokens';
import { type AppPressableProps, isCheckable } from './pressableProps';
import { usePress } from './usePress';

/**
 * A plain view with a click handler and CSS states. `Pressable` adds listeners to every instance and
 * re-renders on hover, focus and press, so it is used only for long presses.
 */
export function AppPressable({
  onPress,
  isKey,
  onLongPress,
  delayLongPress,
  role = 'button',
  label,
  isSelected,
  isExpanded,
  isBusy = false,
  disabled = false,
  dimsWhenDisabled = true,
  style,
  ...view
}: AppPressableProps) {
  const press = usePress({ onPress, isKey });
  const isInactive = disabled || isBusy;
  const click = (event: SyntheticEvent<unknown, UIEvent>) => {
    event.stopPropagation();
    if (!isInactive) press(event);
  };
  const pressByKey = (event: KeyboardEvent) => {
    if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    if (!event.repeat) click(event);
  };
  const props = {
    tabIndex: isInactive ? (-1 as const) : (0 as const),
    ...view,
    ...toSelectionState(role, isSelected),
    role,
    'aria-label': label,
    'aria-expanded': isExpanded,
    'aria-busy': isBusy || undefined,
    'aria-disabled': isInactive || undefined,
    dataSet: isInactive ? INACTIVE : ACTIVE,
    // The role "button" renders a <button>, which handles Enter and Space itself.
    onKeyDownCapture: role === 'button' ? undefined : pressByKey,
    style: [style, disabled ? dimsWhenDisabled && ns.opacity50 : isBusy && ns.opacity70],
  };
  if (!onLongPress) return <View {...props} {...{ onClick: click }} />;
  return (
    <Pressable
      {...props}
      disabled={isInactive}
      onPress={press}
      onLongPress={onLongPress}
      delayLongPress={delayLongPress}
    />
  );
}

function toSelectionState(role: AppPressableProps['role'], isSelected: boolean | undefined) {
  if (isCheckable(role)) return { 'aria-checked': Boolean(isSelected) };
  if (role === 'tab') return { 'aria-selected': Boolean(isSelected) };
  return role === 'link' ? { 'aria-current': isSelected || undefined } : { 'aria-pressed': isSelected };
}

const ACTIVE = { pressable: 'active' };
const INACTIVE = { pressable: 'inactive' };

// The focus ring is drawn inside the control, where a scroll view cannot clip it, in two colours for any fill.
document.head.appendChild(document.createElement('style')).textContent = `
  [data-pressable] { user-select: none; touch-action: manipulation; -webkit-tap-highlight-color: transparent; }
  [data-pressable=active] { cursor: pointer; }
  [data-pressable=active]:active { opacity: 0.7; }
  [data-pressable]:focus-visible {
    outline: 2px solid ${colors.info[600]}; outline-offset: -2px; box-shadow: inset 0 0 0 3px #ffffff;
  }`;
