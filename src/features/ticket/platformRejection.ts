import type { Ticket } from '@/data/tickets/ticketTypes';

/**
 * Call it before an order is cancelled on the cloud. Returns the function that rejects it on its delivery platform
 * afterwards, or null if the user gave no reason that the platform asks for.
 */
type PrepareRejection = (ticket: Ticket) => Promise<(() => Promise<void>) | null>;

let installed: PrepareRejection = async () => async () => undefined;

export const registerPlatformRejection = (prepare: PrepareRejection): void => {
  installed = prepare;
};

export const preparePlatformRejection: PrepareRejection = (ticket) => installed(ticket);

type AcceptOrder = (ticket: Ticket) => Promise<void>;

let acceptance: AcceptOrder = async () => undefined;

export const registerPlatformAcceptance = (accept: AcceptOrder): void => {
  acceptance = accept;
};

/** Accepts a paid order on its delivery platform if no till has: the package list offers no more steps for it. */
export const acceptPaidOrder: AcceptOrder = (ticket) => acceptance(ticket);
