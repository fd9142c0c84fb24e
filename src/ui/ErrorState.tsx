/*
 * Shows a failure text in an EmptyState and offers a retry button if the caller passes onRetry.
 */
import { Button } from './Button';
import { EmptyState } from './EmptyState';
import { useBusyAction } from './useBusyAction';

interface ErrorStateProps {
  text: string;
  onRetry?: () => unknown;
}

/** Stands where something would be that could not be loaded. */
export function ErrorState({ text, onRetry }: ErrorStateProps) {
  // Hooks must run on every render, so this one is called without onRetry too; the optional call
  // covers that case.
  const retry = useBusyAction(() => onRetry?.());
  return (
    <EmptyState icon="AlertCircle" isFailure title={text}>
      {onRetry ? (
        <Button
          kind="secondary"
          icon="RefreshCw"
          text="Tekrar Dene"
          isBusy={retry.isBusy}
          onPress={retry.run}
        />
      ) : null}
    </EmptyState>
  );
}
