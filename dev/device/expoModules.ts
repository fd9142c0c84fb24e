import type { NativeSide } from './nativeModules';

/**
 * Listeners are accepted but never called; the returned object only satisfies callers that later
 * remove their subscription.
 */
class SharedObject {
  addListener() {
    return { remove: () => undefined };
  }
  removeListener() {}
  removeAllListeners() {}
}

class AudioPlayer extends SharedObject {
  replace() {}
  play() {}
}

class NativeResponse extends SharedObject {
  status = 0;
  _rawHeaders: [string, string][] = [];
  content = '';
  async text() {
    return this.content;
  }
}

/** The modules of Expo's libraries and the application's own. */
export function createExpoModules({ memory, onPrint, request }: NativeSide): object {
  // Declared inside the function because `start` needs `request`. The result is not returned but
  // written into the response given to the constructor, so `status` and `text()` are meaningful
  // only once `start` has resolved.
  class NativeRequest {
    constructor(private readonly response: NativeResponse) {}

    async start(
      url: string,
      { method, headers }: { method: string; headers: [string, string][] },
      body: Uint8Array | null,
    ) {
      // The body's bytes are decoded as UTF-8 text; null becomes undefined.
      const { status, text } = await request(
        method,
        url,
        headers,
        body ? Buffer.from(body).toString() : undefined,
      );
      Object.assign(this.response, { status, content: text });
    }
  }

  const modules = {
    PrinterSocket: {
      send: async (_host: string, _port: number, bytes: Uint8Array) => onPrint(bytes),
    },
    PavoIntent: {},
    ExpoApplication: {
      nativeApplicationVersion: '1.0.0',
      nativeBuildVersion: '1',
      applicationId: 'com.zopcloud.terminal',
    },
    ExpoAsset: { downloadAsync: async (url: string) => url },
    ExpoAudio: { AudioPlayer, setAudioModeAsync: async () => undefined },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoImage: {},
    ExpoImageManipulator: {},
    ExpoLocation: { getLastKnownPositionAsync: async () => null },
    ExpoSecureStore: {
      // A missing key must give null, whereas the Map gives undefined.
      getValueWithKeyAsync: async (key: string) => memory.secrets.get(key) ?? null,
      // The value comes before the key here, the reverse of `Map.set`.
      setValueWithKeyAsync: async (value: string, key: string) => void memory.secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void memory.secrets.delete(key),
    },
    ExponentConstants: { manifest: null },
    FileSystem: {
      cacheDirectory: 'file:///cache/',
      documentDirectory: 'file:///documents/',
      FileSystemFile: SharedObject,
      FileSystemDirectory: SharedObject,
      FileSystemDownloadTask: SharedObject,
      FileSystemUploadTask: SharedObject,
    },
  };
  // The base classes share one class, so code that extends any of them gets the same listener
  // methods.
  return {
    EventEmitter: SharedObject,
    NativeModule: SharedObject,
    SharedObject,
    SharedRef: SharedObject,
    modules,
  };
}
