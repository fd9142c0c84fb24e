import {
  Component,
  createContext,
  type EffectCallback,
  type ErrorInfo,
  type ReactElement,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
} from 'react';
import { log } from '@/core/log/logService';
import { ScreenFailure } from '../feedback/ScreenFailure';

interface ScreenBoundaryProps {
  /** Identifies the screen in the log. */
  name: string;
  onLeave?: () => void;
  children: ReactNode;
}

const BoundaryContext = createContext<ScreenBoundary | null>(null);

/** Confines a render error to one screen: logs it and offers to render the screen again. */
export class ScreenBoundary extends Component<ScreenBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };
  /** The cleanups of `useScreenVisit` that a failure has postponed, by key. */
  readonly postponed = new Map<string, ReturnType<EffectCallback>>();

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    log('Screen', 'error', `${this.props.name} ekranı çizilemedi`, {
      error,
      stack: error instanceof Error ? error.stack?.slice(0, 2000) : undefined,
      componentStack: componentStack?.slice(0, 2000),
    });
  }

  override componentWillUnmount() {
    for (const cleanup of this.postponed.values()) cleanup?.();
    this.postponed.clear();
  }

  override render() {
    if (!this.state.hasFailed) return <BoundaryContext value={this}>{this.props.children}</BoundaryContext>;
    return (
      <ScreenFailure
        text="Bu ekranda beklenmeyen bir hata oluştu."
        onRetry={() => this.setState({ hasFailed: false })}
        onLeave={this.props.onLeave}
      />
    );
  }
}

interface ScreenLayoutProps {
  route: { name: string };
  navigation: { canGoBack(): boolean; goBack(): void };
  children: ReactNode;
}

/** A navigator's `screenLayout`: gives each of its screens a boundary. */
export const screenBoundaryLayout = ({ route, navigation, children }: ScreenLayoutProps): ReactElement => (
  <ScreenBoundary name={route.name} onLeave={navigation.canGoBack() ? navigation.goBack : undefined}>
    {children}
  </ScreenBoundary>
);

/**
 * A mount effect that ignores the unmount and remount caused by the screen's error boundary, so that
 * "Tekrar Dene" keeps the work in progress. `start` runs when the user opens the screen; the cleanup it
 * returns runs when the user leaves, also from the error view. `key` must be unique within the screen.
 */
export function useScreenVisit(key: string, start: EffectCallback): void {
  const boundary = useContext(BoundaryContext);
  const startVisit = useEffectEvent(start);
  useEffect(() => {
    const cleanup = boundary?.postponed.has(key) ? boundary.postponed.get(key) : startVisit();
    boundary?.postponed.delete(key);
    return () => {
      if (boundary?.state.hasFailed) boundary.postponed.set(key, cleanup);
      else cleanup?.();
    };
  }, [boundary, key]);
}
