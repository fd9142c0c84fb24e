import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useUiStore } from '@/ui/store/uiStore';
import { renderDialogs, run } from '../saleDialogs';
import { setUpBranchPerTest } from '../setUpCloud';

/** Registers the hooks that give each test of the file its own company on a stand-in cloud. */
export function setUpPaymentDialogs() {
  const { cloud, branch } = setUpBranchPerTest();
  afterEach(() => jest.restoreAllMocks());

  return {
    fault: (fault: object) => cloud.control('fault', fault),
    storedTicket: async () => (await branch.tickets())[0],
    /** Renders the dialogs over a saved ticket of four teas, 100 in all. */
    async openTicket(rights: Partial<RoleFlags> = { isAdmin: true }) {
      const sale = await renderDialogs({ cay: 4 });
      await run(async () => {
        useRoleStore.setState({ roleUserRole: { ...allFlags(false), ...rights } });
        const cart = usePaymentCartStore.getState();
        cart.resetPaymentPage();
        await Promise.all([cart.fetchPaymentTypes(), cart.fetchPaymentCurrencies()]);
        await sale.actions.onSaveTicket();
      });
      return sale;
    },
  };
}

export const openPaymentDialog = () => run(() => useUiStore.getState().mdlOpenModal('mdlShowPaymentModal'));
