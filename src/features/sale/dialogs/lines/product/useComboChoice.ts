/*
 * Keeps the choices of a combo menu and which of its groups are open. The sorted groups give the
 * keys under which both are stored, and the callbacks replace the map or set instead of changing
 * it, because React compares state by reference. Picking a detail creates a selection; portion and
 * property changes then edit that selection and do nothing if the group has none.
 */
import { useMemo, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { ComboMenuDetail, Product, Property, PropertyGroup } from '@/data/menu/menuTypes';
import type { ComboMenuSelection } from '@/data/tickets/ticketTypes';
import { groupFullWarning, toggleProperty } from '../properties/toggleProperty';
import {
  type ComboSelections,
  comboGroupKey,
  sortComboGroups,
  toComboSelection,
  withPortion,
  withProperties,
} from './comboSelections';

export type ComboChoice = ReturnType<typeof useComboChoice>;

/** The state and the callbacks of `ComboMenuSection`. */
export function useComboChoice(product: Product) {
  const sortedGroups = useMemo(() => sortComboGroups(product), [product]);
  const [comboSelections, setSelections] = useState<ComboSelections>(new Map());
  // Opens the first group only. `map` passes the index as the second argument, which
  // `comboGroupKey` takes as the position.
  const [expandedGroups, setExpanded] = useState<ReadonlySet<string>>(
    () => new Set(sortedGroups.slice(0, 1).map(comboGroupKey)),
  );

  // The key is wrapped in an object so that revealing the same group twice still counts as a state
  // change.
  const [revealed, setRevealed] = useState<{ groupKey: string } | null>(null);

  return useMemo(() => {
    // Starts from the current map, so choices in other groups are kept. Setting an existing key
    // keeps its place in the order.
    const put = (groupKey: string, selection: ComboMenuSelection) =>
      setSelections((current) => new Map(current).set(groupKey, selection));
    return {
      sortedGroups,
      comboSelections,
      expandedGroups,
      revealed,
      /** Opens the group and scrolls to it. */
      reveal: (groupKey: string): void => {
        setExpanded(new Set(expandedGroups).add(groupKey));
        setRevealed({ groupKey });
      },
      onToggleExpand: (groupKey: string): void => {
        const expanded = new Set(expandedGroups);
        // `delete` returns false when the key was absent, which means the group was closed and has
        // to be opened.
        if (!expanded.delete(groupKey)) expanded.add(groupKey);
        setExpanded(expanded);
      },
      // Picking a detail starts afresh: a portion or properties chosen earlier in this group are
      // dropped, even if the same detail is picked again.
      onSelectDetail: (groupKey: string, detail: ComboMenuDetail): void =>
        put(groupKey, toComboSelection(groupKey, detail)),
      onPortionChange: (groupKey: string, portionId: string): void => {
        const selection = comboSelections.get(groupKey);
        // The portions are found on the selection itself, which carries the fields of its detail.
        const portion = selection?.portions?.find(({ id }) => id === portionId);
        if (selection && portion) put(groupKey, withPortion(selection, portion));
      },
      onPropertyToggle: (groupKey: string, property: Property, group: PropertyGroup): void => {
        const selection = comboSelections.get(groupKey);
        if (!selection) return;
        const toggled = toggleProperty(selection.selectedProperties ?? [], property, group);
        if (toggled) put(groupKey, withProperties(selection, toggled));
        else getAlertService().warning(groupFullWarning(group));
      },
    };
  }, [sortedGroups, comboSelections, expandedGroups, revealed]);
}
