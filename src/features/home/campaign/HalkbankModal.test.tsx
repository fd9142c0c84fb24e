/*
 * Tests that a loading cover hides the campaign page until its load ends, and that demo mode
 * leaves the page out.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { HalkbankModal } from './HalkbankModal';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
// Gives the page an address whatever the build holds, and keeps the other settings real.
jest.mock('@/core/config/buildSettings', () => ({
  buildSettings: {
    ...jest.requireActual('@/core/config/buildSettings').buildSettings,
    halkbankCampaignUrl: 'https://site.test/halkbank',
  },
}));

const open = () => render(<HalkbankModal visible onClose={jest.fn()} />);
const PAGE = { domStorageEnabled: true };

test('the page is covered until it has loaded, at every opening', () => {
  // The second pass shows that the loading flag, which outlives the sheet in the store, is set
  // again.
  for (const _opening of ['first', 'second']) {
    open();
    expect(screen.getByText('Yükleniyor...')).toBeTruthy();
    fireEvent(screen.UNSAFE_getByProps(PAGE), 'loadEnd');
    expect(screen.queryByText('Yükleniyor...')).toBeNull();
    screen.unmount();
  }
});

test('the demo does not load the page', () => {
  // Stays registered for any test added below this one.
  registerSandboxModeProvider(() => true);
  open();
  expect(screen.UNSAFE_queryByProps(PAGE)).toBeNull();
  expect(screen.getByRole('button', { name: 'Tarayıcıda Aç', disabled: true })).toBeTruthy();
});
