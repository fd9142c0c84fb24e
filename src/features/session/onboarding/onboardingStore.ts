/*
 * Keeps the whole state of the onboarding wizard in one store. Steps write unconfirmed input as
 * the user types or taps, and copy it into the confirmed fields on continuing; the request is
 * built from the confirmed ones. The empty values at the top serve as initial state, as reset
 * values and as the source of the types. Simple fields get generated setters, while lists and
 * counters have actions that guard their limits.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { toggled } from '@/core/utils/objects';
import type {
  CompanyStructure,
  OnboardingBranch,
  OnboardingCompany,
  OnboardingDepartment,
} from '@/data/onboarding/onboardingTypes';

/**
 * The casts widen the nulls, since CompanyForm is derived from this value and would otherwise
 * accept nothing but null there.
 */
const EMPTY_COMPANY_FORM = {
  selectedCompanyType: null as string | null,
  openingTime: null as string | null,
  closingTime: null as string | null,
  selectedCity: null as string | null,
  taxNumber: '',
  taxAdministration: '',
  cityModalVisible: false,
  citySearchText: '',
};
export type CompanyForm = typeof EMPTY_COMPANY_FORM;

/** Progress of the last step's checklist. */
const NOTHING_READY = {
  step1Done: false,
  step2Done: false,
  step3Done: false,
  counter: 0,
  isSubmitting: false,
};

/**
 * A field added here joins the initial state, the OnboardingWizard type, the full reset and the
 * list of fields kept out of storage.
 */
const EMPTY_WIZARD = {
  /** The user who is filling in the wizard. */
  onboardingOwnerId: null as string | null,

  // Confirmed values, written when the user continues to the next step.
  onboardingBranchType: null as CompanyStructure | null,
  onboardingBranches: [] as OnboardingBranch[],
  onboardingDepartments: [] as OnboardingDepartment[],
  onboardingCompany: {} as OnboardingCompany,

  onboardingCurrentStep: 1,
  onboardingIsComplete: false,

  // Unconfirmed input of the steps.
  onboardingSelectedCard: null as CompanyStructure | null,
  onboardingBranchNames: [''],
  onboardingSelectedTypes: [] as string[],
  onboardingAnimatedProgress: 0,
  onboardingCompanyInfosForm: EMPTY_COMPANY_FORM,
  onboardingReadyPage: NOTHING_READY,
};
export type OnboardingWizard = typeof EMPTY_WIZARD;

/**
 * Upper limit of the ready page's counter.
 */
const MAX_TABLES = 10;

/**
 * Takes the store's set function and returns the initial fields together with the actions that
 * change them.
 */
export const createOnboardingSlice = (set: StoreSet<OnboardingWizard>) => {
  // Runs a recipe that edits the wizard in place, and labels the change with the 'onboarding/'
  // prefix.
  const change = (label: string, recipe: (wizard: OnboardingWizard) => void) =>
    set(recipe, false, `onboarding/${label}`);

  return {
    ...EMPTY_WIZARD,

    ...fieldSetters(set, 'onboarding', {
      setOnboardingOwnerId: 'onboardingOwnerId',
      setOnboardingBranchType: 'onboardingBranchType',
      setOnboardingBranches: 'onboardingBranches',
      setOnboardingDepartments: 'onboardingDepartments',
      setOnboardingCurrentStep: 'onboardingCurrentStep',
      setOnboardingIsComplete: 'onboardingIsComplete',
      setOnboardingSelectedCard: 'onboardingSelectedCard',
      setOnboardingBranchNames: 'onboardingBranchNames',
      setOnboardingSelectedTypes: 'onboardingSelectedTypes',
      setOnboardingAnimatedProgress: 'onboardingAnimatedProgress',
    }),
    mergeOnboardingCompany: fieldMerger(set, 'onboarding/mergeCompany', 'onboardingCompany'),
    resetOnboardingWizard: fieldReset(set, 'onboarding/resetWizard', EMPTY_WIZARD),

    // Ignores an index that is not in the list; writing to index 5 of a two-name list would
    // otherwise leave holes.
    updateOnboardingBranchName: (at: number, name: string) =>
      change('updateBranchName', ({ onboardingBranchNames: names }) => {
        if (at in names) names[at] = name;
      }),
    // The recipe should return nothing, so void drops the new length that push gives back.
    addOnboardingBranchName: () =>
      change('addBranchName', ({ onboardingBranchNames: names }) => void names.push('')),
    // Keeps at least one name, so the branch step has a row to show.
    removeOnboardingBranchName: (at: number) =>
      change('removeBranchName', ({ onboardingBranchNames: names }) => {
        // The index check also stops negative values: splice(-1, 1) would remove the last name.
        if (names.length > 1 && at in names) names.splice(at, 1);
      }),
    toggleOnboardingSelectedType: (type: string) =>
      change('toggleSelectedType', (wizard) => {
        // Adds the type if it is absent and removes it if present.
        wizard.onboardingSelectedTypes = toggled(wizard.onboardingSelectedTypes, type);
      }),
    // Counts up by one and stops at the limit: with a max of 2, the values run 0, 1, 2 and then
    // stay at 2.
    incrementOnboardingAnimatedProgress: (max: number) =>
      change('incrementAnimatedProgress', (wizard) => {
        if (wizard.onboardingAnimatedProgress < max) wizard.onboardingAnimatedProgress += 1;
      }),

    setOnboardingCompanyInfosField: fieldMerger(
      set,
      'onboarding/setCompanyInfosField',
      'onboardingCompanyInfosForm',
    ),
    resetOnboardingCompanyInfosForm: fieldReset(set, 'onboarding/resetCompanyInfosForm', {
      onboardingCompanyInfosForm: EMPTY_COMPANY_FORM,
    }),

    setOnboardingReadyPageField: fieldMerger(set, 'onboarding/setReadyPageField', 'onboardingReadyPage'),
    // Stops at MAX_TABLES, so further calls at 10 change nothing. Only resetting the page or
    // merging a new counter brings it down.
    incrementOnboardingReadyCounter: () =>
      change('incrementReadyCounter', ({ onboardingReadyPage: ready }) => {
        if (ready.counter < MAX_TABLES) ready.counter += 1;
      }),
    resetOnboardingReadyPage: fieldReset(set, 'onboarding/resetReadyPage', {
      onboardingReadyPage: NOTHING_READY,
    }),
  };
};

/** Not persisted. */
export const useOnboardingStore = createZopStore('onboarding', createOnboardingSlice, {
  excludedFields: Object.keys(EMPTY_WIZARD),
});
