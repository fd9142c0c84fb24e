import { Share } from 'react-native';
import { toTextFile } from '@/core/ports/savedFile';
import { saveFile } from './saveFile';

/** Android passes a shared text in one transaction, which fails above about 500,000 characters. */
const LONGEST_TEXT = 100_000;

/** Opens the share sheet, with a file in place of a long text. Dismissing it is not a failure. */
export async function shareText(title: string, message: string): Promise<void> {
  if (message.length > LONGEST_TEXT) return saveFile(toTextFile(title, message));
  await Share.share({ title, message }, { dialogTitle: title });
}
