import { AppRegistry } from 'react-native';
import { setAlertService } from '../../src/core/ports/alertService';
import { setColorScheme } from '../../src/ui/colorScheme';
import { nativeAlertService } from '../../src/ui/nativeAlertService';
import { Gallery } from './Gallery';
import { growTexts } from './growTexts';
import { readView } from './view';

setAlertService(nativeAlertService);
growTexts();
followScheme();
window.addEventListener('hashchange', followScheme);
AppRegistry.registerComponent('gallery', () => Gallery);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });

function followScheme(): void {
  setColorScheme(readView().scheme === 'dark' ? 'dark' : 'light');
}
