import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  /** The address of a readable copy. */
  uri: string;
  name?: string;
  /** In bytes. */
  size?: number;
  mimeType?: string;
}

/** Resolves to undefined if the user cancels. A browser opens the picker only right after a tap. */
export async function pickDocument(type: string): Promise<PickedDocument | undefined> {
  const { assets } = await getDocumentAsync({ type, copyToCacheDirectory: true, base64: false });
  return assets?.[0];
}
