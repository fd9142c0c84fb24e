import { Linking } from 'react-native';
import type { CustomerTransactionReport } from '@/data/reports/reportRecords';
import { useReportStore } from '../store/reportStore';

export const getCustomerPhones = ({ phoneNumber1, phoneNumber2 }: CustomerTransactionReport): string[] =>
  [phoneNumber1, phoneNumber2].filter((phone): phone is string => Boolean(phone));

/** Dials a customer's only number, or offers the numbers in a list. */
export function phoneCustomer(customer: CustomerTransactionReport): void {
  const phones = getCustomerPhones(customer);
  if (phones.length > 1)
    useReportStore.getState().rptOpenPhoneModalWithData(phones, customer.customerName ?? '');
  else if (phones[0]) void callPhone(phones[0]);
}

export async function callPhone(phone: string): Promise<void> {
  const link = `tel:${phone}`;
  try {
    if (await Linking.canOpenURL(link)) await Linking.openURL(link);
  } catch {
    // Most tills have no dialler, which is not worth a message.
  }
}
