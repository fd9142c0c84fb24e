/*
 * Holds the hub connection of one branch and remembers the open table with its terminal. Calls
 * made while the hub is down send nothing but still update that memory, and initialize reports the
 * remembered table once it has brought up a connection.
 */
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BranchSignalrService } from './BoundSignalrService';

interface CurrentTableHubCallbacks extends HubCallbacks {
  onTableLockUpdate?: (lock: unknown) => void;
}

/** Reports to the cloud which table this terminal has open, and receives table locks. */
export class CurrentTableSignalrService extends BranchSignalrService<CurrentTableHubCallbacks> {
  private currentTableId: string | null = null;
  private currentTerminalId: string | null = null;

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRCURRENTTABLEHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return 'currentTableHub';
  }

  protected handleMessage(lock: unknown): void {
    if (lock) this.callbacks.onTableLockUpdate?.(lock);
  }

  protected override resetState(): void {
    super.resetState();
    this.forgetTable();
  }

  override async initialize(branchId: string): Promise<void> {
    // Without this check a repeated call on a live connection would send the same table again.
    if (!branchId || this.isConnectedTo(branchId)) return;
    await this.bindTo(branchId);
    // Another branch may have been bound during the wait, and the table must not be reported for
    // the old one.
    if (this.currentTableId && this.currentTerminalId && this.boundId === branchId) {
      await this.connectToTable(this.currentTableId, branchId, this.currentTerminalId);
    }
  }

  async connectToTable(tableId: string, branchId: string, terminalId: string): Promise<void> {
    this.currentTableId = tableId;
    this.currentTerminalId = terminalId;
    await this.invokeHubMethod('Connect', tableId, branchId, terminalId);
  }

  async disconnectFromTable(): Promise<void> {
    this.forgetTable();
    await this.invokeHubMethod('DisconnectManually');
  }

  override disconnect(): Promise<void> {
    // The argument is evaluated first, so the release is sent while the connection is still there;
    // doDisconnect then stops it only after that invocation has settled.
    return this.doDisconnect(this.currentTableId ? this.disconnectFromTable() : undefined);
  }

  getCurrentTableId(): string | null {
    return this.currentTableId;
  }

  private forgetTable(): void {
    this.currentTableId = null;
    this.currentTerminalId = null;
  }
}

export const currentTableSignalrService = new CurrentTableSignalrService();
