import type { AudioPlayer } from 'expo-audio';

let player: AudioPlayer | null = null;

/** Plays an address or a bundled file in place of the sound that is playing. */
export async function playAudio(source: string | number, volume: number): Promise<void> {
  player ??= await createPlayer();
  player.replace(source);
  try {
    player.volume = volume;
  } catch (error) {
    console.error('[NotificationSound][Native] setVolume hatasi:', error);
  }
  player.play();
}

/** The audio library is loaded with the first sound, not at start-up. */
async function createPlayer(): Promise<AudioPlayer> {
  const { createAudioPlayer } = await import('expo-audio');
  return createAudioPlayer();
}
