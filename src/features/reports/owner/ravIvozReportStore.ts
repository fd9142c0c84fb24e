/*
 * Keeps the general report and the ids of the branches and groups chosen for it. `DEFAULTS` serves
 * three times: as the first state, as what `resetAllReports` puts back and as the list of fields
 * kept out of storage. The auth store's `logout` calls that reset.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { toggle } from '@/core/store/draftLists';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';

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
  // Adds the id, or takes it out if it is there: with a and b chosen, toggling b leaves a.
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
