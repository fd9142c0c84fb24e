import { onlineManager } from '@tanstack/react-query';
import { watchNetwork } from '../native/networkState';

/** After an outage, thousands of tills get their network back in the same second. */
const SPREAD = 5000;

/** Lets the query cache refetch when the network returns. */
export function followNetwork(): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  onlineManager.setEventListener((setOnline) =>
    watchNetwork((isOnline) => {
      clearTimeout(timer);
      if (isOnline) timer = setTimeout(() => setOnline(true), Math.random() * SPREAD);
      else setOnline(false);
    }),
  );
}
