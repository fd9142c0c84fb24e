/*
 * Maps each log level to the icon and colours used by the entry cards and the toolbar's chips,
 * with one value per colour scheme.
 */
import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';

type ByScheme = { light: string; dark: string };

interface LevelStyle {
  icon: IconName;
  color: ByScheme;
  /** Replaces `color` on the toolbar's chip, whose background is grey. */
  chipColor?: ByScheme;
  background: ByScheme;
}

/**
 * Shared by `debug` and by the fallback for unknown levels.
 */
const GRAY = {
  color: { light: colors.gray[500], dark: colors.gray[400] },
  chipColor: { light: colors.gray[600], dark: colors.gray[400] },
  background: { light: colors.gray[100], dark: 'rgba(156,163,175,0.2)' },
};

/** In the order of the toolbar's chips. */
export const LEVEL_STYLES: Record<string, LevelStyle> = {
  info: {
    icon: 'Info',
    color: { light: '#1565c0', dark: '#64b5f6' },
    background: { light: '#e3f2fd', dark: 'rgba(21,101,192,0.2)' },
  },
  warn: {
    icon: 'AlertTriangle',
    color: { light: '#c2410c', dark: '#ffb74d' },
    background: { light: '#fff3e0', dark: 'rgba(230,81,0,0.2)' },
  },
  error: {
    icon: 'CircleX',
    color: { light: '#c62828', dark: '#ef9a9a' },
    background: { light: '#ffebee', dark: 'rgba(198,40,40,0.2)' },
  },
  debug: { icon: 'Bug', ...GRAY },
};

/**
 * A level missing from the table, such as "trace", gets the Info icon in grey instead of
 * `undefined`, which callers would fail to destructure. It gets no chip, since those are built
 * from the table.
 */
export const styleOfLevel = (level: string): LevelStyle => LEVEL_STYLES[level] ?? { icon: 'Info', ...GRAY };
