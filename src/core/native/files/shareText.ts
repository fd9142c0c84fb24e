import { Share } from 'react-native';

/** Opens the share sheet. Dismissing it is not a failure. */
export async function shareText(title: string, message: string): Promise<void> {
  await Share.share({ title, message }, { dialogTitle: title });
}
