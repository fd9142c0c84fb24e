const { withAndroidManifest } = require('expo/config-plugins');

/** Android hides other applications unless the manifest declares the intents we send to them. */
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
