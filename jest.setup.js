jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
require('react-native-reanimated').setUpTests();

// Without these, start-up warns that the build cannot reach the cloud.
Object.assign(process.env, { EXPO_PUBLIC_CLOUD: 'https://cloud.test', EXPO_PUBLIC_APP_SECRET: 'secret' });

// A device has no `BroadcastChannel`, and an open one would keep the test process alive.
delete globalThis.BroadcastChannel;

// The default of one second is too short for a request to the stand-in cloud on a busy machine.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 10_000 });
  // A response may arrive at any moment of a test. An `act` inside another one would end that early.
  const react = require('react').__CLIENT_INTERNALS_DO_NOT_USE_OR_WARN_USERS_THEY_CANNOT_UPGRADE;
  require('@tanstack/react-query').notifyManager.setNotifyFunction((notify) =>
    react.actQueue ? notify() : library.act(notify),
  );
  return library;
});

// FlashList measures before it renders rows, and tests have no layout.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const box = (width, height) => () => ({ x: 0, y: 0, width, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: box(400, 900),
    measureFirstChildLayout: box(400, 900),
    measureItemLayout: box(100, 100),
  };
});

// The real provider renders nothing until the device reports its insets.
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('expo-secure-store', () => {
  const entries = new Map();
  return {
    getItemAsync: async (key) => entries.get(key) ?? null,
    setItemAsync: async (key, value) => void entries.set(key, value),
    deleteItemAsync: async (key) => void entries.delete(key),
  };
});
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
jest.mock('@hot-updater/react-native', () => ({ HotUpdater: { wrap: () => (component) => component } }));
// Printing uses a real local socket, so tests receive the same bytes as a printer.
globalThis.expo.modules.PrinterSocket = {
  send: (host, port, bytes) => {
    const socket = new (require('node:net').Socket)();
    return new Promise((resolve, reject) => {
      socket.on('error', reject);
      socket.connect({ host, port }, () => socket.end(bytes, resolve));
    }).catch((error) => {
      // `connect` throws for an invalid port and leaves its handle open, which keeps jest from exiting.
      socket.destroy();
      throw error;
    });
  },
};
