/*
 * Holds the state of the end of day page: its paging and modal flags, the forms for starting and
 * ending a day, and a marker for a write with an unknown outcome. Amounts are merged into a form
 * by payment type, while other form fields go through a field merger. The page fields can be set
 * one by one or several at once with a batch update. Each form has its own reset, and the page
 * reset touches neither form.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { UsedPaymentType } from '@/core/types/branchSettings';

/**
 * The part both forms share; the start form adds a selectedDate and the end form a cycleId.
 */
export interface DayForm {
  description: string;
  /** By payment type id. NaN while the field's text is unreadable. */
  amounts: Record<string, number>;
  paymentTypes: UsedPaymentType[];
  /** The payment types are being read. */
  loading: boolean;
  submitting: boolean;
}

/**
 * Spreading this copies just the top level, so both forms begin with the same amounts and
 * paymentTypes objects. They stay independent as long as updates go through the store's set and
 * never write to these objects directly.
 */
const DAY_FORM: DayForm = {
  description: '',
  amounts: {},
  paymentTypes: [],
  loading: false,
  submitting: false,
};

/**
 * What resetEodPage restores. The unconfirmed write is deliberately no part of it, so a page reset
 * does not forget that marker.
 */
const PAGE = {
  eodPageNumber: 1,
  eodPageSize: 10,
  eodShowStartDayModal: false,
  eodShowEndDayModal: false,
  eodShowOpenTicketsSidebar: false,
  eodCancellingCycleId: null as string | null,
};

export const END_OF_DAY = {
  ...PAGE,
  eodStartDayForm: { ...DAY_FORM, selectedDate: '' },
  /** `cycleId` is the period for which the amounts were counted. */
  eodEndDayForm: { ...DAY_FORM, cycleId: '' },
  /** Identifies a start or end of day that was sent but may or may not have been carried out. */
  eodUnconfirmedWrite: null as string | null,
};

/**
 * Maps the short names of a batch update to the store's fields. A new entry must point to a key of
 * PAGE, because BatchUpdate takes its value types from there.
 */
const BATCH_FIELDS = {
  pageNumber: 'eodPageNumber',
  pageSize: 'eodPageSize',
  showStartDayModal: 'eodShowStartDayModal',
  showEndDayModal: 'eodShowEndDayModal',
  showOpenTicketsSidebar: 'eodShowOpenTicketsSidebar',
  cancellingCycleId: 'eodCancellingCycleId',
} as const;

type BatchName = keyof typeof BATCH_FIELDS;
/**
 * Each name takes the type of its field, so pageSize accepts a number and cancellingCycleId a
 * string or null.
 */
type BatchUpdate = { [Name in BatchName]?: (typeof PAGE)[(typeof BATCH_FIELDS)[Name]] };

export function endOfDayActions(set: StoreSet<typeof END_OF_DAY>) {
  // Adds to the amounts without dropping the others: { cash: 10 } followed by { card: 20 } leaves
  // both, and a repeated id overwrites its old amount. The updater changes the state it is given,
  // so it relies on set passing a draft; void makes it return nothing, as a draft updater should
  // when it has made its changes in place.
  const amountsMerger = (form: 'eodStartDayForm' | 'eodEndDayForm') => (amounts: DayForm['amounts']) =>
    set((state) => void Object.assign(state[form].amounts, amounts), false, `eod/mergeAmounts/${form}`);
  return {
    ...fieldSetters(set, 'eod', {
      setEodPageNumber: 'eodPageNumber',
      setEodPageSize: 'eodPageSize',
      setEodShowStartDayModal: 'eodShowStartDayModal',
      setEodShowEndDayModal: 'eodShowEndDayModal',
      setEodShowOpenTicketsSidebar: 'eodShowOpenTicketsSidebar',
      setEodCancellingCycleId: 'eodCancellingCycleId',
      setEodUnconfirmedWrite: 'eodUnconfirmedWrite',
    }),
    resetEodPage: fieldReset(set, 'eod/resetPage', PAGE),
    // An undefined value means "leave as is" and null is a real value. So { pageSize: undefined,
    // cancellingCycleId: null } becomes { eodCancellingCycleId: null } and the page size keeps its
    // 25. The filter has to test for undefined exactly, or it would also drop null, false and 0.
    setEodBatchUpdate: (update: BatchUpdate) => {
      const given = Object.entries(update).filter(([, value]) => value !== undefined);
      const fields = given.map(([name, value]) => [BATCH_FIELDS[name as BatchName], value]);
      set(Object.fromEntries(fields), false, 'eod/setBatchUpdate');
    },
    setEodStartDayField: fieldMerger(set, 'eod/setStartDayField', 'eodStartDayForm'),
    mergeEodStartDayAmounts: amountsMerger('eodStartDayForm'),
    resetEodStartDayForm: fieldReset(set, 'eod/resetStartDayForm', {
      eodStartDayForm: END_OF_DAY.eodStartDayForm,
    }),
    setEodEndDayField: fieldMerger(set, 'eod/setEndDayField', 'eodEndDayForm'),
    mergeEodEndDayAmounts: amountsMerger('eodEndDayForm'),
    resetEodEndDayForm: fieldReset(set, 'eod/resetEndDayForm', {
      eodEndDayForm: END_OF_DAY.eodEndDayForm,
    }),
  };
}
