/*
 * Checks what a page reset and a batch update change in the shared store, and what they leave
 * alone.
 */
import { useCaseEndOfDayStore } from './caseEndOfDayStore';

/**
 * Called anew for each read, because a state object kept from before an action would not show its
 * result.
 */
const store = useCaseEndOfDayStore.getState;

test('leaving the cash desk resets its page and forms, but not the end of day', () => {
  store().setCpLoading(false);
  store().setCpIncomeAmount(50);
  expect(store().cpExpenseModal.amount).toBeNull();
  store().setEodPageNumber(3);
  store().mergeEodEndDayAmounts({ cash: 10 });
  // The second merge must keep cash. The start form must stay empty too, although both forms begin
  // with the same amounts object.
  store().mergeEodEndDayAmounts({ card: 20 });

  store().resetCpPageState();

  expect(store()).toMatchObject({ cpLoading: true, cpIncomeModal: { amount: null }, eodPageNumber: 3 });
  expect(store().eodEndDayForm.amounts).toEqual({ cash: 10, card: 20 });
  expect(store().eodStartDayForm.amounts).toEqual({});
});

test('a batch update sets null entries and skips undefined ones', () => {
  store().setEodBatchUpdate({ pageSize: 25, cancellingCycleId: 'c1' });
  store().setEodBatchUpdate({ pageSize: undefined, cancellingCycleId: null });
  expect(store()).toMatchObject({ eodPageSize: 25, eodCancellingCycleId: null });
});
