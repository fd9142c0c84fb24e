/*
 * Builds the colour sets for the icons of figure cards and picks the fill of total rows by colour
 * scheme.
 */
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { colors } from '@/ui/theme/tokens';

/**
 * `rgb` is the bare channel list, since it is pasted into `rgba()`: '34, 197, 94' becomes
 * `rgba(34, 197, 94, 0.15)`.
 */
const tint = (scale: Record<50 | 500, string>, rgb: string) => ({
  iconColor: scale[500],
  iconBgColor: scale[50],
  iconBgColorDark: `rgba(${rgb}, 0.15)`,
});

/** Icon colours of a figure card: `<DetailCardInner {...TINTS.success} />`. */
export const TINTS = {
  primary: tint(colors.primary, '238, 64, 60'),
  success: tint(colors.success, '34, 197, 94'),
  info: tint(colors.info, '59, 130, 246'),
  warning: tint(colors.warning, '245, 158, 11'),
  danger: tint(colors.danger, '239, 68, 68'),
  gray: tint(colors.gray, '107, 114, 128'),
};

/**
 * Kept outside the hook so that renders in the same scheme get the same object.
 */
const TOTAL_LIGHT = { backgroundColor: colors.primary[50] };
const TOTAL_DARK = { backgroundColor: 'rgba(238, 64, 60, 0.08)' };

/** The background of a total row. */
export const useTotalFill = () => (useIsDark() ? TOTAL_DARK : TOTAL_LIGHT);
