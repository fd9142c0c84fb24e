import { INTEGRATION_DISPLAY_ORDER } from '../integrationKinds';
import { findIntegration, type IntegrationSummary, isIntegrationActive } from '../integrationSummary';

/** Every active record, and one passive card for each known type that has no active record. */
export function toSections(summaries: IntegrationSummary[]) {
  const active = summaries.filter(isIntegrationActive);
  const passive = INTEGRATION_DISPLAY_ORDER.filter((type) => !findIntegration(active, type)).map(
    (type) => findIntegration(summaries, type) ?? { integrationCompanyType: type, isActive: false },
  );
  return { active, passive };
}
