/*
 * Renders text by layering registered styles: the variant first, then colour, size, weight and
 * alignment, and the caller's `style` last, so that a later layer overrides an earlier one. The
 * style tables are built once when the module loads, one tone table for each colour scheme, and a
 * render only picks entries from them. Sizes outside the variants are registered on first use and
 * kept.
 */
import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { useIsDark } from '../theme/DarkSchemeContext';
import { getTones, type Tone } from '../theme/tones';

export type TextVariant = keyof typeof VARIANTS;

interface AppTextProps extends Omit<TextProps, 'numberOfLines'> {
  /** `inherit` is for a span inside another text. */
  variant?: TextVariant;
  tone?: Tone;
  /** A colour that is data or has no tone. Overrides `tone`. */
  color?: string;
  /** A font size outside the scale. */
  size?: number;
  weight?: keyof typeof WEIGHTS;
  align?: keyof typeof ALIGNMENTS;
  /** Truncates after this many lines. */
  lines?: number;
  isHeading?: boolean;
}

/**
 * `variant` must stay before `tone` in this list, because the default tone is looked up from it. A
 * `label` without a tone gets `secondary`, for example.
 */
export function AppText({
  variant = 'body',
  tone = DEFAULT_TONES[variant],
  color,
  size,
  weight,
  align,
  lines,
  isHeading,
  style,
  ...text
}: AppTextProps) {
  const toneStyles = useIsDark() ? DARK_TONES : LIGHT_TONES;
  return (
    <Text
      role={isHeading ? 'heading' : undefined}
      numberOfLines={lines}
      {...text}
      style={[
        VARIANTS[variant],
        color ? { color } : tone && toneStyles[tone],
        size ? toSizeStyle(size) : null,
        weight && WEIGHTS[weight],
        align && ALIGNMENTS[align],
        style,
      ]}
    />
  );
}

// Registered styles become CSS classes in the browser, so a render does not convert them again.
const VARIANTS = StyleSheet.create({
  display: { fontSize: 30, fontWeight: '700' },
  headline: { fontSize: 24, fontWeight: '700' },
  title: { fontSize: 18, fontWeight: '600' },
  subtitle: { fontSize: 16, fontWeight: '600' },
  body: { fontSize: 15 },
  label: { fontSize: 14, fontWeight: '500' },
  detail: { fontSize: 13 },
  caption: { fontSize: 12 },
  inherit: {},
});

/**
 * `inherit` has no tone on purpose: with no colour of its own, a nested span keeps that of the
 * text around it.
 */
const DEFAULT_TONES: Record<TextVariant, Tone | undefined> = {
  display: 'default',
  headline: 'default',
  title: 'default',
  subtitle: 'default',
  body: 'default',
  label: 'secondary',
  detail: 'secondary',
  caption: 'secondary',
  inherit: undefined,
};

const WEIGHTS = StyleSheet.create({
  regular: { fontWeight: '400' },
  medium: { fontWeight: '500' },
  semibold: { fontWeight: '600' },
  bold: { fontWeight: '700' },
});

const sizeStyles: Record<number, TextStyle> = {};

/**
 * The first call with size 17 registers a style under the key 17, and later calls return that same
 * object. Entries are never removed, so the table holds one for each distinct size used.
 */
function toSizeStyle(size: number): TextStyle {
  sizeStyles[size] ??= StyleSheet.create({ style: { fontSize: size } }).style;
  return sizeStyles[size];
}

const ALIGNMENTS = StyleSheet.create({
  left: { textAlign: 'left' },
  center: { textAlign: 'center' },
  right: { textAlign: 'right' },
});

/**
 * Turns a map of tone to colour into a map of tone to text style, keeping the keys, so
 * `toneStyles[tone]` works with the same names.
 */
function toToneStyles(tones: Record<Tone, string>) {
  const entries = Object.entries(tones).map(([tone, color]) => [tone, { color }]);
  return StyleSheet.create(Object.fromEntries(entries) as Record<Tone, TextStyle>);
}

const LIGHT_TONES = toToneStyles(getTones(false));
const DARK_TONES = toToneStyles(getTones(true));
