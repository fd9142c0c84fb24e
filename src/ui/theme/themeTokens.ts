import { StyleSheet } from 'react-native';
import { colors } from './tokens';

const { primary, success, warning, info, danger, gray } = colors;

export type ThemeTokens = ReturnType<typeof computeTheme>;

/** Each token is a style with one colour property, so it can go straight into a style array. */
function computeTheme(isDark: boolean) {
  const background = (light: string, dark: string) => ({ backgroundColor: isDark ? dark : light });
  const text = (light: string, dark: string) => ({ color: isDark ? dark : light });
  const border = (light: string, dark: string) => ({ borderColor: isDark ? dark : light });

  return {
    bgScreen: background(gray[50], gray[900]),
    bgSurface: background('#ffffff', gray[800]),
    bgSurfaceSecondary: background(gray[100], gray[700]),
    bgSurfaceTertiary: background(gray[200], gray[600]),
    bgPrimary: background(primary[500], primary[500]),
    bgPrimary50: background(primary[50], primary[900]),
    /** For large areas, which the solid dark red would make look like an error. */
    bgPrimaryTint: background(primary[50], `${primary[900]}30`),
    /** The selected row of a menu, and the tile behind an icon. */
    bgHighlight: background(primary[50], 'rgba(238, 64, 60, 0.1)'),
    bgPrimary100: background(primary[100], primary[900]),
    bgDanger50: background(danger[50], 'rgba(127,29,29,0.3)'),
    bgSuccess50: background(success[50], 'rgba(21,128,61,0.3)'),
    bgWarning50: background(warning[50], 'rgba(146,64,14,0.3)'),
    bgInfo50: background(info[50], 'rgba(30,64,175,0.3)'),
    bgDanger: background(danger[500], danger[600]),
    bgSuccess: background(success[500], success[600]),
    bgOverlay: background('rgba(0,0,0,0.5)', 'rgba(0,0,0,0.7)'),
    bgBase: background('#ffffff', gray[900]),
    bgSurfaceSubtle: background(gray[50], gray[800]),
    textPrimary: text(gray[900], gray[50]),
    textSecondary: text(gray[600], gray[400]),
    textTertiary: text(gray[500], gray[500]),
    textMuted: text(gray[400], gray[500]),
    textSubtle: text(gray[500], gray[400]),
    textInverse: text('#ffffff', '#ffffff'),
    textHeading: text(gray[800], gray[100]),
    textAccent: text(primary[600], primary[400]),
    textAccentSecondary: text(primary[500], primary[500]),
    textDanger: text(danger[600], danger[500]),
    textSuccess: text(success[600], success[500]),
    textWarning: text(warning[600], warning[500]),
    textInfo: text(info[600], info[500]),
    borderDefault: border(gray[200], gray[700]),
    borderLight: border(gray[100], gray[800]),
    borderMedium: border(gray[300], gray[600]),
    borderAccent: border(primary[200], primary[800]),
    borderPrimary: border(primary[500], primary[500]),
    divider: background(gray[200], gray[700]),
  };
}

/**
 * In the browser a registered style is a CSS class, which is drawn faster than an inline style. Registering all tokens
 * would delay the start, so each is registered when it is first used.
 */
function registerWhenUsed(theme: ThemeTokens): ThemeTokens {
  const tokens = {} as ThemeTokens;
  for (const [name, style] of Object.entries(theme)) {
    const get = () => {
      const value = StyleSheet.create({ style }).style;
      Object.defineProperty(tokens, name, { value });
      return value;
    };
    Object.defineProperty(tokens, name, { get, configurable: true, enumerable: true });
  }
  return tokens;
}

// Computed once, so the tokens keep their identity between renders.
const LIGHT = registerWhenUsed(computeTheme(false));
const DARK = registerWhenUsed(computeTheme(true));

export const getTheme = (isDark?: boolean): ThemeTokens => (isDark ? DARK : LIGHT);
