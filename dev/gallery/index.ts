import { AppRegistry } from 'react-native';
import { setAlertService } from '../../src/core/ports/alertService';
import { nativeAlertService } from '../../src/ui/nativeAlertService';
import { Gallery } from './Gallery';
import { growTexts } from './growTexts';

setAlertService(nativeAlertService);
growTexts();
AppRegistry.registerComponent('gallery', () => Gallery);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });
