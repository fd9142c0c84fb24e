import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { toggle } from '../store/toggle';

const DEFAULTS = {
  generalReport: null as Record<string, unknown> | null,
  selectedBranchIdsForReport: [] as string[],
  selectedGroupIdsForReport: [] as string[],
};

export const createRavIvozReportSlice = (set: StoreSet<typeof DEFAULTS>) => ({
  ...DEFAULTS,
  ...fieldSetters(set, 'ravIvozReport', {
    setGeneralReport: 'generalReport',
    setSelectedBranchIdsForReport: 'selectedBranchIdsForReport',
    setSelectedGroupIdsForReport: 'selectedGroupIdsForReport',
  }),
  toggleBranchIdForReport: (id: string) =>
    set(
      (report) => toggle(report.selectedBranchIdsForReport, id),
      false,
      'ravIvozReport/toggleBranchIdForReport',
    ),
  resetAllReports: fieldReset(set, 'ravIvozReport/resetAllReports', DEFAULTS),
});

/** The owner's general report and the branches it covers. Nothing is persisted. */
export const useRavIvozReportStore = createZopStore('RavIvozReport', createRavIvozReportSlice, {
  excludedFields: Object.keys(DEFAULTS),
});
