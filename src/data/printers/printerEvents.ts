import { callbackList } from '@/core/utils/callbackList';

const changed = callbackList();

/** Lets a higher layer drop its copy of the printers, templates and redirections. */
export const onPrintersChanged = changed.add;
export const notifyPrintersChanged = changed.run;
