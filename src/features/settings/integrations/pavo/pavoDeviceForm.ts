/*
 * Holds the rules for the device list without touching any store: reading it from the integration
 * record, finding, replacing and removing entries, and checking a device before it is saved.
 * Devices are matched by `DeviceId`, while the serial number is what has to differ between them.
 * The list helpers return new arrays and leave their input unchanged.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import { IntegrationType } from '@/data/integrations/integrationType';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { hostOf } from '@/features/payment/terminal/transport/networkPing';
import { findAddressProblem } from '@/features/settings/shared/findAddressProblem';
import type { Problems } from '@/features/settings/shared/formFields';
import { findIntegration, type IntegrationSummary } from '../integrationSummary';

/** Anything but a JSON list counts as no devices. */
export function readPavoDevices(allIntegrations: IntegrationSummary[]): PavoSettings[] {
  // Items of the list that are not records are dropped as well, so later code can read members
  // without checking.
  const stored = parseJson(findIntegration(allIntegrations, IntegrationType.Pavo)?.value);
  return Array.isArray(stored) ? (stored as PavoSettings[]).filter((device) => isRecord(device)) : [];
}

/**
 * A missing `wanted` gives undefined, which lets callers pass a choice that may be null.
 */
export const findDevice = (devices: PavoSettings[], wanted: PavoSettings | null | undefined) =>
  wanted ? devices.find(({ DeviceId }) => DeviceId === wanted.DeviceId) : undefined;

export const withoutDevice = (devices: PavoSettings[], device: PavoSettings) =>
  devices.filter(({ DeviceId }) => DeviceId !== device.DeviceId);

/** Replaces the entry with the device's id, or appends the device. */
export const withDevice = (devices: PavoSettings[], device: PavoSettings) =>
  findDevice(devices, device)
    ? devices.map((each) => (each.DeviceId === device.DeviceId ? device : each))
    : [...devices, device];

/**
 * The id follows the defaults so that it overrides any `DeviceId` among them. It joins the time in
 * milliseconds with up to nine random base 36 characters; `slice(2, 11)` skips the leading "0.".
 */
export const createDevice = (): PavoSettings => ({
  ...defaultPavoSettings,
  DeviceId: `pavo_${Date.now()}_${Math.random().toString(36).slice(2, 11)}`,
});

/** A device that the mobile application does not use must be usable from the site. */
export const toSavedDevice = (device: PavoSettings): PavoSettings =>
  device.IsTerminalEnable ? device : { ...device, IsWebEnable: true };

export function findDeviceProblems(device: PavoSettings, devices: PavoSettings[]): Problems<PavoSettings> {
  // The device's own entry is left out, or saving it with an unchanged serial number would count
  // as a duplicate.
  const isTaken = withoutDevice(devices, device).some(
    ({ SerialNumber }) => SerialNumber === device.SerialNumber,
  );
  // Gives false for a filled value, so `||` goes on to the next check. Zero counts as empty, which
  // rejects a timeout of 0.
  const required = (value: unknown) => !value && 'Lütfen tüm zorunlu alanları doldurun.';
  return {
    PackageName: required(device.PackageName),
    IpAddress: required(device.IpAddress) || findAddressProblem(hostOf(device.IpAddress)),
    CardReadTimeout: required(device.CardReadTimeout),
    SerialNumber:
      required(device.SerialNumber) || (isTaken && 'Bu seri numarası başka bir cihazda kullanılıyor.'),
  };
}

/** Only one device of a branch may serve the mobile application. */
export function findMobileConflict(devices: PavoSettings[], device: PavoSettings): string | null {
  // The device's own entry is skipped here too, so its stored setting cannot block it.
  const serials = withoutDevice(devices, device)
    .filter(({ IsTerminalEnable }) => IsTerminalEnable)
    .map(({ SerialNumber }) => SerialNumber);
  if (serials.length === 0) return null;
  return `${serials.join(', ')} numaralı cihazda "Mobil Uygulama Üzerinden Kullan" ayarı zaten aktif.`;
}

/**
 * Keeps digits only: "60 s" becomes 60, and text without digits becomes 0, which
 * `findDeviceProblems` reports as missing.
 */
export const toCardReadTimeout = (text: string) => Number(text.replace(/\D/g, ''));
