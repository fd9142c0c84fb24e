/** Port for playing notification sounds. */
export interface NotificationSoundAdapter {
  /** `path` is an http(s) address or begins with "/"; settles when playing has started. */
  play(path: string, volume: number): Promise<void>;
}

const DEFAULT_SOUND = '/assets/sounds/notification_1.wav';
const NO_SOUND_TEXTS = ['', '[]', '{}', 'null', 'undefined', '""', "''"];

let installed: NotificationSoundAdapter | null = null;

export function setNotificationSoundAdapter(adapter: NotificationSoundAdapter): void {
  installed = adapter;
}

/** Plays the sound from a branch's settings. Accepts any stored value and never throws. */
export async function playNotificationSound(path?: unknown, volume = 1): Promise<void> {
  if (!installed) {
    console.warn('[NotificationSound] Adapter kayitli degil (setNotificationSoundAdapter cagrilmadi)');
    return;
  }
  try {
    await installed.play(normalizeSoundPath(path), volume);
  } catch (error) {
    console.error('[NotificationSound] Adapter play hatasi:', error);
  }
}

export function normalizeSoundPath(value: unknown): string {
  const text = typeof value === 'string' ? value.trim() : '';
  if (NO_SOUND_TEXTS.includes(text)) return DEFAULT_SOUND;
  const reference = /^[[{]/.test(text) ? urlInJson(text) : text;
  if (reference === null) return DEFAULT_SOUND;
  if (/^https?:\/\//.test(reference)) return reference;
  const path = reference.replace(/^(\.\.?\/)+/, '');
  return path.startsWith('/') ? path : `/${path}`;
}

/** An uploaded sound is stored as the upload's own record, or as a list of such records. */
function urlInJson(text: string): string | null {
  try {
    const stored = JSON.parse(text);
    const url = Array.isArray(stored) ? stored.map((file) => file?.url).find(isFilledText) : stored.url;
    return typeof url === 'string' ? url : null;
  } catch {
    return null;
  }
}

const isFilledText = (value: unknown) => typeof value === 'string' && value !== '';
