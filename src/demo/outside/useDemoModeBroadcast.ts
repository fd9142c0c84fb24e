/*
 * Keeps the store's demo flag equal in the tabs that have this hook mounted. The effect opens one
 * channel per mount and applies incoming messages to the store without posting them again; the
 * returned broadcastDemoMode sets the store first, then posts to that channel.
 */
import { useEffect, useMemo, useRef } from 'react';
import { log } from '@/core/log/logService';
import { useConfigStore } from '@/core/session/configStore';

const CHANNEL = 'zuvori-demo-mode';
const MESSAGE_TYPE = 'DEMO_MODE_CHANGED';
const SENDER_ID = `tab_${Date.now()}_${Math.random().toString(36).slice(2, 9)}`;

/** Syncs the sample orders switch across browser tabs. Does nothing on a device. */
export function useDemoModeBroadcast() {
  const channelRef = useRef<BroadcastChannel | null>(null);

  useEffect(() => {
    if (typeof BroadcastChannel === 'undefined') return;
    const channel = new BroadcastChannel(CHANNEL);
    channelRef.current = channel;
    channel.onmessage = ({ data }) => {
      // SENDER_ID is shared by the whole module, so a second mount in the same tab ignores this
      // tab's own messages.
      if (data?.type !== MESSAGE_TYPE || data.senderId === SENDER_ID) return;
      useConfigStore.getState().setConfigDemoMode(data.demoMode);
      log('Demo', 'info', 'Demo modu diğer sekmeden güncellendi', { demoMode: data.demoMode });
    };
    return () => {
      channel.close();
      channelRef.current = null;
    };
  }, []);

  // The ref lets this object stay the same across renders while the channel comes and goes.
  return useMemo(
    () => ({
      broadcastDemoMode(demoMode: boolean) {
        useConfigStore.getState().setConfigDemoMode(demoMode);
        log('Demo', 'info', 'Demo modu değiştirildi', { demoMode });
        try {
          channelRef.current?.postMessage({ type: MESSAGE_TYPE, demoMode, senderId: SENDER_ID });
        } catch (error) {
          log('Demo', 'error', 'Demo modu broadcast gönderilemedi', { error: String(error) });
        }
      },
    }),
    [],
  );
}
