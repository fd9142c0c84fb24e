import { type ComponentType, lazy, Suspense } from 'react';
import { comingScreen } from './ComingScreen';
import { FocusGuard } from './FocusGuard';
import { LazyFallback } from './LazyFallback';
import { ROUTES, type RouteName } from './routes';

export const screenOf = (name: RouteName): ComponentType => ROUTES[name].screen ?? comingScreen(name);

/** Its code is loaded when the route is first in front, and then stays. */
export function lazyScreen(name: RouteName): ComponentType {
  const load = ROUTES[name].load ?? (async () => comingScreen(name));
  const Screen = lazy(async () => ({ default: await load() }));
  return () => (
    <FocusGuard fallback={<LazyFallback />}>
      <Suspense fallback={<LazyFallback />}>
        <Screen />
      </Suspense>
    </FocusGuard>
  );
}
