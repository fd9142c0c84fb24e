/*
 * Tracks which branches a user may work in and reacts when the current one is no longer among
 * them. A valid message replaces the stored ids, is reported, and is then compared with the
 * current branch, which leads to a move, a sign-out or nothing.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BoundSignalrService } from './BoundSignalrService';

interface UserHubCallbacks extends HubCallbacks {
  onBranchesUpdate?: (branchIds: string[]) => void;
  /** The user has no branch left. */
  onNoAuthorization?: () => void;
  /** The user has lost the current branch and should move to this one. */
  onBranchAutoChanged?: (branchId: string) => void;
}

export class UserSignalrService extends BoundSignalrService<UserHubCallbacks> {
  private currentBranchId = '';
  private authorizedBranchIds: string[] = [];

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRUSERHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf('userHub');
  }

  protected handleMessage(message: unknown): void {
    // `branches` holds a JSON list as text. If the message is no record this yields false, which
    // the array check below turns away.
    const branchIds = isRecord(message) && parseJson(message.branches);
    if (!Array.isArray(branchIds) || !branchIds.every((id) => typeof id === 'string')) return;
    this.authorizedBranchIds = branchIds;
    this.callbacks.onBranchesUpdate?.(branchIds);
    this.checkCurrentBranchAuthorization(this.authorizedBranchIds);
  }

  protected override resetState(): void {
    super.resetState();
    this.currentBranchId = '';
    this.authorizedBranchIds = [];
  }

  private checkCurrentBranchAuthorization(branchIds: string[]): void {
    // Without a current branch there is nothing to lose, so even an empty list has no effect.
    if (!this.currentBranchId || branchIds.includes(this.currentBranchId)) return;
    const [first] = branchIds;
    if (first) {
      // Stored before the callback runs, so that a repeat of the same list finds the new branch
      // and reports no second move.
      this.currentBranchId = first;
      this.callbacks.onBranchAutoChanged?.(first);
    } else {
      this.callbacks.onNoAuthorization?.();
    }
  }

  initialize(userId: string, currentBranchId: string): Promise<void> {
    const started = this.bindTo(userId);
    // `resetState` empties this field, so it is filled after the `bindTo` call, yet without
    // waiting for the promise.
    this.currentBranchId = currentBranchId;
    return started;
  }

  setCurrentBranchId(branchId: string): void {
    this.currentBranchId = branchId;
  }

  getUserId(): string {
    return this.boundId;
  }
}

export const userSignalrService = new UserSignalrService();
