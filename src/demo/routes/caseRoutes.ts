/*
 * Answers cash desk requests from fixtures: movements, account transactions, status and customer
 * search. Apart from the customer search, the split by type and the rows of one customer, reads
 * return a whole fixture, and the create handlers written out here just return a generated id.
 */
import { echo, genId, noopMutation, ok } from '../demoResponses';
import { type DemoRoute, del, get, patch, post, put } from '../demoRouteTable';
import {
  demoAccountTransactions,
  demoCaseCustomerTransactions,
  demoCaseStatus,
  demoCaseTransactions,
  demoCaseTransactionsResponse,
} from '../fixtures/cashDesk';
import { demoCaseCustomers } from '../fixtures/people';

/**
 * The type sits on the nested transaction. The income route uses the negation of this test, so a
 * movement of any other type is listed as income.
 */
const isExpense = ({ transaction }: (typeof demoCaseTransactions)[number]) => transaction.type === 'Expense';

function findCustomers(searchText = '') {
  // Names and addresses are lower-cased as well, which makes their match ignore case; phone
  // numbers are compared as stored.
  const text = searchText.toLowerCase();
  return demoCaseCustomers.filter(
    ({ firstName, lastName, phoneNumber, address }) =>
      phoneNumber.includes(text) ||
      [firstName, lastName, address].some((part) => part.toLowerCase().includes(text)),
  );
}

/**
 * The businessDate in the path is not read, so each date gives the same movements. An unknown
 * customerId gives an empty list.
 */
export const caseRoutes: DemoRoute[] = [
  get('transactions/v1/case/transactions/:businessDate', () => ok(demoCaseTransactionsResponse)),
  get('transactions/v1/case/transactions', () => ok(demoCaseTransactionsResponse)),
  post('transactions/v1/case/transactions/:type', () => ok(genId())),
  patch('transactions/v1/case/transactions/:id', () => ok(true)),
  del('transactions/v1/case/transactions/:id', noopMutation),
  del('transactions/v1/case/delete-account-transactions/:id', () => ok(true)),
  put('transactions/v1/case/transactions', echo),
  del('transactions/v1/case/transactions', noopMutation),
  get('transactions/v1/case/transactions-by-type/Income', () =>
    ok(demoCaseTransactions.filter((movement) => !isExpense(movement))),
  ),
  get('transactions/v1/case/transactions-by-type/Expense', () => ok(demoCaseTransactions.filter(isExpense))),
  get('transactions/v1/case/account-transactions', () => ok(demoAccountTransactions)),
  get('transactions/v1/case/status', () => ok(demoCaseStatus)),
  get('backoffice/v1/customers/search', ({ query }) => ok(findCustomers(query.searchText))),
  get('transactions/v1/case/transactions/customer/:customerId', ({ params }) =>
    ok(demoCaseCustomerTransactions.filter((row) => row.customerId === params.customerId)),
  ),
  post('transactions/v1/case/account-transactions', echo),
  post('transactions/v1/case/account-transactions/:type', () => ok(genId())),
];
