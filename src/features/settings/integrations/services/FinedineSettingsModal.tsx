/*
 * Shows the Finedine dialog: a switch to turn the integration on, and the branch key that the user
 * has to copy into Finedine. The key is the id of the selected branch, copied into the modal's
 * store by a layout effect and read back from there for display. The switch follows the separate
 * path through `ServiceDialog` into the mutation.
 */
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { useBranch } from '@/core/session/facadeHooks';
import { useUpdateFinedineSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useFinedineSettingsModal } from '../store/formHooks';
import { ServiceDialog } from './ServiceDialog';
import { BranchKeyField, FramedSwitch } from './serviceFields';
import { readFinedineForm } from './serviceForms';

const settingsForm = integrationForm('intSFinedineModal');

/**
 * The key is shown for copying and is not edited here. An empty one turns the icon and the note to
 * the danger tone and asks the user to pick a branch first; it does not block saving, as no
 * `findProblems` is passed.
 */
export const FinedineSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const tones = useTones();
    const { selectedBranch } = useBranch();
    // Without a selected branch this becomes an empty string, which the note below treats as a key
    // that was not found.
    const selectedId = selectedBranch?.id ?? '';
    const { branchKey, setBranchKey } = useFinedineSettingsModal();
    const { mutateAsync } = useUpdateFinedineSettingsMutation();
    // A layout effect runs before the screen is painted, so the user does not first see the key of
    // a previous branch. It runs again when the selected branch changes while the dialog is open.
    useLayoutEffect(() => setBranchKey(selectedId), [selectedId, setBranchKey]);
    return (
      <ServiceDialog
        type="Finedine"
        title="Finedine Ayarları"
        subtitle="BranchKey bilgisini kopyalayın"
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readFinedineForm}
        write={mutateAsync}
        texts={{
          success: 'Finedine entegrasyon ayarları kaydedildi',
          failure: 'Finedine ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        {({ form, toggle }) => (
          <>
            <FramedSwitch
              title="Finedine Entegrasyonu"
              text={form.isEnable ? 'Aktif' : 'Pasif'}
              {...toggle('isEnable')}
            />
            <BranchKeyField label="BranchKey" branchKey={branchKey} />
            <View style={[ns.rowCenter, ns.gap2]}>
              <Icon name="Info" size={14} color={branchKey ? tones.accent : tones.danger} />
              <AppText variant="detail" tone={branchKey ? 'secondary' : 'danger'} style={ns.flex1}>
                {branchKey
                  ? "Bu BranchKey'i Finedine entegrasyon ayarlarında kullanın"
                  : 'BranchKey bulunamadı. Lütfen önce bir şube seçin.'}
              </AppText>
            </View>
          </>
        )}
      </ServiceDialog>
    );
  },
);
