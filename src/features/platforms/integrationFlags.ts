/*
 * Reads platform settings out of integration records whose `value` is JSON text. Both exported
 * functions go through `settingsOf`, so one settings object and a list of them are handled alike.
 * One answers whether any active record is switched on, the other turns matching records into
 * complete entries.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';

export interface IletmenIntegrationEntry {
  isEnable: boolean;
  storeId: string;
  baseAddress?: string;
  autoAcceptOrders?: boolean;
  defaultPreparationTime?: number;
  iletmenRestaurants?: unknown[];
}

/**
 * One enabled settings object is enough, but its record must be active too.
 */
export const hasActiveIntegration = (records: IntegrationRecord[]): boolean =>
  records.some((record) => record.isActive === true && settingsOf(record).some(isEnabled));

/** Inactive records count too. */
export const toIletmenEntries = (records: IntegrationRecord[]): IletmenIntegrationEntry[] =>
  records
    .filter(({ code, integrationCompanyType }) =>
      [code, integrationCompanyType].includes(IntegrationType.Iletmen),
    )
    .map(settingsOf)
    .flatMap((settings) => (settings.every(isRecord) ? settings.map(toIletmenEntry) : []));

/** A record's value holds one settings object or a list of them. */
const settingsOf = (record: IntegrationRecord): unknown[] => [parseJson(record.value)].flat();

/**
 * Both spellings occur in stored settings. Only a real `true` counts: 1 or "true" leaves the
 * integration off.
 */
const isEnabled = (settings: unknown) =>
  isRecord(settings) && (settings.isEnable === true || settings.IsEnabled === true);

/**
 * Null and missing members take the default.
 */
const toIletmenEntry = (settings: Partial<IletmenIntegrationEntry>): IletmenIntegrationEntry => ({
  isEnable: settings.isEnable ?? false,
  storeId: settings.storeId ?? '',
  baseAddress: settings.baseAddress,
  autoAcceptOrders: settings.autoAcceptOrders,
  defaultPreparationTime: settings.defaultPreparationTime,
  iletmenRestaurants: settings.iletmenRestaurants,
});
