/*
 * Provides the state and actions for choosing product properties in the product dialog. Changes to
 * the selection mostly go through choose, which edits the draft list in place and names the action
 * for the store. The property groups are kept beside the selection but do not restrict it: these
 * actions do not check a choice against them.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItemProperty } from '@/data/tickets/ticketTypes';

export interface PropertyFields {
  /** The selection in the open product dialog. */
  psSelectedProperties: TicketItemProperty[];
  psSingleSelectPropertyGroups: PropertyGroup[];
  psMultiSelectPropertyGroups: PropertyGroup[];
}

export const NO_PROPERTIES: PropertyFields = {
  psSelectedProperties: [],
  psSingleSelectPropertyGroups: [],
  psMultiSelectPropertyGroups: [],
};

export function propertyActions(set: StoreSet<PropertyFields>) {
  // The result of change is handed back to set, so the callbacks must return nothing; hence the
  // void before push, which would return the new length.
  const choose = (label: string, change: (chosen: TicketItemProperty[]) => void) =>
    set((draft) => change(draft.psSelectedProperties), false, `ps/${label}`);

  // A property without a quantity counts as one. Incrementing it gives 2, and decrementing it
  // gives 0, which removes it from the selection. An unknown id changes nothing.
  const step = (label: string, id: string, by: 1 | -1) =>
    choose(label, (chosen) => {
      const at = chosen.findIndex((property) => property.id === id);
      const property = chosen[at];
      if (!property) return;
      const quantity = (property.quantity ?? 1) + by;
      if (quantity > 0) property.quantity = quantity;
      else chosen.splice(at, 1);
    });

  return {
    ...fieldSetters(set, 'ps', {
      psSetSelectedProperties: ['psSelectedProperties', 'setSelectedProperties'],
    }),
    // Does not look for duplicates: adding the same id twice gives two entries. Removing by id
    // drops both, whereas toggling or stepping affects only the first.
    psAddProperty: (property: TicketItemProperty) =>
      choose('addProperty', (chosen) => void chosen.push(property)),
    psRemoveProperty: (id: string) =>
      choose('removeProperty', (chosen) => removeWhere(chosen, (property) => property.id === id)),
    psToggleProperty: (property: TicketItemProperty) =>
      choose('toggleProperty', (chosen) => {
        const at = chosen.findIndex(({ id }) => id === property.id);
        if (at < 0) chosen.push(property);
        else chosen.splice(at, 1);
      }),
    // Keeps one choice per group. The new property should carry this groupId itself, or the next
    // replacement will not find it to remove.
    psReplacePropertyInGroup: (property: TicketItemProperty, groupId: string) =>
      choose('replacePropertyInGroup', (chosen) => {
        removeWhere(chosen, ({ propertyGroupId }) => propertyGroupId === groupId);
        chosen.push(property);
      }),
    psClearProperties: fieldReset(set, 'ps/clearProperties', { psSelectedProperties: [] }),
    // Sets both lists in one update, so no subscriber sees the groups of two products mixed.
    psSetPropertyGroups: (single: PropertyGroup[], multi: PropertyGroup[]) =>
      set(
        { psSingleSelectPropertyGroups: single, psMultiSelectPropertyGroups: multi },
        false,
        'ps/setPropertyGroups',
      ),
    psClearProductSelection: fieldReset(set, 'ps/clearProductSelection', NO_PROPERTIES),
    psIncrementProperty: (id: string) => step('incrementProperty', id, 1),
    psDecrementProperty: (id: string) => step('decrementProperty', id, -1),
  };
}

function removeWhere<Item>(items: Item[], matches: (item: Item) => boolean): void {
  // Loops over the filtered copy, since removing items from the list being walked would skip some.
  // The list itself is changed, because callers pass the store's draft.
  for (const item of items.filter(matches)) items.splice(items.indexOf(item), 1);
}
