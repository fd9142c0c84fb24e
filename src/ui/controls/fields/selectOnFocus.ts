export interface BrowserInput {
  select(): void;
  addEventListener(event: string, listener: () => void): void;
  removeEventListener(event: string, listener: () => void): void;
}

/**
 * Selects a browser input's text now and, for Safari, again after the focus event.
 * The built-in `selectTextOnFocus` only does the latter, which on a busy device selects the first typed digits.
 */
export function selectOnFocus(input: BrowserInput): void {
  input.select();
  const timer = setTimeout(() => {
    stop();
    input.select();
  });
  const stop = () => {
    clearTimeout(timer);
    for (const event of STOP_EVENTS) input.removeEventListener(event, stop);
  };
  for (const event of STOP_EVENTS) input.addEventListener(event, stop);
}

const STOP_EVENTS = ['input', 'blur'];
