import { isSandboxMode } from '@/core/http/demoMode';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { findDevice } from './pavoDeviceForm';

// The Pavo store outlives a demo session and may hold a pending payment, so the demo never writes to it.

const store = useIntegrationSettingsStore.getState;

export const selectedDevice = () => store().intSPavoDevicesModal.selectedDevice;
const activeDevice = () => (isSandboxMode() ? selectedDevice() : usePavoStore.getState().pavoInfo);

/** Makes the device both the dialog's choice and the till's terminal. */
export function chooseDevice(device: PavoSettings): void {
  if (!isSandboxMode()) void pavoService.selectDevice(device);
  store().setIntSettingsPavoSelectedDevice(device);
}

/**
 * The till then takes cards without a terminal. The pending payment stays: the card may have been charged, and the
 * terminal may be chosen again.
 */
export function leaveDevice(): void {
  store().setIntSettingsPavoSelectedDevice(null);
  if (isSandboxMode()) return;
  const { pavoPendingPayment, pavoClearState } = usePavoStore.getState();
  pavoClearState();
  const pavoAllDevices = store().intSPavoDevicesModal.allPavoDevices;
  usePavoStore.setState({ pavoPendingPayment, pavoAllDevices }, false, 'pavo/leaveDevice');
}

/** Chooses none: another waiter may be using the ones in the list. */
export function showStoredDevices(devices: PavoSettings[]): void {
  showList(devices);
  const active = activeDevice();
  const entry = findDevice(devices, active);
  if (!devices.length) store().setIntSettingsPavoSelectedDevice(null);
  else if (entry && entry.IpAddress !== active?.IpAddress) chooseDevice(entry);
}

/** Edits of the chosen device reach the till at once. */
export function showSavedDevices(devices: PavoSettings[]): void {
  const selected = selectedDevice();
  const entry = selected ? findDevice(devices, selected) : devices.length === 1 ? devices[0] : undefined;
  if (entry) chooseDevice(entry);
  showList(devices);
}

export function showRemainingDevices(devices: PavoSettings[], deleted: PavoSettings): void {
  showList(devices);
  const [first] = devices;
  if (!first) leaveDevice();
  else if (selectedDevice()?.DeviceId === deleted.DeviceId) chooseDevice(first);
}

/** The choice follows the active device whenever the list has it. */
function showList(devices: PavoSettings[]) {
  store().setIntSettingsPavoDevices(devices);
  const entry = findDevice(devices, activeDevice());
  if (entry) store().setIntSettingsPavoSelectedDevice(entry);
}
