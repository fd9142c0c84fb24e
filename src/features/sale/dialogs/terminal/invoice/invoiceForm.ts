/*
 * Holds the rules of the invoice customer form: what counts as a company or a person, what each
 * must fill in, and how the entries become the terminal's customer party. The length of the number
 * steers all of it, since both the required fields and the customer type follow from the kind. No
 * state is kept here.
 */
import type { PavoCustomerParty } from '@/features/payment/terminal/model/saleTypes';
import type { EMPTY_FORMS } from '@/features/ticket/dialogs/saleModalForms';

export type InvoiceForm = typeof EMPTY_FORMS.smfInvoiceModeForm.form;
export type CheckedField = keyof typeof FIELD_ERRORS;

export const FIELD_ERRORS = {
  vknTckn: 'VKN (10 hane) veya TCKN (11 hane) girilmelidir.',
  taxOffice: 'Vergi dairesi zorunludur.',
  companyName: 'Firma adı zorunludur.',
  firstName: 'İsim zorunludur.',
  lastName: 'Soyisim zorunludur.',
  city: 'İl zorunludur.',
  district: 'İlçe zorunludur.',
};

/** In the order in which they are checked. */
export const REQUIRED_FIELDS: Record<'company' | 'person', CheckedField[]> = {
  company: ['taxOffice', 'companyName', 'city', 'district'],
  person: ['firstName', 'lastName', 'city', 'district'],
};

/** A company has a tax number of 10 digits, a person an identity number of 11. */
export function getPartyKind(vknTckn: string): 'company' | 'person' | null {
  // Spaces around the number do not count: ' 1234567890 ' is a company, while 9 digits give null.
  const { length } = vknTckn.trim();
  if (length === 10) return 'company';
  return length === 11 ? 'person' : null;
}

/**
 * Returns the first problem only. The number comes first, because without a kind there is no list
 * of required fields to go through.
 */
export function findInvalidField(form: InvoiceForm): CheckedField | undefined {
  const kind = getPartyKind(form.vknTckn);
  return kind ? REQUIRED_FIELDS[kind].find((field) => !form[field].trim()) : 'vknTckn';
}

/** The members are in the order that the payment application expects. */
export function toCustomerParty(form: InvoiceForm): PavoCustomerParty {
  // A blank text leaves the member out altogether, since spreading null adds nothing; ' Acme '
  // becomes 'Acme'.
  const optional = (member: keyof PavoCustomerParty, text: string) =>
    text.trim() ? { [member]: text.trim() } : null;
  return {
    CustomerType: getPartyKind(form.vknTckn) === 'person' ? 1 : 2,
    City: form.city.trim(),
    Country: form.country.trim() || 'Türkiye',
    TaxNumber: form.vknTckn.trim(),
    ...optional('Address', form.addressDetail),
    ...optional('CompanyName', form.companyName),
    ...optional('EMail', form.email),
    ...optional('FirstName', form.firstName),
    ...optional('FamilyName', form.lastName),
    TaxOfficeCode: '',
    ...optional('Neighborhood', form.neighborhood),
    District: form.district.trim(),
  };
}
