/*
 * Wraps the application so that an update check comes first, with UpdateScreen shown in the
 * meantime, and leaves it unwrapped in development or when no update address is set.
 */
import type { HotUpdaterFallbackComponentProps } from '@hot-updater/react-native';
import type { ComponentType } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { colors, lightTheme, ns } from '@/ui/theme/themeIndex';
import { checkUpdate, notifyAppReady } from './updateManifest';

/** Looks for a newer version before the application shows. The update client is loaded only where it is used. */
export function withUpdateGate(App: ComponentType): ComponentType {
  if (__DEV__ || !buildSettings.updateUrl) return App;
  // Required here and not imported at the top, so the early return above also skips loading the
  // client. The type imports are erased and load nothing.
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
 * Progress is a fraction: 0.426 is shown as %43, with the sign in front as Turkish writes it. At 0
 * the line is left out.
 */
export const UpdateScreen = ({ status, progress }: UpdateProgress) => (
  <View style={[ns.flex1Center, ns.gap4, styles.screen]}>
    <ActivityIndicator size="large" color={colors.primary[500]} />
    <Text style={[ns.textBase, ns.fontSemibold, styles.status]}>
      {status === 'UPDATING' ? 'Guncelleniyor...' : 'Kontrol ediliyor...'}
    </Text>
    {progress > 0 && <Text style={[ns.textSm, styles.progress]}>%{Math.round(progress * 100)}</Text>}
  </View>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: lightTheme.surface },
  status: { color: colors.gray[800] },
  progress: { color: colors.gray[500] },
});
