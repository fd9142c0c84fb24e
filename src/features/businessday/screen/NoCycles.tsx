import { reloadWorkPeriods } from '@/data/workPeriods/workPeriodQueries';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import type { EndOfDayLayoutProps } from './layoutProps';

/** Takes the place of the rows if there are none or they could not be read. */
export const NoCycles = ({ listError }: Pick<EndOfDayLayoutProps, 'listError'>) =>
  listError ? (
    <ErrorState text={listError.message} onRetry={reloadWorkPeriods} />
  ) : (
    <EmptyState title="Henüz kayıt bulunmamaktadır." />
  );
