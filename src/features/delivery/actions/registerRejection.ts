/*
 * Registers, when imported, how a ticket is rejected or accepted on its platform. Both handlers
 * skip tickets without a platform name before they import the dispatcher.
 */
import { currentBranchId } from '@/data/currentBranch';
import { registerPlatformAcceptance, registerPlatformRejection } from '@/features/ticket/platformRejection';

const loadDispatch = () => Promise.all([import('./platformDispatch'), import('../model/packageOrder')]);

registerPlatformRejection(async (ticket) => {
  if (!ticket.platformName) return async () => undefined;
  const [{ prepareRejection }, { mapTicketToPackageOrder }] = await loadDispatch();
  return prepareRejection(mapTicketToPackageOrder(ticket), currentBranchId() ?? '');
});

registerPlatformAcceptance(async (ticket) => {
  // Only a ticket still in status New is forwarded. `isQuiet` is left at false, so a failure is
  // shown.
  if (!ticket.platformName || ticket.orderStatus !== 'New') return;
  const [{ executeIntegrationForward }, { mapTicketToPackageOrder }] = await loadDispatch();
  await executeIntegrationForward(mapTicketToPackageOrder(ticket), currentBranchId() ?? '');
});
