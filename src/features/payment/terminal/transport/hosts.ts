import {
  getPavoPlatformAdapter,
  type PavoPostRequest,
  type PavoRequestResult,
} from '@/core/ports/pavoPlatform';

export interface HostPing {
  isReachable?: boolean;
  statistics?: { avg?: number };
}

/** What the desktop host and the web-view host add to the page. */
interface HostPage {
  electronAPI?: {
    pavoRequest?(request: PavoPostRequest): Promise<PavoRequestResult | null>;
    networkPing?(target: { ipAddress: string; count: number }): Promise<HostPing | null>;
  };
  flutter_inappwebview?: { callHandler(name: string, json: string): unknown };
}

const page = () => globalThis as HostPage;

/** The payment application on this device, if there is one. */
export function getAvailablePort() {
  const port = getPavoPlatformAdapter();
  return port?.isAvailable() ? port : null;
}

export const getDesktopBridge = () => page().electronAPI;

export const isElectronEnvironment = (): boolean => Boolean(page().electronAPI);
export const isFlutterEnvironment = (): boolean => Boolean(page().flutter_inappwebview);

export const isPlainBrowser = (): boolean =>
  !getAvailablePort() && !isElectronEnvironment() && !isFlutterEnvironment();

/** The web-view host responds with a record or its JSON text. */
export async function callWebView<Result>(handler: string, payload: object): Promise<Result | null> {
  const response = await page().flutter_inappwebview?.callHandler(handler, JSON.stringify(payload));
  return (typeof response === 'string' ? JSON.parse(response) : response) ?? null;
}
