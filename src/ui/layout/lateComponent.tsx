import { type ComponentType, useEffect, useState } from 'react';
import { ScreenFailure } from '../feedback/ScreenFailure';
import { LazyFallback } from './LazyFallback';

interface LateProps {
  /** Offered as a back button when the code fails to load. */
  onLeave?: () => void;
}

/** Like `React.lazy`, but with `preload` and a retry after a failed load. */
export function lateComponent<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let Loaded: ComponentType<Props> | null = null;
  const preload = async () => {
    Loaded ??= await load();
  };

  function Late(props: Props & LateProps) {
    const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(Loaded ? 'loaded' : 'loading');
    useEffect(() => {
      if (state !== 'loading') return;
      let isShown = true;
      const settle = (outcome: 'loaded' | 'failed') => () => {
        if (isShown) setState(outcome);
      };
      preload().then(settle('loaded'), settle('failed'));
      return () => {
        isShown = false;
      };
    }, [state]);

    if (Loaded) return <Loaded {...props} />;
    if (state === 'loading') return <LazyFallback />;
    return (
      <ScreenFailure
        text="Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin."
        onRetry={() => setState('loading')}
        onLeave={props.onLeave}
      />
    );
  }

  return Object.assign(Late, { preload });
}
