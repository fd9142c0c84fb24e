import { useCallback } from 'react';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { confirmDiscardingLines } from '@/features/ticket/moving/useSaleNavigationActions';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { withNewLines } from '@/features/ticket/sending/newLines';
import { withCloudCopy } from '@/features/ticket/sending/reloadTicket';
import { stopIfLost } from '@/features/ticket/sending/stopIfLost';
import { emptyTicketOf, startTicket } from '@/features/ticket/sending/ticketOperation';
import { useSaleActions } from '../saleActions';
import { getSaleScreenState } from '../useSaleScreenState';

/**
 * Returns the function that makes a held or open ticket, as read from the server, the ticket being edited.
 * It resolves to false if the current ticket is being sent or is still to be paid, or the user keeps its unsent lines.
 */
export function useSelectTicket(): (chosen: Ticket) => Promise<boolean> {
  const { printUnprintedLines, reopenScreen, setLastOrderIndex } = useSaleActions();
  return useCallback(
    async (chosen) => {
      let isSelected = false;
      await withTicketLock(async (visit) => {
        const { ticket: current, selectedDepartment } = getSaleScreenState();
        const isSame = chosen.id === current.id;
        if (!isSame && (await stopIfLost(current, selectedDepartment))) return;
        if (!isSame && !(await confirmDiscardingLines(current))) return;
        if (visit.isOver) return;
        // Replacing a ticket counts as leaving it.
        if (!isSame) void printUnprintedLines();
        isSelected = true;
        const department = findOtherDepartment(chosen);
        if (department && !isSame) {
          // Emptied first, or leaving the screen would print a held ticket.
          startTicket(emptyTicketOf(department));
          return reopenScreen({ department, ticketId: chosen.id });
        }
        const ticket = isSame ? withCloudCopy(getSaleScreenState().ticket, chosen) : withNewLines(chosen);
        setLastOrderIndex(Math.max(0, ...ticket.products.map(({ orderIndex }) => orderIndex ?? 0)));
        startTicket(ticket);
      });
      return isSelected;
    },
    [printUnprintedLines, reopenScreen, setLastOrderIndex],
  );
}

/** On this screen, such a ticket would get the prices of the wrong menu, and a hold would move it here. */
function findOtherDepartment({ departmentId }: Ticket) {
  const { departments, selectedDepartment } = getSaleScreenState();
  return departments.find(({ id }) => id === departmentId && id !== selectedDepartment?.id);
}
