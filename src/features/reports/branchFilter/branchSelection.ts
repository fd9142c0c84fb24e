/*
 * Turns a set of chosen branch ids into a summary text and works out the next selection for the
 * select-all switch, for ticked groups and for a name search. The functions keep no state and
 * return the new selection or list to the caller.
 */
import { foldForSearch } from '@/core/utils/text';
import type { BranchGroup } from '@/data/branches/branchGroupTypes';

export interface BranchChoice {
  id: string;
  name: string;
}

export function toSummary(selectedIds: string[], branches: BranchChoice[]): string {
  if (selectedIds.length === 0) return 'Şube Seçin';
  // Tested before the count, so a sole branch that is chosen reads 'Tüm Şubeler'.
  if (areAllSelected(selectedIds, branches)) return 'Tüm Şubeler';
  if (selectedIds.length > 1) return `${selectedIds.length} şube seçildi`;
  return branches.find(({ id }) => id === selectedIds[0])?.name || '1 şube';
}

/**
 * Compares counts only: the ids must be distinct and come from the choices. An empty list never
 * counts as fully selected.
 */
export const areAllSelected = (selectedIds: string[], choices: unknown[]) =>
  choices.length > 0 && selectedIds.length === choices.length;

export const toggleAll = (selectedIds: string[], choices: { id: string }[]) =>
  areAllSelected(selectedIds, choices) ? [] : choices.map(({ id }) => id);

/** The branches of the groups, each once and in the order in which the groups were ticked. */
export function findGroupBranchIds(
  groupIds: string[],
  groups: BranchGroup[],
  forbiddenIds: string[],
): string[] {
  const members = groupIds.flatMap((groupId) => groups.find(({ id }) => id === groupId)?.branches ?? []);
  // A Set keeps the first occurrence, which preserves the ticking order.
  return [...new Set(members.map(({ branchId }) => branchId))].filter((id) => !forbiddenIds.includes(id));
}

export function filterByName<Choice extends { name: string }>(choices: Choice[], term: string): Choice[] {
  if (!term.trim()) return choices;
  const folded = foldForSearch(term);
  return choices.filter(({ name }) => foldForSearch(name).includes(folded));
}
