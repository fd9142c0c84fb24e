export interface SavedFile {
  name: string;
  mimeType: string;
  bytes: Uint8Array;
}
