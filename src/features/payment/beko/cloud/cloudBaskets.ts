/*
 * Sends, updates and deletes a ticket's basket in the cloud without settling a payment. Each
 * operation builds the basket anew from the ticket and resolves to true only when the cloud
 * accepts it. A successful send leaves two traces, a sync record on the ticket and an entry in
 * beko.cloudBaskets, and deletion takes back only the second. The payment flow shares the helpers
 * for sections, recording and failure messages.
 */
import { bekoCloud } from '@/data/integrations/providers/bekoCloud';
import type { BekoBasket } from '@/data/integrations/providers/bekoTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';
import { canBasketSent } from '../basket/canBasketSent';
import { createBasket, NO_BASKET_TEXT } from '../basket/createBasket';
import { writeSyncRecord } from '../basket/syncRecords';

/** The error number for a device that still holds an open basket. It is part of the error text. */
export const OPEN_BASKET_ERROR = '1100';

/** Sends the ticket's basket without a payment. */
export const sendBasketOnly = (beko: BekoContext, ticket: Ticket, branchKey?: string): Promise<boolean> =>
  beko.guarded('[BekoService] sendBasketOnly error', async () => {
    if (!canBasketSent(beko, ticket)) return false;
    beko.log('INFO', '[sendBasketOnly] Basladi', { ticketId: ticket.id, lineCount: ticket.products?.length });
    // Has to finish before createBasket, so that the sections are already in beko when the basket
    // is built.
    await ensureFiscalInfo(beko, branchKey);
    const basket = createBasket(beko, ticket);
    if (!basket) return showFailure(beko, 'Beko sepeti olusturulamadi.');

    // Shared by the first send and the resend. It runs only after the cloud has accepted the
    // basket, so a refused basket is not recorded as sent.
    const markSent = (entry: string) => {
      const { basketID } = basket;
      recordSentBasket(beko, ticket, basketID);
      beko.log('INFO', entry, { ticketId: ticket.id, basketID, isSameId: ticket.id === basketID });
      return true;
    };
    const sent = await bekoCloud.sendBasket(basket, branchKey);
    if (sent.success) return markSent('Beko sepeti basariyla gonderildi (odemesiz).');
    // The error is free text, so the number is searched for inside it. Any other error ends here,
    // because deleting a basket would not help.
    if (!sent.error.includes(OPEN_BASKET_ERROR)) {
      beko.log('ERROR', 'Beko sepeti gonderilemedi.', sent.error);
      return showFailure(beko, 'Beko sepeti gonderilemedi.');
    }
    beko.log('WARN', 'Beko acik sepet tespit edildi (1100), silip tekrar gonderiliyor...');
    // The order matters: the resend happens only if the deletion succeeded. With a refused
    // deletion the posts are send and delete, with no second send.
    if (
      (await deleteCloudBasket(beko, ticket, branchKey)) &&
      (await bekoCloud.sendBasket(basket, branchKey)).success
    ) {
      return markSent('Beko sepeti tekrar gonderildi (1100 sonrasi).');
    }
    beko.log('ERROR', 'Beko sepeti 1100 sonrasi tekrar gonderilemedi.');
    return showFailure(beko, 'Beko sepeti gonderilemedi. Cihazda acik sepet kapatilip tekrar deneyin.');
  });

/**
 * Writes no sync record, so it suits a ticket whose basket was already recorded when it was sent.
 */
export const updateCloudBasket = (beko: BekoContext, ticket: Ticket, branchKey?: string): Promise<boolean> =>
  beko.guarded('Beko sepeti guncellenemedi.', async () => {
    beko.log('INFO', '[updateCloudBasket] Basladi', { ticketId: ticket.id });
    const basket = createBasketOrReport(beko, ticket);
    if (!basket) return false;
    const { success, error } = await bekoCloud.updateBasket(basket, branchKey);
    if (!success) {
      beko.log('ERROR', 'Beko sepeti guncellenemedi.', error);
      return showFailure(beko, 'Beko sepeti guncellenemedi. Lutfen baglantinizi kontrol edin.');
    }
    beko.log('INFO', 'Beko sepeti guncellendi.');
    return true;
  });

/** The ticket keeps its sync records, so it still counts as sent. */
export const deleteCloudBasket = (beko: BekoContext, ticket: Ticket, branchKey?: string): Promise<boolean> =>
  beko.guarded('[BekoService] deleteCloudBasket error', async () => {
    beko.log('INFO', '[deleteCloudBasket] Basladi', { ticketId: ticket.id });
    const basket = createBasketOrReport(beko, ticket);
    if (!basket) return false;
    const { success, error } = await bekoCloud.deleteBasket(basket, branchKey);
    if (!success) {
      beko.log('ERROR', 'Beko sepeti silinemedi.', error);
      return showFailure(beko, 'Beko sepeti silinemedi. Lutfen baglantinizi kontrol edin.');
    }
    // Forgotten only after the cloud confirms. A failed deletion keeps the entry, since the basket
    // may still be open.
    if (ticket.id) beko.cloudBaskets.delete(ticket.id);
    return true;
  });

/** After a failure the basket goes out without sections. */
export async function ensureFiscalInfo(beko: BekoContext, branchKey?: string): Promise<void> {
  const terminalId = beko.settings?.terminalId;
  // Sections are fetched once and then reused from beko.fiscalInfo. While a fetch fails or returns
  // nothing the field stays unset, so the next send asks again.
  if (beko.fiscalInfo || !beko.isOn('isCloudEnabled') || !terminalId) return;
  try {
    const sections = await bekoCloud.getSections(terminalId, branchKey);
    if (sections) beko.fiscalInfo = { sections };
  } catch (error) {
    // The error is swallowed on purpose of sending: missing sections must not stop the basket from
    // going out.
    beko.log('WARN', 'Cloud fiscal info alinamadi', error);
  }
}

export function recordSentBasket(beko: BekoContext, ticket: Ticket, basketId: string): void {
  // The null status means sent but not yet paid. A paid basket gets true here instead.
  writeSyncRecord(beko, ticket, { receiptInfo: '', basketId, status: null });
  if (ticket.id) beko.cloudBaskets.set(ticket.id, basketId);
}

/**
 * The literal return type false lets callers report a failure and leave in one return statement.
 */
export function showFailure(beko: BekoContext, message: string): false {
  beko.port?.showToast(message, 'error');
  return false;
}

/**
 * Tells the user itself when no basket can be built, so callers only need to stop on null.
 */
function createBasketOrReport(beko: BekoContext, ticket: Ticket): BekoBasket | null {
  const basket = createBasket(beko, ticket);
  if (!basket) {
    beko.log('WARN', 'Beko sepeti olusturulamadi.');
    showFailure(beko, NO_BASKET_TEXT);
  }
  return basket;
}
