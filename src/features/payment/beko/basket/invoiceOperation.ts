import type { BekoBasket } from '@/data/integrations/providers/bekoTypes';
import type { BekoContext } from '../BekoContext';
import { BekoDocumentType, type BekoInvoiceInfo } from '../bekoModel';

const INDIVIDUAL_E_INVOICE = 9007;

/** Adds the e-invoice customer to the basket in place. */
export function invoiceOperation(
  beko: BekoContext,
  basket: BekoBasket,
  invoice?: BekoInvoiceInfo | null,
): void {
  if (!invoice) return;
  try {
    basket.customerInfo = {
      taxID: invoice.taxNumber,
      cityName: invoice.city,
      country: invoice.country,
      email: invoice.email,
      name: invoice.isTckn
        ? `${invoice.firstName ?? ''} ${invoice.lastName ?? ''}`
        : (invoice.companyName ?? ''),
      street: invoice.address,
      telephone: invoice.phone,
      region: invoice.district,
      postalZone: invoice.postalCode,
      taxScheme: invoice.taxOffice,
    };
    if (invoice.customerType === 'individual') basket.documentType = INDIVIDUAL_E_INVOICE;
    if (invoice.customerType === 'corporate') basket.documentType = BekoDocumentType.EInvoiceInfo;
    basket.infoReceiptInfo = { serialNo: basket.basketID };
  } catch (error) {
    beko.log('ERROR', 'Beko invoiceOperation hata', error);
  }
}
