/*
 * Converts a branch group between its stored, form and request shapes, checks the form and
 * supplies the colours to choose from. Groups hold branch objects while forms and requests hold
 * plain ids, and `branchIdsOf` bridges the two.
 */
import type { BranchGroup, WrittenBranchGroup } from '@/data/branches/branchGroupTypes';
import type { Problems } from '@/features/settings/shared/formFields';
import type { BranchGroupForm } from '@/features/settings/store/ui2/branches';

export const BRANCH_GROUP_COLORS = [
  '#ee403c',
  '#3B82F6',
  '#10B981',
  '#8B5CF6',
  '#F59E0B',
  '#EC4899',
  '#06B6D4',
  '#6366F1',
  '#14B8A6',
  '#F43F5E',
  '#84CC16',
  '#A855F7',
] as const;

/**
 * An empty string also falls back to the first colour, so form and card show the same one for a
 * group without a colour.
 */
export const colorOf = ({ color }: Pick<BranchGroup, 'color'>) => color || BRANCH_GROUP_COLORS[0];

export const toGroupForm = (group: BranchGroup): BranchGroupForm => ({
  name: group.name ?? '',
  color: colorOf(group),
  isActive: group.isActive,
  selectedBranchIds: branchIdsOf(group),
});

export const findGroupProblems = ({
  name,
  selectedBranchIds,
}: BranchGroupForm): Problems<BranchGroupForm> => ({
  name: !name.trim() && 'Grup adi bos olamaz',
  selectedBranchIds: selectedBranchIds.length === 0 && 'En az bir sube secmelisiniz',
});

export const toGroupRequest = ({
  name,
  color,
  isActive,
  selectedBranchIds,
}: BranchGroupForm): Omit<WrittenBranchGroup, 'sortOrder'> => ({
  name,
  color,
  isActive,
  branchIds: selectedBranchIds,
});

/**
 * Sends the branch ids along with the flag: branches with the ids `a` and `b` give `branchIds:
 * ['a', 'b']`.
 */
export function toSwitchRequest(group: BranchGroup, isActive: boolean) {
  const { id, name, color, sortOrder } = group;
  return { id, name, color, sortOrder, isActive, branchIds: branchIdsOf(group) };
}

/**
 * A group without a branch list yields an empty array.
 */
const branchIdsOf = ({ branches }: BranchGroup) => (branches ?? []).map(({ branchId }) => branchId);
