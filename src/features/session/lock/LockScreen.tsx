/*
 * Shows the lock screen: clock, user and branch, PIN progress with a status text, and the pad with
 * the logout button. The PIN state comes from the lock hook, and the pad's presses go back to it,
 * so the layout itself keeps no input. The clock writes the time to the lock store every second
 * and reads it back from there as text. On low screens the parts shrink, and in landscape they
 * stand next to each other.
 */
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { PIN_LENGTH } from '@/data/session/lockScreenService';
import { formatDate, formatTime } from '@/ui/clockTexts';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { useNoQuestions } from '@/ui/feedback/askChoice';
import { Icon } from '@/ui/icons/Icon';
import { Screen } from '@/ui/layout/Screen';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { type PinValidationState, useLockScreenStore } from './lockScreenStore';
import { PinPad } from './PinPad';
import { useLockScreen } from './useLockScreen';

const SECOND = 1000;
const SUCCESS_DISPLAY_MS = 500;
/** Below this height the layout is tightened to keep every key in view. */
const FULL_HEIGHT = 720;

export function LockScreen() {
  useNoQuestions();
  const theme = useThemeTokens();
  const { top, bottom } = useSafeAreaInsets();
  const { screenHeight, isLandscape } = useDeviceType();
  // The insets do not count as usable height: 760 with insets of 24 and 24 leaves 712, which is
  // low.
  const isLow = screenHeight - top - bottom < FULL_HEIGHT;
  const isSideBySide = isLow && isLandscape;
  const gap = isLow ? ns.gap2 : ns.gap4;
  const { pinValidationState, pinInput, errorMessage, isPinLoading, ...lock } = useLockScreen();
  // Puts the state back to idle after the success text was shown, because a login is accepted only
  // in the idle state. The cleanup drops the timer if the state changes or the screen goes away
  // sooner. A screen that opens with a leftover success starts the timer anew.
  useEffect(() => {
    if (pinValidationState !== 'success') return;
    const timer = setTimeout(
      () => useLockScreenStore.getState().setPinValidationState('idle'),
      SUCCESS_DISPLAY_MS,
    );
    return () => clearTimeout(timer);
  }, [pinValidationState]);

  return (
    <Screen scrolls contentStyle={[styles.screen, gap, isSideBySide && styles.sideBySide]}>
      <View style={[ns.itemsCenter, gap, styles.names, isSideBySide && styles.shrinking]}>
        <View style={[styles.badge, isLow && styles.smallBadge, theme.bgPrimary50]}>
          <Icon name="Lock" size={isLow ? 20 : 28} color={colors.primary[500]} />
        </View>
        <Clock />
        <UserAndBranch />
        <PinDots state={pinValidationState} count={pinInput.length} />
        <AppText align="center" tone={pinValidationState === 'error' ? 'danger' : 'secondary'} role="status">
          {errorMessage || STATE_TEXTS[pinValidationState]}
        </AppText>
      </View>
      <View style={[ns.itemsCenter, gap]}>
        <PinPad onDigit={lock.handlePinInput} onBackspace={lock.handleBackspace} disabled={isPinLoading} />
        <Button kind="quiet" icon="LogOut" text="Çıkış Yap" onPress={lock.handleLogout} />
      </View>
    </Screen>
  );
}

/**
 * Used when there is no error message. The record type demands a text for each state, so a new
 * state does not compile without one.
 */
const STATE_TEXTS: Record<PinValidationState, string> = {
  idle: 'PIN kodunuzu giriniz',
  validating: 'Doğrulanıyor...',
  success: 'Giriş başarılı!',
  error: 'Hatalı PIN kodu',
};

function Clock() {
  // The selector returns the finished text, so the component renders again when that text changes
  // and not at every write to the store.
  const time = useLockScreenStore((lock) => formatTime(new Date(lock.currentTime)));
  const date = useLockScreenStore((lock) => formatDate(new Date(lock.currentDate)));
  // A layout effect, or the first frame would show the time of the previous lock.
  useLayoutEffect(() => {
    // The interval fires for the first time after a second, so the time is set once right away.
    showNow();
    const timer = setInterval(showNow, SECOND);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={ns.itemsCenter}>
      <AppText variant="display" size={48} style={styles.time}>
        {time}
      </AppText>
      <AppText tone="secondary">{date}</AppText>
    </View>
  );
}

/**
 * Both values come from one instant, so the time and the date cannot disagree around midnight.
 */
function showNow(): void {
  const now = new Date().toISOString();
  const { setLockScreenCurrentTime, setLockScreenCurrentDate } = useLockScreenStore.getState();
  setLockScreenCurrentTime(now);
  setLockScreenCurrentDate(now);
}

function UserAndBranch() {
  // An empty name is skipped like a missing one, and the email comes last.
  const user = useAuthCoreStore(({ authUser }) => authUser?.name || authUser?.fullName || authUser?.email);
  const branch = useBTMStore((btm) => btm.selectedBranch?.name);
  // Without this an empty view would remain and add a second gap to the column.
  if (!user && !branch) return null;
  return (
    <View style={[ns.itemsCenter, ns.gap0h, styles.names]}>
      {user ? (
        <AppText variant="title" lines={1}>
          {user}
        </AppText>
      ) : null}
      {branch ? (
        <AppText variant="label" lines={1}>
          {branch}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * Built once, since the number of dots follows from the PIN length and never changes.
 */
const POSITIONS = Array.from({ length: PIN_LENGTH }, (_, position) => position);

function PinDots({ state, count }: { state: PinValidationState; count: number }) {
  const theme = useThemeTokens();
  // Success and error colour every dot regardless of the count, because the input is cleared after
  // a login attempt and the count is then 0. Otherwise the typed digits are filled from the left:
  // a count of 2 fills positions 0 and 1.
  const colorAt = (position: number) => {
    if (state === 'success') return colors.success[500];
    // Darker than the primary red of the typed digits.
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
  screen: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  sideBySide: { flexDirection: 'row', gap: 64 },
  shrinking: { flexShrink: 1 },
  badge: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  smallBadge: { width: 44, height: 44 },
  time: { lineHeight: 56 },
  names: { maxWidth: '100%' },
  dot: { width: 16, height: 16, borderRadius: radius.pill },
});
