/** An Error's message. Without one it returns the fallback, or the thrown value as text. */
export const errorText = (error: unknown, fallback = String(error)): string =>
  (error instanceof Error && error.message) || fallback;
