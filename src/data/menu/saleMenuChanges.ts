import { callbackList } from '@/core/utils/callbackList';
import { invalidateBranchMenuProducts, invalidateCategories } from '../invalidations';

const changed = callbackList();

/** Lets a higher layer mark its copy of the sale menu as outdated. */
export const onSaleMenuChanged = changed.add;

/** Call after every catalogue write that changes what the sale screen offers or charges. */
export function notifySaleMenuChanged(): void {
  invalidateCategories();
  invalidateBranchMenuProducts();
  changed.run();
}
