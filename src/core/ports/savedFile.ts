/**
 * Describes a file held in memory and builds plain-text ones encoded as UTF-8.
 */
export interface SavedFile {
  name: string;
  mimeType: string;
  bytes: Uint8Array;
}

export const toTextFile = (title: string, text: string): SavedFile => ({
  name: `${title}.txt`,
  mimeType: 'text/plain',
  bytes: new TextEncoder().encode(text),
});
