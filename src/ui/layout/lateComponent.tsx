import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';
import { ScreenFailure } from '../feedback/ScreenFailure';
import { LazyFallback } from './LazyFallback';

interface LateProps {
  /** Offered as a back button when the code fails to load. */
  onLeave?: () => void;
}

/** Shown in place of the component. The defaults fill a screen. */
interface Placeholders {
  Loading: ComponentType;
  Failure: ComponentType<ComponentProps<typeof ScreenFailure>>;
}

/** Like `React.lazy`, but with `preload` and a retry after a failed load. */
export function lateComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { Loading, Failure }: Placeholders = { Loading: LazyFallback, Failure: ScreenFailure },
) {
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
    if (state === 'loading') return <Loading />;
    return (
      <Failure
        text="Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin."
        onRetry={() => setState('loading')}
        onLeave={props.onLeave}
      />
    );
  }

  return Object.assign(Late, { preload });
}
