import type { Scene } from './day';
import { CANCELLING } from './stories/cancelling';
import { CHANGING } from './stories/changing';
import { CLOSING } from './stories/closing';
import { CONNECTION } from './stories/connection';
import { CORRECTING } from './stories/correcting';
import { FAILED_SLIPS } from './stories/failedSlips';
import { HOLDING } from './stories/holding';
import { KITCHEN } from './stories/kitchen';
import { MOVING } from './stories/moving';
import { PAYMENTS } from './stories/payments';
import { RESTARTS } from './stories/restarts';
import { SEATING } from './stories/seating';
import { SPLITTING } from './stories/splitting';

/** Scenes that random days seldom produce. They end with the same checks. */
export const STORIES: Record<string, Scene> = {
  ...CANCELLING,
  ...CHANGING,
  ...CLOSING,
  ...CONNECTION,
  ...CORRECTING,
  ...FAILED_SLIPS,
  ...HOLDING,
  ...KITCHEN,
  ...MOVING,
  ...PAYMENTS,
  ...RESTARTS,
  ...SEATING,
  ...SPLITTING,
};
