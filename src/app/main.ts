import { AppRegistry } from 'react-native';
import { App } from './App';
import { withUpdateGate } from './update/otaGate';

/** Must match the component name that app.json gives the Android activity. */
const ROOT = 'ZuvORI';
const GatedApp = withUpdateGate(App);

AppRegistry.registerComponent(ROOT, () => GatedApp);

if (typeof document !== 'undefined') {
  AppRegistry.runApplication(ROOT, { rootTag: document.getElementById('root') });
}
