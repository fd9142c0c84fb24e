/*
 * Binds a text field to one entry of the invoice form in the sale modal store, so the form can be
 * built from field names alone. The number entered in `vknTckn` determines the party kind, which
 * decides the fields marked as required.
 */
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import {
  type CheckedField,
  FIELD_ERRORS,
  getPartyKind,
  type InvoiceForm,
  REQUIRED_FIELDS,
} from './invoiceForm';

interface FormFieldProps extends TextFieldProps {
  field: keyof InvoiceForm;
  label: string;
}

const isChecked = (field: string): field is CheckedField => field in FIELD_ERRORS;

export const usePartyKind = () =>
  useSaleModalStore((forms) => getPartyKind(forms.smfInvoiceModeForm.form.vknTckn));

/** One field of the invoice form, with its required mark and its error. */
export function FormField({ field, label, ...input }: FormFieldProps) {
  const kind = usePartyKind();
  const value = useSaleModalStore((forms) => forms.smfInvoiceModeForm.form[field]);
  // A message appears only for a field that has one in `FIELD_ERRORS` and whose flag is set in
  // `formErrors`.
  const error = useSaleModalStore(
    (forms) => isChecked(field) && forms.smfInvoiceModeForm.formErrors[field] && FIELD_ERRORS[field],
  );
  // Until a party kind is known, no field is marked, not even `vknTckn`.
  const isRequired = kind && (field === 'vknTckn' || REQUIRED_FIELDS[kind].some((each) => each === field));
  // `input` is spread last, so props passed by the caller override the defaults set here.
  return (
    <TextField
      isCompact={!input.multiline}
      label={isRequired ? `${label} *` : label}
      value={value}
      error={error}
      onChangeText={(text) => useSaleModalStore.getState().smfUpdateInvoiceModeFormFields({ [field]: text })}
      {...input}
    />
  );
}
