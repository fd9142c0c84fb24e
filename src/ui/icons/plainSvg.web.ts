import type * as Native from 'react-native-svg';

// DOM elements, for drawings that use only standard SVG attributes. Keeps react-native-svg out of start-up.
export const Svg = 'svg' as unknown as typeof Native.Svg;
export const Path = 'path' as unknown as typeof Native.Path;
export const Rect = 'rect' as unknown as typeof Native.Rect;
export const Circle = 'circle' as unknown as typeof Native.Circle;
