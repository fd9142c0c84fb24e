/*
 * Brings the messages of the kitchen screen channel into one response shape before they reach
 * `onKitchenScreenUpdate`. A bare list is wrapped as the data of a successful response, and a
 * record that already carries data is passed on unchanged. Empty messages such as null are
 * dropped.
 */
import { isRecord } from '@/core/utils/json';
import type { KitchenScreenResponse } from '@/data/kitchen/kitchenTypes';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BranchSignalrService } from './BoundSignalrService';

interface KitchenHubCallbacks extends HubCallbacks {
  onKitchenScreenUpdate?: (response: KitchenScreenResponse) => void;
}

export class KitchenScreenSignalrService extends BranchSignalrService<KitchenHubCallbacks> {
  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRKITCHENSCREENHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf('kitchenScreenHub');
  }

  protected handleMessage(message: unknown): void {
    if (!message) return;
    this.callbacks.onKitchenScreenUpdate?.(
      isResponse(message)
        ? message
        : { data: Array.isArray(message) ? message : [], statusCode: 200, isSuccessful: true },
    );
  }
}

export const kitchenScreenSignalrService = new KitchenScreenSignalrService();

/**
 * An empty array is truthy, so `{ data: [], statusCode: 500 }` counts as a response and keeps its
 * 500.
 */
const isResponse = (message: unknown): message is KitchenScreenResponse =>
  isRecord(message) && Boolean(message.data);
