/*
 * Builds one flat table of small layout styles, which components combine in style arrays. Step
 * names with a regular scale go through the spacing helper, which turns them into numbers and
 * passes them on to the general helper; that one joins prefix and step into the style's name.
 * Irregular scales, such as font sizes, give their numbers directly, and the rest is written out.
 * The table is built once, when the module loads, so each style keeps its identity between
 * renders.
 */
import { shadows } from './tokens';

/**
 * Describes the generated styles to the compiler, so that a name outside the listed steps is a
 * type error although the keys are only put together at run time.
 */
type Numbered<Prefix extends string, Step extends string, Property extends string> = {
  /**
   * With prefix "p" and steps "1" and "2h" the keys are p1 and p2h, each holding the one numeric
   * property.
   */
  readonly [Name in `${Prefix}${Step}`]: { readonly [Key in Property]: number };
};

/** Builds one single-property style per step, named prefix + step. */
function numbered<const Prefix extends string, const Step extends string, const Property extends string>(
  prefix: Prefix,
  property: Property,
  values: Record<Step, number>,
) {
  // Prefix "p", property "padding" and the value 10 for step "2h" give the entry p2h: { padding:
  // 10 }. Object.entries puts integer-like steps before the others, so the order may differ from
  // the one written; styles are looked up by name, so this does not matter.
  const entries = Object.entries<number>(values).map(([step, value]) => [
    `${prefix}${step}`,
    { [property]: value },
  ]);
  // Object.fromEntries loses the literal key names, so the cast restores them. The compiler does
  // not check it: a change to how the names are built above must be repeated in the Numbered type.
  return Object.fromEntries(entries) as Numbered<Prefix, Step, Property>;
}

/** A step is 4 units; a trailing "h" adds half a step. */
function spaced<const Prefix extends string, const Step extends string, const Property extends string>(
  prefix: Prefix,
  property: Property,
  steps: readonly Step[],
) {
  // parseInt stops at the "h", where Number would give NaN for the whole step. So "2h" becomes 2 *
  // 4 + 2 = 10, "0h" becomes 2 and "6" becomes 24. A step must begin with a digit.
  const values = steps.map((step) => [step, Number.parseInt(step, 10) * 4 + (step.endsWith('h') ? 2 : 0)]);
  // The numbers are final here; the general helper only names them and wraps them in the property.
  return numbered(prefix, property, Object.fromEntries(values) as Record<Step, number>);
}

/** Shared layout styles. Colours come from the theme. */
export const ns = {
  ...numbered('flex', 'flex', { '1': 1, '1h': 1.5, '2': 2, '2h': 2.5, '3': 3, '4': 4 }),

  ...spaced('p', 'padding', ['1', '2', '2h', '3', '4', '5', '6']),
  ...spaced('px', 'paddingHorizontal', ['1', '2', '3', '4', '5', '6']),
  ...spaced('py', 'paddingVertical', ['0h', '1', '2', '2h', '3', '4', '5', '6']),
  ...spaced('pt', 'paddingTop', ['1', '2', '3', '4', '5', '6']),
  ...spaced('pb', 'paddingBottom', ['1', '2', '3', '4', '5', '6']),
  ...spaced('pl', 'paddingLeft', ['1', '2', '3', '4']),
  ...spaced('pr', 'paddingRight', ['1', '2', '3', '4']),

  ...spaced('mt', 'marginTop', ['0h', '1', '1h', '2', '2h', '3', '3h', '4', '5', '6']),
  ...spaced('mb', 'marginBottom', ['1', '1h', '2', '2h', '3', '3h', '4', '5', '6', '8']),
  ...spaced('ml', 'marginLeft', ['1', '1h', '2', '2h', '3', '4']),
  ...spaced('mr', 'marginRight', ['1', '1h', '2', '2h', '3']),
  ...spaced('mx', 'marginHorizontal', ['1', '2', '3', '4', '5']),
  ...spaced('my', 'marginVertical', ['1', '2', '3', '4']),
  ...spaced('gap', 'gap', ['0h', '1', '1h', '2', '2h', '3', '4', '5', '6', '8']),

  row: { flexDirection: 'row' },
  rowCenter: { flexDirection: 'row', alignItems: 'center' },
  rowBetween: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  rowEnd: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  rowStart: { flexDirection: 'row', alignItems: 'flex-start' },
  rowWrap: { flexDirection: 'row', flexWrap: 'wrap' },
  rowCenterWrap: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },

  center: { alignItems: 'center', justifyContent: 'center' },
  itemsCenter: { alignItems: 'center' },
  itemsStart: { alignItems: 'flex-start' },
  itemsEnd: { alignItems: 'flex-end' },
  justifyCenter: { justifyContent: 'center' },
  justifyBetween: { justifyContent: 'space-between' },
  justifyEnd: { justifyContent: 'flex-end' },
  selfStart: { alignSelf: 'flex-start' },
  selfCenter: { alignSelf: 'center' },
  selfEnd: { alignSelf: 'flex-end' },

  absolute: { position: 'absolute' },
  relative: { position: 'relative' },
  inset0: { top: 0, left: 0, right: 0, bottom: 0 },
  overflowHidden: { overflow: 'hidden' },
  wFull: { width: '100%' },
  hFull: { height: '100%' },
  shrink0: { flexShrink: 0 },
  grow: { flexGrow: 1 },

  roundedSm: { borderRadius: 2 },
  rounded: { borderRadius: 4 },
  roundedMd: { borderRadius: 6 },
  roundedLg: { borderRadius: 8 },
  rounded10: { borderRadius: 10 },
  roundedXl: { borderRadius: 12 },
  rounded2xl: { borderRadius: 16 },
  rounded3xl: { borderRadius: 24 },
  roundedFull: { borderRadius: 9999 },

  border: { borderWidth: 1 },
  border2: { borderWidth: 2 },
  borderB: { borderBottomWidth: 1 },
  borderB2: { borderBottomWidth: 2 },
  borderT: { borderTopWidth: 1 },
  borderL: { borderLeftWidth: 1 },
  borderR: { borderRightWidth: 1 },

  ...numbered('text', 'fontSize', {
    '9': 9,
    '10': 10,
    '11': 11,
    Xs: 12,
    '13': 13,
    Sm: 14,
    '15': 15,
    Base: 16,
    '17': 17,
    Lg: 18,
    Xl: 20,
    '2xl': 24,
    '3xl': 30,
  }),
  fontNormal: { fontWeight: '400' },
  fontMedium: { fontWeight: '500' },
  fontSemibold: { fontWeight: '600' },
  fontBold: { fontWeight: '700' },
  textCenter: { textAlign: 'center' },
  textRight: { textAlign: 'right' },
  textLeft: { textAlign: 'left' },
  textUppercase: { textTransform: 'uppercase' },
  ...numbered('lh', 'lineHeight', { '16': 16, '18': 18, '20': 20 }),

  ...numbered('opacity', 'opacity', { '50': 0.5, '60': 0.6, '70': 0.7, '80': 0.8 }),
  ...numbered('z', 'zIndex', { '10': 10, '50': 50 }),

  shadowSm: shadows.sm,
  shadowMd: shadows.md,
  shadowLg: shadows.lg,

  flex1Center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  flex1Row: { flex: 1, flexDirection: 'row' },
  flex1RowCenter: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  wh28: { width: 28, height: 28 },
  wh40: { width: 40, height: 40 },
} as const;
