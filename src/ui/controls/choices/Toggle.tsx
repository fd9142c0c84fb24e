/*
 * Draws an on/off switch inside a pressable that reports the opposite of `value`. Neither
 * component holds state: the knob moves only when the parent passes the new value back, so a
 * parent that ignores `onValueChange` leaves the switch as it was. The mark is also exported
 * alone, without press handling.
 */
import { StyleSheet, View } from 'react-native';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';

interface ToggleProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel: string;
}

/** A switch without a visible label. Use `SwitchRow` for one with a label. */
export const Toggle = ({ value, onValueChange, disabled, accessibilityLabel }: ToggleProps) => (
  <AppPressable
    onPress={() => onValueChange(!value)}
    disabled={disabled}
    role="switch"
    isSelected={value}
    label={accessibilityLabel}
    style={styles.toggle}
  >
    <ToggleMark value={value} />
  </AppPressable>
);

/** Custom drawn, so it looks the same on every platform. */
export function ToggleMark({ value, tone = 'accent' }: { value: boolean; tone?: 'accent' | 'success' }) {
  const theme = useThemeTokens();
  const fill = tone === 'success' ? theme.bgSuccess : primaryFill;
  return (
    <View style={[styles.track, value ? fill : { backgroundColor: theme.textTertiary.color }]}>
      <View style={[styles.knob, value && ns.selfEnd]} />
    </View>
  );
}

/**
 * The sizes depend on each other: a height of 26 less 3 of padding on both sides leaves 20 for the
 * knob, which travels 46 - 6 - 20 = 20.
 */
const styles = StyleSheet.create({
  toggle: { minHeight: 44, justifyContent: 'center' },
  track: { width: 46, height: 26, padding: 3, borderRadius: 13 },
  knob: { width: 20, height: 20, borderRadius: 10, backgroundColor: '#ffffff' },
});
