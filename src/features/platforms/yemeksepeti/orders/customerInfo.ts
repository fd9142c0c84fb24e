/*
 * Turns the guest's details in the platform's order information into text and writes them, in
 * place, onto an order or a ticket. Both writers share the contact copy and the collecting of
 * notes; they differ in labels and layout, with line breaks for the order and one line for the
 * ticket. A customer, address or note that the information lacks leaves the target's value as it
 * was.
 */
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { YemeksepetiAddress, YemeksepetiOrder, YemeksepetiOrderInfo } from '../orderTypes';

type Contact = Pick<Ticket, 'customerName' | 'phoneNumber'>;

/** Writes the guest's name, phone, address and notes onto the order. */
export function extractCustomerInfo(order: YemeksepetiOrder, info: YemeksepetiOrderInfo): void {
  copyContact(order, info);
  const address = info.delivery?.address;
  if (address) order.address = formatAddress(address);
  const notes = notesOf(info, 'Teslim Talimatları: ');
  // The order's own note stays in front. A second call on the same order would append the notes
  // again.
  if (notes.length) order.customerNote = join('\n', order.customerNote, ...notes);
}

/** The same for a ticket, with the address and the notes on one line each. */
export function updateCustomerInfoInTicket(
  ticket: Contact & Pick<Ticket, 'address' | 'note'>,
  info: YemeksepetiOrderInfo,
): void {
  copyContact(ticket, info);
  const address = info.delivery?.address;
  if (address) ticket.address = formatOneLineAddress(address);
  const notes = notesOf(info, 'Teslim: ');
  if (notes.length) ticket.note = join(' | ', ticket.note, ...notes);
}

/**
 * Gives up to three lines: street and number, floor and flat, area and city. A number without a
 * street is dropped, and null gives ''.
 */
export function formatAddress(address: YemeksepetiAddress | null | undefined): string {
  const { street, number, floor, flatNumber, deliveryMainArea, city } = address ?? {};
  return join(
    '\n',
    street && join(' ', street, number),
    join(', ', labelled('Kat: ', floor), labelled('Daire: ', flatNumber)),
    join(' ', deliveryMainArea, city),
  );
}

const formatOneLineAddress = ({
  street,
  number,
  floor,
  flatNumber,
  deliveryMainArea,
  city,
}: YemeksepetiAddress) =>
  join(
    ', ',
    street && join(' No:', street, number),
    join(' ', labelled('Kat:', floor), labelled('Daire:', flatNumber)),
    join('/', deliveryMainArea, city),
  );

function copyContact(target: Contact, { customer }: YemeksepetiOrderInfo): void {
  if (!customer) return;
  target.customerName = join(' ', customer.firstName, customer.lastName).trim();
  // Unlike a missing customer, a customer without a phone overwrites the old number with ''.
  target.phoneNumber = customer.mobilePhone ?? '';
}

const notesOf = ({ delivery, comments }: YemeksepetiOrderInfo, instructionsLabel: string) =>
  [
    labelled(instructionsLabel, delivery?.address?.deliveryInstructions),
    labelled('Müşteri Notu: ', comments?.customerComment),
  ].filter(Boolean);

const labelled = (label: string, value: string | undefined) => (value ? label + value : '');

/**
 * Drops undefined and empty parts first, so floor '2' without a flat gives "Kat: 2" with no
 * trailing comma.
 */
const join = (separator: string, ...parts: (string | undefined)[]) => parts.filter(Boolean).join(separator);
