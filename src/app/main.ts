import { AppRegistry } from 'react-native';
import { App } from './App';
import { withUpdateGate } from './otaGate';

/** The Android side asks for this name; app.json tells it. */
const ROOT = 'ZuvORI';
const GatedApp = withUpdateGate(App);

AppRegistry.registerComponent(ROOT, () => GatedApp);

if (typeof document !== 'undefined') {
  AppRegistry.runApplication(ROOT, { rootTag: document.getElementById('root') });
}
