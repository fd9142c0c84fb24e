/*
 * Checks the actions that change several members of a form at once, and what each of them must
 * leave alone. The tests work on the one shared store, so the state taken at load is put back
 * after each test and also serves as the yardstick for a full reset.
 */
import { generateDiscountOptions } from '../discounts/discountOptions';
import { useSaleModalStore } from './saleModalStore';

const initial = useSaleModalStore.getState();
const forms = () => useSaleModalStore.getState();

afterEach(() => useSaleModalStore.setState(initial));

test('a listed and a typed reason are mutually exclusive, and clearing one does not restore the other', () => {
  const reason = () => [
    forms().smfReasonSelectForm.selectedReasonId,
    forms().smfReasonSelectForm.manualReason,
  ];
  forms().smfSetReasonSelectManualReason('Soğuk geldi');
  forms().smfSetReasonSelectSelectedId('r1');
  expect(reason()).toEqual(['r1', '']);
  // Emptying the text must not touch the listed reason; only a text with content replaces it.
  forms().smfSetReasonSelectManualReason('');
  expect(reason()).toEqual(['r1', '']);
  forms().smfSetReasonSelectManualReason('Geç geldi');
  expect(reason()).toEqual([null, 'Geç geldi']);
});

test('one discount option is chosen at a time', () => {
  forms().smfSetDiscountFormOptions(generateDiscountOptions(10, { totalAmount: 100, remainingAmount: 100 }));
  forms().smfSelectDiscountFormOption('rate');
  forms().smfSelectDiscountFormOption('amount');
  const { discountOptions, selectedOption } = forms().smfDiscountForm;
  // Choosing the amount must also unmark the rate chosen before it, in the list as well as in
  // selectedOption.
  expect(discountOptions.map(({ selected }) => selected)).toEqual([false, true, false]);
  expect(selectedOption).toEqual(discountOptions[1]);
  // An unknown id is not ignored: it takes the current choice away.
  forms().smfSelectDiscountFormOption('none of them');
  expect(forms().smfDiscountForm.selectedOption).toBeNull();
});

test('the quantity form keeps the quantity while its unit and tab change', () => {
  const kilo = { unitId: 'kg', unitShortName: 'kg', unitPrice: 200, decimalPrecision: 3 };
  forms().smfInitializeChangeQuantityForm(2.5);
  // Has to follow the initialisation, which sets the typed text back to '0'; the unit change after
  // it must then keep '2.5'.
  forms().smfSetChangeQuantityFormCurrentAmount('2.5');
  forms().smfInitializeChangeQuantityUnit(kilo);
  expect(forms().smfChangeQuantityForm).toMatchObject({ ...kilo, amount: 2.5, currentAmount: '2.5' });
  // Changing the tab restarts the typed text at '0' but leaves the amount of 2.5.
  forms().smfSetChangeQuantityActiveTab(2);
  expect(forms().smfChangeQuantityForm).toMatchObject({ activeTab: 2, amount: 2.5, currentAmount: '0' });
});

test('resetting all forms keeps the unit selection open', () => {
  forms().smfShowUnitSelectPopover({ productUnits: [], productName: 'Çay', pendingProductId: 'tea' });
  forms().smfToggleProductSelectExpandedGroup('drinks');
  forms().smfUpdateInvoiceModeFormFields({ city: 'Bursa' });
  forms().smfResetAllSaleModalForms();
  const { smfUnitSelectPopover, ...rest } = forms();
  expect(smfUnitSelectPopover.visible).toBe(true);
  // The open popover is swapped for its initial record, so the comparison covers every other form
  // and the actions too.
  expect({ ...rest, smfUnitSelectPopover: initial.smfUnitSelectPopover }).toEqual(initial);
});
