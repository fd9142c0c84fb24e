import { callbackList } from '@/core/utils/callbackList';

const changed = callbackList();

/** Lets a higher layer drop products that hold copies of the old groups. */
export const onPropertyGroupsChanged = changed.add;
export const notifyPropertyGroupsChanged = changed.run;
