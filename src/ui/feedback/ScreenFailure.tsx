import { Screen } from '../layout/Screen';
import { ScreenHeader } from '../layout/ScreenHeader';
import { ErrorState } from './ErrorState';

interface ScreenFailureProps {
  text: string;
  onRetry: () => void;
  /** Adds a back button. */
  onLeave?: () => void;
}

/** Replaces a whole screen that could not be loaded or rendered. */
export const ScreenFailure = ({ text, onRetry, onLeave }: ScreenFailureProps) => (
  <Screen header={onLeave && <ScreenHeader onBack={onLeave} />}>
    <ErrorState text={text} onRetry={onRetry} />
  </Screen>
);
