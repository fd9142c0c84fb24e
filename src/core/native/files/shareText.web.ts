import { toTextFile } from '@/core/ports/savedFile';
import { saveFile } from './saveFile';

/** Opens the share sheet, or downloads a text file in a browser without one. Dismissing it is not a failure. */
export async function shareText(title: string, message: string): Promise<void> {
  if (!navigator.share) return saveFile(toTextFile(title, message));
  try {
    await navigator.share({ title, text: message });
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
  }
}
