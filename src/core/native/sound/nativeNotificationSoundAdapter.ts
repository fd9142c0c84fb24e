/*
 * Plays a notification sound from a web address or from the bundled files. Any path that is not an
 * http or https address is reduced to its file name, which selects a built-in sound. Errors are
 * logged and not thrown, so a caller does not fail because of a sound.
 */
import type { NotificationSoundAdapter } from '@/core/ports/notificationSound';
import { playAudio } from './audioOutput';

/**
 * The bundler finds these files by their literal paths, so the paths cannot be put together at run
 * time.
 */
const BUILT_IN_SOUNDS = {
  notification_1: require('@/assets/sounds/notification_1.wav'),
  notification_2: require('@/assets/sounds/notification_2.wav'),
  notification_3: require('@/assets/sounds/notification_3.wav'),
  notification_4: require('@/assets/sounds/notification_4.wav'),
  notification_5: require('@/assets/sounds/notification_5.wav'),
  notification_6: require('@/assets/sounds/notification_6.wav'),
};
type BuiltInSound = keyof typeof BUILT_IN_SOUNDS;

export const nativeNotificationSoundAdapter: NotificationSoundAdapter = {
  async play(path, volume) {
    try {
      const source = /^https?:\/\//.test(path) ? path : BUILT_IN_SOUNDS[builtInSoundOf(path)];
      // Limits the volume to the range from 0 to 1: 1.7 becomes 1 and -0.5 becomes 0.
      await playAudio(source, Math.min(1, Math.max(0, volume)));
    } catch (error) {
      console.error('[NotificationSound][Native] play hatasi:', error, 'src:', path);
    }
  },
};

/** The built-in sound for a file path; an unknown file falls back to the first sound. */
export function builtInSoundOf(path: string): BuiltInSound {
  // '/assets/sounds/notification_5.wav' gives 'notification_5'. Only the last extension is cut,
  // and only if a character precedes its dot, so '.wav' stays as it is.
  const name = path.slice(path.lastIndexOf('/') + 1).replace(/(.)\.[^.]*$/, '$1');
  return name in BUILT_IN_SOUNDS ? (name as BuiltInSound) : 'notification_1';
}
