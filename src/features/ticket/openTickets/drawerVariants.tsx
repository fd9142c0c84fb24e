/*
 * Describes the open-tickets drawer for the sale, table list and end-of-day screens as plain
 * constants. OpenTicketsDrawer takes one of them and renders its Card and Placeholder as
 * components. They are defined at module level, so their identity is stable; components created
 * during a render would be mounted anew each time.
 */
import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import type { IconName } from '@/ui/icons/iconNames';
import { TicketListSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { SkeletonCard } from '@/ui/skeletons/skeletons';
import type { TicketCardProps } from './cardParts';
import { TicketCard } from './TicketCard';
import { UnpaidTicketCard } from './UnpaidTicketCard';

/** What differs between the screens that show the open-tickets drawer. */
export interface DrawerVariant {
  Card: ComponentType<TicketCardProps>;
  Placeholder: ComponentType<{ isTablet: boolean }>;
  closeMs?: number;
  /** Follows the number of open tickets. */
  notice: string;
  emptyIcon: IconName;
  /** Replaces the text of the empty list while a search text is entered. */
  noMatchText?: string;
  toNoteSubtitle: (ticket: OpenTicketSummary) => string;
}

export const SALE_VARIANT: DrawerVariant = {
  Card: TicketCard,
  Placeholder: () => (
    <View>
      {[0, 1, 2, 3].map((key) => (
        <SkeletonCard key={key} />
      ))}
    </View>
  ),
  notice: 'adet açık adisyonunuz bulunmaktadır.',
  emptyIcon: 'FileText',
  noMatchText: 'Arama kriterine uygun adisyon bulunamadı.',
  // T-7 without a table gives "T-7 - -".
  toNoteSubtitle: ({ ticketNumber, tableName }) => `${ticketNumber ?? ''} - ${tableName || '-'}`,
};

/**
 * The spread has to come first, so that the entries below it replace those of the sale variant.
 * Any later change to the other sale texts applies here too.
 */
export const TABLE_LIST_VARIANT: DrawerVariant = {
  ...SALE_VARIANT,
  Card: (card) => <TicketCard {...card} dateSign="◷ " />,
  Placeholder: TicketListSkeleton,
};

export const END_OF_DAY_VARIANT: DrawerVariant = {
  Card: UnpaidTicketCard,
  Placeholder: TicketListSkeleton,
  closeMs: 300,
  notice: 'adet açık adisyonunuz bulunmaktadır. Adisyonu kapatmak için ödeme almanız gerekmektedir.',
  emptyIcon: 'Inbox',
  // Unlike the sale subtitle, this leaves the table part out if there is none: "#T-7 - IŞIK 5" or
  // just "#T-7".
  toNoteSubtitle: ({ ticketNumber, tableName }) =>
    `#${ticketNumber ?? ''}${tableName ? ` - ${tableName}` : ''}`,
};
