import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ROUTES, type RouteName } from './routes';

/** A placeholder for a route whose screen is not built yet. */
export function comingScreen(name: RouteName): ComponentType {
  function ComingScreen() {
    const { goBack } = useNavigation();
    return <Screen header={<ScreenHeader title={ROUTES[name].title} onBack={goBack} />} />;
  }
  ComingScreen.displayName = name;
  return ComingScreen;
}
