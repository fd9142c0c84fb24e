// Tests run in Node, which cannot load a module on demand there: an import() becomes a require().
const importAsRequire = () => ({
  pre(file) {
    file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [importAsRequire] } } };
};
