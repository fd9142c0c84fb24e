import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { LazyFallback } from './LazyFallback';

interface LateProps {
  /** Where to go when the code cannot be loaded. */
  onLeave?: () => void;
}

/** A component whose code is loaded when it is first shown, or before with `preload`, and then stays. */
export function lateComponent(load: () => Promise<ComponentType>) {
  let Loaded: ComponentType | null = null;
  const preload = async () => {
    Loaded ??= await load();
  };

  function Late({ onLeave }: LateProps) {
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

    if (Loaded) return <Loaded />;
    if (state === 'loading') return <LazyFallback />;
    return <LoadFailure onRetry={() => setState('loading')} onLeave={onLeave} />;
  }

  return Object.assign(Late, { preload });
}

/** In a browser the code comes over the network. */
function LoadFailure({ onRetry, onLeave }: LateProps & { onRetry: () => void }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.flex1, theme.bgScreen]}>
      <ErrorState text="Sayfa yüklenemedi. İnternet bağlantınızı kontrol edin." onRetry={onRetry} />
      {onLeave && (
        <Button
          kind="secondary"
          icon="ArrowLeft"
          text="Geri"
          onPress={onLeave}
          style={[ns.selfCenter, ns.mb6]}
        />
      )}
    </View>
  );
}
