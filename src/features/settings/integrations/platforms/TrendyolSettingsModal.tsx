/*
 * Sets up the Trendyol dialog by handing PlatformDialog the form state, the loading and checking
 * functions, the save call and three tabs. The tabs get the settings as props and hand back
 * changed copies, so the form store stays the one source of what is saved. The order of the tabs
 * matters: platformForm numbers the advanced tab 1 and the restaurant tab 2.
 */
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateTrendyolSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { TrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useTrendyolSettingsModal } from '../store/formHooks';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, type TabProps } from './platformTabs';
import { TrendyolRestaurantSettings } from './TrendyolRestaurantSettings';
import { findTrendyolProblems, forgetTrendyolState, toTrendyolForm } from './trendyolForm';

const settingsForm = integrationForm('intSTrendyolModal');

export const TrendyolSettingsModal = whileVisible(function TrendyolDialog(dialog: SettingsDialogProps) {
  const saveSettings = useUpdateTrendyolSettingsMutation().mutateAsync;
  return (
    <PlatformDialog
      {...dialog}
      type={IntegrationType.Trendyol}
      title="Trendyol Ayarları"
      settingsForm={settingsForm}
      form={useTrendyolSettingsModal()}
      toForm={toTrendyolForm}
      tabs={[TrendyolBasicSettings, TrendyolAdvancedSettings, TrendyolRestaurantSettings]}
      restaurants="trendyolYemekRestaurants"
      findProblems={findTrendyolProblems}
      write={async (settings, branchId) => {
        // The await keeps this order: the cached state is forgotten only after the save succeeded.
        // If the save rejects, the next line is skipped and the state for the old keys stays.
        await saveSettings({ settings, branchId });
        forgetTrendyolState();
      }}
      texts={{
        success: 'Trendyol ayarları başarıyla kaydedildi.',
        failure: 'Trendyol ayarları kaydedilirken bir hata oluştu.',
      }}
    />
  );
});

const TrendyolBasicSettings = (form: TabProps<TrendyolSettings>) => (
  <BasicTab {...form} enableLabel="Trendyol Kullan" />
);

/**
 * An interval text without a leading number, or with 0, becomes 5, while "12abc" becomes 12. No
 * field here is optional, so each label gets a star.
 */
const TrendyolAdvancedSettings = (form: TabProps<TrendyolSettings>) => (
  <AdvancedTab
    {...form}
    defaultInterval={5}
    fields={[
      { field: 'agentName', label: 'Firma Adı' },
      { field: 'agentUser', label: 'Firma Kullanıcısı' },
      { field: 'baseAddress', label: 'Trendyol Adresi' },
      { field: 'posPluginAddress', label: 'Plugin Adresi' },
    ]}
  />
);
