/*
 * Connects a line's properties to the selection store that is shared with other code. Mounting
 * loads the starting list, toggles and steps then edit the store, and unmounting clears it so that
 * nothing is left for the next user.
 */
import { useLayoutEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { Property, PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItemProperty } from '@/data/tickets/ticketTypes';
import { usePropertySelectionState } from '@/features/ticket/adding/usePropertySelectionState';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { groupFullWarning, toggleProperty } from './toggleProperty';

const store = useTicketProductSelectionStore.getState;

/** Fills the shared property selection on mount and empties it on unmount. Returns `PropertySection`'s props. */
export function useLineProperties(initial: TicketItemProperty[] = []) {
  const { selectedProperties, incrementProperty, decrementProperty } = usePropertySelectionState();
  // Keeps the list of the first render. The caller may pass a new array each time, and refilling
  // from it would discard the user's changes.
  const [atOpening] = useState(initial);
  useLayoutEffect(() => {
    // Replacing an empty list with another would render the opening dialog twice.
    if (atOpening.length || store().psSelectedProperties.length) store().psSetSelectedProperties(atOpening);
    return () => store().psClearProperties();
  }, [atOpening]);

  return {
    selectedProperties,
    onPropertyToggle,
    onIncrementProperty: incrementProperty,
    onDecrementProperty: decrementProperty,
  };
}

/**
 * Stands outside the hook and reads the store at the moment of the tap, so its reference never
 * changes and it never works on an outdated list.
 */
function onPropertyToggle(property: Property, group: PropertyGroup): void {
  const toggled = toggleProperty(store().psSelectedProperties, property, group);
  if (toggled) store().psSetSelectedProperties(toggled);
  else getAlertService().warning(groupFullWarning(group));
}
