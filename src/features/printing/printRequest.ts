import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useConfigStore } from '@/core/session/configStore';
import { convertToPrinterMaps, DEFAULT_PORT } from '@/data/printers/printerRows';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { usePrinterStore } from './printerStore';
import type { PrintTicketRequest } from './printTicket';
import type { WebSocketCallback } from './transport/channel';
import { getPlatformType } from './transport/hostChannels';
import { printerWebSocketService } from './transport/printSocket';

/** The fields of a print request that come from the branch and the signed-in user. */
export type PrintSetup = Pick<
  PrintTicketRequest,
  'printers' | 'printerMaps' | 'currentUser' | 'useBrowserPrint' | 'webSocketCallback'
>;

/** Read before a print is queued: the stores are emptied when the branch or the session changes. */
export function readPrintSetup(): PrintSetup {
  const { prtPrinters, prtPrinterMaps } = usePrinterStore.getState();
  const user = useAuthCoreStore.getState().authUser;
  return {
    printers: prtPrinters.map((printer) => ({ ...printer, port: printer.port || DEFAULT_PORT })),
    printerMaps: convertToPrinterMaps(prtPrinterMaps),
    currentUser: user?.fullName || user?.name || user?.userName || user?.username,
    useBrowserPrint: getPlatformType() !== 'native' && getSocketAddress() === 'false',
    webSocketCallback: getWebSocketCallback(),
  };
}

export const getSocketAddress = (): string | undefined =>
  useConfigStore.getState().configBranchSettings?.generalSettings?.socketAddress;

export const getWebSocketCallback = (): WebSocketCallback | undefined =>
  getPlatformType() === 'websocket' ? printerWebSocketService.webSocketPrintCallback : undefined;

/** Opens the local print socket ahead of the first job, where it is the transport. */
export async function connectPrintSocket(): Promise<void> {
  if (getPlatformType() === 'websocket') await printerWebSocketService.connect();
}

export const toRequestTemplate = ({ id, name, object }: PrinterTemplate): PrintTicketRequest['template'] => ({
  id,
  name,
  object: object && { ...object, middleSection: object.middleSection ? [object.middleSection] : [] },
});

export const isOnlineTemplate = (template: PrinterTemplate): boolean =>
  template.object?.templateSettings?.printOnlineTicket === true;
