/*
 * Records a debt or a claim on the selected customer's account through a mutation chosen by type.
 * MODES supplies the form hook, the mutation hook and the texts. checkAccountForm decides whether
 * the confirm button is enabled, and save checks the values again before it hands the mutation to
 * useBooking. The outcome message, the reset and the closing happen there, not here.
 */
import { memo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import {
  useCaseCreateBorrowingMutation,
  useCaseCreateReceivableMutation,
} from '@/data/cashDesk/caseMutations';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { useCaseBorrowingModal, useCaseReceivablesModal } from '@/features/cashdesk/store/facadeHooks';
import { useDeviceType } from '@/ui/useDeviceType';
import { CustomerCards, titleWithName } from '../CustomerCards';
import { BookingDialog, checkAccountForm, isPositive } from './BookingDialog';
import { type BookingModalProps, useBooking } from './useBooking';

/**
 * The two entries have the same shape, so the component needs no branch on type. Both hooks of an
 * entry are called on each render, so type should not change while the dialog is mounted.
 */
const MODES = {
  Borrowing: {
    useForm: useCaseBorrowingModal,
    useMutation: useCaseCreateBorrowingMutation,
    title: 'Cari Hesap Borclandir',
    success: 'Borclandirma islemi basariyla kaydedildi',
    failure: 'Borclandirma islemi kaydedilemedi',
  },
  Receivables: {
    useForm: useCaseReceivablesModal,
    useMutation: useCaseCreateReceivableMutation,
    title: 'Cari Hesap Alacaklandir',
    success: 'Alacaklandirma islemi basariyla kaydedildi',
    failure: 'Alacaklandirma islemi kaydedilemedi',
  },
};

interface AccountTransactionModalProps extends BookingModalProps {
  type: keyof typeof MODES;
  customer?: CaseCustomer | null;
}

/** Debits or credits a customer's account without moving cash. */
export const CustomerAccountTransactionModalInner = memo(function CustomerAccountTransactionModal(
  props: AccountTransactionModalProps,
) {
  const { type, visible, customer } = props;
  const mode = MODES[type];
  const form = mode.useForm();
  const { mutateAsync } = mode.useMutation();
  const booking = useBooking(props, form.reset, mode);
  const { isTablet } = useDeviceType();
  // Stands below the hooks because React does not allow their number to vary between renders.
  if (!visible) return null;

  const { amount, description } = form;
  const { isComplete, invalid } = checkAccountForm(form);
  const save = () => {
    // Trimming makes a description of spaces count as empty, so "   " is refused just like "".
    if (!isPositive(amount) || !description.trim()) {
      return getAlertService().warning('Lutfen tutar ve aciklama alanlarini doldurun');
    }
    // The customer prop is optional, and without an id there is no account to book on.
    if (!customer?.id) return getAlertService().error('Musteri secilmemis');
    // A rejected mutation is caught inside book, which is why the promise can be left unawaited.
    void booking.book(() => mutateAsync({ customerId: customer.id, name: description, amount }));
  };

  return (
    <BookingDialog
      booking={booking}
      form={form}
      icon="User"
      title={titleWithName(customer, mode.title)}
      maxWidth={isTablet ? 520 : 400}
      aboveAmount={<CustomerCards customer={customer} nameLabel="Cari Adi" />}
      amountLabel="Tutar (TL)"
      descriptionField={{ label: 'Aciklama', placeholder: 'Islem aciklamasi' }}
      invalid={invalid}
      cancelText="Iptal"
      canConfirm={isComplete}
      onSave={save}
    />
  );
});
