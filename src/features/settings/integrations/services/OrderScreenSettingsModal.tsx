import { useUpdateOrderScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import type { SettingsDialogProps } from '../integrationSummary';
import { useOrderScreenSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { ScreenSwitch, type ScreenTexts } from './serviceFields';
import { readOrderScreenForm } from './serviceForms';

const TEXTS: ScreenTexts = {
  switchTitle: 'Sipariş Takibi Ekranı Kullan',
  featuresTitle: 'Sipariş Takibi Ekranı Özellikleri:',
  features: [
    'Paket siparişlerini görüntüler',
    'Sipariş durumlarını anlık günceller',
    'Aktif olduğunda sipariş takip ekranı erişilebilir olur',
    'İkinci monitör veya tablet ile kullanılabilir',
  ],
  whenOn: 'Sipariş takibi ekranı aktif - Ekran erişilebilir olacaktır',
  whenOff: 'Sipariş takibi ekranı pasif - Ekran erişilemez olacaktır',
};

const getSettings = () => useIntegrationSettingsStore.getState().intSOrderScreenModal.settings;

export const OrderScreenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const form = useOrderScreenSettingsModal();
    const { settings, setSettings } = form;
    const { mutateAsync } = useUpdateOrderScreenSettingsMutation();
    useIntegrationForm(allIntegrations, readOrderScreenForm, getSettings, setSettings);
    return (
      <ServiceDialog
        type="OrderScreen"
        title="Sipariş Takibi Ayarları"
        subtitle="Sipariş takibi ekranı yapılandırması"
        form={form}
        save={(forms, branchId) => mutateAsync({ settings: forms.intSOrderScreenModal.settings, branchId })}
        toasts={{
          success: 'Sipariş takibi ekranı ayarları kaydedildi',
          failure: 'Sipariş takibi ekranı ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <ScreenSwitch
          texts={TEXTS}
          isOn={settings.isEnable}
          onChange={(isEnable) => setSettings({ isEnable })}
        />
      </ServiceDialog>
    );
  },
);
