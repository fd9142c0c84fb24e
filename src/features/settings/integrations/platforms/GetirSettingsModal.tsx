import { View } from 'react-native';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateGetirSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TextField } from '@/ui/controls/fields/TextField';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/themeIndex';
import type { SettingsDialogProps } from '../integrationSummary';
import { useGetirSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { usePlatformForm } from './formLoading';
import {
  findGetirProblem,
  lookUpRestaurant,
  NEW_GETIR_RESTAURANT,
  reloadGetirState,
  toGetirForm,
  withKey,
} from './getirForm';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, PlainField, RestaurantTab, type TabProps } from './platformTabs';

const getSettings = () => useIntegrationSettingsStore.getState().intSGetirModal.settings;

export const GetirSettingsModal = whileVisible(function GetirDialog({
  allIntegrations,
  onSave,
  onClose,
}: SettingsDialogProps) {
  const form = useGetirSettingsModal();
  const saveSettings = useUpdateGetirSettingsMutation().mutateAsync;
  usePlatformForm(form, getSettings, allIntegrations, IntegrationType.Getir, toGetirForm);

  const write = async (branchId: string) => {
    await saveSettings({ settings: getSettings(), branchId });
    await reloadGetirState();
  };
  return (
    <PlatformDialog
      type={IntegrationType.Getir}
      title="Getir Ayarları"
      form={form}
      basicTab={<GetirBasicSettings {...form} />}
      advancedTab={<GetirAdvancedSettings {...form} />}
      restaurantTab={<GetirRestaurantSettings {...form} />}
      findProblem={findGetirProblem}
      write={write}
      texts={{
        success: 'Getir ayarları başarıyla kaydedildi.',
        failure: 'Getir ayarları kaydedilirken bir hata oluştu.',
      }}
      onSave={onSave}
      onClose={onClose}
    />
  );
});

const GetirBasicSettings = (form: TabProps<GetirSettings>) => (
  <BasicTab {...form} enableLabel="Getir Kullan" />
);

const GetirAdvancedSettings = (form: TabProps<GetirSettings>) => (
  <AdvancedTab
    {...form}
    defaultInterval={15}
    fields={[
      { field: 'apiKey', label: 'Api Anahtarı', isSecret: true, isOptional: true },
      { field: 'agentName', label: 'Firma Adı' },
      { field: 'agentUser', label: 'Firma Kullanıcısı' },
      { field: 'baseAddress', label: 'Getir Adresi' },
    ]}
  />
);

const GetirRestaurantSettings = ({
  settings,
  setSettings,
  loadingRestaurants,
}: TabProps<GetirSettings> & { loadingRestaurants: Record<string, boolean> }) => (
  <RestaurantTab
    entries={settings.getirYemekRestaurants}
    newEntry={NEW_GETIR_RESTAURANT}
    onChange={(getirYemekRestaurants) => setSettings({ ...settings, getirYemekRestaurants })}
    renderFields={(entry, change, position) => (
      <>
        <View style={[ns.row, ns.itemsEnd, ns.gap2]}>
          <PlainField
            label="Restaurant Key"
            isSecret
            value={entry.restaurantApiKey ?? ''}
            onChangeText={(restaurantApiKey) => change(withKey(restaurantApiKey))}
            onEndTyping={() => lookUpRestaurant(position)}
            style={ns.flex1}
          />
          {loadingRestaurants[position] ? (
            <View style={ns.pb3}>
              <Spinner />
            </View>
          ) : null}
        </View>
        <TextField label="Restoran Adı" editable={false} value={entry.name ?? ''} />
        <TextField label="Restoran Id" editable={false} value={entry.id ?? ''} />
      </>
    )}
  />
);
