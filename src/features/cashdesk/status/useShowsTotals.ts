/*
 * Tells a component whether the user's role may see the cash totals.
 */
import { ButtonRole } from '@/core/session/rights/permissions';
import { useRoleControl } from '@/features/session/useRoleControl';

export const useShowsTotals = () => useRoleControl().checkRole(ButtonRole.ShowCaseTotal);
