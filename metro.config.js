const { getDefaultConfig } = require('expo/metro-config');
const { withSplitSharedCode } = require('./scripts/metro/splitSharedCode');

const config = getDefaultConfig(__dirname);

// Deployment settings are compiled into the code. They are part of the cache key,
// or a build with changed settings would ship the previous ones.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// A module is evaluated when one of its exports is first used. A module that is needed
// only for its side effects must therefore be imported bare: `import './store'`.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Not watched: the checks of the Android version write thousands of files there, which can end the server.
const root = __dirname.replace(/[^\w/]/g, '\\$&');
config.resolver.blockList = [
  config.resolver.blockList,
  new RegExp(`^${root}/(dist|scripts/kotlin)(/|$)`),
].flat();

config.transformer.asyncRequireModulePath = require.resolve('./scripts/metro/asyncRequire');
config.serializer.customSerializer = withSplitSharedCode(config.serializer.customSerializer);

module.exports = config;
