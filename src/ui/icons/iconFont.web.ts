import { FontDisplay, loadAsync } from 'expo-font';

export const ICON_FONT = 'Lucide';

// Asked for as soon as the first icon's code is read; until it is here the icons keep their place, empty.
loadAsync({
  [ICON_FONT]: { uri: require('../../../assets/fonts/Lucide.ttf'), display: FontDisplay.BLOCK },
}).catch(() => undefined);
