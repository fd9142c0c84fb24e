import { useLayoutEffect } from 'react';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateYemeksepetiSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TextField } from '@/ui/controls/fields/TextField';
import type { SettingsDialogProps } from '../integrationSummary';
import { useYemeksepetiSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { usePlatformForm } from './formLoading';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, PlainField, RestaurantTab, type TabProps } from './platformTabs';
import {
  findYemeksepetiProblem,
  NEW_YEMEKSEPETI_RESTAURANT,
  toSavedSettings,
  toSuccessText,
  toYemeksepetiForm,
} from './yemeksepetiForm';

const getSettings = () => useIntegrationSettingsStore.getState().intSYemeksepetiModal.settings;
const toForm = (_: object, stored: Partial<YemeksepetiSettings>, firstDepartmentId: string) =>
  toYemeksepetiForm(stored, firstDepartmentId);

export const YemeksepetiSettingsModal = whileVisible(function YemeksepetiDialog({
  allIntegrations,
  onSave,
  onClose,
}: SettingsDialogProps) {
  const form = useYemeksepetiSettingsModal();
  const { setActiveIndex } = form;
  const saveSettings = useUpdateYemeksepetiSettingsMutation().mutateAsync;

  usePlatformForm(form, getSettings, allIntegrations, IntegrationType.YemekSepeti, toForm);
  useLayoutEffect(() => setActiveIndex(0), [setActiveIndex]);

  return (
    <PlatformDialog
      type={IntegrationType.YemekSepeti}
      title="Yemeksepeti Ayarları"
      form={form}
      basicTab={<YsBasicSettings {...form} />}
      advancedTab={<YsAdvancedSettings {...form} />}
      restaurantTab={<YsRestaurantSettings {...form} />}
      findProblem={() => findYemeksepetiProblem(form.settings)}
      write={async (branchId) => saveSettings({ settings: await toSavedSettings(form.settings), branchId })}
      texts={{
        success: toSuccessText(form.settings),
        failure: 'Yemeksepeti ayarları kaydedilirken hata oluştu',
      }}
      onSave={onSave}
      onClose={onClose}
    />
  );
});

const YsBasicSettings = (form: TabProps<YemeksepetiSettings>) => (
  <BasicTab {...form} enableLabel="Yemeksepeti Kullan" />
);

const YsAdvancedSettings = (form: TabProps<YemeksepetiSettings>) => (
  <AdvancedTab
    {...form}
    defaultInterval={15}
    isDepartmentOptional
    fields={[
      { field: 'username', label: 'Kullanıcı Adı' },
      { field: 'password', label: 'Şifre', isSecret: true },
      { field: 'middlewareAddress', label: 'Middleware Adresi' },
      { field: 'pluginAddress', label: 'Plugin Adresi' },
      { field: 'onlineSystemKey', label: 'Online Sistem Anahtarı', isSecret: true },
    ]}
  />
);

const RESTAURANT_FIELDS = [
  ['restaurantName', 'Restoran Adı'],
  ['restaurantRemoteId', 'Restoran Remote Id'],
  ['restaurantChainCode', 'Restoran Chain Code'],
] as const;

const YsRestaurantSettings = ({ settings, setSettings }: TabProps<YemeksepetiSettings>) => (
  <RestaurantTab
    entries={settings.deliveryHeroRestaurants}
    newEntry={NEW_YEMEKSEPETI_RESTAURANT}
    onChange={(deliveryHeroRestaurants) => setSettings({ ...settings, deliveryHeroRestaurants })}
    renderFields={(entry, change) => (
      <>
        {RESTAURANT_FIELDS.map(([field, label]) => (
          <PlainField
            key={field}
            label={label}
            value={String(entry[field] ?? '')}
            onChangeText={(text) => change({ [field]: text })}
          />
        ))}
        <TextField label="Restoran Id" editable={false} value={String(entry.restaurantId ?? '')} />
      </>
    )}
  />
);
