// The audio library ignores the promise of `play()`, so a refused or interrupted sound is an uncaught error.
let playing: HTMLAudioElement | null = null;

/** In the browser a bundled file is its address. */
export async function playAudio(source: string | number, volume: number): Promise<void> {
  playing?.pause();
  playing = new Audio(String(source));
  playing.volume = volume;
  try {
    await playing.play();
  } catch (error) {
    // An abort means that a newer sound took over.
    if ((error as Error).name !== 'AbortError') throw error;
  }
}
