export const ICON_FONT = 'Lucide';

// Registered directly: expo-font would add its loader and the asset registry to start-up.
// Until the font arrives, icons are blank but keep their size.
const source = `url("${require('../../../assets/fonts/Lucide.ttf')}")`;
document.fonts.add(new FontFace(ICON_FONT, source, { display: 'block' }));
