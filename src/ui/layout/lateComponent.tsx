import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';
import { log } from '@/core/log/logService';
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
    const [isLoading, setLoading] = useState(!Loaded);
    const [failure, setFailure] = useState('');
    useEffect(() => {
      if (!isLoading) return;
      let isShown = true;
      preload()
        .catch((error) => {
          log('UI', 'error', 'Sayfa yüklenemedi', { error: String(error), stack: error?.stack });
          if (isShown) setFailure(failureText(error));
        })
        .finally(() => isShown && setLoading(false));
      return () => {
        isShown = false;
      };
    }, [isLoading]);

    if (Loaded) return <Loaded {...props} />;
    if (isLoading) return <Loading />;
    return <Failure text={failure} onRetry={() => setLoading(true)} onLeave={props.onLeave} />;
  }

  return Object.assign(Late, { preload });
}

/** The bundler's name for the error of a download. Any other error comes from the page's own code. */
const failureText = (error: { name?: string } | undefined): string =>
  error?.name === 'AsyncRequireError'
    ? 'Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin.'
    : 'Sayfa yüklenemedi.';
