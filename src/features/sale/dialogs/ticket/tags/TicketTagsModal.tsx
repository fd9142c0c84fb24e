/*
 * Lets the user pick one tag of a group, type a value instead, or remove the value the ticket
 * already has. The selection, the typed value and the saving state live in useTicketTagOperations;
 * the code here keeps the two inputs exclusive and decides which handler the buttons run. When the
 * group or the existing tag name changes, an effect resets the form and selects the held tag
 * again. Leaving is a separate path from closing: at a table it first asks about the ticket's
 * lines and then gives up the table.
 */
import { useEffect, useEffectEvent } from 'react';
import { DepartmentType } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { TicketTag, TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { confirmDiscardingLines } from '@/features/ticket/moving/useSaleNavigationActions';
import type { TicketTagOptions } from '@/features/ticket/tags/ticketTagOperations';
import { useTicketTagOperations } from '@/features/ticket/tags/useTicketTagOperations';
import { Button } from '@/ui/controls/Button';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { useDeviceType } from '@/ui/useDeviceType';
import { ChoiceList } from '../ChoiceList';
import { isUnreadableValue, TagValueField } from './TagValueField';

/**
 * Props not named in the component are gathered and handed to the form as its callbacks.
 */
interface TicketTagsModalProps extends Omit<TicketTagOptions['callbacks'], 'onCourierSelected'> {
  ticket: Ticket;
  ticketTagGroups: TicketTagGroup[];
  /**
   * With null the dialog draws nothing, even while it is mounted.
   */
  selectedTagGroup: TicketTagGroup | null;
  isPackSaleScreen?: boolean;
  isNewPackOrder?: boolean;
  selectedDepartment?: Department | null;
  /** Leaves a new ticket and its table. */
  onReturnTable?: () => void;
}

function TicketTagsModalInner({
  ticket,
  ticketTagGroups,
  selectedTagGroup: group,
  isPackSaleScreen = false,
  isNewPackOrder = false,
  selectedDepartment,
  onReturnTable,
  ...callbacks
}: TicketTagsModalProps) {
  const { isTablet } = useDeviceType();
  const form = useTicketTagOperations({
    ticket,
    ticketTagGroups,
    selectedTagGroup: group,
    isPackSaleScreen,
    isNewPackOrder,
    callbacks,
  });

  // An effect event sees the group and form of the latest render without making them dependencies
  // of the effect. The reset runs first, so the held tag is what remains selected.
  const startForm = useEffectEvent((tagName: string | null) => {
    form.resetState();
    // A null name, or one that no tag of the group has, finds nothing and leaves the form as the
    // reset left it.
    const held = group?.ticketTags.find(({ name }) => name === tagName);
    if (held) form.setSelectedTags([{ ...held, selected: true }]);
  });
  // Depends on the value, not on the tag list: a reload must not clear what is being entered.
  const groupId = group?.id;
  useEffect(() => {
    if (groupId !== undefined) startForm(form.existingTagName);
  }, [groupId, form.existingTagName]);

  // Has to stay below the hooks, because React needs the same hooks to run on each render, with or
  // without a group.
  if (!group) return null;

  const choose = (tag: TicketTag) => {
    form.handleTagSelect(tag);
    form.setFreeTagValue('');
  };
  const type = (text: string) => {
    form.setFreeTagValue(text);
    // Only non-empty text drops the picked tag; erasing the field leaves the selection as it is.
    if (text) form.setSelectedTags([]);
  };
  // Confirming the courier the ticket already has just closes the dialog without saving. With
  // nothing selected the left side is undefined, which does not equal a null name, so the confirm
  // button saves.
  const isCourierKept = form.isCourierMode && form.selectedTags[0]?.name === form.existingTagName;
  // A missing department counts as a table, since undefined differs from Takeaway.
  const isAtTable = !isPackSaleScreen && selectedDepartment?.type !== DepartmentType.Takeaway;
  // The question comes before any change, so a refusal keeps the dialog and its entry. The table
  // is given up last, after the form is reset and the group cleared.
  const leave = async () => {
    if (isAtTable && !(await confirmDiscardingLines(ticket))) return;
    form.resetState();
    callbacks.onClose();
    callbacks.setSelectedTagGroup(null);
    if (isAtTable) onReturnTable?.();
  };

  // An unreadable amount blocks confirming in addition to the form's own isSaveDisabled, but
  // canConfirm stays true while a save is running.
  return (
    <DialogFrame
      form="sheet"
      title={group.name}
      titleLines={1}
      icon="Tag"
      heightRatio={isTablet ? 0.65 : 0.7}
      scrolls={false}
      toolbar={
        form.showFreeInput && <TagValueField group={group} value={form.freeTagValue} onChange={type} />
      }
      footerExtra={
        <>
          {form.hasExistingTag && (
            <Button
              kind="danger"
              icon="Trash2"
              text="ETİKETİ İPTAL ET"
              disabled={form.saving}
              onPress={form.handleCancel}
            />
          )}
          {form.showCloseButton &&
            (isAtTable ? (
              <Button kind="danger" icon="LogOut" text="Masadan Çık" onPress={leave} />
            ) : (
              <Button kind="secondary" text="İptal Et" onPress={leave} />
            ))}
        </>
      }
      confirmText={form.isCourierMode ? 'Kurye Seç' : 'Kaydet'}
      busyText=""
      canConfirm={form.saving || !(form.isSaveDisabled || isUnreadableValue(group, form.freeTagValue))}
      isBusy={form.saving}
      closesWhileBusy
      cancelsWhileBusy
      onConfirm={isCourierKept ? form.handleClose : form.handleSave}
      onClose={form.handleClose}
    >
      <ChoiceList
        role="checkbox"
        label={group.name}
        items={group.ticketTags}
        selectedId={form.selectedTags[0]?.id}
        onPress={choose}
        emptyIcon="Tag"
        emptyText="Etiket bulunamadı"
      />
    </DialogFrame>
  );
}

/** Sets or removes a ticket's value of one tag group. */
export const TicketTagsModal = whileOpen(TicketTagsModalInner);
