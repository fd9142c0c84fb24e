/*
 * Takes a terminal for this device: confirm if needed, activate it, then save it to storage and to
 * the store. Failures from activation onwards are traced and not thrown, so the promise resolves
 * and callers must read the outcome from the stores.
 */
import { getAlertService } from '@/core/ports/alertService';
import { type Terminal, useBTMStore } from '@/core/session/btmStore';
import { useSetupStore } from '@/core/session/setupStore';
import { storageService } from '@/core/session/storageService';

/** Binds the device to the terminal, after a confirmation if another device is using it. */
export async function takeTerminal(terminal: Terminal): Promise<void> {
  const { selectedTerminal, selectedBranch } = useBTMStore.getState();
  const { id, name, isUsed, isMain } = terminal;
  trace('=== TERMINAL TAP START ===', { id, name, isUsed, isMain, selectedTerminal, selectedBranch });
  if (id === selectedTerminal?.id) return trace('SKIP: already selected, same id');
  trace(isUsed ? 'terminal.isUsed=true, confirm gerekli' : 'terminal.isUsed=false, confirm atlaniyor');
  if (isUsed && !(await confirmTakeOver())) return trace('SKIP: user cancelled');

  // Marks the terminal as chosen before the request starts. The mark is removed again on a null
  // result or an exception.
  const { setSetupTerminalSelectedId } = useSetupStore.getState();
  setSetupTerminalSelectedId(id);
  try {
    const taken = await useBTMStore.getState().activateTerminal({ id, useStatus: true });
    trace('activateTerminal result:', taken ? { id: taken.id, name: taken.name } : 'NULL');
    if (!taken) {
      setSetupTerminalSelectedId(null);
      return trace('ERROR: activateTerminal null dondurdu', useBTMStore.getState().terminalError);
    }
    // Storage comes first: if the write fails, the catch block runs and the store never receives
    // the terminal.
    await storageService.setSelectedTerminal(taken);
    trace('storage OK');
    useBTMStore.getState().setSelectedTerminal(taken);
    trace('=== TERMINAL TAP END - BASARILI ===');
  } catch (error) {
    setSetupTerminalSelectedId(null);
    trace('=== CATCH ===', error);
  }
}

const confirmTakeOver = () =>
  getAlertService().confirm(
    'Bu terminal su anda baska bir cihaz tarafindan kullaniliyor. Devam etmek istiyor musunuz?',
    'Terminal Kullanimda',
    'Devam Et',
    'Iptal',
    { isDanger: true },
  );

/**
 * Prints in development builds only. Null and undefined data become an empty string, while 0 and
 * false are printed.
 */
export function trace(step: string, data?: unknown): void {
  if (__DEV__) console.log(`[SelectTerminal] ${step}`, data ?? '');
}
