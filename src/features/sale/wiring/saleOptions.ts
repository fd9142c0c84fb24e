/*
 * Gathers what the ticket hooks need into one record: the sale screen state, a few rules derived
 * from it, and the setters that open the dialogs. It reads the stores directly and subscribes to
 * none, so the result is a snapshot, and a caller that needs current values has to read again
 * instead of keeping an old record. The two functions at the end work on the stores themselves:
 * one checks the mandatory tags, the other marks lines for a limited time.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { DepartmentType } from '@/core/types/departmentType';
import { useSaleStore } from '@/features/ticket/saleStore';
import { isLockedByOther } from '@/features/ticket/sending/sameBill';
import { findMissingTagGroup } from '@/features/ticket/tags/tagRules';
import { useUiStore } from '@/ui/store/uiStore';
import { toLineRules } from '../saleRules';
import { getSaleScreenState, NO_TICKET } from '../useSaleScreenState';
import { readNumpad } from './numpadActions';

/**
 * In milliseconds, so the marks last 8 seconds.
 */
const HIGHLIGHT_DURATION = 8000;

export type SaleOptions = ReturnType<typeof readSaleOptions>;

/** The options that the ticket hooks share, read from the stores at the moment of the call. */
export function readSaleOptions() {
  const state = getSaleScreenState();
  const ui = useUiStore.getState();
  const userRole = useRoleStore.getState().roleUserRole;
  // Undefined while no department is selected, and the ticket then does not count as self-service.
  const departmentType = state.selectedDepartment?.type;
  return {
    ...state,
    allProducts: state.products,
    isLocked: isLockedByOther(state.ticket),
    selfServiceTicketStatus: departmentType === DepartmentType.Takeaway,
    // The rules are built when asked for, but from the state, role and department of this read.
    canSplitItems: () => toLineRules({ ...state, userRole, departmentType }).canSplitItems(),
    forceTicketTagGroupControl,
    onPropertyValidationFail,
    numpadNumber: readNumpad(),
    onNumpadClear: useSaleStore.getState().clearSaleNumpadValue,
    setDiscountAmount: ui.mdlSetDiscountAmount,
    // The service is looked up at each warning, not when the options are read.
    onWarn: (text: string) => getAlertService().warning(text),
    triggerTicketChange: () => undefined,
    setShowSelectProductModal: ui.mdlSetShowSelectProductModal,
    setShowEditProductModal: ui.mdlSetShowEditProductModal,
    setShowExtraFeatureModal: ui.mdlSetShowExtraFeatureModal,
    setShowChangePriceModal: ui.mdlSetShowChangePriceModal,
    setShowChangeQuantityModal: ui.mdlSetShowChangeQuantityModal,
    setShowGiftModal: ui.mdlSetShowGiftModal,
    setShowVoidModal: ui.mdlSetShowVoidModal,
    setShowWasteModal: ui.mdlSetShowWasteModal,
    setShowTicketTagsModal: ui.mdlSetShowTicketTagsModal,
    setShowChangeDepartmentModal: ui.mdlSetShowChangeDepartmentModal,
    setShowAddTicketNoteModal: ui.mdlSetShowAddTicketNoteModal,
    setShowDiscountModal: ui.mdlSetShowDiscountModal,
    setShowCancelTransactionsModal: ui.mdlSetShowCancelTransactionsModal,
  };
}

/** Returns false and selects the group if a mandatory tag has no value. The caller opens the dialog. */
function forceTicketTagGroupControl(): boolean {
  const { ticket, ticketTagGroups, setSelectedTagGroup } = getSaleScreenState();
  // The user can go back while the ticket is still being read. A paid one takes no more tags.
  if (ticket === NO_TICKET || ticket.isPaid) return true;
  const missing = findMissingTagGroup(ticketTagGroups, ticket.tags);
  if (missing) setSelectedTagGroup(missing);
  // True means that the caller may go on.
  return !missing;
}

function onPropertyValidationFail(transactionIds: string[]): void {
  const { setSaleInvalidPropertyTransactionIds: highlight } = useSaleStore.getState();
  highlight(transactionIds);
  setTimeout(() => highlight([]), HIGHLIGHT_DURATION);
}
