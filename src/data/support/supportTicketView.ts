import { formatDateTime } from '@/core/utils/dates';
import type { SupportTicketStage } from './supportStages';
import type { SupportTicket } from './supportTypes';

type Priority = 'low' | 'medium' | 'high';

/** One step of a ticket's timeline. */
export interface SupportTicketEvent {
  status: SupportTicketStage;
  date: Date;
  description: string;
  completed: boolean;
}

export interface SupportTicketView {
  id: SupportTicket['id'];
  ticketNumber: SupportTicket['ticketNo'];
  title: string;
  description: string;
  priority: Priority;
  status: SupportTicketStage;
  createdAt: Date;
  updatedAt: Date;
  expanded: boolean;
  events: SupportTicketEvent[];
}

const STAGE_BY_STATUS: Record<string, SupportTicketStage> = {
  Pending: 'reviewing',
  InProgress: 'solving',
  Resolved: 'completed',
  Rejected: 'completed',
  Closed: 'completed',
};
const PRIORITIES: Record<string, Priority> = { low: 'low', high: 'high', urgent: 'high' };
const CLOSING_TEXTS: Record<string, string> = { Rejected: 'Reddedildi', Closed: 'Kapatıldı' };
const MINUTE = 60_000;

export function mapApiTicketToUI(ticket: SupportTicket): SupportTicketView {
  const createdAt = new Date(ticket.createdAt);
  const dueDate = ticket.dueDate ? new Date(ticket.dueDate) : undefined;
  return {
    id: ticket.id,
    ticketNumber: ticket.ticketNo,
    title: ticket.title || 'Başlık Belirtilmemiş',
    description: ticket.description || '',
    priority: mapApiPriorityToLocal(ticket.priority),
    status: mapApiStatusToLocal(ticket.status),
    createdAt,
    updatedAt: dueDate ?? createdAt,
    expanded: false,
    events: generateEventsFromStatus(ticket.status, createdAt, dueDate),
  };
}

export const mapApiStatusToLocal = (status = ''): SupportTicketStage => STAGE_BY_STATUS[status] ?? 'received';

export const mapApiPriorityToLocal = (priority?: string | null): Priority =>
  PRIORITIES[String(priority).toLowerCase()] ?? 'medium';

export const getCompletedDescription = (status = ''): string => CLOSING_TEXTS[status] ?? 'Tamamlandı';

/** The server does not date the two middle steps, so they follow the creation by a minute each. */
export function generateEventsFromStatus(
  status: string | undefined,
  createdAt: Date,
  dueDate?: Date,
): SupportTicketEvent[] {
  const minutesLater = (minutes: number) => new Date(createdAt.getTime() + minutes * MINUTE);
  const steps: Omit<SupportTicketEvent, 'completed'>[] = [
    { status: 'received', date: createdAt, description: 'Talep alındı' },
    { status: 'reviewing', date: minutesLater(1), description: 'İncelemede' },
    { status: 'solving', date: minutesLater(2), description: 'İşleniyor' },
    { status: 'completed', date: dueDate ?? new Date(), description: getCompletedDescription(status) },
  ];
  const reached = steps.findIndex((step) => step.status === mapApiStatusToLocal(status));
  return steps.map((step, index) => ({ ...step, completed: index <= reached }));
}

/** "05.03.2025 09:07" in local time, or "-" for an invalid date. */
export function formatTicketDate(value: Date | string | number): string {
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? '-' : formatDateTime(date);
}
