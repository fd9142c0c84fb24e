import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import { comingScreen } from './ComingScreen';
import { ROUTES, type RouteName } from './routes';

/** The component that a navigator renders for a route. */
export function screenOf(name: RouteName): ComponentType {
  const { load } = ROUTES[name];
  return load ? lateScreen(load) : comingScreen(name);
}

function lateScreen(load: () => Promise<ComponentType>): ComponentType {
  const Screen = lateComponent(load);
  return function LateScreen() {
    const navigation = useNavigation();
    return <Screen onLeave={navigation.goBack} />;
  };
}
