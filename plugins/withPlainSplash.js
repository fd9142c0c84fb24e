/**
 * Defines a colour resource and points the splash theme's window background at it, so the name in
 * the colour list and the one in the style reference must stay the same.
 */
const { AndroidConfig, withAndroidColors, withAndroidStyles } = require('expo/config-plugins');

/** Replaces the template's splash image with the loading screen's background colour. */
module.exports = (config, color) =>
  withAndroidColors(withAndroidStyles(config, removePicture), (colors) => {
    colors.modResults = AndroidConfig.Colors.assignColorValue(colors.modResults, {
      name: 'splashscreen_background',
      value: color,
    });
    return colors;
  });

function removePicture(styles) {
  // With add set, the item is written, not removed.
  styles.modResults = AndroidConfig.Styles.assignStylesValue(styles.modResults, {
    add: true,
    parent: { name: 'Theme.App.SplashScreen', parent: 'AppTheme' },
    name: 'android:windowBackground',
    value: '@color/splashscreen_background',
  });
  return styles;
}
