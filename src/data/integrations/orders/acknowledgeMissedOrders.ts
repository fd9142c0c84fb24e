import { forBranch, QUIET, restCalls } from '@/data/restCalls';

const { done } = restCalls('integrations', 'Integration', QUIET);

/** Confirms that this terminal has been notified of the missed platform orders. */
export const acknowledgeMissedOrders = (orderTicketMatchIds: (string | null)[], branchId: string) =>
  done('post', 'integrations/notifications/ack', { orderTicketMatchIds }, forBranch(branchId));
