/*
 * Draws the value axis, the plot that scrolls beside it and the tooltip over both, for a width
 * that is already known. layOutBars turns the bars and the free width into a margin and a pitch,
 * and the shapes, press targets, labels and tooltip are all placed from these two, which keeps
 * them in line. A press sets focusedIndex, which brings up the outline and the tooltip; a second
 * press or a scroll clears it.
 */
import { useMemo, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { AppPressable } from '../controls/AppPressable';
import { AppText } from '../controls/AppText';
import type { BarChartProps } from './BarChart';
import { BarShapes } from './BarShapes';
import { BarTooltip } from './BarTooltip';
import { AXIS_TEXT_SIZE, LABEL_WIDTH, layOutBars, PLOT_BOTTOM, PLOT_TOP, toAxisMaximum } from './barLayout';
import { ValueAxis } from './ValueAxis';

/**
 * An estimate for one character of an axis value, used because the text is not measured.
 */
const DIGIT_WIDTH = 6;

export function BarPlot(props: BarChartProps & { width: number }) {
  const { bars, color, width, barWidth, spacing, valueName, formatValue } = props;
  // With -1 no bar is focused: bars[-1] is undefined, so no tooltip is drawn.
  const [focusedIndex, setFocusedIndex] = useState(-1);
  const scrollArea = useRef<ScrollView>(null);
  // A ref and not state, so that scrolling does not render the chart at each event. The tooltip
  // reads it in the render that a press causes.
  const scrollX = useRef(0);

  const height = props.height - PLOT_TOP - PLOT_BOTTOM;
  // At least 1 even if all values are zero, negative or absent, so the shares below can be divided
  // by it.
  const maximum = toAxisMaximum(bars.map((bar) => bar.value));
  // The caller's width is a minimum that long values widen: a maximum formatted as "1150" needs 4
  // * 6 + 6 = 30 points.
  const axisWidth = Math.max(props.axisWidth, formatValue(maximum).length * DIGIT_WIDTH + 6);
  const plotWidth = width - axisWidth;
  // Focusing a bar renders again with the same bars array and skips this work. A caller that
  // builds a new array each time causes a new layout each time.
  const { margin, pitch, contentWidth, scrolls, axisLabels } = useMemo(
    () => layOutBars({ bars, plotWidth, barWidth, spacing }),
    [bars, plotWidth, barWidth, spacing],
  );
  // Measured from the left edge of the scrolled content. With a margin of 15.5, a pitch of 11 and
  // bars 5 wide, bar 2 has its middle at 15.5 + 22 + 2.5 = 40.
  const middleOf = (index: number) => margin + index * pitch + barWidth / 2;
  // A negative value reads as zero, in keeping with its bar, which has no height. The accessible
  // label and the tooltip share this text.
  const describe = (value: number) => `${valueName}: ${formatValue(Math.max(value, 0))}`;

  const followScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = event.nativeEvent.contentOffset;
    // In the browser the last event is repeated after a pause, which would close a tooltip just opened.
    if (x !== scrollX.current) setFocusedIndex(-1);
    scrollX.current = x;
  };

  const focused = bars[focusedIndex];
  return (
    <View style={{ height: props.height }}>
      <ValueAxis maximum={maximum} height={height} width={axisWidth} formatValue={formatValue} />
      <ScrollView
        ref={scrollArea}
        horizontal
        nestedScrollEnabled
        scrollEnabled={scrolls}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={followScroll}
        // The latest day comes first.
        onContentSizeChange={() => scrolls && scrollArea.current?.scrollToEnd({ animated: false })}
        style={{ marginLeft: axisWidth, marginTop: PLOT_TOP }}
      >
        <View style={{ width: contentWidth }}>
          <BarShapes
            shares={bars.map(({ value }) => Math.max(value, 0) / maximum)}
            {...{ color, height, barWidth, margin, pitch }}
          />
          {bars.map(({ title, value }, index) =>
            title === undefined ? null : (
              <AppPressable
                key={title}
                label={`${title}, ${describe(value)}`}
                onPress={() => setFocusedIndex(index === focusedIndex ? -1 : index)}
                style={[styles.target, { left: middleOf(index) - pitch / 2, width: pitch, height }]}
              >
                {index === focusedIndex && (
                  <View style={[styles.focus, { width: barWidth, borderColor: color }]} />
                )}
              </AppPressable>
            ),
          )}
          {axisLabels.map((text, index) =>
            text ? (
              <AppText
                key={text}
                size={AXIS_TEXT_SIZE}
                tone="subtle"
                align="center"
                allowFontScaling={false}
                style={[styles.axisLabel, { top: height + 11, left: middleOf(index) - AXIS_LABEL_WIDTH / 2 }]}
              >
                {text}
              </AppText>
            ) : null,
          )}
        </View>
      </ScrollView>
      {focused?.title !== undefined && (
        <BarTooltip
          title={focused.title}
          text={describe(focused.value)}
          color={color}
          x={axisWidth + middleOf(focusedIndex) - scrollX.current}
          chartWidth={width}
        />
      )}
    </View>
  );
}

/**
 * The box is 4 points wider than the room layOutBars reckons for a label. It is centred on its bar
 * by taking off half of this width.
 */
const AXIS_LABEL_WIDTH = LABEL_WIDTH + 4;

/**
 * A press target is one pitch wide, so neighbouring targets meet without a gap or an overlap,
 * however thin the bars are.
 */
const styles = StyleSheet.create({
  target: { position: 'absolute', top: 0, alignItems: 'center' },
  focus: { flex: 1, borderWidth: 1, borderRadius: 3, opacity: 0.92 },
  axisLabel: { position: 'absolute', width: AXIS_LABEL_WIDTH },
});
