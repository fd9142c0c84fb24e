/*
 * Turns a filled-in form into a single cash movement and sends it to caseService. The type prop
 * picks an entry of MODES, which supplies the form hook and the texts, so both kinds of movement
 * share one path. Saving checks the form first, then gives useBooking a function that sends the
 * request. useBooking reports the outcome and, after a success, resets the form and closes the
 * dialog.
 */
import { memo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { caseService } from '@/data/cashDesk/caseService';
import { findBookingCurrency } from '@/data/cashDesk/defaultCurrency';
import { throwIfFailed } from '@/data/createMutation';
import { useCaseExpenseModal, useCaseIncomeModal } from '@/features/cashdesk/store/facadeHooks';
import { useDeviceType } from '@/ui/useDeviceType';
import { BookingDialog, isPositive } from './BookingDialog';
import { type PaymentProps, PaymentTypeList } from './PaymentTypeList';
import { type BookingModalProps, useBooking } from './useBooking';

/**
 * A whole entry is passed to useBooking as its texts, so the keys success and failure must keep
 * these names. Each entry names its own form hook, so type should stay the same while the dialog
 * is mounted: React requires the same hooks in the same order on each render.
 */
const MODES = {
  Income: {
    useForm: useCaseIncomeModal,
    title: 'Gelir Hareketi',
    subtitle: 'Firmanızın gelir hareketini buradan girebilirsiniz.',
    success: 'Gelir hareketi başarıyla oluşturuldu!',
    failure: 'Gelir hareketi oluşturulurken bir hata oluştu!',
  },
  Expense: {
    useForm: useCaseExpenseModal,
    title: 'Gider Hareketi',
    subtitle: 'Firmanızın gider hareketini buradan girebilirsiniz.',
    success: 'Gider hareketi başarıyla oluşturuldu!',
    failure: 'Gider hareketi oluşturulurken bir hata oluştu!',
  },
};

interface CaseTransactionModalProps extends BookingModalProps, PaymentProps {
  type: keyof typeof MODES;
}

/** Books an income or an expense of the cash desk. */
export const CaseTransactionModalInner = memo(function CaseTransactionModal(
  props: CaseTransactionModalProps,
) {
  const { type, visible, paymentTypes, currencies, businessDate } = props;
  const mode = MODES[type];
  const form = mode.useForm();
  const booking = useBooking(props, form.reset, mode);
  const { isTablet } = useDeviceType();
  // The return comes after all hooks, so their order is the same for a hidden and a visible
  // dialog.
  if (!visible) return null;

  const { amount, description, selectedPaymentType, emptyError } = form;
  // The flag marks fields only together with the current values below. With amount 0 and a
  // description of "Kira", the amount is marked and the description is not, and the mark goes as
  // soon as a valid amount is entered.
  const refuseEmpty = (text: string) => {
    getAlertService().warning(text);
    form.setEmptyError(true);
  };
  const save = () => {
    if (!description) return refuseEmpty('Açıklama boş olamaz!');
    if (!isPositive(amount)) return refuseEmpty("Tutar 0'dan büyük olmalıdır!");
    // The invalid marks cover amount and description alone, so a missing payment type is told by a
    // message without setting the flag.
    if (!selectedPaymentType) return getAlertService().warning('Ödeme türü seçiniz!');
    const currency = findBookingCurrency(currencies);
    if (!currency) return getAlertService().error('Para birimi bulunamadı!');

    // The full amount goes into one payment entry, in the currency found for booking.
    const payments = [{ paymentTypeId: selectedPaymentType.id, currencyId: currency.id, amount }];
    void booking.book(async () => {
      form.setLoading(true);
      try {
        // useBooking takes a send function that returns normally as a success, so a failed result
        // has to leave here as an exception.
        throwIfFailed(
          await caseService.createCaseTransaction(type, { businessDate, value: description, payments }),
        );
      } finally {
        // Runs after a failure too, and the exception still travels on to useBooking.
        form.setLoading(false);
      }
    });
  };

  return (
    <BookingDialog
      booking={booking}
      form={form}
      icon="Wallet"
      title={mode.title}
      subtitle={mode.subtitle}
      maxWidth={isTablet ? 480 : 380}
      amountLabel="Tutar"
      belowAmount={
        <PaymentTypeList
          label="Ödeme Türü"
          paymentTypes={paymentTypes}
          selected={selectedPaymentType}
          onSelect={form.setSelectedPaymentType}
        />
      }
      descriptionField={{
        label: 'Açıklama',
        placeholder: 'Hareket açıklaması giriniz...',
        multiline: true,
        numberOfLines: 4,
      }}
      invalid={{ amount: emptyError && !isPositive(amount), description: emptyError && !description }}
      onSave={save}
    />
  );
});
