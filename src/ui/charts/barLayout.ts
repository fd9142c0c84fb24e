import type { Bar } from './BarChart';

export const AXIS_TEXT_SIZE = 10;
/** Room above the plot for half a value, and below it for the days. */
export const PLOT_TOP = 8;
export const PLOT_BOTTOM = 30;
export const LABEL_WIDTH = 36;
const SECTIONS = 3;
const INITIAL_SPACING = 8;
const HEADROOM = 1.15;
/** The distance between two bars; enough for a label and a finger. */
const WIDEST_PITCH = 44;

export function toAxisMaximum(values: number[]): number {
  const largest = Math.max(0, ...values);
  return largest > 0 ? Math.ceil(largest * HEADROOM) : 100;
}

/** From the origin up. Null for a step below 1, where rounding would repeat a label. */
export const toAxisValues = (maximum: number): (number | null)[] =>
  Array.from({ length: SECTIONS + 1 }, (_, step) =>
    maximum < SECTIONS && step < SECTIONS ? null : Math.round((maximum * step) / SECTIONS),
  );

interface BarSpace {
  bars: Bar[];
  plotWidth: number;
  barWidth: number;
  spacing: number;
}

export function layOutBars({ bars, plotWidth, barWidth, spacing }: BarSpace) {
  // The first and the last label reach beyond their bars.
  const margin = Math.max(INITIAL_SPACING, (LABEL_WIDTH - barWidth) / 2);
  const gaps = Math.max(bars.length - 1, 1);
  const fittingPitch = (plotWidth - 2 * margin - barWidth) / gaps;
  // Bars that almost fit move closer together: scrolled, the plot would begin with a part of one.
  const fits = fittingPitch >= barWidth + spacing / 2;
  const pitch = fits ? Math.min(fittingPitch, WIDEST_PITCH) : barWidth + spacing;
  const contentWidth = 2 * margin + (bars.length - 1) * pitch + barWidth;
  const scrolls = pitch > fittingPitch;
  // A plot that scrolls begins at its last days, and would cut a label there.
  const start = contentWidth - plotWidth;
  const isCut = (index: number) =>
    scrolls && Math.abs(margin + index * pitch + barWidth / 2 - start) < LABEL_WIDTH / 2;
  const axisLabels = withoutOverlaps(bars, pitch).map((text, index) => (isCut(index) ? '' : text));
  return { margin, pitch, contentWidth, scrolls, axisLabels };
}

/** The last label takes precedence over the ones before it. */
function withoutOverlaps(bars: Bar[], pitch: number): string[] {
  const last = bars.map((bar) => bar.axisLabel !== '').lastIndexOf(true);
  const overlaps = (from: number, to: number) => (to - from) * pitch < LABEL_WIDTH;
  let previous = Number.NEGATIVE_INFINITY;
  return bars.map(({ axisLabel }, index) => {
    if (index === last) return axisLabel;
    if (!axisLabel || overlaps(previous, index) || overlaps(index, last)) return '';
    previous = index;
    return axisLabel;
  });
}
