import { currentBranchId } from '@/data/currentBranch';
import { registerPlatformRejection } from '@/features/ticket/platformRejection';

registerPlatformRejection(async (ticket) => {
  if (!ticket.platformName) return async () => undefined;
  const [{ prepareRejection }, { mapTicketToPackageOrder }] = await Promise.all([
    import('./platformDispatch'),
    import('../model/packageOrder'),
  ]);
  return prepareRejection(mapTicketToPackageOrder(ticket), currentBranchId() ?? '');
});
