/*
 * Turns a route's loader into a component that can go back if loading fails; each call makes a new
 * component type, so call it outside a render.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { lateComponent } from '@/ui/layout/lateComponent';
import { ROUTES, type RouteName } from './routes';

/** The component that a navigator renders for a route. */
export function screenOf(name: RouteName): ComponentType {
  const Screen = lateComponent(ROUTES[name]);
  return function LateScreen() {
    const navigation = useNavigation();
    return <Screen onLeave={navigation.goBack} />;
  };
}
