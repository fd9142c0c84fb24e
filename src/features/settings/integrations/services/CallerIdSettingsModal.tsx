import { useLayoutEffect } from 'react';
import { useUpdateCallerIdSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useCallerIdSettingsModal } from '../store/formHooks';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { findCallerIdProblems, readCallerIdForm } from './serviceForms';

const settingsForm = integrationForm('intSCallerIdModal');

export const CallerIdSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const { formTouched, setFormTouched } = useCallerIdSettingsModal();
    const { mutateAsync } = useUpdateCallerIdSettingsMutation();
    useLayoutEffect(() => setFormTouched(false), [setFormTouched]);
    return (
      <ServiceDialog
        type="CallerId"
        title="CallerID Ayarları"
        subtitle="Gelen çağrı bilgilerini alacak webhook URL'sini girin"
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readCallerIdForm}
        findProblems={findCallerIdProblems}
        write={mutateAsync}
        texts={{
          success: 'CallerID ayarları başarıyla kaydedildi',
          failure: 'CallerID ayarları kaydedilirken bir hata oluştu',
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
                title="CallerID Entegrasyonu"
                value={form.isEnable}
                onValueChange={(isEnable) => change({ isEnable })}
              />
              {form.isEnable ? (
                <>
                  <TextField
                    label="CallerID URL *"
                    placeholder="http://localhost:6061/hub/callerid"
                    keyboardType="url"
                    autoCapitalize="none"
                    value={form.webhookUrl}
                    error={formTouched && !form.webhookUrl && 'CallerID URL zorunludur'}
                    onChangeText={(webhookUrl) => change({ webhookUrl })}
                  />
                  <FramedSwitch
                    title="Log Kaydı"
                    value={form.isLogEnable}
                    onValueChange={(isLogEnable) => change({ isLogEnable })}
                  />
                </>
              ) : null}
            </>
          );
        }}
      </ServiceDialog>
    );
  },
);
