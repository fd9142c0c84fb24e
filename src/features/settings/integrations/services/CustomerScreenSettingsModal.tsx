import { useUpdateCustomerScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import type { IntegrationDialogProps } from '../integrationSummary';
import { useCustomerScreenSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { ScreenSwitch, type ScreenTexts } from './serviceFields';

interface CustomerScreenIntegrationSettings {
  isEnable: boolean;
}

interface CustomerScreenProps extends IntegrationDialogProps {
  initialSettings?: Partial<CustomerScreenIntegrationSettings>;
}

const TEXTS: ScreenTexts = {
  switchTitle: 'Müşteri Ekranı Kullan',
  featuresTitle: 'Müşteri Ekranı Özellikleri:',
  features: [
    'Satış sırasında ürün listesini müşteriye gösterir',
    'Fiyat, miktar ve toplam tutar bilgilerini anlık günceller',
    'Aktif olduğunda başlık çubuğunda müşteri ekranı butonu görünür',
    'İkinci monitör veya tablet ile kullanılabilir',
  ],
  whenOn: 'Müşteri ekranı aktif - Başlık çubuğunda görünecektir',
  whenOff: 'Müşteri ekranı pasif - Başlık çubuğunda görünmeyecektir',
};

const toForm = ({ isEnable = false }: Partial<CustomerScreenIntegrationSettings>) => ({ isEnable });
const getSettings = () => useIntegrationSettingsStore.getState().intSCustomerScreenModal.settings;

export const CustomerScreenSettingsModal = whileVisible(
  ({ initialSettings, onSave, onClose }: CustomerScreenProps) => {
    const form = useCustomerScreenSettingsModal();
    const { settings, setSettings } = form;
    const { mutateAsync } = useUpdateCustomerScreenSettingsMutation();
    useIntegrationForm(initialSettings, toForm, getSettings, setSettings);
    return (
      <ServiceDialog
        type="CustomerScreen"
        title="Müşteri Ekranı Ayarları"
        subtitle="Müşteri ekranı özelliğini yapılandırın"
        form={form}
        save={(forms, branchId) =>
          mutateAsync({ settings: forms.intSCustomerScreenModal.settings, branchId })
        }
        toasts={{
          success: 'Müşteri ekranı ayarları kaydedildi',
          failure: 'Müşteri ekranı ayarları kaydedilirken bir hata oluştu',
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
