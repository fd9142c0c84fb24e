/**
 * Lets `fetch` resolve the address, then buffers the whole body.
 */
export const readFile = async (uri: string): Promise<ArrayBuffer> => (await fetch(uri)).arrayBuffer();
