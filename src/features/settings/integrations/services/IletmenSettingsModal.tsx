import { useLayoutEffect } from 'react';
import { useUpdateIletmenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TextField } from '@/ui/controls/fields/TextField';
import type { SettingsDialogProps } from '../integrationSummary';
import { useIletmenSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { readIletmenForm, toIletmenSettings } from './serviceForms';

const getSettings = () => useIntegrationSettingsStore.getState().intSIletmenModal.settings;

export const IletmenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const form = useIletmenSettingsModal();
    const { settings, formTouched, setSettings, setFormTouched } = form;
    const { mutateAsync } = useUpdateIletmenSettingsMutation();
    useIntegrationForm(allIntegrations, readIletmenForm, getSettings, setSettings);
    useLayoutEffect(() => setFormTouched(false), [setFormTouched]);
    const change = (changes: Partial<typeof settings>) => {
      setSettings({ ...settings, ...changes });
      setFormTouched(true);
    };
    return (
      <ServiceDialog
        type="Iletmen"
        title="İletmen Ayarları"
        subtitle="İletmen entegrasyonu için Store ID girin"
        form={form}
        isValid={(forms) => forms.intSIletmenModal.settings.storeId.trim() !== ''}
        save={(forms, branchId) =>
          mutateAsync({
            settings: toIletmenSettings(forms.intSIletmenModal.settings, allIntegrations),
            branchId,
          })
        }
        toasts={{
          success: 'İletmen entegrasyon ayarları başarıyla kaydedildi.',
          failure: 'İletmen ayarları kaydedilirken bir hata oluştu.',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <FramedSwitch
          title="İletmen Kullan"
          value={settings.isEnable}
          onValueChange={(isEnable) => change({ isEnable })}
        />
        <TextField
          label="Store ID *"
          placeholder="Store ID giriniz..."
          value={settings.storeId}
          error={formTouched && !settings.storeId && 'Store ID zorunludur'}
          onChangeText={(storeId) => change({ storeId })}
        />
      </ServiceDialog>
    );
  },
);
