/*
 * Opens and closes the ticket tags dialog and keeps its draft ticket in step with the tags the
 * user adds or removes. Opening turns a list row into a ticket, later changes replace that ticket
 * in the state, and closing sets it to null. The order list is invalidated when a change can alter
 * what a row shows.
 */
import { invalidatePackageOrders } from '@/data/invalidations';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import type { PackageOrder } from '../model/packageOrder';
import type { PackageOrderState } from '../store/usePackageOrderState';

export type TagHandlerOptions = Pick<
  PackageOrderState,
  | 'selectedOrderForTags'
  | 'ticketForTags'
  | 'setShowTicketTagsModal'
  | 'setSelectedTagGroupForTags'
  | 'setSelectedOrderForTags'
  | 'setTicketForTags'
>;

/** The handlers of the ticket tags dialog. */
export function createTagHandlers(latest: () => TagHandlerOptions) {
  // A null order closes the dialog and empties its fields. The visibility flag is set last, after
  // the content it depends on.
  const setDialog = (order: PackageOrder | null, group: TicketTagGroup | null) => {
    const state = latest();
    state.setTicketForTags(order && toTicketForTags(order));
    state.setSelectedOrderForTags(order);
    state.setSelectedTagGroupForTags(group);
    state.setShowTicketTagsModal(order !== null);
  };

  const replaceTag = (groupName: string | undefined, added?: TicketTagEntry) => {
    const { ticketForTags, selectedOrderForTags, setTicketForTags } = latest();
    // With the dialog closed there is no draft, so a late tag event changes nothing.
    if (!ticketForTags) return;
    const { tags = [] } = ticketForTags;
    // A group holds one tag at most: with tags Courier=A and Person=2, adding Courier=B gives
    // Person=2, Courier=B.
    const others = tags.filter(({ tagGroupName }) => tagGroupName !== groupName);
    setTicketForTags({ ...ticketForTags, tags: added ? [...others, added] : others });
    // The courier is the only tag that a row shows.
    const changed = added ?? tags.find(({ tagGroupName }) => tagGroupName === groupName);
    // On removal there is no added entry, so the type comes from the tag being removed.
    if (selectedOrderForTags && changed?.ticketTagGroupType === TicketTagGroupType.Courier) {
      invalidatePackageOrders();
    }
  };

  return {
    handleOpenTicketTags: (order: PackageOrder, group: TicketTagGroup): void => setDialog(order, group),
    handleCloseTicketTags: (): void => setDialog(null, null),
    handleSetSelectedTagGroup: (group: TicketTagGroup | null): void =>
      latest().setSelectedTagGroupForTags(group),
    handleTagSuccess: (): void => invalidatePackageOrders(),
    handleTagAdded: (entry: TicketTagEntry): void => replaceTag(entry.tagGroupName, entry),
    handleTagRemoved: (groupName: string): void => replaceTag(groupName),
    handleCourierSelectedFromTags: (_courierId?: string, _courierName?: string): void =>
      invalidatePackageOrders(),
  };
}

const toTicketForTags = (order: PackageOrder): Ticket => ({
  id: order.id,
  ticketNumber: order.orderNo,
  dailyTicketNumber: order.dailyTicketNumber,
  totalAmount: order.totalAmount,
  remainingAmount: order.totalAmount,
  products: [],
  tags: [],
  phoneNumber: order.customerPhone,
  address: order.address,
  customerName: order.customerName,
});
