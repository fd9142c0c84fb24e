import { isRecord, parseJson } from '@/core/utils/json';

/** The sound for new orders from the branch's setting: a JSON list of named sounds, or a plain address. */
export function toNotificationSoundSource(setting: string | undefined): string | undefined {
  if (!setting || setting === 'null' || setting === '{}') return undefined;
  const decoded = parseJson(setting);
  if (!Array.isArray(decoded)) return setting;
  const sounds = decoded.filter(isRecord);
  const general = sounds.find(({ name }) => name === 'General');
  return [general, ...sounds]
    .map((sound) => sound?.url)
    .find((url): url is string => typeof url === 'string' && url !== '');
}
