/*
 * Draws placeholder lists for transactions and customers, either as table rows or as cards. A
 * component defines both shapes as local functions, picks one by its prop, and lets repeat call it
 * count times. The choice comes from the caller, as the device type is not read here.
 */
import { memo } from 'react';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { bar, box, card, repeat } from './skeletonParts';

/**
 * Used as one entry of a larger style array; React Native flattens nested style arrays.
 */
const ROW = [ns.rowCenter, ns.px4, ns.py4, ns.gap2, ns.borderB];
const CARD = [ns.mx3, ns.mb2, ns.gap2h];

export const TransactionListSkeleton = memo(
  ({ count = 6, variant = 'table' }: { count?: number; variant?: 'table' | 'card' }) => {
    const theme = useThemeTokens();
    const row = () =>
      box(
        [ROW, theme.borderDefault],
        ...[1, 2, 1].map((flex) => box({ flex }, bar('70%', 14))),
        box([ns.flex1, ns.itemsEnd], bar('60%', 14)),
      );
    const movementCard = () =>
      card(theme, CARD, box([ns.row, ns.gap2], bar(80, 14), bar(60, 14)), bar('65%', 12), bar('45%', 12));
    return box({}, ...repeat(count, variant === 'card' ? movementCard : row));
  },
);

export const CustomerListSkeleton = memo(
  ({ count = 5, isTablet = true }: { count?: number; isTablet?: boolean }) => {
    const theme = useThemeTokens();
    // The flex shares 3, 2.5, 2.5 and 2 add up to 10, so the first text cell gets 30% of the width
    // left beside the square.
    const row = () =>
      box(
        [ROW, theme.borderDefault],
        bar(22, 22, 11),
        box({ flex: 3 }, bar('70%', 14)),
        ...[2.5, 2.5, 2].map((flex) => box([{ flex }, ns.itemsEnd], bar('70%', 14))),
      );
    const customerCard = () =>
      card(
        theme,
        [CARD, ns.rowCenter],
        bar(22, 22, 11),
        box([ns.flex1, ns.gap2], bar('60%', 14), box(ns.rowBetween, bar('40%', 12), bar('25%', 12))),
      );
    return box({}, ...repeat(count, isTablet ? row : customerCard));
  },
);
