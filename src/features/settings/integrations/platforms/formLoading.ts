/*
 * Loads the stored record of a platform into its form and checks that a package department exists.
 * Loading waits for both the records and a department, whereas the check needs only the records,
 * so a missing department is reported even though the form is then not filled.
 */
import { useCallback, useEffectEvent, useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { useDepartment } from '@/features/ticket/useDepartment';
import { findIntegration, type IntegrationSummary, storedSettingsOf } from '../integrationSummary';
import { useIntegrationForm } from '../useIntegrationForm';

interface PlatformForm<Settings> {
  settings: Settings;
  setSettings: (settings: Settings) => void;
  setFormValid: (isValid: boolean) => void;
}

export const usePackageDepartments = () =>
  useDepartment().departments.filter(({ type }) => type === DepartmentType.Package);

const warnOfMissingDepartment = () =>
  getAlertService().warning(
    'Paket Departmanını lütfen oluşturun. Ayarlar > Departman bölümünden "Paket Servisi" tipinde departman ekleyebilirsiniz.',
  );

/**
 * Fills the form from the stored settings. What these lack stays from the last opening; the store is reset with the
 * branch, so that is never another branch's input.
 */
export function usePlatformForm<Settings extends object>(
  form: PlatformForm<Settings>,
  getSettings: () => Settings,
  allIntegrations: IntegrationSummary[],
  type: string,
  toForm: (current: Settings, stored: Partial<Settings>, firstDepartmentId: string) => Settings,
): void {
  const departmentId = usePackageDepartments()[0]?.id;
  // An empty list counts as not loaded yet, so no warning appears before the records arrive.
  const areRecordsKnown = allIntegrations.length > 0;
  const read = useCallback(
    (records: IntegrationSummary[]) => {
      const stored = storedSettingsOf(findIntegration(records, type)) as Partial<Settings>;
      return toForm(getSettings(), stored, departmentId ?? '');
    },
    [getSettings, type, toForm, departmentId],
  );
  // Passing undefined holds the loading back until there is a department to fall back on.
  useIntegrationForm(
    areRecordsKnown && departmentId ? allIntegrations : undefined,
    read,
    getSettings,
    form.setSettings,
  );

  // As an effect event it sees the current department and form without being a dependency. A
  // refetch that brings a new array therefore does not repeat the warning.
  const check = useEffectEvent(() => {
    if (!departmentId) warnOfMissingDepartment();
    form.setFormValid(Boolean(departmentId));
  });
  useLayoutEffect(() => {
    if (areRecordsKnown) check();
  }, [areRecordsKnown]);
}
