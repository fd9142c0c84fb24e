/*
 * Shows an empty state with the given message or a general Turkish one.
 */
import { memo } from 'react';
import { EmptyState } from '@/ui/feedback/EmptyState';

export const EmptyStateInner = memo(({ message = 'Gösterilecek veri bulunamadı' }: { message?: string }) => (
  <EmptyState icon="FileX" title={message} />
));
EmptyStateInner.displayName = 'EmptyStateInner';
