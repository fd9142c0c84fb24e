import { useEffect, useEffectEvent } from 'react';
import { isRecord } from '@/core/utils/json';
import type { KitchenTicket } from '@/data/kitchen/kitchenTypes';

export interface KitchenHub {
  initialize(branchId: string): Promise<void> | void;
  setCallbacks(callbacks: {
    onKitchenScreenUpdate: (message: unknown) => void;
    onConnectionStatus: (connected: boolean) => void;
  }): void;
  clearCallbacks(): void;
}

interface HubBinding {
  hub: KitchenHub;
  branchId: string | undefined;
  enabled: boolean;
  beforeConnect(): void;
  onTickets(tickets: KitchenTicket[]): void;
  onConnectionStatus(connected: boolean): void;
}

/** Listens to the branch's kitchen hub while mounted. The connection is shared and stays open afterwards. */
export function useKitchenHub({ hub, branchId, enabled, ...handlers }: HubBinding): void {
  const beforeConnect = useEffectEvent(handlers.beforeConnect);
  const onTickets = useEffectEvent(handlers.onTickets);
  const onConnectionStatus = useEffectEvent(handlers.onConnectionStatus);

  useEffect(() => {
    if (!enabled) return;
    if (branchId) {
      beforeConnect();
      void hub.initialize(branchId);
    }
    // After `initialize`, which drops the callbacks when it switches to another branch.
    hub.setCallbacks({
      onKitchenScreenUpdate: (message) => onTickets(formatSignalRMessage(message)),
      onConnectionStatus: (connected) => onConnectionStatus(connected),
    });
    return () => hub.clearCallbacks();
  }, [hub, branchId, enabled]);
}

export function formatSignalRMessage(message: unknown): KitchenTicket[] {
  if (Array.isArray(message)) return message;
  if (!isRecord(message)) return [];
  return (message.data || [message.products, message.items].find(Array.isArray) || []) as KitchenTicket[];
}
