/*
 * Lets the user pick another department for a ticket. Each opening copies the departments from the
 * props into the department store, with the current one selected; a tap moves the selection there,
 * and the list is drawn from that copy. Confirming finds the chosen id among the props again and
 * reports it only if it differs from the current one.
 */
import { useLayoutEffect } from 'react';
import { DepartmentType } from '@/core/types/departmentType';
import { type SaleDepartment, useDepartmentStore } from '@/features/ticket/departmentStore';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';
import { ChoiceList } from './ChoiceList';

interface ChangeDepartmentModalProps {
  departments: SaleDepartment[];
  currentDepartmentId?: string;
  /** The dialog closes without waiting for the result. */
  onSave: (department: SaleDepartment) => unknown;
  onClose: () => void;
}

const TITLE = 'Departman Değiştir';

function ChangeDepartmentModalInner({
  departments,
  currentDepartmentId,
  onSave,
  onClose,
}: ChangeDepartmentModalProps) {
  const { isTablet } = useDeviceType();
  const choices = useDepartmentStore((dept) => dept.deptChangeDepartments);
  const select = useDepartmentStore((dept) => dept.deptSelectChangeDepartment);
  // Before the first paint, because the store still holds the previous opening's choice.
  useLayoutEffect(() => {
    useDepartmentStore.getState().deptSetChangeDepartments(
      departments.map(({ id, name, type }) => ({
        id,
        name,
        type: type ?? DepartmentType.AlaCarte,
        selected: id === currentDepartmentId,
      })),
    );
  }, [departments, currentDepartmentId]);

  // Undefined if no department is selected, for example when the current id is not in the list;
  // saving then only closes the dialog.
  const chosenId = choices.find(({ selected }) => selected)?.id;
  const save = () => {
    // The store's copy has only four members, so the complete department is taken from the props.
    const chosen = departments.find(({ id }) => id === chosenId);
    if (chosen && chosen.id !== currentDepartmentId) onSave(chosen);
    return true;
  };
  return (
    <DialogFrame
      title={TITLE}
      icon="Building2"
      maxWidth={isTablet ? 420 : 360}
      maxHeightRatio={0.8}
      scrolls={false}
      confirmIcon="Check"
      onConfirm={save}
      onClose={onClose}
    >
      <ChoiceList
        label={TITLE}
        items={choices}
        selectedId={chosenId}
        onPress={({ id }) => select(id)}
        emptyIcon="Building2"
        emptyText="Departman bulunamadı"
      />
    </DialogFrame>
  );
}

export const ChangeDepartmentModal = whileOpen(ChangeDepartmentModalInner);
