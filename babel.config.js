// Jest does not support dynamic import(), so tests compile it to require().
const importAsRequire = () => ({
  pre(file) {
    file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [importAsRequire] } } };
};
