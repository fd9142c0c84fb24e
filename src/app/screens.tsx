import { useNavigation } from '@react-navigation/native';
import { type ComponentType, useEffect, useReducer } from 'react';
import { getAlertService } from '../core/ports/alertService';
import { comingScreen } from './ComingScreen';
import { FocusGuard } from './FocusGuard';
import { LazyFallback } from './LazyFallback';
import { ROUTES, type RouteName } from './routes';

export const screenOf = (name: RouteName): ComponentType => ROUTES[name].screen ?? comingScreen(name);

/** Its code is loaded when the route is first in front, and then stays. */
export const lazyScreen = (name: RouteName): ComponentType => {
  const LazyScreen = () => (
    <FocusGuard fallback={<LazyFallback />}>
      <LoadedScreen name={name} />
    </FocusGuard>
  );
  return LazyScreen;
};

const loadedScreens = new Map<RouteName, ComponentType>();

const loadScreen = async (name: RouteName) =>
  loadedScreens.set(name, (await ROUTES[name].load?.()) ?? screenOf(name));

function LoadedScreen({ name }: { name: RouteName }) {
  const navigation = useNavigation();
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const Screen = loadedScreens.get(name);

  useEffect(() => {
    if (loadedScreens.has(name)) return;
    let isInFront = true;
    const leave = () => {
      if (!isInFront) return;
      // In a browser the code comes over the network; the next visit tries again.
      getAlertService().error('Sayfa yüklenemedi. İnternet bağlantınızı kontrol edip tekrar deneyin.');
      navigation.goBack();
    };
    loadScreen(name).then(redraw, leave);
    return () => {
      isInFront = false;
    };
  }, [name, navigation]);

  return Screen ? <Screen /> : <LazyFallback />;
}
