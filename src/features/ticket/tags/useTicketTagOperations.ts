/*
 * Joins the form values of the sale store with handlers that are created once, and derives from
 * both what the dialog shows and permits. The handlers read the latest options when called, so
 * they stay the same objects across renders. They also receive `isOpen`, which lets a save that
 * ends late find out whether the dialog is still there.
 */
import { useIsMounted } from '@/ui/useIsMounted';
import { useSaleStore } from '../saleStore';
import { useOperations } from '../useOperations';
import { findTag } from './tagRules';
import { createTagOperations, type TicketTagOptions, TYPED_GROUPS } from './ticketTagOperations';

/** State and handlers of the tag group dialog. */
export function useTicketTagOperations(options: TicketTagOptions) {
  const { ticket, selectedTagGroup: group, isPackSaleScreen, isNewPackOrder } = options;
  const { selectedTags, freeTagValue, saving } = useSaleStore((sale) => sale.saleTicketTagForm);
  const isOpen = useIsMounted();
  const operations = useOperations(options, (latest) => createTagOperations(latest, isOpen));

  // The tag that the ticket already has for this group, if any. It also hides the close button.
  const held = group ? findTag(ticket?.tags, group.name) : undefined;
  const mayType = group?.freeTagging === true && group.numeratorType !== 'None';
  return {
    ...operations,
    selectedTags,
    freeTagValue,
    saving,
    isSaveDisabled: saving || (!freeTagValue.trim() && !selectedTags.length),
    hasExistingTag: Boolean(held),
    existingTagName: held?.tagName ?? null,
    showFreeInput: mayType && TYPED_GROUPS.includes(group.ticketTagGroupType),
    /** An unsaved ticket can be left without a tag. */
    showCloseButton: Boolean(group && !ticket?.id && !held),
    tagString: (ticket?.tags ?? []).map((tag) => `${tag.tagGroupName} : ${tag.tagName}`).join('\n'),
    isCourierMode: Boolean(isPackSaleScreen && isNewPackOrder && group?.ticketTagGroupType === 'Courier'),
  };
}
