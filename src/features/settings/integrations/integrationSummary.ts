/*
 * Cuts integration records down to four fields and decides from those whether an integration is
 * on. A missing company type becomes an empty string in `toSummary`, so later lookups compare
 * plain strings. Depending on the type, the on/off state comes from the record's own flag or from
 * the JSON text in `value`.
 */
import { isRecord, parseJson } from '@/core/utils/json';
import type { IntegrationRecord } from '@/data/integrations/integrationTypes';

export interface IntegrationSummary extends Pick<IntegrationRecord, 'id' | 'isActive' | 'value'> {
  integrationCompanyType: string;
}

/** What the page passes to every dialog. */
export interface IntegrationDialogProps {
  visible: boolean;
  onClose: () => void;
  /** Refetches the records. It does not close the dialog. */
  onSave: () => void;
}

export interface SettingsDialogProps extends IntegrationDialogProps {
  allIntegrations: IntegrationSummary[];
}

const SWITCHED_BY_VALUE = ['Iletmen', 'ZopCOST', 'CustomerScreen'];

export const toSummary = ({
  id,
  integrationCompanyType,
  isActive,
  value,
}: IntegrationRecord): IntegrationSummary => ({
  id,
  integrationCompanyType: integrationCompanyType ?? '',
  isActive,
  value,
});

export const findIntegration = (summaries: IntegrationSummary[], type: string) =>
  summaries.find((summary) => summary.integrationCompanyType === type);

/** Empty unless the value is a JSON object. */
export function storedSettingsOf(summary: IntegrationSummary | undefined): Record<string, unknown> {
  const stored = parseJson(summary?.value);
  return isRecord(stored) ? stored : {};
}

/**
 * Both branches demand a strict `true`. For 'Iletmen' a value of {"isEnable":1} counts as off, and
 * so does a missing value, whatever `isActive` says.
 */
export const isIntegrationActive = (summary: IntegrationSummary): boolean =>
  SWITCHED_BY_VALUE.includes(summary.integrationCompanyType)
    ? storedSettingsOf(summary).isEnable === true
    : summary.isActive === true;
