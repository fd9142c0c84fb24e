/*
 * Gives screens the terminal's state together with a usability check and figures about the stored
 * devices. A device counts as active when IsEnabled is set, whether or not it is the selected one.
 */
import { derived, facade } from '@/core/store/facade';
import { usePavoStore } from '../pavoStore';
import type { PavoSettings } from '../pavoTypes';
import { toPavoView } from '../service/stateViews';
import { isPavoUsable } from '../usability';

/**
 * `hasActiveDevice` and `activeDevices` share this filter, so they cannot disagree.
 */
const activeDevices = derived((devices: PavoSettings[]) => devices.filter(({ IsEnabled }) => IsEnabled));

/** A read-only view of the Pavo store. Unlike `pavoService.canUsePavo`, it never marks the terminal as paired. */
export const usePavo = facade(usePavoStore, (pavo) => ({
  ...toPavoView(pavo),
  canUsePavo: pavo.pavoPairingStatus && isPavoUsable(),
  hasActiveDevice: activeDevices(pavo.pavoAllDevices).length > 0,
  hasPairedDevice: pavo.pavoPairingStatus && Boolean(pavo.pavoInfo?.SerialNumber),
  isPaymentSelectionVisible: pavo.pavoPaymentTypeSelection.isVisible,
  activeDevices: activeDevices(pavo.pavoAllDevices),
  deviceCount: pavo.pavoAllDevices.length,
}));
