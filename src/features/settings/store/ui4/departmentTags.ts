import type { SliceTools } from '@/core/store/sliceTools';
import type { TicketTagGroup } from '@/data/tags/tagTypes';

export const DEPARTMENT_TAGS = {
  /** The groups that the department does not have yet. */
  sourceList: [] as TicketTagGroup[],
  targetList: [] as TicketTagGroup[],
};

export const departmentTagActions = ({ setters, reset }: SliceTools<typeof DEPARTMENT_TAGS>) => ({
  ...setters({
    setSu4DeptTicketTagsSourceList: ['sourceList', 'setDTTSource'],
    setSu4DeptTicketTagsTargetList: ['targetList', 'setDTTTarget'],
  }),
  resetSu4DeptTicketTags: reset('resetDTT'),
});
