/*
 * Fills two steps of `platformSteps` as a side effect of being imported, which lets ticket code
 * reject or accept a platform order. The dispatcher is imported only when a ticket with a platform
 * name needs it.
 */
import { currentBranchId } from '@/data/currentBranch';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { platformSteps } from '@/features/ticket/platformSteps';

const loadDispatch = () => Promise.all([import('./platformDispatch'), import('../model/packageOrder')]);

platformSteps.prepareRejection = async (ticket) => {
  // A function that does nothing, because null would mean that the user gave no reason.
  if (!ticket.platformName) return async () => undefined;
  const [{ prepareRejection }, { mapTicketToPackageOrder }] = await loadDispatch();
  return prepareRejection(mapTicketToPackageOrder(ticket), currentBranchId() ?? '');
};

platformSteps.acceptPaidOrder = (ticket) =>
  joinRunning(`acceptPaidOrder:${ticket.id}`, async () => {
    if (!ticket.platformName || ticket.orderStatus !== 'New') return;
    const [{ executeIntegrationForward }, { mapTicketToPackageOrder }] = await loadDispatch();
    // Quietly: the platform's own device or another till may have accepted it.
    await executeIntegrationForward(mapTicketToPackageOrder(ticket), currentBranchId() ?? '', true);
  });
