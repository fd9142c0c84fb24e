import type { HubConnection } from '@microsoft/signalr';
import { AppState, type AppStateStatus, type NativeEventSubscription } from 'react-native';
import { apiConfigService, type ServerConfig } from '@/core/config/apiConfigService';
import { isSandboxMode } from '@/core/http/demoMode';
import { retryDelay } from '@/core/utils/retryDelay';

export interface HubConfig {
  hubUrlKey: Extract<keyof ServerConfig, `SERVER_SIGNALR${string}`>;
  /** The shortest waits before the automatic reconnection attempts, in milliseconds. */
  reconnectDelays: number[];
}

export interface HubCallbacks {
  onConnectionStatus?: (connected: boolean) => void;
}

const RETRY_LIMIT = 5000;

/**
 * Keeps one connection to one hub alive. It never throws: a failure shows only as `onConnectionStatus(false)`,
 * and a message that cannot be handled is dropped.
 */
export abstract class BaseSignalrService<Callbacks extends HubCallbacks = HubCallbacks> {
  protected hubConnection: HubConnection | null = null;
  protected callbacks: Partial<Callbacks> = {};
  protected isStarted = false;
  private reconnectTimeoutId: ReturnType<typeof setTimeout> | null = null;
  private retryCount = 0;
  private appStateSubscription: NativeEventSubscription | null = null;
  private wasConnectedBeforeBackground = false;
  /** Resolves when the previous connection has stopped. */
  private previousStop: Promise<unknown> = Promise.resolve();

  protected abstract getHubConfig(): HubConfig;
  /** The client method that the hub invokes; null while its id is missing. */
  protected abstract getChannelName(): string | null;
  protected abstract handleMessage(message: unknown): void;
  protected abstract canConnect(): boolean;
  protected abstract resetState(): void;

  protected setupAdditionalListeners(): void {}
  protected cleanupAdditionalListeners(): void {}

  setCallbacks(callbacks: Partial<Callbacks>): void {
    this.callbacks = { ...this.callbacks, ...callbacks };
  }

  clearCallbacks(): void {
    this.callbacks = {};
  }

  getIsConnected(): boolean {
    return this.hubConnection?.state === 'Connected';
  }

  disconnect(): Promise<void> {
    return this.doDisconnect();
  }

  protected async createHubConnection(): Promise<void> {
    const { hubUrlKey, reconnectDelays } = this.getHubConfig();
    const url = apiConfigService.getConfig()[hubUrlKey];
    if (!url) return;
    const { buildHubConnection } = await import('./buildHubConnection');
    await this.previousStop;
    // Another start or a disconnect may have come in while we waited.
    if (this.hubConnection || !this.canConnect()) return;
    this.hubConnection = buildHubConnection(url, reconnectDelays);
    this.registerConnectionEvents();
  }

  protected async startConnection(): Promise<void> {
    if (isSandboxMode()) return this.reportStatus(false);
    if (!this.canConnect()) return;
    let connection = this.hubConnection;
    try {
      if (!connection) await this.createHubConnection();
      connection = this.hubConnection;
      if (connection?.state !== 'Disconnected') return;
      await connection.start();
      if (connection !== this.hubConnection) return;
      this.isStarted = true;
      this.reportStatus(true);
      this.startListening();
    } catch {
      if (connection !== this.hubConnection) return;
      this.reportStatus(false);
      this.scheduleReconnect();
    }
  }

  /**
   * Forgets the connection, callbacks and ids before its first wait, so whatever is registered while the old
   * connection is still stopping belongs to the next one. The stop waits for `lastInvocation`.
   */
  protected async doDisconnect(lastInvocation?: Promise<unknown>): Promise<void> {
    this.clearReconnectTimeout();
    this.removeAppStateListener();
    const connection = this.hubConnection;
    if (connection) {
      const channel = this.getChannelName();
      if (channel) connection.off(channel);
      this.cleanupAdditionalListeners();
      this.hubConnection = null;
      this.previousStop = Promise.resolve(lastInvocation)
        .then(() => connection.stop())
        .catch(() => undefined);
      if (this.isStarted) this.reportStatus(false);
    }
    this.isStarted = false;
    this.clearCallbacks();
    this.resetState();
    await this.previousStop;
  }

  /** Returns undefined when the hub is not connected or the invocation fails. */
  protected async invokeHubMethod(name: string, ...args: unknown[]): Promise<unknown> {
    if (!this.getIsConnected()) return undefined;
    return this.hubConnection?.invoke(name, ...args).catch(() => undefined);
  }

  protected setupAppStateListener(): void {
    this.removeAppStateListener();
    this.appStateSubscription = AppState.addEventListener('change', this.handleAppStateChange);
  }

  protected getDefaultReconnectDelays(): number[] {
    return [0, 2000, 5000, 10_000, 30_000];
  }

  /** Replaces the channel's handler, so a reconnection never delivers a message twice. */
  protected subscribe(channel: string, handle: (message: unknown) => void): void {
    const connection = this.hubConnection;
    connection?.off(channel);
    connection?.on(channel, (message: unknown) => {
      if (connection === this.hubConnection) ignoreErrors(() => handle(message));
    });
  }

  private removeAppStateListener(): void {
    this.appStateSubscription?.remove();
    this.appStateSubscription = null;
  }

  private readonly handleAppStateChange = (state: AppStateStatus): void => {
    if (state === 'background' || state === 'inactive') {
      this.wasConnectedBeforeBackground = this.getIsConnected();
    } else if (state === 'active' && this.wasConnectedBeforeBackground && !this.getIsConnected()) {
      void this.startConnection();
    }
  };

  private registerConnectionEvents(): void {
    const connection = this.hubConnection;
    let isReconnecting = false;
    connection?.onreconnecting(() => {
      isReconnecting = true;
      if (connection === this.hubConnection) this.reportStatus(false);
    });
    connection?.onreconnected(() => {
      isReconnecting = false;
      if (connection !== this.hubConnection) return;
      this.reportStatus(true);
      this.startListening();
    });
    connection?.onclose((error) => {
      // After its last automatic attempt the client closes without an error. Without a retry here,
      // a Wi-Fi outage of one minute would end live updates for the rest of the shift.
      const hasFailed = Boolean(error) || isReconnecting;
      // Its waits have grown long by then, and the next ones must not start short again.
      if (isReconnecting) this.retryCount = this.getHubConfig().reconnectDelays.length;
      isReconnecting = false;
      if (connection !== this.hubConnection) return;
      this.isStarted = false;
      this.reportStatus(false);
      if (hasFailed && this.canConnect()) this.scheduleReconnect();
    });
  }

  private startListening(): void {
    const channel = this.getChannelName();
    if (!channel) return;
    this.subscribe(channel, (message) => this.handleMessage(message));
    this.setupAdditionalListeners();
  }

  private scheduleReconnect(): void {
    this.clearReconnectTimeout();
    this.reconnectTimeoutId = setTimeout(
      () => void this.startConnection(),
      retryDelay(this.retryCount++, RETRY_LIMIT),
    );
  }

  private clearReconnectTimeout(): void {
    if (this.reconnectTimeoutId) clearTimeout(this.reconnectTimeoutId);
    this.reconnectTimeoutId = null;
  }

  private reportStatus(connected: boolean): void {
    if (connected) this.retryCount = 0;
    ignoreErrors(() => this.callbacks.onConnectionStatus?.(connected));
  }
}

function ignoreErrors(run: () => void): void {
  try {
    run();
  } catch {
    // A malformed message or a failing callback must not affect the connection.
  }
}
