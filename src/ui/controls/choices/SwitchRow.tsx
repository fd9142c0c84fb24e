/*
 * Builds a settings row on `AppPressable`, with the texts on the left and a switch mark on the
 * right. The row holds no state: the mark follows `value`, which the parent must update.
 */
import { StyleSheet, View } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { ToggleMark } from './Toggle';

interface SwitchRowProps {
  title: string;
  text?: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
}

/** A labelled switch; the whole row is the touch target. */
export function SwitchRow({ title, text, value, onValueChange, disabled = false }: SwitchRowProps) {
  // The press sends `!value`, so a row that is on asks for false. The accessible name is the title
  // alone, without the second line.
  return (
    <AppPressable
      onPress={() => onValueChange(!value)}
      disabled={disabled}
      role="switch"
      isSelected={value}
      label={title}
      style={styles.row}
    >
      <View style={[ns.flex1, ns.gap0h]}>
        <AppText weight="medium">{title}</AppText>
        {text ? <AppText variant="detail">{text}</AppText> : null}
      </View>
      <ToggleMark value={value} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 6 },
});
