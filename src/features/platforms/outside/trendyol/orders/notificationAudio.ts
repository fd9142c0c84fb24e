import { sleep } from '@/core/utils/timing';

const RETRY_MS = 500;

/** Browser only. A page that has not been clicked yet may not play sound, so the last attempt waits for a click. */
export async function playTrendyolNotificationAudio(audio: { play: () => Promise<void> }): Promise<void> {
  const play = () =>
    audio.play().then(
      () => true,
      () => false,
    );
  if (await play()) return;
  await sleep(RETRY_MS);
  if (!(await play())) document.addEventListener('click', play, { once: true });
}
