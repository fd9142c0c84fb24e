/*
 * Wraps a home layout and decides what is shown in its place. The outer component settles the
 * colour scheme and provides it; the inner one then shows the failure, the skeleton or the layout,
 * in that order of precedence.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { appVersion } from '@/core/native/appVersion';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Screen } from '@/ui/layout/Screen';
import { DarkSchemeContext, useIsDark } from '@/ui/theme/DarkSchemeContext';
import { HomeDialogs } from '../dialogs/HomeDialogs';
import HomeSkeleton from './HomeSkeleton';
import type { HomeViewProps } from './homeViewProps';
import SupportFAB from './panels/SupportFAB';

interface HomeFrameProps {
  home: HomeViewProps;
  /**
   * Only the skeleton depends on this; the failure state looks the same in both layouts.
   */
  variant: 'tablet' | 'mobile';
  children: ReactNode;
}

/** What both layouts share: the colour scheme, the failure and loading states, the dialogs and the footer. */
export function HomeFrame(frame: HomeFrameProps) {
  // Read above the provider rendered below, so this is the surrounding scheme. It applies only if
  // the home props carry no theme.
  const isPlatformDark = useIsDark();
  const { theme } = frame.home;
  return (
    <DarkSchemeContext value={theme ? theme === 'dark' : isPlatformDark}>
      <Page {...frame} />
    </DarkSchemeContext>
  );
}

function Page({ home, variant, children }: HomeFrameProps) {
  if (home.pageError) {
    return (
      <Screen>
        <EmptyState
          isFailure
          icon="AlertTriangle"
          title={home.pageError}
          text="Uygulamayı yeniden başlatmayı deneyin."
        >
          {home.onRetry && <Button icon="RefreshCw" text="Tekrar Dene" onPress={home.onRetry} />}
        </EmptyState>
      </Screen>
    );
  }
  // Once initialized, the page stays visible during later loading, so a refresh does not replace
  // it with the skeleton.
  if (home.isLoading && !home.isInitialized) {
    return (
      <Screen testID="home-skeleton">
        <HomeSkeleton variant={variant} />
      </Screen>
    );
  }
  return (
    <Screen>
      {children}
      <SupportFAB onPress={home.onSupportPress} />
      <HomeDialogs {...home} />
      <AppText variant="caption" size={10} align="center" style={styles.version}>
        v{appVersion || '—'}
      </AppText>
    </Screen>
  );
}

/**
 * The version line lies over the page, so it must let touches through to what is beneath.
 */
const styles = StyleSheet.create({
  version: { position: 'absolute', bottom: 8, left: 0, right: 0, pointerEvents: 'none' },
});
