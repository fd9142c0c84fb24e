/*
 * Derives the lock and the department flags from plain state and hands them with the rest to the
 * shared line action rules, so callers need not work them out.
 */
import type { RoleFlags } from '@/core/session/rights/permissions';
import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { lineActionRules } from '@/features/ticket/lines/useTicketItemValidation';
import { isLockedByOther } from '@/features/ticket/sending/sameBill';

export type LineRules = ReturnType<typeof lineActionRules>;

interface LineRuleInputs {
  ticket: Ticket;
  selectedTicketItems: TicketItem[];
  userRole?: RoleFlags | null;
  departmentType?: DepartmentType;
}

/**
 * `departmentType` is taken out of the spread and reaches the rules only as the two flags. While
 * it is undefined, `selfServiceTicketStatus` is false.
 */
export const toLineRules = ({ departmentType, ...inputs }: LineRuleInputs): LineRules =>
  lineActionRules({
    ...inputs,
    isLocked: isLockedByOther(inputs.ticket),
    selfServiceTicketStatus: departmentType === DepartmentType.Takeaway,
    isPackageOrTakeAway: isPackageOrTakeaway(departmentType),
  });
