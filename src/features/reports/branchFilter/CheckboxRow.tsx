/*
 * Draws one row of a checklist: a square mark, an optional coloured dot and a label. The whole row
 * is the press target, and it holds no state: the caller passes `checked` and changes it in
 * response to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { ns } from '@/ui/theme/themeIndex';

interface CheckboxRowProps {
  checked: boolean;
  label: string;
  onPress: () => void;
  /**
   * Without a colour, or with an empty one, no dot is drawn.
   */
  colorDot?: string;
}

export const CheckboxRowInner = ({ checked, label, onPress, colorDot }: CheckboxRowProps) => (
  <AppPressable role="checkbox" isSelected={checked} onPress={onPress} style={styles.row}>
    <ChoiceMark shape="square" isChecked={checked} />
    {colorDot ? <View style={[styles.dot, { backgroundColor: colorDot }]} /> : null}
    <AppText lines={1} style={ns.flex1}>
      {label}
    </AppText>
  </AppPressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
