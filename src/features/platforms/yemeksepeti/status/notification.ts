/*
 * Announces new orders with a toast and a sound, and retries audio that the browser blocks. The
 * toast comes first, so it is shown even if the sound fails.
 */
import { getAlertService } from '@/core/ports/alertService';
import { playNotificationSound } from '@/core/ports/notificationSound';
import { sleep } from '@/core/utils/timing';
import { type Connector, logError, logInfo } from '../connectorContext';

const AUDIO_RETRY_MS = 500;

interface Page {
  addEventListener(event: 'click', listener: () => void, options: { once: true }): void;
}

export async function showOrderNotification({ config }: Connector, orderCount: number): Promise<void> {
  try {
    // One order reads "yeni bir", three read "3 yeni".
    const orders = orderCount === 1 ? 'yeni bir' : `${orderCount} yeni`;
    getAlertService().toast(`Yemeksepeti platformundan ${orders} siparişiniz var!`, 'info');
    const generalNotificationSound = config?.generalNotificationSound;
    logInfo('showOrderNotification ses caliniyor', { generalNotificationSound });
    await playNotificationSound(generalNotificationSound);
  } catch (error) {
    logError('showOrderNotification hatasi', error);
  }
}

export async function testNotificationSound(connector: Connector): Promise<void> {
  await showOrderNotification(connector, 1);
  getAlertService().toast('Bildirim sesi test edildi!', 'success');
}

/** Browsers refuse to play sound before the user has touched the page, so the last try waits for a click. */
export async function playAudio(audio: { play(): Promise<void> }): Promise<void> {
  // Turns a rejected play into false, so that a refusal leads to the next try instead of an error.
  const tryToPlay = () =>
    audio.play().then(
      () => true,
      () => false,
    );
  if (await tryToPlay()) return;
  await sleep(AUDIO_RETRY_MS);
  if (await tryToPlay()) return;
  // The method returns without waiting for the click. The listener removes itself after one use,
  // and where there is no document this step is skipped.
  (globalThis as { document?: Page }).document?.addEventListener('click', () => void tryToPlay(), {
    once: true,
  });
}
