import { useEffect } from 'react';
import { watchNetwork } from '@/core/native/networkState';
import { useUiStore } from '@/ui/store/uiStore';

/** Keeps the UI store's online flag current while it is mounted. */
export function useNetworkStatus() {
  useEffect(() => watchNetwork(useUiStore.getState().uiSetIsOnline), []);
  return { isOnline: useUiStore((ui) => ui.uiIsOnline) };
}
