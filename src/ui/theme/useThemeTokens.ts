/*
 * Gives a component the shared token set for the current scheme.
 */
import { useIsDark } from './DarkSchemeContext';
import { getTheme } from './themeTokens';

export const useThemeTokens = () => getTheme(useIsDark());
