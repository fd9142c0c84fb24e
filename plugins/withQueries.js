const { withAndroidManifest } = require('expo/config-plugins');

/** Android hides other applications from this one, unless it says beforehand what it will ask them for. */
module.exports = (config, { schemes, actions }) =>
  withAndroidManifest(config, (android) => {
    const { manifest } = android.modResults;
    const intents = [
      ...schemes.map((scheme) => ({
        action: named('android.intent.action.VIEW'),
        data: [{ $: { 'android:scheme': scheme } }],
      })),
      ...actions.map((action) => ({ action: named(action) })),
    ];
    manifest.queries = [...(manifest.queries ?? []), { intent: intents }];
    return android;
  });

const named = (name) => [{ $: { 'android:name': name } }];
