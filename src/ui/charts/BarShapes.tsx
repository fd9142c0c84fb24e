import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '../icons/plainSvg';
import { useIsDark } from '../theme/DarkSchemeContext';
import { RisingView } from './RisingView';

const CORNER = 3;

interface BarShapesProps {
  /** Each bar's share of the height, from 0 to 1. */
  shares: number[];
  color: string;
  height: number;
  barWidth: number;
  /** The left edge of the first bar. */
  margin: number;
  /** From bar to bar. */
  pitch: number;
}

/** The bars are one shape and rise as one layer: a view and an animation for each would block a slow till. */
export function BarShapes({ shares, color, height, barWidth, margin, pitch }: BarShapesProps) {
  const trackColor = useIsDark() ? 'rgba(55, 65, 81, 0.5)' : 'rgba(229, 231, 235, 0.55)';
  const width = 2 * margin + (shares.length - 1) * pitch + barWidth;
  const toPath = (share: number, at: number) =>
    toBarPath({ x: margin + at * pitch, bottom: height, width: barWidth, height: share * height });
  return (
    <View aria-hidden style={[styles.shapes, { width, height }]}>
      <Svg width={width} height={height}>
        <Path fill={trackColor} d={shares.map((_, at) => toPath(1, at)).join('')} />
      </Svg>
      <RisingView>
        <Svg width={width} height={height}>
          <Path fill={color} d={shares.map(toPath).join('')} />
        </Svg>
      </RisingView>
    </View>
  );
}

/** A rectangle with rounded lower corners. */
function toBarPath({ x, bottom, width, height }: Record<'x' | 'bottom' | 'width' | 'height', number>) {
  if (height <= 0) return '';
  const corner = Math.min(CORNER, height);
  const turnTo = (dx: number, dy: number) => `a${corner},${corner} 0 0 1 ${dx},${dy}`;
  return (
    `M${x},${bottom - height}h${width}V${bottom - corner}${turnTo(-corner, corner)}` +
    `h${2 * corner - width}${turnTo(-corner, -corner)}Z`
  );
}

const styles = StyleSheet.create({
  shapes: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
