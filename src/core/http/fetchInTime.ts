import { CONNECTION_ERROR } from './httpTypes';

/**
 * `fetch` with a timeout, which covers `read` too, because a body can stall. Without a response it throws an error with
 * a message for the user; the platform's own is in English.
 */
export async function fetchInTime<Result>(
  url: string,
  { timeout = 30_000, ...request }: RequestInit & { timeout?: number },
  read: (response: Response) => Promise<Result>,
): Promise<Result> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  try {
    const response = await fetch(url, { ...request, signal: abort.signal }).catch((cause) => {
      throw new Error(CONNECTION_ERROR, { cause });
    });
    return await read(response);
  } finally {
    clearTimeout(timer);
  }
}
