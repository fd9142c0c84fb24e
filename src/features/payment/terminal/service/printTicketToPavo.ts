/*
 * Converts the ticket in the selection store to a print job and hands it to the first transport
 * present: the port, the desktop bridge, then the web view. There is no plain HTTP fallback, so
 * without these three the result is false. The counter advances only after a transport has taken
 * the job, and failures are logged and turned into false, not thrown.
 */
import { log } from '@/core/log/logService';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { ticketToPrintSale } from '../conversion/ticketToSale';
import { capitalizeKeys, createPavoPostRequest } from '../model/pavoRequests';
import type { PavoSettings } from '../pavoTypes';
import { callWebView, getAvailablePort, getDesktopBridge, isFlutterEnvironment } from '../transport/hosts';
import { advanceCounter, createHandle, getActiveDevice } from './deviceRequests';

/** Prints the ticket being edited as an information receipt. True once a transport has taken the request. */
export async function printTicketToPavo(_ticketId?: string): Promise<boolean> {
  const device = getActiveDevice();
  const ticket = useTicketProductSelectionStore.getState().tktCurrentTicket;
  if (!device || !ticket) return false;
  try {
    const Sale = capitalizeKeys(ticketToPrintSale(ticket));
    const isSent = await send(device, { Sale, Image: null, InvoiceNo: null, SaleNumber: null, SaleId: null });
    if (isSent) advanceCounter();
    return isSent;
  } catch (error) {
    logFailure(error);
    return false;
  }
}

async function send(device: PavoSettings, print: object): Promise<boolean> {
  const port = getAvailablePort();
  if (port) {
    // The port gets the bare print job, without the transaction handle or device address that the
    // two bridges need.
    await port.sendRequest({ Method: 'PrintOut', Body: JSON.stringify(print), IsPartial: false });
    return true;
  }
  const body = { TransactionHandle: createHandle(device), Print: print };
  // Takes `IntegrationData` out, so the bridges receive the request without that key.
  const { IntegrationData: _, ...request } = createPavoPostRequest(device.IpAddress, 'PrintOut', body, null);
  const desktop = getDesktopBridge();
  if (desktop?.pavoRequest) {
    await desktop.pavoRequest(request);
    return true;
  }
  if (!isFlutterEnvironment()) return false;
  // Not awaited, so true is returned before the host responds. A later failure is only logged, and
  // the counter has advanced by then.
  callWebView('pavoRequest', request).catch(logFailure);
  return true;
}

const logFailure = (error: unknown) => log('Pavo', 'error', 'printTicketToPavo yazdirma hatasi', error);
