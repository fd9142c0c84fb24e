import { memo } from 'react';
import { useWindowDimensions, type ViewStyle } from 'react-native';
import { bar, bars, box, square } from '@/ui/skeletons/skeletonParts';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { CARD_GAP, getCardMinHeight, LEFT_COLUMN, RIGHT_COLUMN } from './homeLayout';

const GAP = { gap: CARD_GAP };

function HomeSkeletonInner({ variant = 'tablet' }: { variant?: 'tablet' | 'mobile' }) {
  const theme = useThemeTokens();
  const isTablet = variant !== 'mobile';
  const minHeight = getCardMinHeight(useWindowDimensions().width, isTablet);
  const card = { ...theme.bgSurface, ...theme.borderDefault, minHeight };
  return isTablet ? tablet({ ...card, borderRadius: 28 }) : phone({ ...card, borderRadius: 20 });
}

export default memo(HomeSkeletonInner);

const tablet = (card: ViewStyle) =>
  box(
    [ns.flex1Row, ns.overflowHidden],
    box(
      [LEFT_COLUMN, ns.itemsCenter, ns.p6, ns.mt2, GAP],
      bar(180, 65, 8),
      dateLine([100, 60, 90], 14),
      bar(120, 12),
      bar('100%', 44, 12),
      bar('100%', 52, 12),
      bar(160, 48, 12),
      bar('70%', 36, 12),
    ),
    box(
      RIGHT_COLUMN,
      header(140, 36),
      box([ns.flex1, ns.justifyCenter, ns.px6], menu(card, [80, 60, 75, 70], 16)),
    ),
  );

const phone = (card: ViewStyle) =>
  box(
    [ns.flex1, ns.overflowHidden],
    header(120, 32),
    box(
      [ns.itemsCenter, ns.px4, GAP],
      bar(120, 44, 8),
      dateLine([80, 50, 70], 12),
      bar(100, 10),
      menu(card, [70, 50, 65, 60], 14),
      bar('100%', 44, 12),
      bar('60%', 32, 12),
    ),
  );

const dateLine = (widths: number[], height: number) => box([ns.row, ns.gap2], ...bars(widths, height, 4));

function header(chipWidth: number, size: number) {
  const circle = square(size, size / 2);
  return box(
    [ns.rowBetween, ns.px4, ns.py3],
    bar(chipWidth, size, size / 2),
    box([ns.row, ns.gap2], circle, circle, circle),
  );
}

function menu(card: ViewStyle, labelWidths: number[], labelHeight: number) {
  const cards = labelWidths.map((width) =>
    box([ns.flex1Center, ns.border, ns.gap3, card], square(60, 12), bar(width, labelHeight)),
  );
  return box(
    [ns.wFull, GAP],
    box([ns.row, GAP], ...cards.slice(0, 2)),
    box([ns.row, GAP], ...cards.slice(2)),
  );
}
