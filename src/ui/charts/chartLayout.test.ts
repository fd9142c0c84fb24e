/*
 * Checks the arithmetic of the bar chart's axis and layout and the choice of slices for a ring,
 * without rendering anything.
 */
import { layOutBars, toAxisMaximum, toAxisValues } from './barLayout';
import { toDrawnSlices } from './donutSlices';

// The largest value gains 15 percent and is rounded up, so 1 becomes 1.15 and then 2. Without a
// positive value the axis ends at 100.
it.each([
  [[1000, 20], 1150],
  [[1], 2],
  [[0, 0], 100],
  [[-50], 100],
  [[], 100],
])('the axis of %j ends at %i', (values, maximum) => {
  expect(toAxisMaximum(values)).toBe(maximum);
});

it('repeats no label on a very short axis', () => {
  expect(toAxisValues(2)).toEqual([null, null, null, 2]);
});

it('scrolls only when the bars do not fit, and drops a label that would overlap the last or be cut', () => {
  const layOut = (count: number, plotWidth = 150) => {
    const bars = Array.from({ length: count }, (_, at) => ({
      value: 1,
      axisLabel: at % 7 === 0 || at === count - 1 ? String(at) : '',
    }));
    return layOutBars({ bars, plotWidth, barWidth: 5, spacing: 6 });
  };
  expect(layOut(1)).toMatchObject({ scrolls: false, axisLabels: ['0'] });
  // The 31 bars would need a pitch of (150 - 31 - 5) / 30 = 3.8, below the least of 8, so they
  // keep 11 and scroll.
  expect(layOut(31).scrolls).toBe(true);
  // Label 28 is only 22 points from the last one and a label needs 36, so it goes.
  expect(layOut(31).axisLabels.filter(Boolean)).toEqual(['0', '7', '14', '21', '30']);
  // The content is 366 wide, so the view begins at 186. Label 14 has its middle at 172, less than
  // 18 away, and would be cut.
  expect(layOut(31, 180).axisLabels.filter(Boolean)).toEqual(['0', '7', '21', '30']);
});

it.each([
  { values: [], drawn: ['gray 1'] },
  { values: [0, -5], drawn: ['a 1', 'b 1'] },
  { values: [-5, 7, 0], drawn: ['b 7'] },
])('a ring of $values is drawn as $drawn', ({ values, drawn }) => {
  // The letter records a value's place, so the result shows which slices were kept.
  const slices = values.map((value, at) => ({ value, color: 'abc'.charAt(at) }));
  expect(toDrawnSlices(slices, 'gray').map(({ color, value }) => `${color} ${value}`)).toEqual(drawn);
});
