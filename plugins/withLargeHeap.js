const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** A video attached to a support ticket is sent as text, which does not fit into a small terminal's default heap. */
module.exports = (config) =>
  withAndroidManifest(config, (android) => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults).$['android:largeHeap'] = 'true';
    return android;
  });
