/*
 * Compares the version strings that the hub pushes with the one given to initialize, and hands a
 * different one to the callback. The stored version also decides whether a connection may be
 * opened or retried: while it is empty the base class does neither, and a disconnect empties it.
 */
import { BaseSignalrService, type HubCallbacks, type HubConfig } from './BaseSignalrService';

interface VersionHubCallbacks extends HubCallbacks {
  /** Called for any version other than the running one, also an older one. */
  onVersionUpdate?: (version: string) => void;
}

/** The version hub, which the credentials service hosts. */
export class CredentialsSignalrService extends BaseSignalrService<VersionHubCallbacks> {
  private currentVersion = '';

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRCREDENTIALHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return 'versionHub';
  }

  protected handleMessage(version: unknown): void {
    if (typeof version === 'string' && this.currentVersion && version !== this.currentVersion) {
      this.callbacks.onVersionUpdate?.(version);
    }
  }

  protected canConnect(): boolean {
    return this.currentVersion !== '';
  }

  protected resetState(): void {
    this.currentVersion = '';
  }

  async initialize(currentVersion: string): Promise<void> {
    // On a live connection the stored version stays as it is, even if another one is passed.
    if (!currentVersion || (this.isStarted && this.getIsConnected())) return;
    this.currentVersion = currentVersion;
    this.setupAppStateListener();
    await this.startConnection();
  }
}

export const credentialsSignalrService = new CredentialsSignalrService();
