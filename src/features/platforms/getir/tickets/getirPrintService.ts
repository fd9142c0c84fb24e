/*
 * Prints Getir tickets through the host and announces new orders. The host prints whatever ticket
 * is current, so each print sets a copy of the ticket, waits for the printer and then restores the
 * host's own. checkAndTriggerOnlinePrint picks the templates and runs triggerGetirPrint for each
 * in turn. showOrderNotification stands apart and needs none of the print callbacks.
 */
import { log } from '@/core/log/logService';
import { playNotificationSound } from '@/core/ports/notificationSound';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { failureLogger } from '@/features/platforms/failureLogger';
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import { storedOrderOf } from '@/features/platforms/tickets/savedOrders';
import { isOnlineTemplate } from '@/features/printing/printRequest';
import type { GetirNotify } from '../getirTypes';

/** The host must not change its current ticket between `onSetTicket` and `onRestoreTicket`. */
export interface OnlinePrintCallbacks {
  /** Filled from `onLoadTemplates` while it is empty. */
  templates: PrinterTemplate[];
  onLoadTemplates?: () => Promise<PrinterTemplate[]>;
  onSetTicket: (ticket: Ticket) => void;
  /** Prints the host's current ticket. */
  onPrintTicket: (template: PrinterTemplate) => Promise<unknown>;
  onRestoreTicket: () => void;
}

const orLog = failureLogger('Getir');

/** Prints the ticket with each template for platform orders, one after the other. Never throws. */
const checkAndTriggerOnlinePrint = (ticket: Ticket, callbacks: OnlinePrintCallbacks): Promise<void> =>
  orLog(
    'checkAndTriggerOnlinePrint: Yazdirma kontrolu basarisiz',
    undefined,
    async () => {
      const time = new Date().toISOString();
      console.debug('[GetirPrintService] Yazdırma kontrolü:', ticket.id, ticket.platformName, time);
      if (callbacks.templates.length === 0 && callbacks.onLoadTemplates) {
        // Written back to the caller's object, so a later call with the same object does not load
        // them again unless the list came back empty.
        callbacks.templates = await callbacks.onLoadTemplates();
      }
      const templates = callbacks.templates.filter(isOnlineTemplate);
      if (!templates.length)
        console.debug('[GetirPrintService] printOnlineTicket=true olan template bulunamadı');
      // Must stay sequential: two prints at once would replace each other's current ticket. A
      // failed print does not stop the loop, but a failed restore does, and orLog then logs it.
      for (const template of templates) await triggerGetirPrint(ticket, template, callbacks);
    },
    { ticketId: ticket.id },
  );

/** A failed print is logged. Throws only if the host's ticket cannot be restored afterwards. */
async function triggerGetirPrint(
  ticket: Ticket,
  template: PrinterTemplate,
  callbacks: OnlinePrintCallbacks,
): Promise<void> {
  console.debug(
    '[GetirPrintService] Yazdırılıyor:',
    ticket.id,
    ticket.platformName,
    storedOrderOf(ticket)?.id,
  );
  try {
    // The JSON round trip makes a deep copy, so changes by the host do not reach the caller's
    // ticket. It also drops undefined members and turns dates into text. The platform fields are
    // set last and so override the ticket's own.
    callbacks.onSetTicket({
      ...JSON.parse(JSON.stringify(ticket)),
      platformName: IntegrationCompanyType.Getir,
      integrationCompanyType: IntegrationCompanyType.Getir,
    });
    await callbacks.onPrintTicket(template);
    callbacks.onRestoreTicket();
  } catch (error) {
    const data = { ticketId: ticket.id, templateId: template.id, error };
    log('Getir', 'error', 'triggerGetirPrint: Yazdirma basarisiz', data);
    // Runs for a failure at any step of the try block, even when onSetTicket threw or the first
    // restore did. The host's onRestoreTicket must therefore cope with being called twice or
    // without a ticket having been set.
    callbacks.onRestoreTicket();
  }
}

/**
 * Shows the alert before playing the sound, so a sound that fails cannot hold the message back. A
 * count of 1 gets its own wording; 3 is written into the plural text. Errors reach the caller.
 */
async function showOrderNotification(orderCount: number, sound: unknown, notify: GetirNotify): Promise<void> {
  const message =
    orderCount === 1
      ? 'Getir platformundan yeni bir siparişiniz var!'
      : `Getir platformundan ${orderCount} yeni siparişiniz var!`;
  notify('info', 'Yeni Sipariş', message);
  console.debug('[GetirPrintService] Bildirim sesi:', sound);
  await playNotificationSound(sound, 1);
}

export const getirPrintService = { checkAndTriggerOnlinePrint, triggerGetirPrint, showOrderNotification };
