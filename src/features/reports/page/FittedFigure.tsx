import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { clamp } from '@/core/utils/amounts';
import { AppText } from '@/ui/controls/AppText';

interface FittedFigureProps {
  text: string;
  /** The font size if there is room. */
  size: number;
  weight?: 'medium' | 'bold';
}

/** Approximate width of a bold digit, as a share of the font size. */
const DIGIT_WIDTH = 0.66;
const SMALLEST_SIZE = 11;

/** A number that shrinks to stay on one line. The browser has no `adjustsFontSizeToFit`. */
export function FittedFigure({ text, size, weight = 'bold' }: FittedFigureProps) {
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY);
  const { fontScale } = useWindowDimensions();
  const fittingSize = Math.floor(width / (text.length * DIGIT_WIDTH * fontScale));
  return (
    <View onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      <AppText size={clamp(fittingSize, SMALLEST_SIZE, size)} weight={weight} lines={1}>
        {text}
      </AppText>
    </View>
  );
}
