/*
 * Turns the role flags of the signed-in user into named booleans and check functions. The hook
 * selects the flags from the role store, and toControls runs each entry of ACTIONS through
 * checkRole and adds the page check and isAdmin.
 */
import {
  ButtonRole,
  buttonRoleControl,
  type Pages,
  pageRoleControl,
  type RoleFlags,
} from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { derived } from '@/core/store/facade';

/**
 * The keys become members of the result and of CanFlags, so a new entry here needs no other
 * change.
 */
const ACTIONS = {
  canAddDiscount: ButtonRole.AddDiscount,
  canCancelTicket: ButtonRole.CancelTicket,
  canCancelPayment: ButtonRole.CancelPayment,
  canAddPayment: ButtonRole.AddPayment,
  canCancelProduct: ButtonRole.CancelProduct,
  canChangeProductPrice: ButtonRole.ChangeProductPrice,
  canSplitTicketItem: ButtonRole.SplitTicketItem,
  canCancelTicketLocked: ButtonRole.CancelTicketLocked,
  canWaste: ButtonRole.Waste,
  canCancel: ButtonRole.Cancel,
  canGifted: ButtonRole.Gifted,
  canAddExtraProperty: ButtonRole.AddExtraProperty,
  canAddTicketLabel: ButtonRole.AddTicketLabel,
  canSelectCustomer: ButtonRole.SelectCustomer,
  canChangeDepartment: ButtonRole.ChangeDepartment,
};
type CanFlags = Record<keyof typeof ACTIONS, boolean>;

/** The signed-in user's permissions. The result keeps its identity until they change. */
export const useRoleControl = () => toControls(useRoleStore((role) => role.roleUserRole));

const toControls = derived((rights: RoleFlags) => {
  // Bound to these rights: a checkRole kept from an earlier result goes on answering with the old
  // ones.
  const checkRole = (role: ButtonRole) => buttonRoleControl(role, rights);
  const flags = Object.entries(ACTIONS).map(([flag, role]) => [flag, checkRole(role)]);
  return {
    checkRole,
    checkPage: (page: Pages) => pageRoleControl(page, rights),
    isAdmin: rights.isAdmin,
    ...(Object.fromEntries(flags) as CanFlags),
  };
});
