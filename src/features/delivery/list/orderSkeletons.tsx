import { memo } from 'react';
import { bar, box, square, twoLines } from '@/ui/skeletons/skeletonParts';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { columns } from './orderColumns';
import { cardFrame } from './PackageOrderCard';

/**
 * Takes no props, so memo keeps it from rendering again with its parent.
 */
export const OrderRowSkeleton = memo(function OrderRowSkeleton() {
  // The boxes follow the cells of the real row, and their percentages refer to the column around
  // them.
  return box(
    [columns.row, useThemeTokens().bgSurface],
    box(columns.platform, bar(3, 40), box([ns.flex1, ns.itemsCenter, ns.gap1], bar(60, 18), bar(70, 10))),
    box(columns.customer, bar('70%', 13), bar('50%', 11)),
    box(columns.address, bar('85%', 11), bar('60%', 11)),
    box(columns.amount, bar('55%', 14), bar('40%', 10)),
    box(columns.status, bar(36, 32, 6), bar(60, 32, 6)),
  );
});

export const OrderCardSkeleton = memo(function OrderCardSkeleton() {
  const theme = useThemeTokens();
  // A placeholder has no status, so the left edge is a neutral grey: 600 on the dark scheme and
  // 300 on the light one. The hook inside the index still runs on every render, as hooks must.
  const stripe = { borderLeftColor: colors.gray[useIsDark() ? 600 : 300] };
  return box(
    [cardFrame, theme.bgSurface, theme.borderDefault, stripe],
    box(ns.rowBetween, box([ns.rowCenter, ns.gap1h], bar(70, 22, 11), bar(60, 20, 10)), bar(55, 12)),
    bar('55%', 15),
    bar('40%', 12),
    bar('75%', 12),
    box(
      [ns.rowCenter, ns.gap1h, ns.pt2, ns.borderT, theme.borderDefault],
      twoLines([80, 16], [50, 11]),
      square(36, 6),
      bar(70, 36, 6),
    ),
  );
});
