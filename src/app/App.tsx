import './startup';
import { QueryClientProvider } from '@tanstack/react-query';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { queryClient } from '../core/query/queryClient';
import { HydrationGate } from '../core/store/hydration';
import { QuestionHost } from '../ui/QuestionHost';
import { ToastHost } from '../ui/ToastHost';
import { ns } from '../ui/themeIndex';
import { LoadingScreen } from './LoadingScreen';
import { RootNavigator } from './RootNavigator';
import { ThemeProvider } from './ThemeProvider';

export const App = () => (
  <GestureHandlerRootView style={ns.flex1}>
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
  </GestureHandlerRootView>
);
