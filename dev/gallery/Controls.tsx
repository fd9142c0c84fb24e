/*
 * Renders the bar that switches the colour scheme, the text size and, on tablets, the phone frame.
 * It holds no state of its own: the current values come from `useView`, and a choice goes out
 * through `show`. The phone chip switches between '1' and an empty string.
 */
import { StyleSheet, View } from 'react-native';
import { CheckChip } from '@/ui/controls/choices/chips';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { show, useView } from './view';

const SCHEMES = [
  { value: 'light', text: 'Light' },
  { value: 'dark', text: 'Dark' },
];
/**
 * The values are factors written as text. `growTexts` turns them into numbers, so '1.3' draws a
 * text of size 14 at 18.2.
 */
const TEXT_SIZES = [
  { value: '1', text: '100 %' },
  { value: '1.3', text: '130 %' },
  { value: '1.6', text: '160 %' },
];

export function Controls() {
  const { scheme, textSize, phone } = useView();
  const { isTablet } = useDeviceType();
  const theme = useThemeTokens();
  return (
    <View style={[styles.bar, theme.bgSurface, theme.borderDefault]}>
      <SegmentedControl
        options={SCHEMES}
        value={scheme}
        onChange={(value) => show({ scheme: value })}
        style={styles.choice}
      />
      <SegmentedControl
        options={TEXT_SIZES}
        value={textSize}
        onChange={(value) => show({ textSize: value })}
        style={styles.choice}
      />
      {isTablet && (
        <CheckChip text="Phone" isSelected={!!phone} onPress={() => show({ phone: phone ? '' : '1' })} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8, borderBottomWidth: 1 },
  choice: { flex: 1, maxWidth: 240 },
});
