import { BroadcastChannel } from 'node:worker_threads';
import { useAuthCoreStore } from './auth/authCoreStore';
import { followOtherTabs, tellOtherTabs } from './otherTabs';
import { runLogoutCallbacks } from './sessionEvents';

test('tabs of one browser lock and sign out together', async () => {
  Object.assign(globalThis, { BroadcastChannel });
  const otherTab = new BroadcastChannel('zuvori-session');
  const heard: unknown[] = [];
  otherTab.onmessage = (event) => heard.push((event as unknown as MessageEvent).data);
  const carryOut = { lock: jest.fn(), signOut: jest.fn(async () => runLogoutCallbacks()) };
  const close = followOtherTabs(carryOut);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

  tellOtherTabs('lock');
  runLogoutCallbacks();
  otherTab.postMessage('signOut');
  await settle();
  expect(heard).toEqual(['lock', 'signOut']);
  // This tab has no session.
  expect(carryOut.signOut).not.toHaveBeenCalled();

  useAuthCoreStore.setState({ authIsAuthenticated: true });
  otherTab.postMessage('lock');
  otherTab.postMessage('signOut');
  await settle();
  expect(carryOut.lock).toHaveBeenCalledTimes(1);
  expect(carryOut.signOut).toHaveBeenCalledTimes(1);
  // A sign-out that another tab asked for is not sent back.
  expect(heard).toHaveLength(2);
  close();
  otherTab.close();
});
