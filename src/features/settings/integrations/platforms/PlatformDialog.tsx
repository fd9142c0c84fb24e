/*
 * Provides the common dialog for delivery platform settings; each platform passes in its form
 * store, conversion, tabs and write. The form is filled from the stored integration together with
 * the first package department, and it stays empty until both are known. Once the records are
 * there, a missing department raises a warning and marks the form invalid. The active tab's
 * component receives the settings and that flag, and saving goes through `useIntegrationSave`,
 * which supplies the branch id.
 */
import { type ComponentType, useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { queryKeys } from '@/data/queryKeys';
import type { Problems } from '@/features/settings/shared/formFields';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import type { ToastTexts } from '@/features/settings/shared/runWithToast';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import type { IntegrationForm } from '../integrationForm';
import { brandOf } from '../integrationKinds';
import { findIntegration, type SettingsDialogProps, storedSettingsOf } from '../integrationSummary';
import { useIntegrationSave } from '../useIntegrationSave';
import { ADVANCED_TAB, RESTAURANT_TAB } from './platformForm';
import { type TabProps, usePackageDepartments } from './platformTabs';

interface PlatformDialogProps<Settings> extends Omit<SettingsDialogProps, 'visible'> {
  type: keyof typeof TAB_TEXT_COLORS;
  title: string;
  settingsForm: IntegrationForm<Settings>;
  form: {
    activeIndex: number;
    formValid: boolean;
    setActiveIndex: (tab: number) => void;
    setFormValid: (isValid: boolean) => void;
  };
  /**
   * Called only with a department id that is not empty; the stored settings may lack members.
   */
  toForm: (stored: Partial<Settings>, firstDepartmentId: string) => Settings;
  /**
   * Picked by `activeIndex`, so the order must be that of `TABS`.
   */
  tabs: ComponentType<TabProps<Settings>>[];
  /** The member that the last tab edits. */
  restaurants: keyof Settings;
  /**
   * Not read here: it reaches `RecordDialog` with the remaining props, as do `title` and
   * `beforeSave`.
   */
  findProblems: (settings: Settings) => Problems<Settings>;
  beforeSave?: () => Promise<unknown>;
  write: (settings: Settings, branchId: string) => Promise<unknown>;
  texts: ToastTexts;
}

const TABS = ['Ayarlar', 'Gelişmiş Ayarlar', 'Restoran Ayarları'];
/** Header, tabs, footer and a body of 400. */
const HEIGHT = 582;

/** Shades of the brand colours with enough contrast for text. */
const TAB_TEXT_COLORS = {
  GetirYemek: { light: '#5d3ebc', dark: '#b9a7f5' },
  YemekSepeti: { light: '#d90246', dark: '#ff7aa2' },
  TrendyolYemek: { light: '#b45309', dark: '#f9a15c' },
};

/**
 * A hook, because it follows the dark scheme; call it unconditionally while rendering.
 */
export const usePlatformTextColor = (type: keyof typeof TAB_TEXT_COLORS) =>
  TAB_TEXT_COLORS[type][useIsDark() ? 'dark' : 'light'];

/** The frame of the delivery platforms' settings. */
export function PlatformDialog<Settings extends object>({
  type,
  settingsForm,
  form,
  allIntegrations,
  toForm,
  tabs,
  restaurants,
  write,
  texts,
  onSave,
  onClose,
  ...dialog
}: PlatformDialogProps<Settings>) {
  const save = useIntegrationSave(settingsForm.setLoading);
  const { height } = useWindowDimensions();
  const brand = brandOf(type);
  const tabColors = { line: brand.iconColor, text: usePlatformTextColor(type) };
  const departmentId = usePackageDepartments()[0]?.id;
  // An empty list is taken as not loaded yet, which holds back both the filling and the department
  // check.
  const areRecordsKnown = allIntegrations.length > 0;
  // Memoized so that the record changes identity only with its two inputs. A fresh object per
  // render would look like a new record each time.
  const record = useMemo(() => ({ allIntegrations, departmentId }), [allIntegrations, departmentId]);
  // Takes its input from this render's values and ignores the record it is called with.
  const fill = () =>
    areRecordsKnown && departmentId
      ? toForm(storedSettingsOf(findIntegration(allIntegrations, type)) as Partial<Settings>, departmentId)
      : {};

  // As an effect event it sees the latest department without being a dependency. The warning
  // therefore comes when the records become known, and not again for each later change of
  // department.
  const checkDepartment = useEffectEvent(() => {
    if (!departmentId) getAlertService().warning(NO_DEPARTMENT);
    form.setFormValid(Boolean(departmentId));
  });
  useLayoutEffect(() => {
    if (areRecordsKnown) checkDepartment();
  }, [areRecordsKnown]);

  const Tab = tabs[form.activeIndex];
  // The body keeps its height until the window gets small: at a window height of 800 the ratio is
  // 582 / 800, about 0.73, while at 600 it would be 0.97 and is capped at 0.85.
  return (
    <RecordDialog
      {...brand}
      {...dialog}
      maxWidth={540}
      heightRatio={Math.min(0.85, HEIGHT / height)}
      tabs={{
        titles: TABS,
        hasEqualTabs: true,
        tabColors,
        activeTab: form.activeIndex,
        onOpen: form.setActiveIndex,
        // A problem in the restaurant list opens the restaurant tab, and one in any other member
        // opens the advanced tab.
        tabOf: (member) => (member === restaurants ? RESTAURANT_TAB : ADVANCED_TAB),
      }}
      confirmIcon="Save"
      busyText="Kaydet"
      dialogForm={settingsForm}
      record={record}
      toForm={fill}
      queryKeys={[queryKeys.integrations()]}
      isSaving={settingsForm.useLoading()}
      onSave={(settings) => save({ write: (branchId) => write(settings, branchId), texts, onSave })}
      onHide={onClose}
    >
      {({ form: settings, set }) =>
        Tab ? <Tab settings={settings} setSettings={set} formValid={form.formValid} /> : null
      }
    </RecordDialog>
  );
}

const NO_DEPARTMENT =
  'Paket Departmanını lütfen oluşturun. Ayarlar > Departman bölümünden "Paket Servisi" tipinde departman ekleyebilirsiniz.';
