/*
 * Sets up the Yemeksepeti dialog on the shared PlatformDialog, with its own tabs, checks and save
 * step. Edits go from the tabs through setSettings into the form, and on saving toSavedSettings
 * turns that form into what is sent. The dialog also returns to its first tab when it mounts.
 */
import { useLayoutEffect } from 'react';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdateYemeksepetiSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useYemeksepetiSettingsModal } from '../store/formHooks';
import { PlatformDialog } from './PlatformDialog';
import { AdvancedTab, BasicTab, PlainField, RestaurantTab, type TabProps } from './platformTabs';
import {
  findYemeksepetiProblems,
  NEW_YEMEKSEPETI_RESTAURANT,
  toSavedSettings,
  toSuccessText,
  toYemeksepetiForm,
} from './yemeksepetiForm';

const settingsForm = integrationForm('intSYemeksepetiModal');

export const YemeksepetiSettingsModal = whileVisible(function YemeksepetiDialog(dialog: SettingsDialogProps) {
  const form = useYemeksepetiSettingsModal();
  // Taken out of the form so that the effect below depends on this function alone and does not run
  // again, throwing the user back to the first tab, on each edit.
  const { setActiveIndex } = form;
  const saveSettings = useUpdateYemeksepetiSettingsMutation().mutateAsync;
  // A layout effect runs before the screen is painted, so the tab of an earlier opening does not
  // flash up.
  useLayoutEffect(() => setActiveIndex(0), [setActiveIndex]);
  return (
    <PlatformDialog
      {...dialog}
      type={IntegrationType.YemekSepeti}
      title="Yemeksepeti Ayarları"
      settingsForm={settingsForm}
      form={form}
      toForm={toYemeksepetiForm}
      tabs={[YsBasicSettings, YsAdvancedSettings, YsRestaurantSettings]}
      restaurants="deliveryHeroRestaurants"
      findProblems={findYemeksepetiProblems}
      write={async (settings, branchId) =>
        saveSettings({ settings: await toSavedSettings(settings), branchId })
      }
      texts={{
        success: toSuccessText(form.settings),
        failure: 'Yemeksepeti ayarları kaydedilirken hata oluştu',
      }}
    />
  );
});

const YsBasicSettings = (form: TabProps<YemeksepetiSettings>) => (
  <BasicTab {...form} enableLabel="Yemeksepeti Kullan" />
);

/**
 * The department is optional here, so a missing one is not marked as an error. An interval text
 * without a usable number becomes 15.
 */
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

/**
 * The const assertion keeps the names as literal types, so entry[field] below is checked against
 * the members of a restaurant.
 */
const RESTAURANT_FIELDS = [
  ['restaurantName', 'Restoran Adı'],
  ['restaurantRemoteId', 'Restoran Remote Id'],
  ['restaurantChainCode', 'Restoran Chain Code'],
] as const;

/**
 * Each edit replaces only its own entry in a new list and leaves the other settings as they are.
 * The restaurant id is shown but cannot be typed; members that an entry lacks appear as empty
 * text.
 */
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
