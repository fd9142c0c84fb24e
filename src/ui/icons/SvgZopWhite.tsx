import { type ComponentProps, memo } from 'react';
import { Path, Svg } from './plainSvg';
import { EMBLEM, NAME } from './SvgCloudLogo';

/** Scales the 219 by 80 artwork to the width of the view box and centres it. */
const FIT = 'translate(0 176) scale(6.936)';

/** The logo in white, for dark backgrounds. */
export const SvgZopWhite = memo((surface: ComponentProps<typeof Svg>) => (
  <Svg width={1519} height={907} viewBox="0 0 1519 907" {...surface}>
    <Path d={EMBLEM} transform={FIT} fill="#ffffff" fillRule="evenodd" />
    <Path
      d={NAME}
      transform={FIT}
      fill="none"
      stroke="#ffffff"
      strokeWidth={4.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
));
