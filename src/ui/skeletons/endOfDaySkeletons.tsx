/*
 * Draws placeholders for a sidebar, an action bar and lists of cycles, tickets and payment types.
 * The lists take a count and hand a local row or card function to repeat. Components that style a
 * divider, card or border read the theme themselves; the bars fetch their own fill.
 */
import { memo } from 'react';
import { ns, type ThemeTokens } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { bar, box, card, repeat } from './skeletonParts';

interface ListProps {
  count?: number;
}

export const SidebarSkeleton = memo(() => {
  const theme = useThemeTokens();
  return box(
    ns.gap2h,
    bar('80%', 16),
    bar('60%', 16),
    bar('40%', 12),
    divider(theme),
    bar('80%', 16),
    bar('60%', 16),
  );
});

export const ActionBarSkeleton = memo(() =>
  box([ns.row, ns.gap3, ns.py1], bar(144, 40, 10), bar(144, 40, 10)),
);

export const CycleListSkeleton = memo(({ count = 6 }: ListProps) => {
  const theme = useThemeTokens();
  // The fixed height keeps rows equal whatever their bars measure. The empty box at the end
  // reserves a last column without a bar.
  const row = () =>
    box(
      [ns.rowCenter, ns.px4, theme.borderDefault, { height: 55, borderTopWidth: 1 }],
      ...[3, 4, 4].map((flex) => box({ flex }, bar('80%', 14))),
      box(ns.flex1),
    );
  return box({}, ...repeat(count, row));
});

export const CycleCardSkeleton = memo(({ count = 4 }: ListProps) => {
  const theme = useThemeTokens();
  const cycleCard = () =>
    card(
      theme,
      ns.gap2h,
      bar('40%', 14),
      bar('60%', 14),
      divider(theme),
      bar('40%', 14),
      bar('60%', 14),
      divider(theme),
      bar('50%', 14),
      bar('45%', 14),
    );
  return box(ns.gap3, ...repeat(count, cycleCard));
});

export const TicketListSkeleton = memo(
  ({ count = 4, isTablet = true }: ListProps & { isTablet?: boolean }) => {
    const theme = useThemeTokens();
    // This padding replaces the default of card, which applies the caller's style last.
    const ticketCard = () =>
      card(
        theme,
        [ns.gap2, { padding: isTablet ? 14 : 12 }],
        box(ns.rowBetween, bar(80, 16), bar(60, 16)),
        bar('65%', 12),
        bar('55%', 12),
        bar('45%', 12),
        bar('50%', 12),
        divider(theme),
        bar('100%', 38, 8),
      );
    return box(ns.gap3, ...repeat(count, ticketCard));
  },
);

export const PaymentTypesSkeleton = memo(({ count = 3 }: ListProps) =>
  box(ns.gap4, ...repeat(count, () => box(ns.gap2, bar('30%', 12), bar('100%', 48, 10)))),
);

/**
 * A one pixel high line. The constant is declared after its users, so it may be called while
 * rendering but not while the module loads.
 */
const divider = (theme: ThemeTokens) => box([theme.divider, ns.my1, { height: 1 }]);
