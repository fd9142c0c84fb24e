import type { Ticket } from '@/data/tickets/ticketTypes';

interface PlatformSteps {
  /**
   * Call it before an order is cancelled on the cloud. Returns the function that rejects it on its delivery platform
   * afterwards, or null if the user gave no reason that the platform asks for.
   */
  prepareRejection: (ticket: Ticket) => Promise<(() => Promise<void>) | null>;
  /** Accepts a paid order if no till has: the package list offers no more steps for it. */
  acceptPaidOrder: (ticket: Ticket) => Promise<void>;
}

/** Installed by the package orders, which are a higher layer. */
export const platformSteps: PlatformSteps = {
  prepareRejection: async () => async () => undefined,
  acceptPaidOrder: async () => undefined,
};
