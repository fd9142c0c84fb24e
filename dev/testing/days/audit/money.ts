import type { Line, Ticket } from '../../../cloud/ticketTypes';
import { amountDue, kurus } from '../../../terminal/sale';
import { type Book, type Charge, markOf, shows } from '../book';
import type { Restaurant, Slip } from '../place/Restaurant';
import type { Till } from '../place/Till';
import { hasSaid, wasInterrupted, wasPaymentUnseen, wasTold } from './accepted';
import { sum } from './orders';

/** Chooses what was booked or sent to the terminal for this charge, and not for the next guest. */
const isFor =
  ({ charges }: Book, charge: Charge) =>
  ({ deed, till, at }: Pick<Charge, 'deed' | 'till' | 'at'>): boolean =>
    charge === charges.findLast((other) => other.deed === deed && other.till === till && other.at <= at);

/** A guest paid once, and what the screen showed. */
export const checkCharges = (restaurant: Restaurant, book: Book): string[] =>
  book.charges.flatMap((charge) => {
    const { till, deed, shown, seen, isPaid, means } = charge;
    const { terminal, pavo, sales } = restaurant.tills.find(({ name }) => name === till) as Till;
    const asked = sales.filter(isFor(book, charge)).map(({ sale }) => sale);
    const charged = terminal.ledger.filter(({ orderNo }) => asked.some(({ OrderNo }) => OrderNo === orderNo));
    const own = restaurant.bookings.filter(isFor(book, charge));
    // The guest has the money of a cancelled payment back, and pays again.
    const booked = own.filter(
      ({ reference, cancelledAt = Infinity }) => !reference && own.every(({ at }) => at < cancelledAt),
    );
    const taken = [...charged.map(({ reference }) => reference), ...booked.map(({ paymentId }) => paymentId)];
    // With these on the bill, the rest was for what had been ordered since.
    const unseen = taken.filter((payment) => !seen.includes(payment));
    // On the terminal a guest may pay less than it asks for.
    const amounts = [...asked.map((sale) => kurus(amountDue(sale))), ...booked.map((each) => each.kurus)];
    const name = `${till} #${deed} took ${amounts.join(' and ') || 'nothing'} while showing ${shown.join(', ')}`;
    const keepsCash = isPaid && pavo && !taken.length && means === 'Nakit';
    return [
      ...(unseen.length > 1 ? [`paid twice: ${name}`] : []),
      // A terminal's earlier sale may be settled in place of a new one.
      ...(isPaid && !taken.length && !pavo ? [`not booked: ${name}`] : []),
      ...(keepsCash && !hasSaid(restaurant, 'Yeni ödeme alınmadı', till) ? [`cash kept: ${name}`] : []),
      ...(amounts.every((amount) => shown.includes(amount)) ? [] : [`another amount: ${name}`]),
    ];
  });

/** The items of each sale on a terminal add up in whole kuruş. */
export const checkSales = ({ tills }: Restaurant): string[] =>
  tills
    .flatMap(({ terminal }) => terminal.sales)
    .filter(({ AddedSaleItems, GrossPrice }) => {
      const amounts = AddedSaleItems.map(({ GrossPriceAmount }) => GrossPriceAmount);
      const isWhole = [...amounts, GrossPrice].every((amount) => amount === kurus(amount) / 100);
      return !isWhole || sum(amounts.map(kurus)) !== kurus(GrossPrice);
    })
    .map(({ OrderNo, GrossPrice }) => `wrong items: ${OrderNo} for ${GrossPrice}`);

/** What the terminals took is on the cloud once, on the ticket that the guest paid, or the till said that it is not. */
export function checkTerminals({ bills, tickets, tills, story }: Restaurant): string[] {
  const charged = tills.flatMap(({ terminal }) => terminal.ledger.filter(({ isRefunded }) => !isRefunded));
  const booked = bills.flatMap(({ id, payments }) =>
    payments.map((payment) => ({ ...payment, ticketId: id })),
  );
  // The payments of a ticket move with it into another.
  const isMerged = (id: string) => tickets.some((ticket) => ticket.id === id && ticket.isCanceled);
  const isReported = (orderNo: string) => story.some((line) => line.includes(`Sipariş no: ${orderNo}`));
  const problems: string[] = [];
  for (const { reference, amount, ticketId, orderNo } of charged) {
    const own = booked.filter(
      (payment) =>
        payment.mediatorPaymentReference === reference &&
        kurus(payment.amount) === kurus(amount) &&
        (payment.ticketId === ticketId || isMerged(ticketId)),
    );
    if (own.length !== 1 && !(own.length === 0 && isReported(orderNo)))
      problems.push(`charged, booked ${own.length} times: ${ticketId} ${reference} ${amount}`);
  }
  const references = new Set(charged.map(({ reference }) => reference));
  for (const { mediatorPaymentReference: reference, amount, ticketId, orderId } of booked) {
    if (reference && !references.has(reference) && !isReported(String(orderId)))
      problems.push(`booked, not charged: ${ticketId} ${amount}`);
  }
  return problems;
}

/** Whether a payment of this charge is on the bill, and has not been cancelled. */
const isBooked = (restaurant: Restaurant, book: Book, charge: Charge, { payments }: Ticket): boolean =>
  restaurant.bookings
    .filter(isFor(book, charge))
    .some(({ paymentId }) => payments.some(({ id }) => id === paymentId));

/** Each bill is paid exactly and has one receipt. */
export const checkBills = (restaurant: Restaurant, book: Book): string[] =>
  restaurant.bills.flatMap((ticket) => {
    const name = `${ticket.ticketNumber} of ${ticket.tableName || 'the counter'}`;
    const owed = ticket.isCanceled ? 0 : owedFor(book, ticket);
    const given = sum(ticket.payments.map(({ amount }) => kurus(amount)));
    const own = book.charges.filter((charge) => isBooked(restaurant, book, charge, ticket));
    const change = sum(own.map((charge) => charge.change));
    const paid = given - change;
    const excess = toldAmount(restaurant, ticket, 'Misafirden fazla ödeme alındı');
    const isTold = Math.abs(paid - owed - excess) <= 1;
    const refunded = toldAmount(restaurant, ticket, 'Kapalı adisyonun ödemesi iptal edildi');
    return [
      ...(paid > owed + 1 && !isTold && !wasPaymentUnseen(restaurant, ticket)
        ? [`overpaid: ${name}, ${paid} for ${owed}`]
        : []),
      ...(paid < owed - refunded - 1 ? [`unpaid: ${name}, ${paid} for ${owed}`] : []),
      ...checkCustomer(restaurant, book, ticket).map((problem) => `another customer: ${name}, ${problem}`),
      ...checkReceipts(restaurant, ticket, name, owed),
    ];
  });

/** The amount in the till's last message with this title, in kuruş. */
function toldAmount({ story }: Restaurant, { ticketNumber }: Ticket, title: string): number {
  const told = new RegExp(`${title}: .*Adisyon: ${ticketNumber} Tutar: ₺([\\d.]+),(\\d\\d)`);
  const amounts = story.flatMap((line) => told.exec(line)?.slice(1).join('').replace('.', '') ?? []);
  return Number(amounts.at(-1) ?? 0);
}

/** What is on account is owed by the customer that the screen showed. */
const checkCustomer = (restaurant: Restaurant, { charges }: Book, ticket: Ticket): string[] =>
  ticket.payments
    .filter(({ paymentTypeName }) => paymentTypeName === 'Cari')
    .flatMap(({ id }) => {
      const booking = restaurant.bookings.find(({ paymentId }) => paymentId === id);
      const charge = charges.findLast(({ deed, till }) => deed === booking?.deed && till === booking.till);
      const isRight = charge?.customer === ticket.customerName;
      return isRight || wasPaymentUnseen(restaurant, ticket, /change-customer/)
        ? []
        : [`${ticket.customerName} owes what ${charge?.customer} had`];
    });

/** In kuruş, from the lines alone. */
function owedFor({ orderOf }: Book, { products, tags, discounts, departmentId }: Ticket): number {
  const sold = products.filter(({ state }) => state === 'None');
  const priceOf = (line: Line) => {
    const { price = 0, doubtfulPrice } = orderOf(line) ?? {};
    return kurus(line.price) === doubtfulPrice ? doubtfulPrice : price;
  };
  const lines = sum(sold.map((line) => priceOf(line) * line.quantity));
  const cover = departmentId.endsWith('-2') ? 5000 : 3750;
  const fees = tags.map(({ ticketTagName: name }) =>
    name === '%10' ? lines / 10 : name === 'Kuver' ? cover : 0,
  );
  const gross = lines + sum(fees);
  const off = discounts.map(({ discountType, value }) =>
    discountType === 'Rate' ? (gross * value) / 100 : kurus(value),
  );
  return Math.max(0, Math.round(gross - sum(off)));
}

function checkReceipts(restaurant: Restaurant, ticket: Ticket, name: string, owed: number): string[] {
  const { slips, failedSlips, settlements, bookings, has } = restaurant;
  // The template of receipts leaves out the orders of delivery platforms.
  if (has('no receipts') || has('no print service') || ticket.platformName) return [];
  const desk = restaurant.cashDeskOf(ticket.departmentId);
  const isOwn = ({ lines, printer }: Slip) => {
    const number = lines.find((line) => line.startsWith('Adisyon No:'))?.replace(/\D/g, '');
    // A slip may lack the number.
    const isNamed = number
      ? number === String(ticket.dailyTicketNumber)
      : ticket.products.every((line) => lines.some((row) => shows(row, markOf(line))));
    return isNamed && printer === desk && lines.some((line) => line.trim() === 'ODEME FISI');
  };
  const receipts = slips.filter(isOwn);
  // A merge may have brought some, and some may have been cancelled since.
  const accounts = bookings.filter(
    ({ isOnAccount, ticketId, paymentId }) =>
      isOnAccount && (ticketId === ticket.id || ticket.payments.some(({ id }) => id === paymentId)),
  );
  const onAccount = sum(accounts.map((each) => each.kurus));
  const isForOpenBill = ({ lines }: Slip) =>
    lines.some((line) => line.startsWith('Kalan Tutar') && kurus(Number(line.split(' ').at(-1))) > onAccount);
  if (receipts.some(isForOpenBill)) return [`receipt for an open bill: ${name}`];

  const own = settlements.filter(({ ticketId }) => ticketId === ticket.id);
  const isTold = failedSlips.some((slip) => isOwn(slip) && wasTold(restaurant, slip));
  const isRepeated = receipts.some((slip) => wasInterrupted(restaurant, slip));
  const isRight = receipts.length > 0 && (receipts.length <= own.length || isRepeated);
  if (!ticket.isPaid || !owed || isRight || isTold) return [];
  return [`receipts: ${name} has ${receipts.length} for ${own.length}`];
}
