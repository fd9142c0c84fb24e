import type { HubConnection } from '@microsoft/signalr';
import { AppState, type AppStateStatus, type NativeEventSubscription } from 'react-native';
import { apiConfigService, type ServerConfig } from '@/core/config/apiConfigService';
import { isSandboxMode } from '@/core/http/demoMode';
import { retryDelay } from '@/core/utils/retryDelay';

export interface HubConfig {
  hubUrlKey: Extract<keyof ServerConfig, `SERVER_SIGNALR${string}`>;
  /** About the waits before the first reconnection attempts, in milliseconds. */
  reconnectDelays: number[];
}

export interface HubCallbacks {
  onConnectionStatus?: (connected: boolean) => void;
}

const FIRST_SPREAD = 4000;
/** Otherwise the second attempts of some tills would meet the first ones of others. */
const SHORTEST_LATER_WAIT = 2500;
const RETRY_LIMIT = 5000;
const STABLE_AFTER = 30_000;

const hubsInUse = new Set<{ shortenWait(): void }>();

/**
 * Keeps one connection to one hub alive. It never throws: a failure shows only as `onConnectionStatus(false)`,
 * and a message that cannot be handled is dropped.
 */
export abstract class BaseSignalrService<Callbacks extends HubCallbacks = HubCallbacks> {
  protected hubConnection: HubConnection | null = null;
  protected callbacks: Partial<Callbacks> = {};
  protected isStarted = false;
  private reconnectTimeoutId: ReturnType<typeof setTimeout> | null = null;
  /** Since the last connection that lasted. A proxy may accept connections and drop them at once. */
  private retryCount = 0;
  private connectedAt = 0;
  private wasDropped = false;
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

  /** Shortens a long wait for the next attempt. */
  shortenWait(): void {
    if (!this.reconnectTimeoutId || this.retryCount === 1 || this.wasDropped) return;
    this.retryCount = 0;
    this.scheduleReconnect();
  }

  protected async createHubConnection(): Promise<void> {
    const url = apiConfigService.getConfig()[this.getHubConfig().hubUrlKey];
    if (!url) return;
    const { buildHubConnection } = await import('./buildHubConnection');
    await this.previousStop;
    // Another start or a disconnect may have come in while we waited.
    if (this.hubConnection || !this.canConnect()) return;
    let isLost = false;
    const connection = buildHubConnection(url, () => {
      isLost = true;
    });
    connection.onclose((error) => {
      const mayReconnect = isLost || Boolean(error);
      isLost = false;
      if (connection !== this.hubConnection) return;
      this.isStarted = false;
      this.wasDropped = Date.now() - this.connectedAt < STABLE_AFTER;
      if (!this.wasDropped) this.retryCount = 0;
      this.reportStatus(false);
      if (mayReconnect && this.canConnect()) this.scheduleReconnect();
    });
    this.hubConnection = connection;
    hubsInUse.add(this);
  }

  protected async startConnection(): Promise<void> {
    if (isSandboxMode()) return this.reportStatus(false);
    if (!this.canConnect()) return;
    this.clearReconnectTimeout();
    let connection = this.hubConnection;
    try {
      if (!connection) await this.createHubConnection();
      connection = this.hubConnection;
      if (connection?.state !== 'Disconnected') return;
      await connection.start();
      if (connection !== this.hubConnection) return;
      this.isStarted = true;
      this.connectedAt = Date.now();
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
    hubsInUse.delete(this);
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

  private startListening(): void {
    const channel = this.getChannelName();
    if (!channel) return;
    this.subscribe(channel, (message) => this.handleMessage(message));
    this.setupAdditionalListeners();
  }

  private scheduleReconnect(): void {
    this.clearReconnectTimeout();
    this.reconnectTimeoutId = setTimeout(() => void this.startConnection(), this.nextWait());
  }

  /** Random, because the cloud loses the connections of all tills in the same second. */
  private nextWait(): number {
    const earlierRetries = this.retryCount++;
    if (!earlierRetries) return Math.random() * FIRST_SPREAD;
    const delay = this.getHubConfig().reconnectDelays[earlierRetries];
    if (delay === undefined) return retryDelay(earlierRetries, RETRY_LIMIT);
    return Math.max(delay / 2, SHORTEST_LATER_WAIT) * (1 + Math.random());
  }

  private clearReconnectTimeout(): void {
    if (this.reconnectTimeoutId) clearTimeout(this.reconnectTimeoutId);
    this.reconnectTimeoutId = null;
  }

  private reportStatus(connected: boolean): void {
    // The hubs of a till lose the cloud together and get it back together.
    if (connected) for (const hub of hubsInUse) hub.shortenWait();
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
