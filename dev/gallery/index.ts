import { AppRegistry } from 'react-native';
import { setAlertService } from '@/core/ports/alertService';
import { nativeAlertService } from '@/ui/feedback/nativeAlertService';
import { setColorScheme } from '@/ui/theme/colorScheme';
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
