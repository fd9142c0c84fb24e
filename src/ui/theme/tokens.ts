/** Types a scale by its steps, so using a missing step is a compile error. */
const scale = <Step extends number>(steps: Record<Step, string>): Readonly<Record<Step, string>> => steps;

/**
 * The scales differ in length: success and danger have just 50, 100, 500, 600 and 700, while
 * primary and gray have all ten steps. Keep primary[900] in six-digit form, because themeTokens.ts
 * appends two hex digits to it for transparency.
 */
export const colors = {
  primary: scale({
    50: '#fef2f2',
    100: '#fee2e2',
    200: '#fecaca',
    300: '#fca5a5',
    400: '#f87171',
    500: '#ee403c',
    600: '#dc2626',
    700: '#a52019',
    800: '#891a15',
    900: '#6f1510',
  }),
  secondary: scale({
    50: '#f8fafc',
    100: '#f1f5f9',
    200: '#e2e8f0',
    300: '#cbd5e1',
    400: '#94a3b8',
    500: '#64748b',
    600: '#475569',
    700: '#334155',
    800: '#1e293b',
    900: '#0f172a',
  }),
  orange: scale({
    50: '#fff7ed',
    100: '#ffedd5',
    200: '#fed7aa',
    300: '#fdba74',
    400: '#fb923c',
    500: '#f97316',
    600: '#ea580c',
    700: '#c2410c',
    800: '#9a3412',
    900: '#7c2d12',
  }),
  success: scale({ 50: '#f0fdf4', 100: '#dcfce7', 500: '#22c55e', 600: '#16a34a', 700: '#15803d' }),
  warning: scale({
    50: '#fffbeb',
    100: '#fef3c7',
    200: '#fde68a',
    400: '#fbbf24',
    500: '#f59e0b',
    600: '#d97706',
    700: '#b45309',
    800: '#92400e',
  }),
  info: scale({
    50: '#eff6ff',
    100: '#dbeafe',
    200: '#bfdbfe',
    500: '#3b82f6',
    600: '#2563eb',
    700: '#1d4ed8',
    800: '#1e40af',
  }),
  danger: scale({ 50: '#fef2f2', 100: '#fee2e2', 500: '#ef4444', 600: '#dc2626', 700: '#b91c1c' }),
  gray: scale({
    50: '#fafafa',
    100: '#f5f5f5',
    200: '#e5e5e5',
    300: '#d4d4d4',
    400: '#a3a3a3',
    500: '#737373',
    600: '#525252',
    700: '#404040',
    800: '#262626',
    900: '#171717',
  }),
};

/**
 * The same 4-unit grid as the steps in atomicStyles.ts: md is 16, which is step 4 there.
 */
export const spacing = { xs: 4, sm: 8, md: 16, lg: 24, xl: 32, '2xl': 48, '3xl': 64 };
export const fontSize = { xs: 12, sm: 14, base: 16, lg: 18, xl: 20, '2xl': 24, '3xl': 30, '4xl': 36 };
/**
 * These names do not match the rounded styles in atomicStyles.ts: sm is 4 here, but roundedSm is
 * 2.
 */
export const borderRadius = { none: 0, sm: 4, md: 8, lg: 12, xl: 16, full: 9999 };
/**
 * Minimum widths; useDeviceType.ts keeps its own 768 for tablets.
 */
export const breakpoints = { sm: 640, md: 768, lg: 1024, xl: 1280, '2xl': 1536 };

// Real shadows drop frames on slow terminals, so all three are a thin outline.
const outline = { borderWidth: 1, borderColor: '#E5E7EB' };
/**
 * One object under three names, so a change to it shows at every level.
 */
export const shadows = { sm: outline, md: outline, lg: outline };

/**
 * Plain colour strings, unlike the style objects that getTheme returns.
 */
export const lightTheme = {
  background: colors.gray[50],
  surface: '#ffffff',
  text: colors.gray[900],
  textSecondary: colors.gray[600],
  border: colors.gray[200],
  primary: colors.primary[500],
  primaryText: '#ffffff',
};

/**
 * The type makes the compiler demand the same keys as in the light theme.
 */
export const darkTheme: typeof lightTheme = {
  background: colors.gray[900],
  surface: colors.gray[800],
  text: colors.gray[50],
  textSecondary: colors.gray[400],
  border: colors.gray[700],
  primary: colors.primary[500],
  primaryText: '#ffffff',
};
