/*
 * Shows the dialog for the caller ID webhook: a main switch, and below it the URL and the logging
 * switch while the main one is on. `ServiceDialog` loads the form from `allIntegrations` through
 * `readCallerIdForm`, checks it and saves it with the mutation. The touched state from the modal's
 * store hook decides when a missing URL is pointed out.
 */
import { useUpdateCallerIdSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useCallerIdSettingsModal } from '../store/formHooks';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { findCallerIdProblems, readCallerIdForm } from './serviceForms';
import { useTouchedForm } from './useTouchedForm';

/**
 * Built once for the module, so each render passes `ServiceDialog` the same form object.
 */
const settingsForm = integrationForm('intSCallerIdModal');

/**
 * Both the check and the inline error deal with the URL, but at different points:
 * `findCallerIdProblems` feeds the confirm button, while the inline error waits for `formTouched`.
 */
export const CallerIdSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const modal = useCallerIdSettingsModal();
    // The same `modal` value feeds `useTouchedForm` and the error condition, so both work from one
    // touched state.
    const toTouched = useTouchedForm(modal);
    const { mutateAsync } = useUpdateCallerIdSettingsMutation();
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
        {(fields) => {
          // `toTouched` wraps the dialog's own fields, so the inputs must use the `text` and
          // `toggle` returned here, not those in `fields`.
          const { form, text, toggle } = toTouched(fields);
          return (
            <>
              <FramedSwitch title="CallerID Entegrasyonu" {...toggle('isEnable')} />
              {form.isEnable ? (
                <>
                  <TextField
                    label="CallerID URL *"
                    placeholder="http://localhost:6061/hub/callerid"
                    keyboardType="url"
                    autoCapitalize="none"
                    {...text('webhookUrl')}
                    error={modal.formTouched && !form.webhookUrl && 'CallerID URL zorunludur'}
                  />
                  <FramedSwitch title="Log Kaydı" {...toggle('isLogEnable')} />
                </>
              ) : null}
            </>
          );
        }}
      </ServiceDialog>
    );
  },
);
