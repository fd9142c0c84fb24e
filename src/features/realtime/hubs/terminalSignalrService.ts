/*
 * Passes on the terminal list of a branch and watches whether the selected terminal is still in
 * it. The selected id is kept here and compared with the lists that arrive, so it has to be set
 * before a loss can be noticed. Resetting the state forgets it and so ends the watch.
 */
import type { Terminal } from '@/core/session/btmStore';
import { isRecordList } from '@/core/utils/json';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BranchSignalrService } from './BoundSignalrService';

interface TerminalHubCallbacks extends HubCallbacks {
  onTerminalsUpdate?: (terminals: Terminal[]) => void;
  /** The selected terminal is missing from the list: another device has taken it over. */
  onTerminalDisconnect?: () => void;
}

export class TerminalSignalrService extends BranchSignalrService<TerminalHubCallbacks> {
  private selectedTerminalId: string | null = null;

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRTERMINALHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf('terminalHub');
  }

  protected handleMessage(terminals: unknown): void {
    if (!isTerminalList(terminals)) return;
    // The list is reported first, so the listener has the new terminals before it hears of a loss.
    this.callbacks.onTerminalsUpdate?.(terminals);
    if (this.selectedTerminalId && !terminals.some(({ id }) => id === this.selectedTerminalId)) {
      this.callbacks.onTerminalDisconnect?.();
    }
  }

  protected override resetState(): void {
    super.resetState();
    this.selectedTerminalId = null;
  }

  setSelectedTerminalId(terminalId: string): void {
    this.selectedTerminalId = terminalId;
  }

  override disconnect(): Promise<void> {
    // The argument is evaluated first, so the hub method is invoked before `doDisconnect` begins.
    return this.doDisconnect(this.invokeHubMethod('DisconnectManually'));
  }

  getSelectedTerminalId(): string | null {
    return this.selectedTerminalId;
  }
}

export const terminalSignalrService = new TerminalSignalrService();

/**
 * A single entry without an id rejects the list. An empty list passes, because `every` is true for
 * no entries.
 */
const isTerminalList = (message: unknown): message is Terminal[] =>
  isRecordList(message) && message.every(({ id }) => id);
