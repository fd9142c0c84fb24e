import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { PIN_LENGTH } from '@/data/session/lockScreenService';
import { formatDate, formatTime } from '@/ui/clockTexts';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { type PinValidationState, useLockScreenStore } from './lockScreenStore';
import { PinPad } from './PinPad';
import { useLockScreen } from './useLockScreen';

const SECOND = 1000;
const SUCCESS_SHOWN_FOR = 500;
/** Every key has to be in view; a handheld or a small till has less than this. */
const FULL_HEIGHT = 720;

/** All that a locked till shows. */
export function LockScreen() {
  const theme = useThemeTokens();
  const { top } = useSafeAreaInsets();
  const { screenHeight, isLandscape } = useDeviceType();
  const isLow = screenHeight - top < FULL_HEIGHT;
  const isSideBySide = isLow && isLandscape;
  const gap = isLow ? ns.gap2 : ns.gap4;
  const { pinValidationState, pinInput, errorMessage, isPinLoading, ...lock } = useLockScreen();
  useEffect(() => {
    if (pinValidationState !== 'success') return;
    const timer = setTimeout(
      () => useLockScreenStore.getState().setPinValidationState('idle'),
      SUCCESS_SHOWN_FOR,
    );
    return () => clearTimeout(timer);
  }, [pinValidationState]);

  return (
    <ScrollView
      style={theme.bgScreen}
      contentContainerStyle={[styles.screen, gap, isSideBySide && styles.sideBySide, { paddingTop: top }]}
    >
      <View style={[ns.itemsCenter, gap, isSideBySide && styles.shrinking]}>
        <View style={[styles.badge, isLow && styles.smallBadge, theme.bgPrimary50]}>
          <Icon name="Lock" size={isLow ? 20 : 28} color={colors.primary[500]} />
        </View>
        <Clock />
        <WhoAndWhere />
        <PinDots state={pinValidationState} count={pinInput.length} />
        <Text
          style={[
            ns.text15,
            ns.textCenter,
            pinValidationState === 'error' ? theme.textDanger : theme.textSecondary,
          ]}
          role="status"
        >
          {errorMessage || STATE_TEXTS[pinValidationState]}
        </Text>
      </View>
      <View style={[ns.itemsCenter, gap]}>
        <PinPad onDigit={lock.handlePinInput} onBackspace={lock.handleBackspace} disabled={isPinLoading} />
        <Button kind="quiet" icon="LogOut" text="Çıkış Yap" onPress={lock.handleLogout} />
      </View>
    </ScrollView>
  );
}

const STATE_TEXTS: Record<PinValidationState, string> = {
  idle: 'PIN kodunuzu giriniz',
  validating: 'Doğrulanıyor...',
  success: 'Giriş başarılı!',
  error: 'Hatalı PIN kodu',
};

function Clock() {
  const theme = useThemeTokens();
  const time = useLockScreenStore((lock) => formatTime(new Date(lock.currentTime)));
  const date = useLockScreenStore((lock) => formatDate(new Date(lock.currentDate)));
  // Before the first frame, which would otherwise show when the till was last locked.
  useLayoutEffect(() => {
    showNow();
    const timer = setInterval(showNow, SECOND);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={ns.itemsCenter}>
      <Text style={[styles.time, theme.textPrimary]}>{time}</Text>
      <Text style={[ns.textBase, theme.textSecondary]}>{date}</Text>
    </View>
  );
}

function showNow(): void {
  const now = new Date().toISOString();
  const { setLockScreenCurrentTime, setLockScreenCurrentDate } = useLockScreenStore.getState();
  setLockScreenCurrentTime(now);
  setLockScreenCurrentDate(now);
}

function WhoAndWhere() {
  const theme = useThemeTokens();
  const user = useAuthCoreStore(({ authUser }) => authUser?.name || authUser?.fullName || authUser?.email);
  const branch = useBTMStore((btm) => btm.selectedBranch?.name);
  if (!user && !branch) return null;
  return (
    <View style={[ns.itemsCenter, ns.gap0h]}>
      {user ? (
        <Text style={[ns.textLg, ns.fontSemibold, theme.textPrimary]} numberOfLines={1}>
          {user}
        </Text>
      ) : null}
      {branch ? (
        <Text style={[ns.textSm, theme.textSecondary]} numberOfLines={1}>
          {branch}
        </Text>
      ) : null}
    </View>
  );
}

const POSITIONS = Array.from({ length: PIN_LENGTH }, (_, position) => position);

function PinDots({ state, count }: { state: PinValidationState; count: number }) {
  const theme = useThemeTokens();
  const colorAt = (position: number) => {
    if (state === 'success') return colors.success[500];
    // A lighter red could not be told from that of the typed digits.
    if (state === 'error') return colors.danger[700];
    return position < count ? colors.primary[500] : theme.borderMedium.borderColor;
  };
  return (
    <View style={[ns.row, ns.gap4]}>
      {POSITIONS.map((position) => (
        <View key={position} style={[styles.dot, { backgroundColor: colorAt(position) }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  sideBySide: { flexDirection: 'row', gap: 64 },
  shrinking: { flexShrink: 1 },
  badge: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  smallBadge: { width: 44, height: 44 },
  time: { fontSize: 48, lineHeight: 56, fontWeight: '700' },
  dot: { width: 16, height: 16, borderRadius: 8 },
});
