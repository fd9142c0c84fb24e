/** An Error's message. For any other thrown value it returns the fallback, or the value as text. */
export const errorText = (error: unknown, fallback?: string): string =>
  error instanceof Error ? error.message : (fallback ?? String(error));

/** Like `errorText`, but an empty message also gives the fallback. */
export const messageOr = (error: unknown, fallback: string): string => errorText(error, fallback) || fallback;
