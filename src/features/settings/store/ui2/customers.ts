/*
 * Keeps the state of the customer settings page: the list, the add and edit dialogs, a separate
 * address dialog and the bulk upload. The customer forms are built from common parts and differ
 * only in their phone rows. The address dialog works on its own form, so its values reach a
 * customer form only when the caller merges them there, with isEditingAddress telling which form
 * that is.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import type { Customer } from '@/data/customers/customerTypes';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * Spread into the customer forms as well as used alone, so the field names match and an address
 * can be merged across unchanged.
 */
const ADDRESS_FORM = { addressTitle: '', address: '', addressDirection: '' };
/**
 * Shape of the address dialog's form, which is also a subset of both customer forms.
 */
export type AddressForm = typeof ADDRESS_FORM;

/**
 * Error and loading flags are part of the form, so a form reset clears them along with the text.
 */
const CUSTOMER_FORM = {
  firstName: '',
  lastName: '',
  ...ADDRESS_FORM,
  firstNameError: false,
  lastNameError: false,
  phoneError: false,
  loading: false,
};

/** A new number is digits plus an index into `countryCodes`; a stored one is edited as text. */
const ADD_FORM = { ...CUSTOMER_FORM, phoneInputs: [{ phoneNumber: '', countryCodeIndex: 0 }] };
/**
 * Starts with one empty phone row, like the add form, but without a country code index, so rows
 * cannot simply be moved from one form to the other.
 */
const EDIT_FORM = { ...CUSTOMER_FORM, phoneInputs: [{ phoneNumber: '' }] };
/**
 * The two form types are separate because their phone rows differ.
 */
export type CustomerAddForm = typeof ADD_FORM;
export type CustomerEditForm = typeof EDIT_FORM;

/**
 * The list of uploaded customers is partial, since a row may lack fields that a stored customer
 * has.
 */
export const CUSTOMER_PAGE = {
  searchText: '',
  addModalOpen: false,
  editModalOpen: false,
  addressModalOpen: false,
  bulkUploadModalOpen: false,
  bulkUploadCustomers: [] as Partial<Customer>[],
  selectedCustomerId: NO_ID,
  /** The address dialog was opened from the edit dialog, not the add dialog. */
  isEditingAddress: false,
  menuOpen: NO_ID,
  menuPosition: MENU_POSITION,
  addForm: ADD_FORM,
  editForm: EDIT_FORM,
  addressForm: ADDRESS_FORM,
};

/**
 * Phone setters replace the complete list of rows in their form. The bulk upload reset names two
 * fields, so closing the dialog also discards its rows; closing it through the plain setter would
 * keep them for the next opening.
 */
export const customerActions = ({ setters, setIn, mergeInto, reset }: SliceTools<typeof CUSTOMER_PAGE>) => ({
  ...setters({
    setCustomerSettSearchText: ['searchText', 'setCustSearch'],
    setCustomerSettAddModalOpen: ['addModalOpen', 'setCustAddModal'],
    setCustomerSettEditModalOpen: ['editModalOpen', 'setCustEditModal'],
    setCustomerSettAddressModalOpen: ['addressModalOpen', 'setCustAddrModal'],
    setCustomerSettSelectedId: ['selectedCustomerId', 'setCustSelectedId'],
    setCustomerSettIsEditingAddress: ['isEditingAddress', 'setCustEditAddr'],
    setCustomerSettMenuOpen: ['menuOpen', 'setCustMenuOpen'],
    setCustomerSettMenuPosition: ['menuPosition', 'setCustMenuPos'],
    setCustomerSettBulkUploadModalOpen: ['bulkUploadModalOpen', 'setCustBulkModal'],
    setCustomerSettBulkUploadCustomers: ['bulkUploadCustomers', 'setCustBulkItems'],
  }),
  setCustomerSettAddFormField: mergeInto('setCustAddForm', 'addForm'),
  setCustomerSettAddFormPhoneInputs: setIn('setCustAddPhones', 'addForm', 'phoneInputs'),
  resetCustomerSettAddForm: reset('resetCustAddForm', 'addForm'),
  setCustomerSettEditFormField: mergeInto('setCustEditForm', 'editForm'),
  setCustomerSettEditFormPhoneInputs: setIn('setCustEditPhones', 'editForm', 'phoneInputs'),
  resetCustomerSettEditForm: reset('resetCustEditForm', 'editForm'),
  setCustomerSettAddressFormField: mergeInto('setCustAddrForm', 'addressForm'),
  resetCustomerSettAddressForm: reset('resetCustAddr', 'addressForm'),
  resetCustomerSettBulkUpload: reset('resetCustBulk', 'bulkUploadModalOpen', 'bulkUploadCustomers'),
  resetCustomerSettState: reset('resetCust'),
});
