import { QUIET, restCalls } from '../restCalls';

const { call } = restCalls('transactions', 'Payment', QUIET);

/** The branch's lists with their whole outcome, for callers that must tell "failed" from "none". */
export const paymentDefinitions = {
  readCurrencies: () => call('get', 'definitions/currencies'),
  readPaymentTypes: () => call('get', 'definitions/payment-types'),
};
