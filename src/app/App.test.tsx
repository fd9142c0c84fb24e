/*
 * Checks which stack a session opens, first by giving sessions straight to chooseStack, then
 * through the rendered application. The second test signs in through the auth store, so the screen
 * changes only if RootNavigator follows that store.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Appearance } from 'react-native';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { useSettingsStore } from '@/core/session/settingsStore';
import { App } from './App';
import { chooseStack } from './navigation/RootNavigator';

const user = { id: 'u1', isOnboarded: true } as AuthUser;
/**
 * Each case below replaces one field of this complete session, so that field alone explains the
 * expected stack. Empty objects will do, as chooseStack only asks whether branch and terminal are
 * there.
 */
const signedIn = { isAuthenticated: true, user, branch: {}, terminal: {} };

afterAll(() => queryClient.clear());

test.each([
  ['AuthStack', 'a stored session after a cold start', { ...signedIn, isAuthenticated: false }],
  ['OnboardingStack', 'a session without a user', { ...signedIn, user: null }],
  ['OnboardingStack', 'a user not known to be onboarded', { ...signedIn, user: { id: 'u1' } }],
  ['SetupStack', 'a session without a branch', { ...signedIn, branch: null }],
  ['SetupStack', 'a session without a terminal', { ...signedIn, terminal: null }],
  ['MainStack', 'a complete session', signedIn],
])('%s for %s', (stack, _case, session) => {
  expect(chooseStack(session)).toBe(stack);
});

test('opens with the sign-in, shows the application once signed in, and follows the chosen theme', async () => {
  render(<App />);
  expect(await screen.findByText('Şifremi Unuttum')).toBeTruthy();
  const demo = { username: 'revuzuve', password: 'revuzuve' };
  await act(() => useAuthCoreStore.getState().authLogin(demo));
  expect(screen.queryByText('Şifremi Unuttum')).toBeNull();
  // The main stack arrives through a dynamic import, which can outlast the default wait. The
  // test's own 30 seconds exceed these 20, so a missing text fails here.
  expect(await screen.findByText('Kilitle', {}, { timeout: 20_000 })).toBeTruthy();

  const setColorScheme = jest.spyOn(Appearance, 'setColorScheme');
  act(() => useSettingsStore.getState().setSettingsTheme('dark'));
  expect(setColorScheme).toHaveBeenLastCalledWith('dark');
}, 30_000);
