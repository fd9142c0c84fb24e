export { ns } from './atomicStyles';
export { getTheme, type ThemeTokens } from './themeTokens';
export {
  borderRadius,
  breakpoints,
  colors,
  darkTheme,
  fontSize,
  lightTheme,
  shadows,
  spacing,
} from './tokens';
