import { useEffectEvent, useLayoutEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { DepartmentType } from '@/core/types/departmentType';
import { useDepartment } from '@/features/ticket/useDepartment';
import { findIntegration, type IntegrationSummary, storedSettingsOf } from '../integrationSummary';

interface LoadedForm<Settings> {
  settings: Settings;
  settingsLoaded: boolean;
  setSettings: (settings: Settings) => void;
  setSettingsLoaded: (isLoaded: boolean) => void;
  setFormValid: (isValid: boolean) => void;
}

export const usePackageDepartments = () =>
  useDepartment().departments.filter(({ type }) => type === DepartmentType.Package);

export const warnOfMissingDepartment = () =>
  getAlertService().warning(
    'Paket Departmanını lütfen oluşturun. Ayarlar > Departman bölümünden "Paket Servisi" tipinde departman ekleyebilirsiniz.',
  );

/**
 * Fills the form once per opening, as soon as there are records. What it does not fill stays from the last
 * opening; the store is reset with the branch, so that is never another branch's input.
 */
export function useLoadOnce<Settings>(
  form: LoadedForm<Settings>,
  allIntegrations: IntegrationSummary[],
  type: string,
  toForm: (current: Settings, stored: Partial<Settings>, firstDepartmentId: string) => Settings,
): void {
  const [department] = usePackageDepartments();
  const { setSettingsLoaded } = form;
  const load = useEffectEvent(() => {
    const stored = storedSettingsOf(findIntegration(allIntegrations, type)) as Partial<Settings>;
    if (department) form.setSettings(toForm(form.settings, stored, department.id));
    else warnOfMissingDepartment();
    form.setFormValid(Boolean(department));
    setSettingsLoaded(true);
  });
  const isDue = !form.settingsLoaded && allIntegrations.length > 0;

  useLayoutEffect(() => setSettingsLoaded(false), [setSettingsLoaded]);
  useLayoutEffect(() => {
    if (isDue) load();
  }, [isDue]);
}
