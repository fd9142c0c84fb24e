/*
 * Finds out whether the active terminal responds on the network. `networkPing` takes the address
 * from the store, strips it to the host and lets `ping` use the first means present: the port, the
 * desktop bridge, then the web view. Failures come back as results with a message, and
 * `checkDeviceConnectivity` builds on that by repeating the ping until one succeeds or the
 * attempts run out.
 */
import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import { sleep } from '@/core/utils/timing';
import { usePavoStore } from '../pavoStore';
import {
  callWebView,
  getAvailablePort,
  getDesktopBridge,
  type HostPing,
  isFlutterEnvironment,
} from './hosts';

export interface PavoNetworkPingResult {
  /**
   * Test this together with `isReachable`, which is absent when there is no address or the ping
   * threw.
   */
  success: boolean;
  isReachable?: boolean;
  /** Milliseconds. */
  responseTime?: number;
  message?: string;
}

export interface PavoConnectivityResult {
  success: boolean;
  message: string;
  attempts: number;
  responseTime?: number;
}

/**
 * In milliseconds. The limit itself still counts as good: 300 is a normal connection, 301 a slow
 * one.
 */
export const SLOW_RESPONSE = 300;

const UNREACHABLE = { success: false, isReachable: false, message: 'Cihaza ulaşılamıyor' };

/** Pings the active terminal once. Never throws. */
export async function networkPing(): Promise<PavoNetworkPingResult> {
  const address = usePavoStore.getState().pavoInfo?.IpAddress;
  if (!address) return { success: false, message: 'IP adresi bulunamadı' };
  if (isSandboxMode()) return UNREACHABLE;
  try {
    return await ping(hostOf(address));
  } catch (error) {
    log('Pavo', 'warn', 'networkPing baglanti kontrolu hatasi', error);
    return { success: false, message: 'Ping hatası' };
  }
}

/** The address may have a scheme and a port. */
export const hostOf = (address: string) => address.replace(/^https?:\/\//, '').replace(/[:/].*/, '');

/** Always pings the active terminal, whatever address is given. */
export async function checkDeviceConnectivity(
  _address?: string,
  attempts = 4,
  pause = 1000,
): Promise<PavoConnectivityResult> {
  for (let attempt = 1; attempt <= attempts; attempt++) {
    const { success, isReachable, responseTime } = await networkPing();
    if (success && isReachable)
      return { success, message: 'Cihaz erişilebilir', attempts: attempt, responseTime };
    // No pause follows the last attempt, so with the defaults four failed pings include three
    // pauses, 3000 ms in all, plus the time of the pings.
    if (attempt < attempts) await sleep(pause);
  }
  return { success: false, message: `${attempts} deneme sonrası cihaza ulaşılamadı`, attempts };
}

async function ping(host: string): Promise<PavoNetworkPingResult> {
  const port = getAvailablePort();
  if (port) {
    // The port's own `success` is passed on unchanged, whereas the bridges below derive it from
    // `isReachable`.
    const { success, isReachable, responseTime } = await port.networkPing(host, 1);
    const message = isReachable ? describeSpeed(responseTime) : UNREACHABLE.message;
    return { success, isReachable, responseTime, message };
  }
  const target = { ipAddress: host, count: 1 };
  const desktop = getDesktopBridge();
  if (desktop?.networkPing) {
    const result = await desktop.networkPing(target);
    if (!result?.isReachable) return UNREACHABLE;
    // A reachable device without statistics gets 0 ms and so counts as a good connection.
    const responseTime = result.statistics?.avg ?? 0;
    return { success: true, isReachable: true, responseTime, message: describeSpeed(responseTime) };
  }
  if (isFlutterEnvironment()) {
    const result = await callWebView<HostPing>('networkPing', target);
    const isReachable = Boolean(result?.isReachable);
    // This result has no message, so a caller that shows one must supply its own text.
    return { success: isReachable, isReachable, responseTime: result?.statistics?.avg ?? 0 };
  }
  // A browser cannot ping.
  return { success: true, isReachable: true };
}

/**
 * A missing time counts as 0 and is described as a good connection.
 */
const describeSpeed = (responseTime = 0): string =>
  responseTime > SLOW_RESPONSE ? 'Yavaş bağlantı' : 'Bağlantı başarılı';
