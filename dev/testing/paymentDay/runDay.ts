/*
 * Plays one generated day on a single till and then audits what the cloud, the terminal and the
 * printer hold. Each step arranges its faults, opens a place if needed, orders lines if needed,
 * and then pays or gives a discount. Every tap goes through `press` and `watch`, which note the
 * tickets that became paid during an interruption, while `pay` compares the amount on the screen
 * with what was charged and booked. Problems are collected rather than thrown, so the day runs to
 * its end and one error reports them all, followed by the story.
 */
import type { PaymentType } from '@/data/payments/paymentTypes';
import { settle } from '../../cloud/bill';
import { TAG_GROUPS } from '../../cloud/seed/definitions';
import { setTag } from '../../cloud/tickets';
import { kurus } from '../../terminal/sale';
import { checkAskedAmounts, checkCharges, checkItems, checkOverpayment, checkReceipts } from './audit';
import { type Day, type Step, TAKEAWAY } from './steps';
import { Surroundings } from './surroundings';
import { startTill, type Till } from './till';

const QUICK_METHODS = { nakit: 'Cash', kart: 'CreditCard', yemek: 'FoodCard' } as const;
const TERMINAL = { IsEnabled: true, IsWebEnable: true, IpAddress: 'http://terminal.test:4567' };

/** Works through the day and opens the sale screen once more. Throws with the day's story if anything is wrong. */
export async function runDay({ steps, terminal }: Day): Promise<void> {
  const surroundings = new Surroundings(terminal?.transport);
  // Stays null for a day without a terminal, and `startTill` then reports `hasTerminal` as false.
  const settings = terminal && {
    ...TERMINAL,
    IsPartial: terminal.isPartial,
    TryAgainOnPaymentFailure: terminal.retriesDeclinedCards,
  };
  const till = await startTill(surroundings, settings);
  const shift = new Shift(surroundings, till);

  for (const step of steps) await shift.run(step);
  // The last opening runs without new faults, so the audit sees the state after an undisturbed
  // return to the sale screen.
  surroundings.arrange(null);
  await shift.open(TAKEAWAY);
  till.leave();

  const problems = shift.audit();
  if (problems.length) throw new Error([...problems, '', ...surroundings.story].join('\n'));
}

class Shift {
  private readonly problems: string[] = [];
  /** By ticket id, in kuruş. */
  private readonly change = new Map<string, number>();
  /** The tickets whose last payment the till could not see through. */
  private readonly interrupted = new Set<string>();
  /**
   * Tickets already seen as paid, so that an interruption during a later tap is not blamed on an
   * earlier payment.
   */
  private readonly paid = new Set<string>();
  /**
   * The place opened last. A step without `moveTo` returns here if the screen has closed.
   */
  private place = TAKEAWAY;

  constructor(
    private readonly surroundings: Surroundings,
    private readonly till: Till,
  ) {}

  async run(step: Step): Promise<void> {
    const { surroundings, till } = this;
    // A payment, a failed opening or a power cut may have closed the screen in the step before.
    if (step.moveTo || !till.isOpen()) {
      surroundings.arrange(step.troubleOnArrival);
      await this.open(step.moveTo ?? this.place, step.feeOnArrival);
      // The opening itself can end in a power cut or a navigation. The rest of the step is then
      // dropped, and the next step opens a place again.
      if (!till.isOpen()) return;
    }
    // Faults left over from the arrival must not hit the order, which only prepares the payment.
    surroundings.arrange(null);
    if (step.ordersMore || !till.edited().products.length) {
      surroundings.story.push(`order ${JSON.stringify(step.lines)}`);
      await this.press(() => till.dialog()?.handleClose());
      for (const { productId, units } of step.lines) await this.press(() => till.order(productId, units));
    }
    surroundings.story.push(`${JSON.stringify(step.action)} with ${till.edited().remainingAmount} left`);
    // Arranged after the order because this resets the counters: an outage from request 1 then
    // hits the first request of the action.
    surroundings.arrange(step.trouble);
    await this.act(step);
  }

  async open(place: string, fee?: string | null): Promise<void> {
    this.place = place;
    const open = this.surroundings.tickets.find(({ tableId, isPaid }) => tableId === place && !isPaid);
    // The fee goes onto the cloud's own record before the till opens it, and only if the ticket
    // has no tag yet.
    if (open && fee && !open.tags.length) {
      setTag(open, { ticketTagGroupId: 'servis', ticketTagId: fee }, TAG_GROUPS);
      settle(open);
    }
    this.surroundings.story.push(`open ${place} ${open?.id ?? ''} ${fee ?? ''}`);
    await this.watch(() =>
      this.till.open(place === TAKEAWAY ? undefined : { id: place, currentTicketId: open?.id }),
    );
  }

  audit(): string[] {
    const { tickets, terminal } = this.surroundings;
    return [
      ...this.problems,
      ...checkCharges(terminal.ledger, tickets),
      ...terminal.sales.flatMap(checkItems),
      ...tickets.flatMap((ticket) => {
        const receipts = this.till.printed.filter((slip) => slip.includes(ticket.id));
        return [
          ...checkOverpayment(ticket, this.change.get(ticket.id)),
          ...checkReceipts(ticket, receipts.length, { wasInterrupted: this.interrupted.has(ticket.id) }),
        ];
      }),
    ];
  }

  private async act(step: Step): Promise<void> {
    const { action } = step;
    const { till } = this;
    const typeOf = (typeId: string) => till.paymentTypes.find(({ id }) => id === typeId) as PaymentType;
    // Rounds a part of a kuruş up, but not floating-point noise: 1.1 * 100 gives
    // 110.00000000000001, which would become 111 without the subtraction. It is a function because
    // the remaining amount changes between taps.
    const due = () => Math.ceil(till.edited().remainingAmount * 100 - 1e-6);

    if (action.kind === 'quick') {
      if (till.dialog()) await this.press(() => till.dialog()?.handleClose());
      if (!till.isOpen()) return;
      const pay = () =>
        till.actions().processQuickPayment(QUICK_METHODS[action.typeId], typeOf(action.typeId));
      return this.pay(pay, due(), step);
    }
    // Opening the dialog counts as a payment of the whole rest, so anything charged or booked by
    // this tap is checked too.
    if (!till.dialog()) await this.pay(() => till.actions().handlePayment(), due(), step);
    if (!till.dialog() || till.dialog()?.ticket.isPaid) return;
    if (action.kind === 'discount') return this.press(() => till.discount(action.typed, action.offer));

    this.enterAmount(action);
    const dialog = till.dialog();
    if (!dialog || dialog.isPaymentDisabled) return;
    const entered = kurus(Number(dialog.amount));
    // Only cash that does not go through the terminal can be more than what is due.
    const givesChange = action.typeId === 'nakit' && !till.hasTerminal;
    // With 80 left and 100 entered, cash without a terminal shows 10000 and gives 2000 change,
    // while a card shows 8000 and gives none. Entering 50 makes the change -3000, which `pay`
    // ignores.
    const shown = givesChange ? entered : Math.min(entered, due());
    await this.pay(() => dialog.handleAddPayment(typeOf(action.typeId)), shown, step, shown - due());
  }

  private enterAmount(action: Step['action']): void {
    const { till } = this;
    till.key((dialog) => dialog.handleNumpadClick(''));
    till.key((dialog) => dialog.handleSelectTotal());
    if (action.kind === 'amount') {
      till.key((dialog) => [...action.keys].forEach(dialog.handleNumpadClick));
    }
    for (const tap of action.kind === 'lines' ? action.taps : []) {
      till.key(({ payableItems, handleSelectItem }) => {
        // The remainder keeps any tap within the list: tap 3 on two lines selects the second. With
        // no lines the index is NaN, so nothing is selected.
        const line = payableItems[tap % payableItems.length];
        if (line) handleSelectItem(line);
      });
    }
  }

  /** `shown` and `change` are in kuruş. */
  private async pay(tap: () => unknown, shown: number, step: Step, change = 0): Promise<void> {
    const { tickets, terminal, story } = this.surroundings;
    // Leaves out payments with an `orderId`, and adds the ticket's id so that change can be filed
    // under it.
    const cloudPayments = () =>
      tickets.flatMap(({ id, payments }) =>
        payments.filter(({ orderId }) => !orderId).map((payment) => ({ ...payment, ticketId: id })),
      );
    const earlier = new Set(cloudPayments().map(({ id }) => id));
    const saleCount = terminal.sales.length;
    story.push(` tap with ${shown / 100} on the screen`);
    // A double tap starts the second call before the first has finished, with the same amount on
    // the screen.
    await this.press(() => Promise.all([tap(), step.isDoubleTap && tap()]), step.choice);

    const added = cloudPayments().filter(({ id }) => !earlier.has(id));
    const amounts = added.map(({ amount }) => amount);
    this.problems.push(...checkAskedAmounts(shown, terminal.sales.slice(saleCount), amounts));
    if (added[0] && change > 0) this.change.set(added[0].ticketId, change);
  }

  private press(action: () => unknown, choice?: number): Promise<void> {
    return this.watch(() => this.till.press(action, choice));
  }

  /** A receipt may be missing only if the till died, or could neither get nor check the payment's response. */
  private async watch(run: () => Promise<void>): Promise<void> {
    const { surroundings } = this;
    // Copies the count before the run. Reading it only afterwards would hide every interruption.
    const { interruptions } = surroundings;
    await run();
    const isInterrupted = surroundings.interruptions > interruptions;
    for (const { id, isPaid } of surroundings.tickets) {
      // A ticket that is open again is forgotten here, so its next full payment is judged anew.
      if (!isPaid) this.paid.delete(id);
      if (!isPaid || this.paid.has(id)) continue;
      this.paid.add(id);
      if (isInterrupted) this.interrupted.add(id);
    }
  }
}
