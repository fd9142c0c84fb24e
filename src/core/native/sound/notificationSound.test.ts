/*
 * Follows a sound from the stored setting to the player: the stored text becomes a path, the path
 * selects a built-in sound, and the adapter plays it on a faked player.
 */
import {
  normalizeSoundPath,
  playNotificationSound,
  setNotificationSoundAdapter,
} from '@/core/ports/notificationSound';
import { builtInSoundOf, nativeNotificationSoundAdapter } from './nativeNotificationSoundAdapter';

/**
 * One object serves the whole run, because the audio output creates its player with the first
 * sound and keeps it.
 */
const mockPlayer = { volume: 0, replace: jest.fn(), play: jest.fn() };
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer }));

const FIRST = '/assets/sounds/notification_1.wav';

// A stored value may be a plain path or JSON. Blank text, broken JSON and JSON without an address
// give the first sound. In a list, an entry with an empty address is passed over. Leading dot
// segments are removed from a relative path, while a web address keeps its own.
test.each([
  [undefined, FIRST],
  ['  ', FIRST],
  ['null', FIRST],
  ['""', FIRST],
  ['{}', FIRST],
  ['[1', FIRST],
  [' bell.wav ', '/bell.wav'],
  ['.././../sounds/a.wav', '/sounds/a.wav'],
  ['https://x.example/../a.mp3', 'https://x.example/../a.mp3'],
  ['[{"url": ""}, {"url": "/assets/sounds/notification_4.wav"}]', '/assets/sounds/notification_4.wav'],
  ['{"url": ""}', '/'],
])('the stored sound %j resolves to %s', (stored, path) => {
  expect(normalizeSoundPath(stored)).toBe(path);
});

// A name without an extension is matched as well. An unknown name, or a file name that is nothing
// but an extension, falls back to the first sound.
test.each([
  ['/assets/sounds/notification_5.wav', 'notification_5'],
  ['/assets/sounds/notification_2', 'notification_2'],
  ['/uploads/bell.mp3', 'notification_1'],
  ['/.wav', 'notification_1'],
])('%s plays %s', (path, sound) => {
  expect(builtInSoundOf(path)).toBe(sound);
});

test('clamps the volume and does not throw when the player fails', async () => {
  setNotificationSoundAdapter(nativeNotificationSoundAdapter);
  await playNotificationSound('https://x.example/a.mp3', 1.7);
  expect(mockPlayer.replace).toHaveBeenCalledWith('https://x.example/a.mp3');
  expect(mockPlayer.volume).toBe(1);
  expect(mockPlayer.play).toHaveBeenCalled();

  const report = jest.spyOn(console, 'error').mockImplementation();
  // Fails at the last step, after the source and the volume are set. The error has to end up in
  // the log, and the awaited call has to resolve.
  mockPlayer.play.mockImplementation(() => {
    throw new Error('broken');
  });
  await playNotificationSound();
  expect(report).toHaveBeenCalled();
});
