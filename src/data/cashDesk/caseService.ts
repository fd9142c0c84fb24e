import type { BranchSettingsResponse } from '../branches/branchSettingsTypes';
import { notifyWhenBooked } from '../payments/paymentEvents';
import { logged, QUIET, restCalls, uri } from '../restCalls';
import type { CaseTransactionRequest, CaseTransactionsResult } from './caseTypes';

const { call } = restCalls('transactions', 'Case');
const backoffice = restCalls('backoffice', 'Case', QUIET);

export const caseService = {
  /** `businessDate` is "YYYY-MM-DD". */
  getCaseTransactions: (businessDate: string) =>
    call<Partial<CaseTransactionsResult>>(
      'get',
      uri`case/transactions/${businessDate}`,
      undefined,
      logged('Kasa işlemleri getirildi', 'Kasa işlemleri alınamadı', { logData: { businessDate } }),
    ),
  createCaseTransaction: (type: 'Income' | 'Expense', body: CaseTransactionRequest) =>
    notifyWhenBooked(
      call(
        'post',
        uri`case/transactions/${type}`,
        body,
        logged('Kasa işlemi oluşturuldu', 'Kasa işlemi oluşturulamadı', {
          logData: { type, businessDate: body.businessDate },
        }),
      ),
    ),
  cancelCaseTransaction: (id: string) =>
    notifyWhenBooked(
      call(
        'patch',
        uri`case/transactions/${id}`,
        { id },
        logged('Kasa işlemi iptal edildi', 'Kasa işlemi iptal edilemedi', { logData: { id } }),
      ),
    ),
  getPaymentTypes: () =>
    backoffice.call(
      'get',
      'payment-types',
      undefined,
      logged('Ödeme tipleri getirildi', 'Ödeme tipleri alınamadı'),
    ),
  getBranchSettings: () =>
    backoffice.call<BranchSettingsResponse>(
      'get',
      'branches/settings',
      undefined,
      logged('Şube ayarları getirildi', 'Şube ayarları alınamadı'),
    ),
  deleteAccountTransaction: (id: string) =>
    notifyWhenBooked(
      call(
        'delete',
        uri`case/delete-account-transactions/${id}`,
        undefined,
        logged('Hesap işlemi silindi', 'Hesap işlemi silinemedi', { logData: { id } }),
      ),
    ),
};
