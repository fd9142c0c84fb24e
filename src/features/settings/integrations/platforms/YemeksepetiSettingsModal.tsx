import { useEffectEvent, useLayoutEffect } from 'react';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateYemeksepetiSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TextField } from '@/ui/controls/fields/TextField';
import {
  findIntegration,
  type IntegrationSummary,
  type SettingsDialogProps,
  storedSettingsOf,
} from '../integrationSummary';
import { useYemeksepetiSettingsModal } from '../store/formHooks';
import { usePackageDepartments, warnOfMissingDepartment } from './formLoading';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, PlainField, RestaurantTab, type TabProps } from './platformTabs';
import {
  findYemeksepetiProblem,
  NEW_YEMEKSEPETI_RESTAURANT,
  toSavedSettings,
  toSuccessText,
  toYemeksepetiForm,
} from './yemeksepetiForm';

export const YemeksepetiSettingsModal = whileVisible(function YemeksepetiDialog({
  allIntegrations,
  onSave,
  onClose,
}: SettingsDialogProps) {
  const form = useYemeksepetiSettingsModal();
  const [department] = usePackageDepartments();
  const saveSettings = useUpdateYemeksepetiSettingsMutation().mutateAsync;

  const load = useEffectEvent((records: IntegrationSummary[]) => {
    const stored = storedSettingsOf(findIntegration(records, IntegrationType.YemekSepeti));
    if (department) form.setSettings(toYemeksepetiForm(stored, department.id));
    else warnOfMissingDepartment();
    form.setFormValid(true);
    form.setActiveIndex(0);
  });
  useLayoutEffect(() => load(allIntegrations), [allIntegrations]);

  return (
    <PlatformDialog
      type={IntegrationType.YemekSepeti}
      title="Yemeksepeti Ayarları"
      form={form}
      basicTab={<YsBasicSettings {...form} />}
      advancedTab={<YsAdvancedSettings {...form} />}
      restaurantTab={<YsRestaurantSettings {...form} />}
      problem={findYemeksepetiProblem(form.settings)}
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
