/*
 * Draws the logo from two paths: a filled emblem in a fixed colour and a name made of stroked
 * lines. The name's colour is the caller's, or else depends on the colour scheme. Other props go
 * to the SVG element.
 */
import { type ComponentProps, memo } from 'react';
import { useIsDark } from '../theme/DarkSchemeContext';
import { colors } from '../theme/tokens';
import { Path, Svg } from './plainSvg';

const EMBLEM_COLOR = '#FF3011';
/**
 * Used in the light scheme only, when the caller passes no colour.
 */
const NAME_COLOR = '#2D2E2D';

/** A torn-off receipt with the cloud and the lines cut out. */
export const EMBLEM = [
  'M6 9h30a5 5 0 0 1 5 5v57l-5-4.4-5 4.4-5-4.4-5 4.4-5-4.4-5 4.4-5-4.4L1 71V14a5 5 0 0 1 5-5Z',
  'M13 40a6.6 6.6 0 0 1-.8-13.1 9.2 9.2 0 0 1 17.6-2.6A8 8 0 0 1 30.4 40Z',
  'M10.5 46a1.6 1.6 0 0 0 0 3.2h21a1.6 1.6 0 0 0 0-3.2Z',
  'M10.5 53a1.6 1.6 0 0 0 0 3.2h12a1.6 1.6 0 0 0 0-3.2Z',
].join('');

/** One path per letter. */
export const NAME = [
  'M56.4 28h11.6L56.4 52h11.6',
  'M75 44.6a7.4 7.4 0 1 0 14.8 0a7.4 7.4 0 1 0-14.8 0',
  'M97.6 61V44.6a7.4 7.4 0 1 1 7.4 7.4a7.4 7.4 0 0 1-7.4-7.4',
  'M140.3 31.5a12 12 0 1 0 0 17',
  'M148 26v26',
  'M155.8 44.6a7.4 7.4 0 1 0 14.8 0a7.4 7.4 0 1 0-14.8 0',
  'M178.4 37.2v8.3a6.5 6.5 0 0 0 13 0v-8.3',
  'M214 26v18.6a7.4 7.4 0 1 1-7.4-7.4a7.4 7.4 0 0 1 7.4 7.4',
].join('');

/** `color` applies to the lettering. */
const SvgCloudLogo = ({ color, ...surface }: ComponentProps<typeof Svg>) => {
  // Dark grey letters are unreadable on a dark background.
  const nameColor = useIsDark() ? colors.gray[100] : NAME_COLOR;
  // The spread comes last, so callers can override the size while the view box scales the drawing.
  // The even-odd rule turns the emblem's inner outlines into holes, which works only because all
  // of them are joined into one path.
  return (
    <Svg width={219} height={80} viewBox="0 0 219 80" {...surface}>
      <Path d={EMBLEM} fill={EMBLEM_COLOR} fillRule="evenodd" />
      <Path
        d={NAME}
        fill="none"
        stroke={color ?? nameColor}
        strokeWidth={4.6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
};

/**
 * Skips rendering again while the props stay the same.
 */
export default memo(SvgCloudLogo);
