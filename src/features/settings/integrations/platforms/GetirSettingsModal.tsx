/*
 * Supplies `PlatformDialog` with what is particular to Getir: the form store, the three tabs, the
 * checks and the write. Tabs get the whole settings object and hand back a changed copy. On the
 * restaurant tab, typing a key changes the entry, and the end of typing starts a look-up for that
 * position, with a spinner beside the field while it runs. Look-ups may still be open when the
 * user saves, which is why `finishLookUps` is passed as `beforeSave`.
 */
import { View } from 'react-native';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateGetirSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/themeIndex';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useGetirSettingsModal } from '../store/formHooks';
import {
  findGetirProblems,
  finishLookUps,
  lookUpRestaurant,
  NEW_GETIR_RESTAURANT,
  reloadGetirState,
  toGetirForm,
  withKey,
} from './getirForm';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, PlainField, RestaurantTab, type TabProps } from './platformTabs';

/**
 * Created once at module level, so all renders share the same form object.
 */
const settingsForm = integrationForm('intSGetirModal');

export const GetirSettingsModal = whileVisible(function GetirDialog(dialog: SettingsDialogProps) {
  const form = useGetirSettingsModal();
  const saveSettings = useUpdateGetirSettingsMutation().mutateAsync;
  // The order of `tabs` has to match the titles in `PlatformDialog`, since both are picked by the
  // same index.
  return (
    <PlatformDialog
      {...dialog}
      type={IntegrationType.Getir}
      title="Getir Ayarları"
      settingsForm={settingsForm}
      form={form}
      toForm={toGetirForm}
      tabs={[GetirBasicSettings, GetirAdvancedSettings, GetirRestaurantSettings]}
      restaurants="getirYemekRestaurants"
      findProblems={findGetirProblems}
      beforeSave={finishLookUps}
      write={async (settings, branchId) => {
        // The reload waits for the save, so it cannot read the state from before it. If the save
        // rejects, the reload is skipped.
        await saveSettings({ settings, branchId });
        await reloadGetirState();
      }}
      texts={{
        success: 'Getir ayarları başarıyla kaydedildi.',
        failure: 'Getir ayarları kaydedilirken bir hata oluştu.',
      }}
    />
  );
});

const GetirBasicSettings = (form: TabProps<GetirSettings>) => (
  <BasicTab {...form} enableLabel="Getir Kullan" />
);

/**
 * Each entry names the settings member it edits. The API key is marked both secret and optional.
 */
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

/**
 * `position` is the entry's index in the list, and it ties the row to its look-up and its spinner.
 * The name and id cannot be typed; the user edits the key alone. A change to any entry replaces
 * the whole restaurant list in the settings.
 */
const GetirRestaurantSettings = ({ settings, setSettings }: TabProps<GetirSettings>) => (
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
          <LookUpSpinner position={position} />
        </View>
        <TextField label="Restoran Adı" editable={false} value={entry.name ?? ''} />
        <TextField label="Restoran Id" editable={false} value={entry.id ?? ''} />
      </>
    )}
  />
);

/**
 * Reads the loading flag for its own position from the store, the same index that
 * `lookUpRestaurant` was given. Nothing is drawn when the flag is unset.
 */
const LookUpSpinner = ({ position }: { position: number }) =>
  useGetirSettingsModal().loadingRestaurants[position] ? (
    <View style={ns.pb3}>
      <Spinner />
    </View>
  ) : null;
