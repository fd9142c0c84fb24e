import { useUpdateKitchenScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import type { SettingsDialogProps } from '../integrationSummary';
import { useKitchenScreenSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { KitchenStepEditor } from './KitchenStepEditor';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch, ScreenSwitch, type ScreenTexts } from './serviceFields';
import { readKitchenForm } from './serviceForms';

const TEXTS: ScreenTexts = {
  switchTitle: 'Mutfak Ekranı Kullan',
  featuresTitle: 'Mutfak Ekranı Özellikleri:',
  features: [
    'Mutfak ekranında siparişleri görüntüler',
    'Sipariş durumlarını anlık günceller',
    'Aktif olduğunda mutfak ekranı erişilebilir olur',
    'İkinci monitör veya tablet ile kullanılabilir',
  ],
  whenOn: 'Mutfak ekranı aktif - Mutfak ekranı erişilebilir olacaktır',
  whenOff: 'Mutfak ekranı pasif - Mutfak ekranı erişilemez olacaktır',
};

const getSettings = () => useIntegrationSettingsStore.getState().intSKitchenScreenModal.settings;

export const KitchenScreenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const form = useKitchenScreenSettingsModal();
    const { settings, setSettings } = form;
    const { mutateAsync } = useUpdateKitchenScreenSettingsMutation();
    useIntegrationForm(allIntegrations, readKitchenForm, getSettings, setSettings);
    return (
      <ServiceDialog
        type="KitchenScreen"
        title="Mutfak Ekranı Ayarları"
        subtitle="Sipariş görüntüleme ve yönetim ayarları"
        maxWidth={540}
        maxHeightRatio={0.85}
        form={form}
        save={(forms, branchId) => mutateAsync({ settings: forms.intSKitchenScreenModal.settings, branchId })}
        toasts={{
          success: 'Mutfak ekranı ayarları kaydedildi',
          failure: 'Mutfak ekranı ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <ScreenSwitch
          texts={TEXTS}
          isOn={settings.isEnable}
          onChange={(isEnable) => setSettings({ ...settings, isEnable })}
        />
        <FramedSwitch
          title="Özel Akış Kullan"
          value={settings.customFlowEnabled}
          onValueChange={(customFlowEnabled) => setSettings({ ...settings, customFlowEnabled })}
        />
        {settings.customFlowEnabled ? <KitchenStepEditor /> : null}
      </ServiceDialog>
    );
  },
);
