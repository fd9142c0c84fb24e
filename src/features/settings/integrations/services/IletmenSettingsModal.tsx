/*
 * Shows the İletmen dialog with its switch and the required store id. `ServiceDialog` runs the
 * load, check and save cycle. Before the mutation is called, `toIletmenSettings` combines the form
 * with `allIntegrations`, so what is sent is not the bare form.
 */
import { useUpdateIletmenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { TextField } from '@/ui/controls/fields/TextField';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useIletmenSettingsModal } from '../store/formHooks';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch } from './serviceFields';
import { readIletmenForm, toIletmenSettings } from './serviceForms';
import { useTouchedForm } from './useTouchedForm';

/**
 * Shared by all renders; `ServiceDialog` reads the form and the loading state through it.
 */
const settingsForm = integrationForm('intSIletmenModal');

/**
 * The store id is required even while the switch is off, because the check does not look at
 * `isEnable`; that is also why the field stays visible. An id of spaces alone trims to an empty
 * string and is reported as a problem.
 */
export const IletmenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const modal = useIletmenSettingsModal();
    const toTouched = useTouchedForm(modal);
    // Not passed on directly as `write`: the wrapper below replaces `settings` and hands
    // `branchId` through unchanged.
    const { mutateAsync } = useUpdateIletmenSettingsMutation();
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
        {(fields) => {
          // The text field and the switch take their props from the wrapped fields, while the
          // error text reads `formTouched` from the modal.
          const { form, text, toggle } = toTouched(fields);
          return (
            <>
              <FramedSwitch title="İletmen Kullan" {...toggle('isEnable')} />
              <TextField
                label="Store ID *"
                placeholder="Store ID giriniz..."
                {...text('storeId')}
                error={modal.formTouched && !form.storeId && 'Store ID zorunludur'}
              />
            </>
          );
        }}
      </ServiceDialog>
    );
  },
);
