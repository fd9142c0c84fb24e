/*
 * Joins three slices into one store, so that the cash desk and the end of day share a single
 * state. Each slice brings its initial fields and its actions, and the reset here spans the two
 * cash desk slices. The end of a session or a change of branch puts every field back to its start.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { CASE_FORMS, caseFormActions } from './caseFormsSlice';
import { CASE_PAGE, casePageActions } from './casePageSlice';
import { END_OF_DAY, endOfDayActions } from './endOfDaySlice';

/**
 * Spread into one flat object, so field names must be unique across the slices; the cp and eod
 * prefixes see to that.
 */
const INITIAL = { ...CASE_PAGE, ...CASE_FORMS, ...END_OF_DAY };

export const createCaseEndOfDaySlice = (set: StoreSet<typeof INITIAL>) => ({
  ...INITIAL,
  ...casePageActions(set),
  ...caseFormActions(set),
  ...endOfDayActions(set),
  resetCpPageState: fieldReset(set, 'cp/resetPageState', { ...CASE_PAGE, ...CASE_FORMS }),
});

/** Screen and form state of the cash desk ("cp") and the end of day ("eod"). */
export const useCaseEndOfDayStore = createZopStore('CaseEndOfDay', createCaseEndOfDaySlice, {
  excludedFields: Object.keys(INITIAL),
});

/**
 * INITIAL holds fields and no actions, so merging it in resets the data and leaves the actions in
 * place. Unlike resetCpPageState, it clears the end of day as well.
 */
const clear = () => useCaseEndOfDayStore.setState(INITIAL);
onSessionEnded(clear);
onBranchChanged(clear);
