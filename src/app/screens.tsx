import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { comingScreen } from './ComingScreen';
import { FocusGuard } from './FocusGuard';
import { LazyFallback } from './LazyFallback';
import { lateComponent } from './lateComponent';
import { ROUTES, type RouteName } from './routes';

export const screenOf = (name: RouteName): ComponentType => ROUTES[name].screen ?? comingScreen(name);

/** Its code is loaded when the route is first in front, and then stays. */
export const lazyScreen = (name: RouteName): ComponentType => {
  const Screen = lateComponent(async () => (await ROUTES[name].load?.()) ?? screenOf(name));
  return function LazyScreen() {
    const navigation = useNavigation();
    return (
      <FocusGuard fallback={<LazyFallback />}>
        <Screen onLeave={navigation.goBack} />
      </FocusGuard>
    );
  };
};
