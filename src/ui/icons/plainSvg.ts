import type * as Native from 'react-native-svg';

// One by one: the library's index evaluates all of its elements and filters, which would delay the start.
export const { default: Svg }: { default: typeof Native.Svg } = require('react-native-svg/src/elements/Svg');
export const {
  default: Path,
}: { default: typeof Native.Path } = require('react-native-svg/src/elements/Path');
export const {
  default: Rect,
}: { default: typeof Native.Rect } = require('react-native-svg/src/elements/Rect');
export const { default: Circle }: { default: typeof Native.Circle } =
  require('react-native-svg/src/elements/Circle');
