import { useLayoutEffect } from 'react';
import { useUpdateCallerIdSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TextField } from '@/ui/controls/fields/TextField';
import type { SettingsDialogProps } from '../integrationSummary';
import { useCallerIdSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { isCallerIdValid, readCallerIdForm } from './serviceForms';

const getSettings = () => useIntegrationSettingsStore.getState().intSCallerIdModal.settings;

export const CallerIdSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const form = useCallerIdSettingsModal();
    const { settings, formTouched, setSettings, setFormTouched } = form;
    const { mutateAsync } = useUpdateCallerIdSettingsMutation();
    useIntegrationForm(allIntegrations, readCallerIdForm, getSettings, setSettings);
    useLayoutEffect(() => setFormTouched(false), [setFormTouched]);
    const change = (changes: Partial<typeof settings>) => {
      setSettings({ ...settings, ...changes });
      setFormTouched(true);
    };
    return (
      <ServiceDialog
        type="CallerId"
        title="CallerID Ayarları"
        subtitle="Gelen çağrı bilgilerini alacak webhook URL'sini girin"
        form={form}
        isValid={(forms) => isCallerIdValid(forms.intSCallerIdModal.settings)}
        save={(forms, branchId) => mutateAsync({ settings: forms.intSCallerIdModal.settings, branchId })}
        toasts={{
          success: 'CallerID ayarları başarıyla kaydedildi',
          failure: 'CallerID ayarları kaydedilirken bir hata oluştu',
          invalid: 'Lütfen gerekli alanları doldurun',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <FramedSwitch
          title="CallerID Entegrasyonu"
          value={settings.isEnable}
          onValueChange={(isEnable) => change({ isEnable })}
        />
        {settings.isEnable ? (
          <>
            <TextField
              label="CallerID URL *"
              placeholder="http://localhost:6061/hub/callerid"
              keyboardType="url"
              autoCapitalize="none"
              value={settings.webhookUrl}
              error={formTouched && !settings.webhookUrl && 'CallerID URL zorunludur'}
              onChangeText={(webhookUrl) => change({ webhookUrl })}
            />
            <FramedSwitch
              title="Log Kaydı"
              value={settings.isLogEnable}
              onValueChange={(isLogEnable) => change({ isLogEnable })}
            />
          </>
        ) : null}
      </ServiceDialog>
    );
  },
);
