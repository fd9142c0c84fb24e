import { useColorScheme } from 'react-native';
import { getTheme } from './themeTokens';

/** The tokens of the scheme in force. */
export const useThemeTokens = () => getTheme(useColorScheme() === 'dark');
