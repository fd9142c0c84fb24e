/*
 * Wraps the root component so that the update client asks `checkUpdate` for a newer bundle, and
 * shows a waiting screen in the meantime. Development builds and builds without an update address
 * get the component back unchanged.
 */
import type { HotUpdaterFallbackComponentProps } from '@hot-updater/react-native';
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { Screen } from '@/ui/layout/Screen';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';
import { checkUpdate, notifyAppReady } from './updateManifest';

/** Checks for a newer bundle before the application renders. The update client is loaded only when needed. */
export function withUpdateGate(App: ComponentType): ComponentType {
  // Has to come before the `require` below, so that such builds do not load the update client. The
  // import at the top is for types only and loads nothing.
  if (__DEV__ || !buildSettings.updateUrl) return App;
  const { HotUpdater } = require('@hot-updater/react-native') as typeof import('@hot-updater/react-native');
  return HotUpdater.wrap({
    updateStrategy: 'appVersion',
    updateMode: 'auto',
    resolver: { checkUpdate, notifyAppReady },
    fallbackComponent: UpdateScreen,
  })(App);
}

type UpdateProgress = Pick<HotUpdaterFallbackComponentProps, 'status' | 'progress'>;

/**
 * `progress` is a fraction: 0.426 is shown as %43. At 0 the percentage is left out, so the check
 * itself shows only the spinner and the text.
 */
export const UpdateScreen = ({ status, progress }: UpdateProgress) => (
  <Screen style={styles.screen} contentStyle={[ns.center, ns.gap4]}>
    <Spinner size="large" />
    <AppText variant="subtitle" color={colors.gray[800]}>
      {status === 'UPDATING' ? 'Guncelleniyor...' : 'Kontrol ediliyor...'}
    </AppText>
    {progress > 0 && (
      <AppText variant="label" color={colors.gray[500]}>
        %{Math.round(progress * 100)}
      </AppText>
    )}
  </Screen>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: lightTheme.surface },
});
