/*
 * Takes money from a customer or pays it out, according to the type prop. MODES supplies the form,
 * the mutation and the labels, while the outcome texts are shared. The payment type comes from
 * PaymentTypeList, which preselects one through the form's setter. Saving goes through a chain of
 * checks, builds one payment entry and leaves sending, reporting and closing to useBooking.
 */
import { memo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useCaseGetPaymentMutation, useCaseMakePaymentMutation } from '@/data/cashDesk/caseMutations';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { findBookingCurrency } from '@/data/cashDesk/defaultCurrency';
import { useCaseGetPaymentModal, useCaseMakePaymentModal } from '@/features/cashdesk/store/facadeHooks';
import { useDeviceType } from '@/ui/useDeviceType';
import { CustomerCards, titleWithName } from '../CustomerCards';
import { BookingDialog, checkAccountForm, isPositive } from './BookingDialog';
import { type PaymentProps, PaymentTypeList } from './PaymentTypeList';
import { type BookingModalProps, useBooking } from './useBooking';

/**
 * Both directions send the same fields, so choosing the mutation here is what decides which way
 * the money goes. The entries hold hooks, so type should stay fixed while the dialog is mounted.
 */
const MODES = {
  GetPayment: {
    useForm: useCaseGetPaymentModal,
    useMutation: useCaseGetPaymentMutation,
    title: 'Cari Hesap Ödeme Al',
    typeLabel: 'Ödeme Alım Tipi',
  },
  MakePayment: {
    useForm: useCaseMakePaymentModal,
    useMutation: useCaseMakePaymentMutation,
    title: 'Cari Hesap Ödeme Yap',
    typeLabel: 'Ödeme Tipi',
  },
};

/**
 * Kept outside MODES because the texts do not depend on the direction of the payment.
 */
const OUTCOMES = { success: 'Ödeme işlemi başarıyla kaydedildi', failure: 'Ödeme işlemi kaydedilemedi' };

interface CustomerPaymentModalProps extends BookingModalProps, PaymentProps {
  type: keyof typeof MODES;
  customer?: CaseCustomer | null;
}

/** Books a payment from or to a customer. */
export const CustomerPaymentModalInner = memo(function CustomerPaymentModal(
  props: CustomerPaymentModalProps,
) {
  const { type, visible, customer, paymentTypes, currencies, businessDate } = props;
  const mode = MODES[type];
  const form = mode.useForm();
  const { mutateAsync } = mode.useMutation();
  const booking = useBooking(props, form.reset, OUTCOMES);
  const { isTablet } = useDeviceType();
  // Hiding is decided after the hooks have run, which keeps their order equal on each render.
  if (!visible) return null;

  const { amount, description, selectedPaymentType } = form;
  const { isComplete, invalid } = checkAccountForm(form);
  // The first failing check ends the save, so the user sees one message at a time. Text and amount
  // come before the customer, and nothing is sent until all checks have passed.
  const save = () => {
    if (!description.trim()) return getAlertService().warning('Açıklama alanı boş olamaz');
    if (!isPositive(amount)) return getAlertService().warning('Tutar sıfırdan büyük olmalı');
    // Needs no message, because the confirm button is disabled while no payment type is selected.
    // The check also lets TypeScript treat the value as present below.
    if (!selectedPaymentType) return;
    if (!customer?.id) return getAlertService().error('Müşteri seçilmemiş');
    // Covers a payment type that is selected but has an empty id, which the null check above lets
    // through.
    if (!selectedPaymentType.id) return getAlertService().error('Ödeme tipi seçilmemiş');

    // The cloud expects an empty text for a missing user or currency.
    const modifiedUserId = useAuthCoreStore.getState().authUser?.id ?? '';
    const currencyId = findBookingCurrency(currencies)?.id ?? '';
    // A single entry carries the full amount, so a payment is not split over several types here.
    const payments = [{ paymentTypeId: selectedPaymentType.id, amount, currencyId }];
    void booking.book(() =>
      mutateAsync({ businessDate, modifiedUserId, customerId: customer.id, value: description, payments }),
    );
  };

  return (
    <BookingDialog
      booking={booking}
      form={form}
      icon="Wallet"
      title={titleWithName(customer, mode.title)}
      maxWidth={isTablet ? 520 : 400}
      aboveAmount={
        <>
          <CustomerCards customer={customer} nameLabel="Cari Adı" />
          <PaymentTypeList
            label={mode.typeLabel}
            paymentTypes={paymentTypes}
            selected={selectedPaymentType}
            onSelect={form.setSelectedPaymentType}
          />
        </>
      }
      amountLabel="Tutar (TL)"
      descriptionField={{ label: 'Açıklama', placeholder: 'İşlem açıklaması' }}
      invalid={invalid}
      canConfirm={isComplete && selectedPaymentType !== null}
      onSave={save}
    />
  );
});
