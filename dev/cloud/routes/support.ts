/*
 * Keeps a support desk for each restaurant, with its tickets and the files uploaded for them. A
 * client uploads a file first, gets its id back and then names that id in a new ticket. Users list
 * only their own tickets, while the commands at the end read a whole desk or change the status of
 * a ticket.
 */
import { randomUUID } from 'node:crypto';
import { Refusal } from '../refusal';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import { findPlace, type Place } from '../tableCommands';
import type { Restaurant } from '../types';

interface Attachment {
  id: string;
  fileName: string;
  contentType: string;
  /** Base64. */
  fileContent: string;
}

interface SentTicket {
  title: string;
  description: string;
  attachmentIds?: string[];
}

interface SupportTicket extends SentTicket {
  id: string;
  ticketNo: number;
  userId: string;
  status: string;
  priority: string;
  createdAt: string;
  dueDate?: string;
}

export interface SupportDesk {
  /** Newest first. */
  tickets: SupportTicket[];
  attachments: Attachment[];
}

const PATH = 'backoffice/v1/supporttickets';

function deskOf(restaurant: Restaurant): SupportDesk {
  // The desk is created on first use and stored on the restaurant, so routes and commands share
  // the same arrays.
  restaurant.supportDesk ??= { tickets: [], attachments: [] };
  return restaurant.supportDesk;
}

const deskFor = (context: Context) => deskOf(restaurantOf(context));

export const supportRoutes = [
  get(PATH, (context) => page(deskFor(context).tickets.filter(({ userId }) => userId === context.user.id))),
  route<SentTicket>('POST', PATH, (context) => {
    const { tickets, attachments } = deskFor(context);
    // The records found are not used, since the ticket keeps just the ids; the lookup runs before
    // anything is stored.
    for (const id of context.body.attachmentIds ?? []) recordOf(attachments, id, 'Dosya');
    // The body is spread first, so a status or id it carries is overwritten. Numbers follow the
    // count of tickets of all users: with two stored, the next is 1003.
    const ticket = {
      ...context.body,
      id: randomUUID(),
      ticketNo: 1001 + tickets.length,
      userId: context.user.id,
      status: 'New',
      priority: 'Medium',
      createdAt: new Date().toISOString(),
    };
    // Adding at the front keeps the newest-first order of the list.
    tickets.unshift(ticket);
    return ticket;
  }),
  route<Omit<Attachment, 'id'>>('POST', `${PATH}/attachments`, (context) => {
    if (!context.body.fileContent) throw new Refusal('Dosya içeriği boş olamaz');
    const id = randomUUID();
    deskFor(context).attachments.push({ ...context.body, id });
    return { id };
  }),
];

export const supportCommands = {
  'support-desk': (place: Place) => deskOf(findPlace(place).restaurant),
  /** Moves a ticket on, as the help desk would. */
  'support-status': ({ ticketNo, status, ...place }: Place & { ticketNo: number; status: string }) => {
    // What remains after ticketNo and status are taken out is the place, which selects the
    // restaurant.
    const ticket = deskOf(findPlace(place).restaurant).tickets.find((one) => one.ticketNo === ticketNo);
    if (!ticket) throw new Refusal('Destek kaydı bulunamadı', 404);
    ticket.status = status;
  },
};
