import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { useThemeTokens } from '../theme/useThemeTokens';
import { AXIS_TEXT_SIZE, PLOT_TOP, toAxisValues } from './barLayout';

interface ValueAxisProps {
  maximum: number;
  /** From the axis of days to the maximum. */
  height: number;
  /** The width of the values. */
  width: number;
  formatValue: (value: number) => string;
}

/** The values and their lines across the plot. The lowest line has no value. */
export function ValueAxis({ maximum, height, width, formatValue }: ValueAxisProps) {
  const { divider } = useThemeTokens();
  const values = toAxisValues(maximum);
  return values.map((value, step) => (
    <View
      // biome-ignore lint/suspicious/noArrayIndexKey: steps keep their places
      key={step}
      style={[styles.step, { top: PLOT_TOP + height * (1 - step / (values.length - 1)) - LINE_HEIGHT / 2 }]}
    >
      <AppText size={AXIS_TEXT_SIZE} tone="subtle" align="center" allowFontScaling={false} style={{ width }}>
        {step > 0 && value !== null ? formatValue(value) : ''}
      </AppText>
      <View style={[styles.rule, divider]} />
    </View>
  ));
}

const LINE_HEIGHT = 14;

const styles = StyleSheet.create({
  step: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: LINE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
  },
  rule: { flex: 1, height: 1 },
});
