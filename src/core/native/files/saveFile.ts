import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { SavedFile } from '@/core/ports/savedFile';

/** The application's folders are private, so the user keeps or sends the file from the share sheet. */
export async function saveFile({ name, mimeType, bytes }: SavedFile): Promise<void> {
  if (!(await isAvailableAsync())) throw new Error('Bu cihazda dosya paylaşımı desteklenmiyor.');
  const file = new File(Paths.cache, name);
  file.create({ overwrite: true });
  file.write(bytes);
  await shareAsync(file.uri, { mimeType, dialogTitle: name });
}
