import { useLayoutEffect } from 'react';
import { useUpdateIletmenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useIletmenSettingsModal } from '../store/formHooks';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { readIletmenForm, toIletmenSettings } from './serviceForms';

const settingsForm = integrationForm('intSIletmenModal');

export const IletmenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const { formTouched, setFormTouched } = useIletmenSettingsModal();
    const { mutateAsync } = useUpdateIletmenSettingsMutation();
    useLayoutEffect(() => setFormTouched(false), [setFormTouched]);
    return (
      <ServiceDialog
        type="Iletmen"
        title="İletmen Ayarları"
        subtitle="İletmen entegrasyonu için Store ID girin"
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readIletmenForm}
        findProblems={({ storeId }) => ({ storeId: !storeId.trim() })}
        write={({ settings, branchId }) =>
          mutateAsync({ settings: toIletmenSettings(settings, allIntegrations), branchId })
        }
        texts={{
          success: 'İletmen entegrasyon ayarları başarıyla kaydedildi.',
          failure: 'İletmen ayarları kaydedilirken bir hata oluştu.',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        {({ form, set }) => {
          const change = (fields: Partial<typeof form>) => {
            set(fields);
            setFormTouched(true);
          };
          return (
            <>
              <FramedSwitch
                title="İletmen Kullan"
                value={form.isEnable}
                onValueChange={(isEnable) => change({ isEnable })}
              />
              <TextField
                label="Store ID *"
                placeholder="Store ID giriniz..."
                value={form.storeId}
                error={formTouched && !form.storeId && 'Store ID zorunludur'}
                onChangeText={(storeId) => change({ storeId })}
              />
            </>
          );
        }}
      </ServiceDialog>
    );
  },
);
