/*
 * Gives the product dialog shorter names for the property fields and actions of the shared
 * selection store. It holds no state itself, so all users of the hook see the same choice.
 */
import { facade } from '@/core/store/facade';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';

/** The properties chosen in the open product dialog. */
export const usePropertySelectionState = facade(useTicketProductSelectionStore, (choice) => ({
  selectedProperties: choice.psSelectedProperties,
  singleSelectPropertyGroups: choice.psSingleSelectPropertyGroups,
  multiSelectPropertyGroups: choice.psMultiSelectPropertyGroups,
  addProperty: choice.psAddProperty,
  removeProperty: choice.psRemoveProperty,
  toggleProperty: choice.psToggleProperty,
  replacePropertyInGroup: choice.psReplacePropertyInGroup,
  clearProperties: choice.psClearProperties,
  setSelectedProperties: choice.psSetSelectedProperties,
  setPropertyGroups,
  incrementProperty: choice.psIncrementProperty,
  decrementProperty: choice.psDecrementProperty,
}));

/**
 * Unpacks the named lists into the store action's positional arguments, single-select first. It
 * looks the action up when called, so it needs no subscription and stays the same function between
 * renders.
 */
function setPropertyGroups(groups: { singleSelect: PropertyGroup[]; multiSelect: PropertyGroup[] }): void {
  const { psSetPropertyGroups } = useTicketProductSelectionStore.getState();
  psSetPropertyGroups(groups.singleSelect, groups.multiSelect);
}
