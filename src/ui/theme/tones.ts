import { useIsDark } from './DarkSchemeContext';
import { getTheme } from './themeTokens';
import { colors } from './tokens';

export type Tone = keyof ReturnType<typeof computeTones>;

/** Text and icon colours by meaning. The coloured tones meet WCAG AA on plain surfaces and on their own tint. */
export const getTones = (isDark: boolean) => (isDark ? DARK : LIGHT);

export const useTones = () => getTones(useIsDark());

function computeTones(isDark: boolean) {
  const theme = getTheme(isDark);
  const red = isDark ? colors.primary[300] : colors.danger[700];
  return {
    default: theme.textPrimary.color,
    secondary: theme.textSecondary.color,
    subtle: theme.textSubtle.color,
    inverse: theme.textInverse.color,
    accent: red,
    danger: red,
    success: isDark ? colors.success[500] : colors.success[700],
    warning: isDark ? colors.warning[400] : colors.warning[700],
    info: isDark ? colors.info[200] : colors.info[700],
  };
}

const LIGHT = computeTones(false);
const DARK = computeTones(true);
