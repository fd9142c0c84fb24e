/*
 * Converts customers between the stored shape, with three phone members, and the forms, with a
 * list of phone rows, and also holds the search and the checks. Form values become a customer
 * first and are checked in that shape, so the checks see the numbers as they would be sent. Phone
 * order ties it together: row one is phoneNumber, row two phoneNumber2, row three phoneNumber3.
 */
import { countryCodes } from '@/core/constants/countryCodes';
import type { Customer } from '@/data/customers/customerTypes';
import type { Problems } from '../shared/formFields';
import { digitsOf, TURKEY, toInternationalNumber, toNationalNumber } from '../shared/phoneNumbers';
import type { AddressForm, CustomerAddForm, CustomerEditForm } from '../store/ui2/customers';

export type CustomerFields = Omit<CustomerEditForm, 'phoneInputs'>;
export type NewCustomer = Omit<Customer, 'id'>;

/** With the country's prefix. */
const MIN_PHONE_DIGITS = 8;
const TOO_SHORT = 'Telefon numarası eksik.';

/**
 * The trim removes the blank that a missing half would leave.
 */
export const nameOf = ({ firstName, lastName }: Customer) => `${firstName ?? ''} ${lastName ?? ''}`.trim();

/** Blanks are searched for like any other character. */
export function searchCustomers(customers: readonly Customer[], searchText: string): readonly Customer[] {
  if (!searchText) return customers;
  const term = searchText.toLowerCase();
  // Each member is compared on its own, so a term that spans first and last name finds nobody by
  // name.
  return customers.filter(({ firstName, lastName, phoneNumber, address }) =>
    [firstName, lastName, phoneNumber, address].some((text) => text?.toLowerCase().includes(term)),
  );
}

export const addressOf = ({ addressTitle, address, addressDirection }: Partial<Customer>): AddressForm => ({
  addressTitle: addressTitle ?? '',
  address: address ?? '',
  addressDirection: addressDirection ?? '',
});

/** Missing phones are skipped, so the others move up. */
export function toEditForm(customer: Customer): Partial<CustomerEditForm> {
  // Without any phone one empty row remains, so that the required field is shown.
  const rows = phonesOf(customer).flatMap((phoneNumber) => (phoneNumber ? [{ phoneNumber }] : []));
  return {
    firstName: customer.firstName ?? '',
    lastName: customer.lastName ?? '',
    ...addressOf(customer),
    phoneInputs: rows.length > 0 ? rows : [{ phoneNumber: '' }],
  };
}

/**
 * An index outside the list falls back to Turkey.
 */
export const prefixOf = (countryCodeIndex: number) => countryCodes[countryCodeIndex]?.tel ?? TURKEY;

export function toNewCustomer(form: CustomerAddForm): NewCustomer {
  // Only Turkish numbers are cut to the national form: "05554433" becomes "+905554433". Empty
  // input stays empty and gets no bare prefix, which the check would take for a short number and
  // not a missing one.
  const phones = form.phoneInputs.map(({ phoneNumber, countryCodeIndex }) => {
    const prefix = prefixOf(countryCodeIndex);
    const digits = prefix === TURKEY ? toNationalNumber(phoneNumber) : digitsOf(phoneNumber);
    return digits && prefix + digits;
  });
  return { ...toMembers(form, phones), balance: 0, debt: 0, receivable: 0 };
}

export function toEditedCustomer(customer: Customer, form: CustomerEditForm): Customer {
  // Compared with all three stored phones, since toEditForm may have moved them up. Other input is
  // converted: "5551112233" becomes "+905551112233".
  const phones = form.phoneInputs.map(({ phoneNumber }) =>
    // An untouched "0532…" stays as it is: it need not be a valid number.
    phoneNumber.startsWith('0') && phonesOf(customer).includes(phoneNumber)
      ? phoneNumber
      : toInternationalNumber(phoneNumber),
  );
  // The form's members come last and win. An emptied second phone is an explicit undefined here
  // and so replaces the stored one.
  return { ...customer, ...toMembers(form, phones) };
}

/** Leaves out the balances, which may have changed since the list was read. */
export function toUpdateRequest(customer: Customer): Customer {
  // Members are named one by one, so one added to Customer is not sent until it is listed here.
  const { id, firstName, lastName, phoneNumber, phoneNumber2, phoneNumber3, email, isActive } = customer;
  const { address, addressTitle, addressDirection } = customer;
  return {
    id,
    firstName,
    lastName,
    phoneNumber,
    phoneNumber2,
    phoneNumber3,
    email,
    address,
    addressTitle,
    addressDirection,
    isActive,
  };
}

/** The phones that are `stored` already are not checked again. */
export function findCustomerProblems(customer: NewCustomer, stored?: Customer): Problems<CustomerEditForm> {
  const [first, ...others] = phonesOf(customer);
  const isTooShort = (phone: string | undefined) =>
    Boolean(phone) &&
    digitsOf(phone ?? '').length < MIN_PHONE_DIGITS &&
    !phonesOf(stored ?? {}).includes(phone);
  // False means no problem. The phone entries follow the rows, as an emptied row keeps its place.
  // The first phone is required; later ones may be empty.
  return {
    firstName: !customer.firstName && 'Ad alanı boş bırakılamaz.',
    lastName: !customer.lastName && 'Soyad alanı boş bırakılamaz.',
    phoneInputs: [
      { phoneNumber: first ? isTooShort(first) && TOO_SHORT : 'Telefon numarası zorunludur.' },
      ...others.map((phone) => ({ phoneNumber: isTooShort(phone) && TOO_SHORT })),
    ],
  };
}

/**
 * The order is that of the rows, on which toEditForm and findCustomerProblems rely.
 */
const phonesOf = (customer: Partial<Customer>) => [
  customer.phoneNumber,
  customer.phoneNumber2,
  customer.phoneNumber3,
];

/** Saving also activates an inactive customer. */
const toMembers = (form: CustomerFields, [first, second, third]: string[]): NewCustomer => ({
  firstName: form.firstName.trim(),
  lastName: form.lastName.trim(),
  phoneNumber: first,
  phoneNumber2: second || undefined,
  phoneNumber3: third || undefined,
  ...addressOf(form),
  isActive: true,
});
