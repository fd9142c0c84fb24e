import { useMemo, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform, StyleSheet, View } from 'react-native';
import { BarChart, type stackDataItem } from 'react-native-gifted-charts';
import { AppPressable } from '../controls/AppPressable';
import { AppText } from '../controls/AppText';
import { useIsDark } from '../theme/DarkSchemeContext';
import { useThemeTokens } from '../theme/useThemeTokens';
import type { BarChartProps } from './BarChart';
import { BarTooltip } from './BarTooltip';
import { LABEL_WIDTH, layOutBars, SECTIONS, toAxisMaximum, toAxisValues } from './barLayout';

const LABEL_SIZE = 10;
const LABEL_DIGIT_WIDTH = 6;
/** The part of the height that the library uses above and below the bars. */
const AXIS_HEIGHT = 38;
const CORNER = 3;

export function BarPlot(props: BarChartProps & { width: number }) {
  const { bars, color, width, height, barWidth, spacing, valueName, formatValue } = props;
  const theme = useThemeTokens();
  const trackColor = useIsDark() ? 'rgba(55, 65, 81, 0.5)' : 'rgba(229, 231, 235, 0.55)';
  const [focusedIndex, setFocusedIndex] = useState(-1);
  const scrollX = useRef(0);

  const maximum = toAxisMaximum(bars.map((bar) => bar.value));
  const axisWidth = Math.max(props.axisWidth, formatValue(maximum).length * LABEL_DIGIT_WIDTH + 6);
  const plotWidth = width - axisWidth;
  const { margin, pitch, gap, scrolls, axisLabels } = useMemo(
    () => layOutBars({ bars, plotWidth, barWidth, spacing }),
    [bars, plotWidth, barWidth, spacing],
  );

  const stackData = useMemo(
    () =>
      bars.map((bar, index): stackDataItem => {
        const value = Math.max(bar.value, 0);
        return {
          stacks: [
            { value, color, borderBottomLeftRadius: CORNER, borderBottomRightRadius: CORNER },
            {
              value: maximum - value,
              color: trackColor,
              borderTopLeftRadius: CORNER,
              borderTopRightRadius: CORNER,
            },
          ],
          labelComponent: () => <AxisLabel text={axisLabels[index]} />,
        };
      }),
    [bars, color, trackColor, maximum, axisLabels],
  );

  const describe = (value: number) => `${valueName}: ${formatValue(Math.max(value, 0))}`;

  // The library's own press targets are only as wide as a bar and have no accessible name.
  const renderTarget = (_item: unknown, index = 0) => {
    const bar = bars[index];
    if (bar?.title === undefined) return null;
    const isFocused = index === focusedIndex;
    return (
      <AppPressable
        label={`${bar.title}, ${describe(bar.value)}`}
        onPress={() => setFocusedIndex(isFocused ? -1 : index)}
        style={[styles.target, { left: -gap / 2, width: pitch }]}
      >
        {isFocused && <View style={[styles.focus, { width: barWidth, borderColor: color }]} />}
      </AppPressable>
    );
  };

  const followScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = event.nativeEvent.contentOffset;
    // In the browser the last event is repeated after a pause, which would close a tooltip just opened.
    if (x !== scrollX.current) setFocusedIndex(-1);
    scrollX.current = x;
  };

  // The library pads two nested views with it, and the browser adds both paddings up.
  const initialSpacing = Platform.OS === 'web' ? margin / 2 : margin;
  const focused = bars[focusedIndex];
  return (
    <View>
      <BarChart
        stackData={stackData}
        width={plotWidth}
        height={height - AXIS_HEIGHT}
        maxValue={maximum}
        noOfSections={SECTIONS}
        barWidth={barWidth}
        spacing={gap}
        initialSpacing={initialSpacing}
        // The library adds this one twice.
        endSpacing={margin - initialSpacing / 2}
        rulesType="solid"
        rulesLength={plotWidth}
        rulesColor={theme.divider.backgroundColor}
        xAxisLength={plotWidth}
        xAxisColor={theme.divider.backgroundColor}
        yAxisThickness={0}
        yAxisLabelWidth={axisWidth}
        yAxisTextStyle={{ fontSize: LABEL_SIZE, color: theme.textSubtle.color }}
        yAxisLabelTexts={toAxisValues(maximum).map((value) => (value === null ? ' ' : formatValue(value)))}
        hideOrigin
        isAnimated
        animationDuration={500}
        disablePress
        barInnerComponent={renderTarget}
        disableScroll={!scrolls}
        nestedScrollEnabled
        scrollToEnd={scrolls}
        scrollAnimation={false}
        onScroll={followScroll}
      />
      {focused?.title !== undefined && (
        <BarTooltip
          title={focused.title}
          text={describe(focused.value)}
          color={color}
          x={axisWidth + margin + focusedIndex * pitch + barWidth / 2 - scrollX.current}
          chartWidth={width}
        />
      )}
    </View>
  );
}

const AxisLabel = ({ text }: { text?: string }) =>
  text ? (
    <AppText size={LABEL_SIZE} tone="subtle" align="center" allowFontScaling={false} style={styles.axisLabel}>
      {text}
    </AppText>
  ) : null;

const styles = StyleSheet.create({
  target: { position: 'absolute', top: 0, bottom: 0, alignItems: 'center' },
  focus: { flex: 1, borderWidth: 1, borderRadius: CORNER, opacity: 0.92 },
  axisLabel: { width: LABEL_WIDTH + 4, alignSelf: 'center' },
});
