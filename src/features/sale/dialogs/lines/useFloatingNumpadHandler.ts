import { useEffect } from 'react';
import {
  popSaleFloatingNumpadHandler,
  pushSaleFloatingNumpadHandler,
} from '@/features/ticket/dialogs/floatingNumpad';

/** Takes the floating numpad's keys while the caller is mounted. `handler` must be stable. */
export function useFloatingNumpadHandler(handler: (key: string) => void): void {
  useEffect(() => {
    pushSaleFloatingNumpadHandler(handler);
    return popSaleFloatingNumpadHandler;
  }, [handler]);
}
