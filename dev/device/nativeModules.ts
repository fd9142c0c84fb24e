/*
 * Stands in for the native half of React Native: the application looks modules up by name and gets
 * plain objects that answer at once, after a delay, or with nothing. Whatever reaches beyond a
 * module goes through the `NativeSide` that the caller passes in, such as requests, faults, alerts
 * and leaving the application. Network answers and dialog clicks come back through `later`, so
 * they arrive when the device's clock gets there. Stored values live in the caller's `Memory`,
 * while the colour scheme lasts as long as one set of modules.
 */
import { withDefaults } from './withDefaults';

/** What the device keeps when the application ends. */
export interface Memory {
  storage: Map<string, string>;
  secrets: Map<string, string>;
}

export interface NativeSide {
  memory: Memory;
  emit: (event: string, value?: unknown) => void;
  later: (run: () => void, delay: number) => void;
  request: (method: string, url: string, headers: [string, string][], body?: string) => Promise<Response>;
  onError: (error: unknown) => void;
  onPrint: (bytes: Uint8Array) => void;
  onAlert: (title: string) => void;
  onLeave: () => void;
}

interface Response {
  status: number;
  text: string;
}

/**
 * The error comes first and is null on success.
 */
type Callback = (error: unknown, result?: unknown) => void;

/**
 * Physical pixels. Divided by the scale of 2 they give the 360 x 720 of `FRAME`, and 320 dpi is
 * likewise twice Android's base of 160.
 */
const SCREEN = { width: 720, height: 1440, scale: 2, fontScale: 1, densityDpi: 320 };
const FRAME = { x: 0, y: 0, width: 360, height: 720 };
/**
 * Puts the functions beside `getConstants`, so one module can offer both.
 */
const constants = (values: object, functions: object = {}) => ({ getConstants: () => values, ...functions });

/** Libraries that only have to load, or whose calls need no answer. */
const SILENT =
  'AccessibilityInfo BlobModule FileReaderModule HeadlessJsTaskSupport ImageLoader NativeAnimatedModule ' +
  'NativeAnimatedTurboModule NativeReactNativeFeatureFlagsCxx RNCDatePicker RNCMaterialDatePicker ' +
  'RNCMaterialTimePicker RNCTimePicker RNCWebViewModule RNSModule RNSVGRenderableModule RNSVGSvgViewModule ' +
  'RNViewShot ShareModule SoundManager Vibration WebSocketModule';

/** React Native's modules of a phone with Android 9. */
export function createNativeModules(side: NativeSide): Record<string, object> {
  const { memory, emit, later } = side;
  // Not part of `memory`: a restarted device begins with light again.
  let colorScheme = 'light';

  // The caller learns the outcome from events and not from a return value. The `id` in each event
  // tells it which request is meant.
  const sendRequest = async (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    { string: body }: { string?: string },
  ) => {
    const { status, text } = await side.request(method, url, headers, body);
    // The wait for the answer itself runs outside the device's clock; these 20 ms run on it. The
    // order is fixed: status and headers, then the text, then completion, where null and false
    // mean neither an error nor a timeout.
    later(() => {
      emit('didReceiveNetworkResponse', [id, status, { 'content-type': 'application/json' }, url]);
      emit('didReceiveNetworkData', [id, text]);
      emit('didCompleteNetworkResponse', [id, null, false]);
    }, 20);
  };

  const known: Record<string, object> = {
    PlatformConstants: constants({
      Version: 28,
      reactNativeVersion: { major: 0, minor: 85, patch: 3 },
      isTesting: false,
    }),
    DeviceInfo: constants({
      Dimensions: { windowPhysicalPixels: SCREEN, screenPhysicalPixels: SCREEN },
      isEdgeToEdge: true,
    }),
    SourceCode: constants({ scriptURL: 'assets://index.android.bundle' }),
    AppState: constants({ initialAppState: 'active' }),
    StatusBarManager: constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
    Appearance: {
      getColorScheme: () => colorScheme,
      setColorScheme: (scheme: string) => {
        colorScheme = scheme;
      },
    },
    NativeMicrotasksCxx: {
      // Runs outside the device's clock, as soon as the current code has finished. The catch turns
      // a throwing task into a reported fault instead of an unhandled rejection.
      queueMicrotask: (run: () => void) => void Promise.resolve().then(run).catch(side.onError),
    },
    NativeIdleCallbacksCxx: { requestIdleCallback: (run: () => void) => later(run, 1) },
    NativeDOMCxx: {
      // There is no layout, so any view measures 360 x 100 at the origin.
      measure: (_view: unknown, done: (...frame: number[]) => void) => done(0, 0, 360, 100, 0, 0),
      getParentNode: () => null,
      linkRootNode: () => ({}),
    },
    ExceptionsManager: {
      // Passes on the message alone, so the fault is recorded without a stack.
      reportException: ({ message }: { message: string }) => side.onError(message),
    },
    DeviceEventManager: { invokeDefaultBackPressHandler: side.onLeave },
    // The first button agrees.
    DialogManagerAndroid: constants(
      { buttonClicked: 'clicked', buttonPositive: -1 },
      {
        showAlert: (
          { title }: { title: string },
          _onError: unknown,
          onAction: (action: string, button: number) => void,
        ) => {
          // The title is recorded at once, but the answer follows 10 ms later, after this call has
          // returned. Its two values match the constants above, which is how the press is
          // recognised as the positive button.
          side.onAlert(title);
          later(() => onAction('clicked', -1), 10);
        },
      },
    ),
    IntentAndroid: { getInitialURL: async () => null },
    PermissionsAndroid: { requestPermission: async () => 'granted', checkPermission: async () => true },
    Networking: { sendRequest },
    RNCSafeAreaContext: constants({
      initialWindowMetrics: { frame: FRAME, insets: { top: 24, bottom: 48, left: 0, right: 0 } },
    }),
    RNCNetInfo: {
      getCurrentState: async () => ({
        type: 'wifi',
        isConnected: true,
        isInternetReachable: true,
        details: {},
      }),
    },
    RNCAsyncStorage: {
      // A missing key yields null and keeps its place: asking for a and b when just a holds 1
      // gives [a, 1] and [b, null]. An empty string that was stored stays an empty string.
      multiGet: (keys: string[], done: Callback) =>
        done(
          null,
          keys.map((key) => [key, memory.storage.get(key) ?? null]),
        ),
      // If a key occurs twice, the later value wins.
      multiSet: (entries: [string, string][], done: Callback) => {
        for (const [key, value] of entries) memory.storage.set(key, value);
        done(null);
      },
      multiRemove: (keys: string[], done: Callback) => {
        for (const key of keys) memory.storage.delete(key);
        done(null);
      },
    },
    RNGestureHandlerModule: { install: () => true },
    HotUpdater: constants(
      { MIN_BUNDLE_ID: '', APP_VERSION: '1.0.0', CHANNEL: 'production', FINGERPRINT_HASH: null },
      { notifyAppReady: () => ({}) },
    ),
  };
  // This replaces an entry of the same name above, so a module that needs real answers must not be
  // listed in `SILENT`.
  for (const name of SILENT.split(' ')) known[name] = {};
  // Wrapping comes last, so functions that a module above does not define still exist and return
  // undefined.
  return Object.fromEntries(Object.entries(known).map(([name, module]) => [name, withDefaults(module)]));
}
