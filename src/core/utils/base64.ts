export const bytesToBase64 = (bytes: Uint8Array): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));

/** Throws if the text is not Base64. */
export const base64ToBytes = (text: string): Uint8Array =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Encodes the text as UTF-8 first; `btoa` alone throws on letters such as "ş". */
export const encodeBase64 = (text: string): string => bytesToBase64(new TextEncoder().encode(text));
