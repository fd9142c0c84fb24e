/*
 * Gathers the handlers that the fields of the settings form call, and turns their raw input into
 * store values. Most are built when the module loads by small factories that fix a field or a
 * conversion. They write through formSetters and formOperations, which read the store at call
 * time, so the handlers hold no state and keep the same identity across renders.
 */
import type { GeneralSettings } from '@/core/types/branchSettings';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Vat } from '@/data/vats/vatTypes';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { wholeNumberFrom } from '@/ui/controls/fields/NumberField';
import { formOperations, formSetters, withChange } from './formOperations';

const store = useRestaurantSettingsStore.getState;
/**
 * Can be taken off the object because it does not use `this`.
 */
const { selectItem } = formOperations;

/** These convert what is typed or tapped to stored values. */
export const fieldHandlers = {
  handleRestaurantNameChange: generalSetter('restaurantName'),
  handleOpeningTimeChange: generalSetter('openingTime'),
  handleClosingTimeChange: generalSetter('closingTime'),
  handleSocketAddressChange: generalSetter('socketAddress'),
  handleGeneralTableColorChange: generalSetter('generalTableColor'),
  handleLockedTableColorChange: generalSetter('lockedTableColor'),
  handleTimeoutTableColorChange: generalSetter('timeoutTableColor'),
  handleColorChangingTimeChange: numberSetter('tableColorChangingTime', 1),
  handleInitialTicketNumberChange: numberSetter('initialTicketNumber', 0),
  handleInitialDailyTicketNumberChange: numberSetter('initialDailyTicketNumber', 0),
  handlePostponeToggle: generalSetter('postponeStartOfDayToTomorrow'),
  handleSoundSelect: formOperations.selectSound,

  // A payment type is kept in two lists, and both must change together: the full list carries the
  // isActive flag that the page shows, the used list holds the branch's own entries. Switching on
  // flags the type in the first and has selectItem work out the second.
  handlePaymentToggle(paymentType: PaymentType, isActive: boolean) {
    formSetters.setAllPaymentTypes((types) => withChange(types, paymentType.id, { isActive }));
    selectItem(isActive, paymentType, store().restSettUsedPaymentTypes, formSetters.setUsedPaymentTypes);
  },
  handleNativePaymentCodeChange: fromText(formOperations.handlePaymentCodeChange),
  handleNativePaymentMediatorChange: fromText(formOperations.handlePaymentMediatorChange),
  handleNativePaymentTypeChange: fromText(formOperations.handlePaymentTypeChange),

  // Updates the flag and the used list as for payment types.
  handleCurrencyToggle(currency: Currency, isActive: boolean) {
    formSetters.setAllCurrencies((currencies) => withChange(currencies, currency.id, { isActive }));
    selectItem(isActive, currency, store().restSettUsedCurrencies, formSetters.setUsedCurrencies);
  },

  handleVatToggle(vat: Vat, isActive: boolean) {
    // The flag is set by id on the current list, so a name changed since the last render is kept.
    formSetters.setAllVatTemplates((vats) => withChange(vats, vat.id, { isActive }));
    selectItem(isActive, vat, store().restSettUsedVats, formSetters.setUsedVats);
  },
  handleNativeVatNameChange: formOperations.handleVatNameChange,
};

/**
 * Has to remain a function declaration, like the two factories below, because fieldHandlers calls
 * it while the module loads. The other settings are copied from the current state, so quick
 * changes to two fields both last.
 */
function generalSetter<Field extends keyof GeneralSettings>(field: Field) {
  return (value: NonNullable<GeneralSettings[Field]>) =>
    formSetters.setGeneralSettings((settings) => ({ ...settings, [field]: value }));
}

/**
 * The minimum goes to wholeNumberFrom with the typed text: 1 for the colour changing time, 0 for
 * the two ticket numbers.
 */
function numberSetter(
  field: 'tableColorChangingTime' | 'initialTicketNumber' | 'initialDailyTicketNumber',
  minimum: number,
) {
  return (text: string) => generalSetter(field)(wholeNumberFrom(minimum)(text));
}

/**
 * Adapts a handler that expects a number to a field that delivers text.
 */
function fromText(setNumber: (paymentType: PaymentType, value: number) => void) {
  return (paymentType: PaymentType, text: string) => setNumber(paymentType, toWholeNumber(text));
}

/**
 * Reads the leading digits: '12a' gives 12. Empty or non-numeric text parses to NaN, which becomes
 * 0. A minus sign is kept, so '-5' gives -5.
 */
export const toWholeNumber = (text: string) => Number.parseInt(text, 10) || 0;
