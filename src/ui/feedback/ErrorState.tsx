/*
 * Shows a failure through the empty state and adds a retry button only when the caller can retry.
 */
import { Button } from '../controls/Button';
import { useBusyAction } from '../useBusyAction';
import { EmptyState } from './EmptyState';

interface ErrorStateProps {
  text: string;
  onRetry?: () => unknown;
}

/** Replaces content that failed to load. */
export function ErrorState({ text, onRetry }: ErrorStateProps) {
  // Hooks must run on every render, so this one is called even without `onRetry`; hence the
  // optional call.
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
