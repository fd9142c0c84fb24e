/*
 * Checks both directions of the demo switch: a local change is stored and reaches another channel,
 * and a message from another sender changes the store without a local call.
 */
import { BroadcastChannel } from 'node:worker_threads';
import { act, renderHook } from '@testing-library/react-native';
import { useConfigStore } from '@/core/session/configStore';
import { useDemoModeBroadcast } from './useDemoModeBroadcast';

const isDemoMode = () => useConfigStore.getState().configDemoMode;

test('syncs the sample orders switch between tabs', async () => {
  // Has to precede renderHook, because the hook's effect looks for the global constructor.
  Object.assign(globalThis, { BroadcastChannel });
  const otherTab = new BroadcastChannel('zuvori-demo-mode');
  const heard = new Promise<unknown>((resolve) => {
    otherTab.onmessage = (event) => resolve((event as unknown as MessageEvent).data);
  });
  const { result, unmount } = renderHook(useDemoModeBroadcast);

  act(() => result.current.broadcastDemoMode(true));
  expect(isDemoMode()).toBe(true);
  expect(await heard).toMatchObject({ type: 'DEMO_MODE_CHANGED', demoMode: true });

  // Subscribes before posting so that the change cannot be missed.
  const arrival = new Promise((resolve) => useConfigStore.subscribe(resolve));
  otherTab.postMessage({ type: 'DEMO_MODE_CHANGED', demoMode: false, senderId: 'tab_other' });
  await arrival;
  expect(isDemoMode()).toBe(false);
  unmount();
  otherTab.close();
});
