/*
 * Starts the gallery in a browser: the alert service, font scale and colour scheme are set before
 * the first render, and the scheme is read again whenever the address hash changes.
 */
import { AppRegistry } from 'react-native';
import { setAlertService } from '@/core/ports/alertService';
import { nativeAlertService } from '@/ui/feedback/nativeAlertService';
import { setColorScheme } from '@/ui/theme/colorScheme';
import { Gallery } from './Gallery';
import { simulateFontScale } from './simulateFontScale';
import { readView } from './view';

setAlertService(nativeAlertService);
simulateFontScale();
followScheme();
window.addEventListener('hashchange', followScheme);
AppRegistry.registerComponent('gallery', () => Gallery);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });

/**
 * Anything but 'dark' counts as light.
 */
function followScheme(): void {
  setColorScheme(readView().scheme === 'dark' ? 'dark' : 'light');
}
