/*
 * Shows the dialog with the single switch for the customer screen. `ServiceDialog` reads the form
 * from `allIntegrations`, and the switch writes its new value back through `set`. Confirming
 * passes the form and the branch id to the mutation.
 */
import { useUpdateCustomerScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { ServiceDialog } from './ServiceDialog';
import { ScreenSwitch, type ScreenTexts } from './serviceFields';
import { readCustomerScreenForm } from './serviceForms';

/**
 * Fixed wording for `ScreenSwitch`, kept outside the component so that it is not rebuilt on each
 * render.
 */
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

/**
 * Binds this dialog to its own slot of the modal store, named by the key.
 */
const settingsForm = integrationForm('intSCustomerScreenModal');

/**
 * No `findProblems` is passed, so `ServiceDialog` uses its default, which reports nothing: both
 * switch positions can be saved.
 */
export const CustomerScreenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    // `mutateAsync` is passed on as `write` unwrapped because it takes the same `{ settings,
    // branchId }` request. It returns a promise that rejects on failure, which lets the saving
    // code tell failure from success.
    const { mutateAsync } = useUpdateCustomerScreenSettingsMutation();
    return (
      <ServiceDialog
        type="CustomerScreen"
        title="Müşteri Ekranı Ayarları"
        subtitle="Müşteri ekranı özelliğini yapılandırın"
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readCustomerScreenForm}
        write={mutateAsync}
        texts={{
          success: 'Müşteri ekranı ayarları kaydedildi',
          failure: 'Müşteri ekranı ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        {({ form, set }) => (
          <ScreenSwitch texts={TEXTS} isOn={form.isEnable} onChange={(isEnable) => set({ isEnable })} />
        )}
      </ServiceDialog>
    );
  },
);
