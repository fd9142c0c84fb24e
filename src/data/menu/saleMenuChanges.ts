import { invalidateBranchMenuProducts, invalidateCategories } from '../invalidations';

const listeners = new Set<() => void>();

/** Lets a higher layer mark its copy of the sale menu as outdated. */
export const onSaleMenuChanged = (listener: () => void): void => void listeners.add(listener);

/** Call after every catalogue write that changes what the sale screen offers or charges. */
export function notifySaleMenuChanged(): void {
  invalidateCategories();
  invalidateBranchMenuProducts();
  for (const listener of listeners) listener();
}
