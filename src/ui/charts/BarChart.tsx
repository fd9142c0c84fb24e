import { useState } from 'react';
import { View } from 'react-native';
import { BarPlot } from './BarPlot';

export interface Bar {
  value: number;
  /** The text below the bar; empty for none. */
  axisLabel: string;
  /** The heading of the bar's tooltip. A bar without one cannot be pressed. */
  title?: string;
}

export interface BarChartProps {
  /** The accessible name. */
  label: string;
  bars: Bar[];
  color: string;
  /** Includes the labels below the bars. */
  height: number;
  barWidth: number;
  /** The least gap between two bars. */
  spacing: number;
  /** The least width of the value axis. */
  axisWidth: number;
  /** What the values are, for the tooltip. */
  valueName: string;
  formatValue: (value: number) => string;
}

export function BarChart(props: BarChartProps) {
  const [width, setWidth] = useState(0);
  return (
    <View
      role="group"
      aria-label={props.label}
      style={{ height: props.height }}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
    >
      {width > 0 && <BarPlot {...props} width={width} />}
    </View>
  );
}
