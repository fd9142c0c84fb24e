/*
 * Picks the component for a route from its ROUTES entry and gives late ones a way back if their
 * code fails to load.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { comingScreen } from './ComingScreen';
import { lateComponent } from './lateComponent';
import { ROUTES, type RouteName } from './routes';

/** What a navigator shows for a route, as `ROUTES` tells it. */
export function screenOf(name: RouteName): ComponentType {
  const { screen, load } = ROUTES[name];
  // A loader wins over a ready screen, and an entry with only a title gets the placeholder.
  return load ? lateScreen(load) : (screen ?? comingScreen(name));
}

function lateScreen(load: () => Promise<ComponentType>): ComponentType {
  const Screen = lateComponent(load);
  return function LateScreen() {
    const navigation = useNavigation();
    return <Screen onLeave={navigation.goBack} />;
  };
}
