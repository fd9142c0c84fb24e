/*
 * Lays out a title, an optional second line and a switch mark in one pressable row. The mark only
 * draws the value; the press, the role and the state belong to the row.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { ToggleMark } from './Toggle';

interface SwitchRowProps {
  title: string;
  text?: string;
  value: boolean;
  /**
   * Receives the wanted value, the opposite of `value`. The row stores nothing, so the mark stays
   * as it is until the parent passes the new value back.
   */
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
}

/** The whole row is the switch: easier to hit than its knob. */
export function SwitchRow({ title, text, value, onValueChange, disabled = false }: SwitchRowProps) {
  const theme = useThemeTokens();
  return (
    <Pressable
      onPress={() => onValueChange(!value)}
      disabled={disabled}
      role="switch"
      aria-checked={value}
      accessibilityLabel={title}
      style={[styles.row, disabled && ns.opacity50]}
    >
      <View style={[ns.flex1, ns.gap0h]}>
        <Text style={[ns.text15, ns.fontMedium, theme.textPrimary]}>{title}</Text>
        {text ? <Text style={[ns.text13, theme.textSecondary]}>{text}</Text> : null}
      </View>
      <ToggleMark value={value} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 6 },
});
