/*
 * Maps the name of each deed to the function that performs it, so that a deed can be chosen by a
 * plain string. `DeedName` is derived from the keys, so renaming or removing an entry also changes
 * which names the type checker accepts elsewhere.
 */
import {
  billRequests,
  cancels,
  customerChanges,
  discounts,
  feeCharges,
  gifts,
  notes,
  returns,
  takesBack,
  treats,
  wastes,
} from './changing';
import { callsBack } from './correcting';
import { delivers } from './delivering';
import { moves, splits } from './moving';
import { holds, orders, recalls, takesAway } from './ordering';
import { billCancels, paymentCancels, pays, paysLine, paysPart } from './paying';
import { sharesBill } from './sharing';

export const DEEDS_BY_NAME = {
  orders,
  holds,
  recalls,
  'takes away': takesAway,
  gifts,
  returns,
  wastes,
  cancels,
  'takes back': takesBack,
  treats,
  notes,
  'changes the customer': customerChanges,
  'prints the bill': billRequests,
  discounts,
  'charges a fee': feeCharges,
  'calls back': callsBack,
  delivers,
  moves,
  splits,
  pays,
  'pays a part': paysPart,
  'pays a line': paysLine,
  'shares the bill': sharesBill,
  'cancels a payment': paymentCancels,
  'cancels the bill': billCancels,
};

export type DeedName = keyof typeof DEEDS_BY_NAME;
