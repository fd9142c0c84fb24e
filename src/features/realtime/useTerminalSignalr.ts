import { useCallback, useEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { type Terminal, useBTMStore } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import { terminalSignalrService } from './hubs/terminalSignalrService';

/** Keeps the terminal list current and gives up the selected terminal when another device takes it over. */
export function useTerminalSignalr({ showDisconnectAlert = true } = {}) {
  const terminalId = useBTMStore((btm) => btm.selectedTerminal?.id);
  const [isConnected] = useState(() => terminalSignalrService.getIsConnected());

  const handleTerminalDisconnect = useCallback(async () => {
    if (showDisconnectAlert) await leaveTakenTerminal();
  }, [showDisconnectAlert]);

  useEffect(() => {
    if (terminalId) {
      terminalSignalrService.setSelectedTerminalId(terminalId);
      terminalSignalrService.setCallbacks({
        onTerminalsUpdate: handleTerminalsUpdate,
        onTerminalDisconnect: () => void handleTerminalDisconnect().catch(console.error),
      });
    }
    return () => terminalSignalrService.clearCallbacks();
  }, [terminalId, handleTerminalDisconnect]);

  return { handleTerminalDisconnect, handleTerminalsUpdate, isConnected };
}

function handleTerminalsUpdate(terminals: Terminal[]): void {
  useBTMStore.getState().updateTerminalsFromSignalR(terminals);
}

/** Without a selected terminal the root navigator shows the setup screens. */
async function leaveTakenTerminal(): Promise<void> {
  const { isChangingBranch, isLoggingOut, setSelectedTerminal } = useBTMStore.getState();
  // In these two cases the device is releasing the terminal itself.
  if (isChangingBranch || isLoggingOut) return;
  getAlertService().warning(
    'Kullandiginiz terminal baska cihaz tarafindan secildi. Baglantiniz kesiliyor. Terminal secim sayfasina yonlendirileceksiniz.',
    'Uyari',
  );
  await storageService.clearSelectedTerminal();
  setSelectedTerminal(null);
}
