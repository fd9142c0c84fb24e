const { AndroidConfig, withAndroidColors, withAndroidStyles } = require('expo/config-plugins');

/** Until the loading screen is drawn the window has its colour, without the template's picture. */
module.exports = (config, color) =>
  withAndroidColors(withAndroidStyles(config, removePicture), (colors) => {
    colors.modResults = AndroidConfig.Colors.assignColorValue(colors.modResults, {
      name: 'splashscreen_background',
      value: color,
    });
    return colors;
  });

function removePicture(styles) {
  styles.modResults = AndroidConfig.Styles.assignStylesValue(styles.modResults, {
    add: true,
    parent: { name: 'Theme.App.SplashScreen', parent: 'AppTheme' },
    name: 'android:windowBackground',
    value: '@color/splashscreen_background',
  });
  return styles;
}
