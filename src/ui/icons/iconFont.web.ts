import { FontDisplay, loadAsync } from 'expo-font';

export const ICON_FONT = 'Lucide';

// Loading starts on import. Until the font arrives, icons are blank but keep their size.
loadAsync({
  [ICON_FONT]: { uri: require('../../../assets/fonts/Lucide.ttf'), display: FontDisplay.BLOCK },
}).catch(() => undefined);
