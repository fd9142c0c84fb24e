import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateTrendyolSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { TrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import type { SettingsDialogProps } from '../integrationSummary';
import { useTrendyolSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { usePlatformForm } from './formLoading';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, type TabProps } from './platformTabs';
import { TrendyolRestaurantSettings } from './TrendyolRestaurantSettings';
import { findTrendyolProblem, forgetTrendyolState, toTrendyolForm } from './trendyolForm';

const getSettings = () => useIntegrationSettingsStore.getState().intSTrendyolModal.settings;

export const TrendyolSettingsModal = whileVisible(function TrendyolDialog({
  allIntegrations,
  onSave,
  onClose,
}: SettingsDialogProps) {
  const form = useTrendyolSettingsModal();
  const saveSettings = useUpdateTrendyolSettingsMutation().mutateAsync;
  usePlatformForm(form, getSettings, allIntegrations, IntegrationType.Trendyol, toTrendyolForm);

  const write = async (branchId: string) => {
    await saveSettings({ settings: form.settings, branchId });
    forgetTrendyolState();
  };
  return (
    <PlatformDialog
      type={IntegrationType.Trendyol}
      title="Trendyol Ayarları"
      form={form}
      basicTab={<TrendyolBasicSettings {...form} />}
      advancedTab={<TrendyolAdvancedSettings {...form} />}
      restaurantTab={<TrendyolRestaurantSettings {...form} />}
      findProblem={() => findTrendyolProblem(form.settings)}
      write={write}
      texts={{
        success: 'Trendyol ayarları başarıyla kaydedildi.',
        failure: 'Trendyol ayarları kaydedilirken bir hata oluştu.',
      }}
      onSave={onSave}
      onClose={onClose}
    />
  );
});

const TrendyolBasicSettings = (form: TabProps<TrendyolSettings>) => (
  <BasicTab {...form} enableLabel="Trendyol Kullan" />
);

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
