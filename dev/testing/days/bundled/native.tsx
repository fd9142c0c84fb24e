/*
 * Supplies the modules that the application would load from device packages. `nativePackage` takes
 * an export from `packages`, or makes one up when it is first asked for. Entries are written by
 * hand where callers need a usable result, such as a window size, a list with its rows or the
 * navigation of the current route. Printing and dialogs leave through `printerSocket` and
 * `systemAlert`, whose functions are replaced when a till starts.
 */
import { createContext, createElement, type ReactNode, useContext, useEffect } from 'react';
import type { Stack } from './stack';

// Replaces React Native and all packages that need a device. Components render plain elements, in which `Waiter` finds
// the buttons and texts.

type Props = Record<string, unknown>;
type Context = ReturnType<Stack['contextOf']>;

/**
 * Null outside a screen. Components that are mounted beside the screens therefore get undefined
 * from `useNavigation` and `useRoute`.
 */
export const RouteContext = createContext<Context | null>(null);

/** The Android module of the same name; the till's device provides it. */
export const printerSocket = {
  // Rejects until a till puts its own function here, so that a print without a device fails
  // instead of seeming to succeed.
  send: (_host: string, _port: number, _bytes: Uint8Array): Promise<void> => Promise.reject(new Error()),
};

/** The system's dialog, which the waiter confirms. */
export const systemAlert = { show: (_text: string): void => undefined };

/**
 * Lets through what React can draw: texts, numbers, null, arrays and elements, which carry
 * `$$typeof`. React throws on plain objects as children, so `toNodes` turns them into null.
 */
const isElement = (value: unknown): value is ReactNode =>
  typeof value !== 'function' &&
  (typeof value !== 'object' || !value || Array.isArray(value) || '$$typeof' in value);

/** Also calls children that depend on whether the element is pressed. */
function toNodes(children: unknown): ReactNode {
  const shown = typeof children === 'function' ? children({ pressed: false }) : children;
  return isElement(shown) ? shown : null;
}

/**
 * The same size as `WINDOW`, so a component that is measured agrees with one that asks for the
 * dimensions.
 */
const LAYOUT = { nativeEvent: { layout: { x: 0, y: 0, width: 1280, height: 800 } } };

interface HostProps extends Props {
  children?: unknown;
  ref?: unknown;
  onLayout?: (event: typeof LAYOUT) => void;
}

/**
 * Makes a component that renders an element called `name` and passes on props such as `onPress`,
 * so the drawn tree still carries its handlers. `onLayout` is answered once after mounting,
 * because a component that waits for its size would otherwise stay empty.
 */
const host = (name: string) =>
  function Host({ children, ref: _ref, onLayout, ...props }: HostProps) {
    // biome-ignore lint/correctness/useExhaustiveDependencies: the layout never changes
    useEffect(() => onLayout?.(LAYOUT), []);
    return createElement(name, props, toNodes(children));
  };

interface ListProps {
  data?: { key?: string }[];
  renderItem: (row: { item: object; index: number; target: string }) => ReactNode;
  keyExtractor?: (item: object, index: number) => string;
  ListHeaderComponent?: unknown;
  ListFooterComponent?: unknown;
  ListEmptyComponent?: unknown;
}

/** Draws all rows. */
function List({ data = [], renderItem, keyExtractor, ...parts }: ListProps) {
  // The default covers only undefined. If `data` is null, `rows` stays undefined and the empty
  // part is drawn, as for an empty array.
  const rows = data?.map((item, index) =>
    createElement(
      'Row',
      { key: keyExtractor?.(item, index) ?? item.key ?? index },
      renderItem({ item, index, target: 'Cell' }),
    ),
  );
  // A part may be a component or a finished element. A component becomes an element of its own
  // instead of being called, so that it can use hooks.
  const draw = (part: unknown) =>
    typeof part === 'function' ? createElement(part as () => ReactNode) : toNodes(part);
  const body = rows?.length ? rows : draw(parts.ListEmptyComponent);
  return createElement('List', {}, draw(parts.ListHeaderComponent), body, draw(parts.ListFooterComponent));
}

/**
 * Hidden children are not mounted at all, so their state starts afresh whenever the modal opens.
 */
const Modal = ({ visible = true, children, ...props }: HostProps) =>
  visible ? createElement('Modal', props, toNodes(children)) : null;

class AnimatedValue {
  setValue = () => undefined;
  interpolate = () => this;
  stopAnimation = () => undefined;
  addListener = () => '';
  removeAllListeners = () => undefined;
}

/**
 * Ends within the call of `start`, so whatever waits for the end of an animation goes on at once.
 * Animations given to `sequence`, `parallel` or `loop` are ignored, and are not started by them.
 */
const animation = () => ({
  start: (onEnd?: (result: { finished: boolean }) => void) => onEnd?.({ finished: true }),
  stop: () => undefined,
  reset: () => undefined,
});
const animated: Props = {
  ...Object.fromEntries(
    ['timing', 'spring', 'loop', 'sequence', 'parallel', 'delay', 'decay'].map((name) => [name, animation]),
  ),
  ...Object.fromEntries(['View', 'Text', 'ScrollView', 'Image'].map((name) => [name, host(name)])),
  Value: AnimatedValue,
  event: () => () => undefined,
  add: () => new AnimatedValue(),
  multiply: () => new AnimatedValue(),
  createAnimatedComponent: (component: unknown) => component,
};

/** Every member is a function that returns the same again, or an easing. */
const easing: object = new Proxy(() => 0, { get: () => () => () => 0 });
/**
 * Each member returns a function that gives the same proxy back, so a chain such as
 * `Gesture.Pan().onEnd(handle)` can go on at will. The handlers are dropped.
 */
const gesture: object = new Proxy(() => gesture, { get: () => () => gesture });

/**
 * Reports no event, but returns a subscription, because callers remove theirs when they unmount.
 */
const subscribe = () => ({ remove: () => undefined });
const WINDOW = { width: 1280, height: 800, scale: 1, fontScale: 1 };
const INSETS = { top: 0, bottom: 0, left: 0, right: 0 };

const reactNative: Props = {
  StyleSheet: {
    create: (styles: object) => styles,
    // Opens nested arrays, drops the false or null of conditional styles and lets later ones win:
    // `[{ width: 1 }, [false, { width: 2 }]]` becomes `{ width: 2 }`.
    flatten: (style: unknown) => Object.assign({}, ...[style].flat(9).filter(Boolean)),
    absoluteFill: {},
    absoluteFillObject: {},
    hairlineWidth: 1,
  },
  Platform: {
    OS: 'android',
    Version: 34,
    select: (options: Props) => options.android ?? options.native ?? options.default,
  },
  Dimensions: { get: () => WINDOW, addEventListener: subscribe },
  useWindowDimensions: () => WINDOW,
  Appearance: {
    getColorScheme: () => 'light',
    addChangeListener: subscribe,
    setColorScheme: () => undefined,
  },
  AppState: { currentState: 'active', addEventListener: subscribe },
  BackHandler: { addEventListener: subscribe, exitApp: () => undefined },
  Keyboard: {
    addListener: subscribe,
    dismiss: () => undefined,
    isVisible: () => false,
    metrics: () => undefined,
  },
  Linking: { openURL: async () => true, addEventListener: subscribe, canOpenURL: async () => true },
  LayoutAnimation: {
    configureNext: () => undefined,
    Presets: {},
    create: () => ({}),
    Types: {},
    Properties: {},
  },
  PanResponder: { create: () => ({ panHandlers: {} }) },
  DeviceEventEmitter: { addListener: subscribe, emit: () => undefined },
  Vibration: { vibrate: () => undefined },
  Alert: {
    // The text is shown before the last button is pressed, both within this call. With "No" and
    // "Yes" in that order, "Yes" is taken; without buttons only the text is shown.
    alert: (title: string, text: string, buttons: { onPress?: () => void }[] = []) => {
      systemAlert.show(`${title}: ${text}`);
      buttons.at(-1)?.onPress?.();
    },
  },
  Easing: easing,
  Animated: animated,
  Modal,
  FlatList: List,
};

const packages: Record<string, Props> = {
  'react-native': reactNative,
  '@shopify/flash-list': { FlashList: List },
  'react-native-safe-area-context': {
    SafeAreaInsetsContext: createContext(INSETS),
    useSafeAreaInsets: () => INSETS,
    initialWindowMetrics: null,
  },
  'react-native-reanimated': {
    Easing: easing,
    default: animated,
    // Each render gets a new object with the value passed in that render, and `set` leaves it as
    // it is.
    useSharedValue: (value: unknown) => ({
      value,
      set: () => undefined,
      get: () => value,
      modify: () => undefined,
    }),
    useAnimatedStyle: () => ({}),
    useAnimatedRef: () => ({ current: null }),
    withTiming: (value: unknown) => value,
  },
  'react-native-gesture-handler': { Gesture: gesture },
  '@react-navigation/native': {
    useNavigation: () => useContext(RouteContext)?.navigation,
    useRoute: () => useContext(RouteContext)?.route,
    // Holds because only the route on top is mounted.
    useIsFocused: () => true,
    usePreventRemove: () => undefined,
  },
  '@react-native-community/netinfo': {
    default: { addEventListener: () => () => undefined, fetch: async () => ({ isConnected: true }) },
  },
  '@react-native-async-storage/async-storage': { default: {} },
  'expo-application': { nativeApplicationVersion: '1.0.0' },
  expo: {
    requireOptionalNativeModule: (name: string) => (name === 'PrinterSocket' ? printerSocket : null),
  },
};

/** Other exports are host elements if they begin with a capital letter, and functions that do nothing if not. */
export function nativePackage(name: string): object {
  // Remembers the exports that are made up, too. A name must give the same component each time, or
  // React would mount it anew.
  const exports = new Map<string, unknown>(Object.entries(packages[name] ?? {}));
  const get = (_: object, key: string | symbol) => {
    if (typeof key === 'symbol' || key === '__esModule') return undefined;
    // `Pressable` would become a host component, and `enableScreens` a function that returns
    // undefined. A missing `default` is not made up.
    if (!exports.has(key) && key !== 'default')
      exports.set(key, /^[A-Z]/.test(key) ? host(key) : () => undefined);
    return exports.get(key);
  };
  // As a prototype, because an importer copies the module's own members.
  return Object.create(
    new Proxy({}, { get, has: (_, key) => typeof key === 'string' && key !== '__esModule' }),
  );
}
