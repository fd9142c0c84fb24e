/*
 * Runs the whole settings screen against the real navigation store and role store, with only
 * navigation, device type and the pages replaced. The tests press buttons by their accessible
 * names and read which page, refusal or section heading appears. The last test calls the menu
 * search directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useNativeSettingsStore } from '../store/nativeSettingsStore';
import { SettingsScreen } from './SettingsScreen';
import { ALL_SETTINGS_ITEMS, searchSettings } from './settingsMenu';

/**
 * Jest lifts jest.mock calls above the other statements, and lets a factory refer to outer
 * variables only if their names begin with "mock".
 */
const mockNavigation = { navigate: jest.fn() };
/**
 * One object that is changed in place: a test sets isTablet and then rerenders to turn the device.
 */
const mockDevice = { isTablet: true };
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => mockNavigation,
  useIsFocused: () => true,
}));
jest.mock('@/ui/useDeviceType', () => ({ useDeviceType: () => mockDevice }));
// The proxy answers any id with a component that prints that id, so no real page is imported.
jest.mock('./settingPages', () => {
  const { Text } = require('react-native');
  return { SETTING_PAGES: new Proxy({}, { get: (_, id) => () => <Text>{`page ${String(id)}`}</Text> }) };
});

const NO_ACCESS = 'Bu sayfaya erişim yetkiniz bulunmuyor';
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Starts from no rights except the settings page, so a second call replaces the rights of the
 * first instead of adding to them.
 */
const grant = (rights: Partial<RoleFlags>) =>
  act(() => useRoleStore.setState({ roleUserRole: { ...allFlags(false), settingsPage: true, ...rights } }));

// The store outlives a test, so the selection, search and phone view of one would otherwise leak
// into the next.
beforeEach(() => {
  mockDevice.isTablet = true;
  useNativeSettingsStore.getState().resetNativeSettingsState();
});

test('a page follows the rights of the role, and the log page needs none', () => {
  grant({});
  render(<SettingsScreen />);
  press('Kullanıcı Yönetimi');
  expect(screen.getByText(NO_ACCESS)).toBeTruthy();
  grant({ userSettings: true });
  expect(screen.getByText('page user-settings')).toBeTruthy();
  press('Log Kayıtları');
  expect(screen.getByText('page log-settings')).toBeTruthy();
});

// Selecting on the tablet also records that the page is shown, which is why the phone opens on
// that page and not on the menu.
test('the phone shows the page chosen on the tablet, and keeps its search until the screen is left', () => {
  grant({ roleSettings: true });
  render(<SettingsScreen />);
  press('Rol Yönetimi');
  expect(screen.getByText('page permission-settings')).toBeTruthy();
  mockDevice.isTablet = false;
  screen.rerender(<SettingsScreen />);
  expect(screen.getByText('page permission-settings')).toBeTruthy();

  press('Geri');
  fireEvent.changeText(screen.getByPlaceholderText('Ayarlarda ara...'), 'şablon');
  press(/Yazıcı Şablonları/);
  expect(screen.getByText(NO_ACCESS)).toBeTruthy();
  // The hardware button returns to the menu and keeps the search. The menu's own back button below
  // leaves the screen and clears it, so the ordinary sections return.
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(screen.getByText('ARAMA SONUÇLARI')).toBeTruthy();
  press('Geri');
  expect(mockNavigation.navigate).toHaveBeenCalledWith('Home');
  expect(screen.getByText('DIĞER AYARLAR')).toBeTruthy();
});

test.each([
  // Blanks count only inside the text, and a blank search finds everything.
  ['  ', ALL_SETTINGS_ITEMS.map(({ id }) => id)],
  ['yönetimi ', []],
  // In Turkish, the small letter of "İ" is "i".
  ['İADE', ['gift-void-settings']],
])('the search %j finds %j', (text, ids) => {
  expect(searchSettings(text).map(({ id }) => id)).toEqual(ids);
});
