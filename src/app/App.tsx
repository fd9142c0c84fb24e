/*
 * Nests the providers that RootNavigator needs and holds it back behind HydrationGate. The startup
 * import stays first because modules run in import order. The question and toast hosts sit beside
 * the gate, so they are mounted whatever it shows, but outside ThemeProvider and SafeAreaProvider.
 */
import './startup/startup';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { HydrationGate } from '@/core/store/hydration';
import { QuestionHost } from '@/ui/feedback/QuestionHost';
import { ToastHost } from '@/ui/feedback/ToastHost';
import { DarkSchemeProvider } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { GestureRoot } from './GestureRoot';
import { RootNavigator } from './navigation/RootNavigator';
import { LoadingScreen } from './startup/LoadingScreen';
import { ThemeProvider } from './ThemeProvider';

export const App = () => (
  <DarkSchemeProvider>
    <GestureRoot style={ns.flex1}>
      <HydrationGate fallback={<LoadingScreen />}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <ThemeProvider>
            <RootNavigator />
          </ThemeProvider>
        </SafeAreaProvider>
      </HydrationGate>
      <QuestionHost />
      <ToastHost />
    </GestureRoot>
  </DarkSchemeProvider>
);
