/*
 * Renders a ring of three uneven slices and reads the dash attributes of its circles.
 */
import { render, screen } from '@testing-library/react-native';
import { Circle } from '../icons/plainSvg';
import { DonutRing } from './DonutRing';

test('no slice begins again where the circle ends, which browsers draw as a splinter', () => {
  const slices = [11170.5, 122350, 4150.75].map((value) => ({ value, color: 'blue' }));
  render(<DonutRing label="Ödemeler" slices={slices} radius={70} innerRadius={45} />);
  for (const { props } of screen.UNSAFE_getAllByType(Circle)) {
    const [length, gap] = props.strokeDasharray.split(' ').map(Number);
    // The offset is the slice's start with its sign turned. The first slice, about 29 long on a
    // circle of about 361, would begin again at about 390.
    const nextStart = -props.strokeDashoffset + length + gap;
    expect(nextStart).toBeGreaterThan(2 * Math.PI * props.r + 1);
  }
});
