import { Pressable, StyleSheet, View } from 'react-native';
import { primaryFill } from '../theme/primaryFill';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

interface ToggleProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel: string;
}

/** A switch by itself, as on cards. With a text beside it take `SwitchRow`. */
export const Toggle = ({ value, onValueChange, disabled, accessibilityLabel }: ToggleProps) => (
  <Pressable
    onPress={() => onValueChange(!value)}
    disabled={disabled}
    role="switch"
    aria-checked={value}
    accessibilityLabel={accessibilityLabel}
    style={[styles.toggle, disabled && ns.opacity50]}
  >
    <ToggleMark value={value} />
  </Pressable>
);

/** Drawn here rather than by the platform, whose switches look different everywhere. */
export function ToggleMark({ value }: { value: boolean }) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.track, value ? primaryFill : { backgroundColor: theme.textMuted.color }]}>
      <View style={[styles.knob, value && ns.selfEnd]} />
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { minHeight: 44, justifyContent: 'center' },
  track: { width: 46, height: 26, padding: 3, borderRadius: 13 },
  knob: { width: 20, height: 20, borderRadius: 10, backgroundColor: '#ffffff' },
});
