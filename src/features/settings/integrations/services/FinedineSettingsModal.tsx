import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { useBranch } from '@/core/session/facadeHooks';
import { useUpdateFinedineSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import type { SettingsDialogProps } from '../integrationSummary';
import { useFinedineSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { BranchKeyField, FramedSwitch } from './serviceFields';
import { readFinedineForm } from './serviceForms';

const getSettings = () => useIntegrationSettingsStore.getState().intSFinedineModal.settings;

export const FinedineSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const tones = useTones();
    const { selectedBranch } = useBranch();
    const selectedId = selectedBranch?.id ?? '';
    const form = useFinedineSettingsModal();
    const { settings, branchKey, setSettings, setBranchKey } = form;
    const { mutateAsync } = useUpdateFinedineSettingsMutation();
    useIntegrationForm(allIntegrations, readFinedineForm, getSettings, setSettings);
    useLayoutEffect(() => setBranchKey(selectedId), [selectedId, setBranchKey]);
    return (
      <ServiceDialog
        type="Finedine"
        title="Finedine Ayarları"
        subtitle="BranchKey bilgisini kopyalayın"
        form={form}
        save={(forms, branchId) => mutateAsync({ settings: forms.intSFinedineModal.settings, branchId })}
        toasts={{
          success: 'Finedine entegrasyon ayarları kaydedildi',
          failure: 'Finedine ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <FramedSwitch
          title="Finedine Entegrasyonu"
          text={settings.isEnable ? 'Aktif' : 'Pasif'}
          value={settings.isEnable}
          onValueChange={(isEnable) => setSettings({ isEnable })}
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
      </ServiceDialog>
    );
  },
);
