/*
 * Loads a component's code on demand and keeps it in Loaded, which preload and the mounted copies
 * share, so a component preloaded in time renders at once without the fallback.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { ScreenFailure } from '@/ui/feedback/ScreenFailure';
import { LazyFallback } from './LazyFallback';

interface LateProps {
  /** Offered as a back button when the code fails to load. */
  onLeave?: () => void;
}

/** Like `React.lazy`, but with `preload` and a retry after a failed load. */
export function lateComponent(load: () => Promise<ComponentType>) {
  let Loaded: ComponentType | null = null;
  const preload = async () => {
    // A rejected load leaves Loaded null, so the next call runs load again.
    Loaded ??= await load();
  };

  function Late({ onLeave }: LateProps) {
    const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(Loaded ? 'loaded' : 'loading');
    useEffect(() => {
      // A retry moves the state from failed back to loading, which runs this effect again.
      if (state !== 'loading') return;
      let isShown = true;
      // After an unmount, the late result is dropped instead of setting state.
      const settle = (outcome: 'loaded' | 'failed') => () => {
        if (isShown) setState(outcome);
      };
      preload().then(settle('loaded'), settle('failed'));
      return () => {
        isShown = false;
      };
    }, [state]);

    if (Loaded) return <Loaded />;
    if (state === 'loading') return <LazyFallback />;
    return (
      <ScreenFailure
        text="Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin."
        onRetry={() => setState('loading')}
        onLeave={onLeave}
      />
    );
  }

  return Object.assign(Late, { preload });
}
