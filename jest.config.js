// Workers inherit these flags. With --expose-gc and logHeapUsage, Jest frees the memory of each test file before the next.
process.execArgv.push('--expose-gc', '--require', require.resolve('./jest.worker.js'));

module.exports = {
  logHeapUsage: true,
  preset: 'jest-expo/android',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  setupFilesAfterEnv: ['./jest.warnings.js'],
  // With a cold cache, the first render of a test file also compiles the React Native components it uses.
  testTimeout: 30_000,
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1', '^@dev/(.*)$': '<rootDir>/dev/$1' },
  modulePathIgnorePatterns: ['<rootDir>/dist'],
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/e2e/', '<rootDir>/android/'],
  transformIgnorePatterns: [
    '/node_modules/(?!(react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|immer|@noble|@shopify/flash-list|@hot-updater))',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
};
