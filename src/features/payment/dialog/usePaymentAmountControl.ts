/*
 * Keeps the amount of the payment dialog as a pair in the payment cart store: the number to pay
 * and the text that was keyed for it. Keys, quick amounts, totals and shares end in `enter`, which
 * writes both halves, so the text tells whether the number was keyed or worked out. The hook wraps
 * these steps for the dialog and reads its options through `latest()`. The exported functions need
 * no hook, so effects and the payment flow can call them directly.
 */
import { log } from '@/core/log/logService';
import { roundMoney } from '@/core/utils/amounts';
import { useOperations } from '@/features/ticket/useOperations';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import { pavoService } from '../terminal/pavoService';
import { applyAmountKey, CLEAR_KEY, NOTHING_KEYED, toAmount, toKeyedNumber } from './amountKeys';
import { toAmountDue } from './paymentFigures';

interface AmountControlOptions {
  ticketRemainingAmount: number;
  selectedItemsTotal: number;
  selectedItemsCount: number;
  isOtherPaymentMode: boolean;
}

/**
 * Called anew at each use, so that code running after a write sees the new values and not those of
 * the last render.
 */
const cart = usePaymentCartStore.getState;

/** The amount of the payment dialog and the text it was keyed as. */
export function usePaymentAmountControl(options: AmountControlOptions) {
  const amount = usePaymentCartStore((state) => String(state.ppAmount));
  const currentAmount = usePaymentCartStore((state) => state.ppCurrentAmount);

  const operations = useOperations(options, (latest) => {
    // Asked at each key, because the mode or the terminal's setting can change while the dialog is
    // open.
    const isSplitOnTerminal = () => !latest().isOtherPaymentMode && pavoService.pavoPartialControl();

    return {
      // Writes the number only and leaves the text, just as `setCurrentAmount` writes the text
      // only. A caller that needs the pair has to call both.
      setAmount: (text: string): void => cart().setPpAmount(toAmount(text)),
      setCurrentAmount: (text: string): void => cart().setPpCurrentAmount(text),
      resetAmounts: (): void => enterText(NOTHING_KEYED),
      handleNumpadClick: (key: string): void => {
        if (key === CLEAR_KEY) {
          // Where the terminal splits the bill, clearing goes back to the whole rest instead of
          // zero.
          if (isSplitOnTerminal()) enterAmountDue(latest().ticketRemainingAmount);
          else enterText(NOTHING_KEYED);
          return;
        }
        const text = applyAmountKey(cart().ppCurrentAmount, key);
        // Null means that the key is not accepted, so the number and the text both stay.
        if (text === null) return;
        enterText(text);
        log('Payment', 'debug', 'Numpad amount changed', { key, amount: toKeyedNumber(text) });
      },
      handleQuickAmount: (value: number): void => {
        if (!isSplitOnTerminal()) addQuickAmount(value);
      },
      handleSelectTotal: (): void =>
        enterAmountDue(latest().ticketRemainingAmount, latest().selectedItemsTotal),
      handleRatioCalculate: (): void => {
        if (pavoService.pavoPartialControl()) return;
        const { selectedItemsCount, selectedItemsTotal, ticketRemainingAmount } = latest();
        enterShareOf(selectedItemsCount ? selectedItemsTotal : ticketRemainingAmount);
      },
    };
  });

  return { amount, currentAmount, ...operations };
}

export function addQuickAmount(value: number): void {
  // Adds to the keyed number, not to the amount shown. On a fresh bill of 140, +200 gives 200 and
  // not 340, and a further +5 gives 205.
  const sum = roundMoney(toKeyedNumber(cart().ppCurrentAmount) + value);
  enterText(String(sum));
  log('Payment', 'debug', 'Quick amount added', { value, amount: sum });
}

export function enterAmountDue(remaining: number, selectedTotal = 0): void {
  const amount = toAmountDue(remaining, selectedTotal);
  enter(amount, NOTHING_KEYED);
  log('Payment', 'debug', 'Select total applied', { amount, remaining });
}

/** What a guest pays for stays entered while the bill changes, but never above it or above the selected lines. */
export function followAmountDue(due: number, selectedTotal: number): void {
  // An untouched amount follows the bill up and down. One that was entered is only ever lowered:
  // 30 stays when 90 is due and becomes 12.35 when 12.341 is due.
  if (isUntouched()) enterAmountDue(due);
  else if (cart().ppAmount > toAmountDue(due, selectedTotal)) enterAmountDue(due, selectedTotal);
}

/** Nothing is keyed or selected, so the amount is the whole rest. */
export const isUntouched = (): boolean =>
  cart().ppCurrentAmount === NOTHING_KEYED && !cart().ppSelectedPaymentItems.length;

/** Divides `total` by the keyed number. */
export function enterShareOf(total: number): void {
  // With nothing keyed the divisor is 0, and the amount stays as it is.
  const divisor = toKeyedNumber(cart().ppCurrentAmount);
  if (divisor <= 0) return;
  // Rounded to money, so shares need not add up exactly: 140 by 3 gives 46.67, and three of those
  // make 140.01.
  const result = roundMoney(total / divisor);
  // The text is not NOTHING_KEYED, so `isUntouched` is false and the share survives a change of
  // the bill.
  enter(result, '');
  log('Payment', 'debug', 'Ratio calculated', { result, divisor });
}

/** Shows an amount that the till has worked out. The next key starts a new one. */
export const fillInAmount = (text: string): void => enter(toAmount(text), NOTHING_KEYED);

const enterText = (text: string): void => enter(toKeyedNumber(text), text);

function enter(amount: number, text: string): void {
  cart().setPpAmount(amount);
  cart().setPpCurrentAmount(text);
}
