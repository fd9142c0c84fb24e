/**
 * Reports the browser's online state at once and again on each of these events, until the returned
 * function removes the listeners.
 */
const EVENTS = ['online', 'offline'];

export function watchNetwork(onChange: (isOnline: boolean) => void): () => void {
  const report = () => onChange(navigator.onLine);
  report();
  for (const event of EVENTS) window.addEventListener(event, report);
  return () => {
    for (const event of EVENTS) window.removeEventListener(event, report);
  };
}
