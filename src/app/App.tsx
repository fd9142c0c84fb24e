import './startup';
import { QueryClientProvider } from '@tanstack/react-query';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { queryClient } from '@/core/query/queryClient';
import { HydrationGate } from '@/core/store/hydration';
import { QuestionHost } from '@/ui/feedback/QuestionHost';
import { ToastHost } from '@/ui/feedback/ToastHost';
import { DarkSchemeProvider } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { GestureRoot } from './GestureRoot';
import { LoadingScreen } from './LoadingScreen';
import { RootNavigator } from './RootNavigator';
import { ThemeProvider } from './ThemeProvider';

export const App = () => (
  <DarkSchemeProvider>
    <GestureRoot style={ns.flex1}>
      <QueryClientProvider client={queryClient}>
        <HydrationGate fallback={<LoadingScreen />}>
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <ThemeProvider>
              <RootNavigator />
            </ThemeProvider>
          </SafeAreaProvider>
        </HydrationGate>
      </QueryClientProvider>
      <QuestionHost />
      <ToastHost />
    </GestureRoot>
  </DarkSchemeProvider>
);
