/*
 * Passes a payment to a Beko cash register before it is booked on the cloud, over the wired
 * connection if that is enabled and otherwise through the cloud. True lets the caller go on to
 * book, also when no register is in use; false makes takePayment stop. The loading indicator is on
 * for the whole exchange.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { PaymentType } from '@/data/payments/paymentTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { SavedTicket } from '@/data/tickets/ticketTypes';
import type { BekoInvoiceInfo } from '@/features/payment/beko/bekoModel';
import type { BekoService } from '@/features/payment/beko/bekoService';
import { findBekoService } from '@/features/payment/beko/loadedDriver';
import type { PavoCustomerParty } from '@/features/payment/terminal/model/saleTypes';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { useUiStore } from '@/ui/store/uiStore';

interface Basket {
  ticket: SavedTicket;
  paymentType: PaymentType;
  amount: number;
}

/** Hands the basket to a Beko cash register, if one is in use. Returns false if the payment must not be booked. */
export async function sendToCashRegister(given: Basket): Promise<boolean> {
  const bekoService = findBekoService();
  if (!bekoService) return true;
  const { isWiredEnabled, isCloudEnabled, connected } = bekoService;
  if (!isWiredEnabled && !isCloudEnabled) return true;
  // Only the wired route needs a connected device, so a cloud basket is not held back by this
  // check.
  if (isWiredEnabled && !connected) {
    log('Payment', 'warn', 'handleAddPayment blocked: Beko device not connected');
    getAlertService().warning('Beko cihazı bağlı değil. Lütfen cihaz bağlantısını kontrol edin.');
    return false;
  }
  useUiStore.getState().uiSetLoading(true);
  // The driver writes its sync records into the ticket, which may belong to a store.
  const basket = { ...given, ticket: { ...given.ticket } };
  try {
    // The await must stay: without it a rejected send would skip the catch, and the loading
    // indicator would go off before the send ends.
    return await (isWiredEnabled ? sendWired(bekoService, basket) : sendThroughCloud(bekoService, basket));
  } catch (error) {
    const entry = isWiredEnabled ? 'Beko wired basket exception' : 'Beko cloud basket exception';
    log('Payment', 'error', entry, { error: errorText(error) });
    // An exception counts as not sent, so the payment is not booked.
    return false;
  } finally {
    useUiStore.getState().uiSetLoading(false);
  }
}

async function sendWired(
  bekoService: BekoService,
  { ticket, paymentType, amount }: Basket,
): Promise<boolean> {
  // Without a customer party for this ticket, the basket goes out with no invoice details.
  const party = pavoService.getCustomerParty(ticket.id);
  const isSent = await bekoService.sendWiredBasket(
    ticket,
    paymentType,
    amount,
    party && toInvoiceInfo(party),
  );
  if (!isSent) log('Payment', 'error', 'Beko wired basket returned false');
  return isSent;
}

/** Only an instant basket reports its outcome; any other is paid on the device later. */
async function sendThroughCloud(
  bekoService: BekoService,
  { ticket, paymentType, amount }: Basket,
): Promise<boolean> {
  // Stands before the try, so if locking fails nothing is sent and no unlock follows. Once locked,
  // the ticket is unlocked even if the send throws.
  await ticketService.lockTicket(ticket.id);
  try {
    const isPaid = await bekoService.sendCloudBasket(ticket, paymentType, amount);
    if (!bekoService.isInstantBasketEnabled) return true;
    if (isPaid) log('Payment', 'info', 'Beko cloud instant basket completed');
    else log('Payment', 'error', 'Beko cloud instant basket failed');
    return isPaid;
  } finally {
    await ticketService.unlockTicket(ticket.id);
  }
}

/**
 * The length of the tax number alone sets the two flags: 10 characters give isVkn, 11 give isTckn,
 * and any other length gives neither. A missing number becomes an empty string, so both are false.
 * A customer type other than 1 is sent as corporate.
 */
const toInvoiceInfo = ({ TaxNumber = '', ...party }: PavoCustomerParty): BekoInvoiceInfo => ({
  customerType: party.CustomerType === 1 ? 'individual' : 'corporate',
  taxNumber: TaxNumber,
  isVkn: TaxNumber.length === 10,
  isTckn: TaxNumber.length === 11,
  firstName: party.FirstName,
  lastName: party.FamilyName,
  companyName: party.CompanyName,
  taxOffice: party.TaxOfficeCode,
  email: party.EMail,
  phone: party.Phone,
  country: party.Country,
  city: party.City,
  district: party.District,
  address: party.Address,
});
