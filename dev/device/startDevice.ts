import vm from 'node:vm';
import { handle } from '../cloud/cloud';
import { decode } from '../printer/decode';
import { Clock } from './clock';
import { createExpoModules } from './expoModules';
import { createNativeModules, type Memory, type NativeSide } from './nativeModules';
import { Views } from './views';

export interface Device {
  clock: Clock;
  views: Views;
  emit: NativeSide['emit'];
  /** Faults that the application reported or did not catch. */
  errors: string[];
  /** The titles of the system's dialogs. Their first button is pressed at once. */
  alerts: string[];
  /** The lines of each slip. */
  slips: string[][];
  /** Whether the back key has left the application. */
  isLeft: () => boolean;
}

/**
 * Starts the Android bundle on a device without a screen. It runs all of the application's JavaScript; there is no
 * layout, and gestures and animations do nothing.
 */
export function startDevice(bundle: vm.Script, memory: Memory): Device {
  const errors: string[] = [];
  const slips: string[][] = [];
  const alerts: string[] = [];
  let isLeft = false;
  const onError = (error: unknown) => void errors.push(String((error as Error)?.stack ?? error));
  const clock = new Clock(onError);
  const views = new Views((run) => clock.start(run, 10));
  const startedAt = Date.now();

  const side: NativeSide = {
    memory,
    onError,
    emit: (event, value) => context.__rctDeviceEventEmitter.emit(event, value),
    later: (run, delay) => clock.start(run, delay),
    request: (...request) => clock.hold(askCloud(...request)),
    onPrint: (bytes) => void slips.push(decode(Buffer.from(bytes)).lines),
    onAlert: (title) => void alerts.push(title),
    onLeave: () => {
      isLeft = true;
    },
  };
  const modules = createNativeModules(side);

  const context = vm.createContext({
    ...{ TextEncoder, HermesInternal: { hasPromise: () => true }, RN$Bridgeless: true },
    setTimeout: (run: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
      clock.start(() => run(...args), delay),
    setInterval: (run: () => void, interval: number) => clock.start(run, interval, interval),
    requestAnimationFrame: (run: (time: number) => void) => clock.start(() => run(clock.now), 16),
    clearTimeout: (id: number) => clock.stop(id),
    clearInterval: (id: number) => clock.stop(id),
    cancelAnimationFrame: (id: number) => clock.stop(id),
    nativePerformanceNow: () => clock.now,
    currentTime: () => startedAt + clock.now,
    nativeLoggingHook: (message: string, level: number) => level >= 2 && onError(message),
    nativeModuleProxy: new Proxy({}, { get: (_, name) => modules[String(name)] ?? null }),
    nativeFabricUIManager: views.manager,
    expo: createExpoModules(side),
    RN$registerCallableModule: () => undefined,
    RN$LegacyInterop_UIManager_getConstants: () => ({ ViewManagerNames: [] }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    __nativeComponentRegistry__hasComponent: () => true,
    __workletsModuleProxy: IDLE_THREAD,
    __reanimatedModuleProxy: IDLE_THREAD,
  });
  vm.runInContext(FOLLOW_CLOCK, context);
  bundle.runInContext(context);
  context.RN$AppRegistry.runApplication('ZuvORI', { rootTag: 1, initialProps: {}, fabric: true });
  return { clock, views, emit: side.emit, errors, slips, alerts, isLeft: () => isLeft };
}

const FOLLOW_CLOCK = `Date = class extends Date {
  constructor(...parts) { super(...(parts.length > 0 ? parts : [currentTime()])); }
  static now() { return currentTime(); }
};`;

/** Gestures and animations run on a thread of their own. */
const IDLE_THREAD = new Proxy(
  {},
  {
    get: (_, key) => {
      if (typeof key === 'symbol' || key === 'then') return undefined;
      return key.startsWith('synchronizableGet') ? () => false : () => [];
    },
  },
);

async function askCloud(method: string, address: string, headers: [string, string][], body?: string) {
  const url = new URL(address);
  const head = {
    method,
    headers: Object.fromEntries(headers.map(([name, value]) => [name.toLowerCase(), value])),
  };
  const [status, result] = await handle(head, url, body ? JSON.parse(body) : {});
  return { status, text: JSON.stringify(result) };
}
