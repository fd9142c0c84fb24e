/*
 * Shows the form for the customer of a ticket's e-archive invoice and hands an accepted customer
 * to the terminal service. The entries live in the sale modal store instead of component state, so
 * they outlast the dialog; a layout effect decides at each opening whether they still belong to
 * the ticket. The number in the first row decides the party kind, which locks or opens the company
 * fields and enables the lookup. Confirming checks the form first, and only a form without an
 * invalid field reaches pavoService.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { defaultInvoiceModeFormErrors, EMPTY_FORMS } from '@/features/ticket/dialogs/saleModalForms';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { FormField, usePartyKind } from './FormField';
import { FIELD_ERRORS, findInvalidField, toCustomerParty } from './invoiceForm';
import { lookUpParty } from './lookUpParty';

interface InvoiceModeModalProps {
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  isTicketPaid?: boolean;
  onClose: () => void;
}

/**
 * Kept as the getter, not as a state: each call reads the store's current values, also outside
 * rendering.
 */
const forms = useSaleModalStore.getState;

/** Records the customer of the ticket's e-archive invoice, which goes out with its terminal sale. */
function InvoiceModeModalInner({ ticketId, isTicketPaid, onClose }: InvoiceModeModalProps) {
  const { isTablet } = useDeviceType();
  // Only the kind 'person' locks the tax office and the company name. While the number gives no
  // kind yet, both stay open.
  const isCompanyEditable = usePartyKind() !== 'person';
  // A layout effect runs before the paint, so another ticket's entries are gone before they can be
  // seen. It runs again if the ticket gets its id or is paid while the dialog is open.
  useLayoutEffect(() => bindFormToTicket({ ticketId, isTicketPaid }), [ticketId, isTicketPaid]);

  const row = isTablet ? [ns.row, ns.gap3] : ns.gap4;
  const share = isTablet && ns.flex1;
  return (
    <DialogFrame
      title="Fatura Modu"
      icon="FileText"
      maxWidth={isTablet ? 580 : 400}
      maxHeightRatio={0.9}
      confirmIcon="Check"
      onConfirm={save}
      onClose={onClose}
    >
      <NumberRow ticketId={ticketId} />
      <TextField isCompact label="Fatura Tipi" value="E-Arşiv Fatura" editable={false} />
      <FormField field="taxOffice" label="Vergi Dairesi" editable={isCompanyEditable} />
      <FormField field="companyName" label="Firma Adı" editable={isCompanyEditable} />
      <View style={row}>
        <FormField field="firstName" label="İsim" style={share} />
        <FormField field="lastName" label="Soyisim" style={share} />
      </View>
      <View style={row}>
        <FormField
          field="email"
          label="E-Posta"
          keyboardType="email-address"
          autoCapitalize="none"
          style={isTablet && styles.email}
        />
        <FormField field="postalCode" label="Posta Kodu" keyboardType="numeric" style={share} />
      </View>
      <View style={row}>
        <FormField field="neighborhood" label="Mahalle" style={share} />
        <FormField field="district" label="İlçe" style={share} />
        <FormField field="city" label="İl" style={share} />
      </View>
      <FormField field="addressDetail" label="Adres Detay" multiline numberOfLines={3} />
    </DialogFrame>
  );
}

export const InvoiceModeModal = whileOpen(InvoiceModeModalInner);

function NumberRow({ ticketId }: { ticketId?: string }) {
  const { isTablet } = useDeviceType();
  const kind = usePartyKind();
  // A number of spaces alone counts as blank, as it does in the checks of the form.
  const isBlank = useSaleModalStore(({ smfInvoiceModeForm }) => !smfInvoiceModeForm.form.vknTckn.trim());
  const isQuerying = useSaleModalStore(({ smfInvoiceModeForm }) => smfInvoiceModeForm.queryLoading);
  // The mark is also read here because its message stands below the whole row, not inside the
  // field.
  const isInvalid = useSaleModalStore(({ smfInvoiceModeForm }) => smfInvoiceModeForm.formErrors.vknTckn);
  return (
    <View style={ns.gap1h}>
      <View style={[ns.gap2, isTablet && styles.numberRow]}>
        <FormField
          field="vknTckn"
          label="VKN/TCKN"
          placeholder="Vergi No / TCKN"
          keyboardType="numeric"
          maxLength={11}
          autoFocus
          isCompact={false}
          error={isInvalid}
          style={isTablet && ns.flex1}
        />
        <View style={[ns.row, ns.gap2]}>
          <Button
            text="Sorgula"
            busyText="Sorgulanıyor..."
            icon="Search"
            isBusy={isQuerying}
            disabled={!kind}
            onPress={() => lookUpParty(ticketId)}
            style={!isTablet && ns.flex1}
          />
          <Button kind="danger" icon="Trash2" text="Sil" disabled={isBlank} onPress={clearForm} />
        </View>
      </View>
      {isInvalid ? (
        <AppText variant="detail" tone="danger" role="alert">
          {FIELD_ERRORS.vknTckn}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * Returns false while a field is invalid, and then leaves the customer held by pavoService as it
 * was.
 */
function save(): boolean {
  const { form } = forms().smfInvoiceModeForm;
  const invalid = findInvalidField(form);
  // Starting from the defaults drops the mark of the previous attempt, so at most one field is
  // marked. A number of 9 digits marks vknTckn alone, even if every other field is empty too.
  forms().smfSetInvoiceModeFormErrors({
    ...defaultInvoiceModeFormErrors,
    ...(invalid && { [invalid]: true }),
  });
  if (invalid) getAlertService().toast(FIELD_ERRORS[invalid], 'warning');
  else pavoService.setCustomerParty(toCustomerParty(form));
  return !invalid;
}

/**
 * Entries and marks are reset together; otherwise a mark would stay on a field that was only just
 * emptied.
 */
function clearForm(): void {
  forms().smfUpdateInvoiceModeFormFields(EMPTY_FORMS.smfInvoiceModeForm.form);
  forms().smfSetInvoiceModeFormErrors(defaultInvoiceModeFormErrors);
}

/** Keeps the entries for the same unpaid ticket, which is recognised by its lines until it has an id. */
function bindFormToTicket({ ticketId, isTicketPaid }: Omit<InvoiceModeModalProps, 'onClose'>): void {
  const lines = useTicketProductSelectionStore.getState().tktCurrentTicket?.products ?? [];
  // The empty array makes flatMap drop a line without a transactionId, so no undefined key can
  // match by accident.
  const lineKeys = lines.flatMap((line) => line.transactionId ?? []);
  // Either a customer already held for the ticket or one shared key is enough. A draft with the
  // lines a and b leaves the keys [a, b]; once it is saved it has an id, but it still matches as
  // long as one of these lines is on it.
  const isSameTicket =
    pavoService.getCustomerParty(ticketId) ||
    forms().smfInvoiceModeForm.ticketKeys.some((key) => key === ticketId || lineKeys.includes(key));
  // A paid ticket starts empty even when it matches, so its customer is not carried on.
  if (!isSameTicket || isTicketPaid) {
    clearForm();
    pavoService.clearCustomerParty();
  }
  // Must come after the comparison above, which needs the keys of the previous opening. Once there
  // is an id, the line keys are no longer stored.
  forms().smfSetInvoiceModeTicketKeys(ticketId ? [ticketId] : lineKeys);
}

const styles = StyleSheet.create({
  numberRow: { flexDirection: 'row', alignItems: 'flex-end' },
  email: { flex: 2 },
});
