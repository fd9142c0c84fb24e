/*
 * Turns an order status into a badge with a Turkish label and colours that suit the light or dark
 * scheme. The label and the colours come from separate lookups, each with its own fallback.
 */
import { Badge } from '@/ui/feedback/Badge';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { colors } from '@/ui/theme/tokens';

/**
 * Readers unpack each pair by position, background before text, so swapping the two would invert
 * the badge.
 */
type BadgeColors = Record<'light' | 'dark', [background: string, text: string]>;

export const ORDER_STATUS_LABELS: Record<string, string> = {
  pending: 'Bekliyor',
  preparing: 'Hazırlanıyor',
  ready: 'Hazır',
  completed: 'Tamamlandı',
  cancelled: 'İptal',
};

export const ORDER_STATUS_COLORS: Record<string, BadgeColors> = {
  pending: { light: ['#fef9c3', '#854d0e'], dark: ['#854d0e', '#fef08a'] },
  preparing: { light: ['#dbeafe', '#1e40af'], dark: ['#1e3a5f', '#93c5fd'] },
  ready: { light: ['#dcfce7', '#166534'], dark: ['#14532d', '#86efac'] },
  completed: { light: ['#f3f4f6', '#374151'], dark: ['#374151', '#d1d5db'] },
  cancelled: { light: ['#fee2e2', '#991b1b'], dark: ['#7f1d1d', '#fca5a5'] },
};

const NEUTRAL: BadgeColors = {
  light: [colors.gray[100], colors.gray[600]],
  dark: [colors.gray[700], colors.gray[300]],
};

/** An unknown status shows its own text. */
export function OrderStatusBadge({ status }: { status: string }) {
  // The scheme hook sits outside the `??`, so it runs on every render, whether the status is known
  // or not.
  const [background, text] = (ORDER_STATUS_COLORS[status] ?? NEUTRAL)[useIsDark() ? 'dark' : 'light'];
  return <Badge text={ORDER_STATUS_LABELS[status] ?? status} color={text} backgroundColor={background} />;
}
