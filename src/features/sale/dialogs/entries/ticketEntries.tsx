/*
 * Connects the dialogs that concern a whole ticket, such as its customer, note, department or
 * printing, to the stores and sale actions. Customer and note changes go through `setterOf`, which
 * is given the ticket id from the render, and they write a changed copy of the ticket. The pending
 * and open ticket lists share `useSelectTicket` for the chosen ticket. The modals get `isOpen` as
 * a constant, so mounting an entry is what opens its dialog.
 */
import { useOfferedTemplates } from '@/features/sale/printing/printButtonState';
import { useSaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { setterOf } from '../editedTicket';
import type { DialogEntryProps } from '../entryProps';
import { AddTicketNoteModal } from '../ticket/AddTicketNoteModal';
import { ChangeDepartmentModal } from '../ticket/ChangeDepartmentModal';
import { CustomerSelectModal } from '../ticket/customers/CustomerSelectModal';
import { OpenTicketsSidebar } from '../ticket/OpenTicketsSidebar';
import { PrintModal } from '../ticket/PrintModal';
import { PendingTicketsModal } from '../ticket/pending/PendingTicketsModal';
import { useSelectTicket } from '../useSelectTicket';

/**
 * The customer's id and name are written in one update, so they change together on the ticket.
 */
export function CustomerEntry({ onClose }: DialogEntryProps) {
  const ticketId = useTicketValue(({ id }) => id);
  return (
    <CustomerSelectModal
      isOpen
      ticketId={ticketId}
      onCustomerSelect={({ id, name }) =>
        setterOf(ticketId)((ticket) => ({ ...ticket, customerId: id, customerName: name }))
      }
      onClose={onClose}
    />
  );
}

export function NoteEntry({ onClose }: DialogEntryProps) {
  // The selector returns a new array on each call, so a comparison by identity would report a
  // change every time.
  const [ticketId, currentNote] = useTicketValue(({ id, note }) => [id, note]);
  return (
    <AddTicketNoteModal
      isOpen
      ticketId={ticketId}
      currentNote={currentNote}
      onSuccess={(note) => setterOf(ticketId)((ticket) => ({ ...ticket, note }))}
      onClose={onClose}
    />
  );
}

export function DepartmentEntry({ onClose }: DialogEntryProps) {
  const { handleChangeDepartmentSave } = useSaleActions();
  const departments = useDepartmentStore((dept) => dept.deptDepartments);
  // The current choice is the ticket's own department, not the one selected in the department
  // store, which `PendingTicketsEntry` uses.
  const departmentId = useTicketValue((ticket) => ticket.departmentId);
  return (
    <ChangeDepartmentModal
      isOpen
      departments={departments}
      currentDepartmentId={departmentId}
      onSave={handleChangeDepartmentSave}
      onClose={onClose}
    />
  );
}

export function PendingTicketsEntry({ onClose }: DialogEntryProps) {
  const { updatePendingTicketsCount } = useSaleActions();
  // Undefined while no department is selected, and the modal receives it that way.
  const departmentId = useDepartmentStore((dept) => dept.deptSelectedDepartment?.id);
  const selectTicket = useSelectTicket();
  return (
    <PendingTicketsModal
      isOpen
      departmentId={departmentId}
      onSelectTicket={selectTicket}
      updatePendingTicketsCount={updatePendingTicketsCount}
      onClose={onClose}
    />
  );
}

export function OpenTicketsEntry({ onClose }: DialogEntryProps) {
  const selectTicket = useSelectTicket();
  return <OpenTicketsSidebar isOpen onSelectTicket={selectTicket} onClose={onClose} />;
}

export function PrintEntry({ onClose }: DialogEntryProps) {
  const { handlePrintTemplate } = useSaleActions();
  const templates = useOfferedTemplates();
  return <PrintModal isOpen templates={templates} onSelectTemplate={handlePrintTemplate} onClose={onClose} />;
}
