import { BaseSignalrService, type HubCallbacks } from './BaseSignalrService';

/** A hub connection that belongs to one branch, terminal or user, and is replaced when that id changes. */
export abstract class BoundSignalrService<
  Callbacks extends HubCallbacks,
> extends BaseSignalrService<Callbacks> {
  protected boundId = '';

  protected canConnect(): boolean {
    return this.boundId !== '';
  }

  protected resetState(): void {
    this.boundId = '';
  }

  protected channelOf(hub: string): string | null {
    return this.boundId ? hub + this.boundId : null;
  }

  /** The state of a previous id is gone when this returns its promise; what is set afterwards is kept. */
  protected async bindTo(id: string): Promise<void> {
    if (!id || this.isConnectedTo(id)) return;
    if (this.boundId && this.boundId !== id) void this.disconnect();
    this.boundId = id;
    this.setupAppStateListener();
    await this.startConnection();
  }

  protected isConnectedTo(id: string): boolean {
    return this.isStarted && this.boundId === id && this.getIsConnected();
  }
}

export abstract class BranchSignalrService<
  Callbacks extends HubCallbacks,
> extends BoundSignalrService<Callbacks> {
  initialize(branchId: string): Promise<void> {
    return this.bindTo(branchId);
  }

  getBranchId(): string {
    return this.boundId;
  }
}
