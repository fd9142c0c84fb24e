import vm from 'node:vm';
import { handle } from '../cloud/cloud';
import { decode } from '../printer/decode';
import { Clock } from '../testing/days/place/clock';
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
  const clock = new Clock(Date.now());
  const later = (run: () => void, delay: number) => clock.start('device', run, delay);
  const views = new Views((run) => later(run, 10));

  const side: NativeSide = {
    memory,
    onError,
    emit: (event, value) => context.__rctDeviceEventEmitter.emit(event, value),
    later,
    request: askCloud,
    onPrint: (bytes) => void slips.push(decode(Buffer.from(bytes)).lines),
    onAlert: (title) => void alerts.push(title),
    onLeave: () => {
      isLeft = true;
    },
  };
  const modules = createNativeModules(side);

  const context = vm.createContext({
    ...{ TextEncoder, HermesInternal: { hasPromise: () => true }, RN$Bridgeless: true },
    ...clock.globalsFor('device', Math.random),
    nativePerformanceNow: () => clock.now,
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
  bundle.runInContext(context);
  context.RN$AppRegistry.runApplication('ZuvORI', { rootTag: 1, initialProps: {}, fabric: true });
  return { clock, views, emit: side.emit, errors, slips, alerts, isLeft: () => isLeft };
}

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
