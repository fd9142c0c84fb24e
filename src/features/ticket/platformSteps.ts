import type { Ticket } from '@/data/tickets/ticketTypes';

/** Installed by the package orders, which are a higher layer. */
export const platformSteps = {
  /**
   * Call it before an order is cancelled on the cloud. Returns the function that rejects it on its delivery platform
   * afterwards, or null if the user gave no reason that the platform asks for.
   */
  async prepareRejection(_: Ticket): Promise<(() => Promise<void>) | null> {
    return async () => undefined;
  },
  /** Accepts a paid order if no till has: the package list offers no more steps for it. */
  acceptPaidOrder: async (_: Ticket): Promise<void> => undefined,
};
