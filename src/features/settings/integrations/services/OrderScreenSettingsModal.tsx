/*
 * Shows the dialog with the single switch for the order tracking screen. The stored value enters
 * through `readOrderScreenForm`, the switch changes it in the form, and confirming sends it to the
 * mutation. Nothing is written to the server while the user is just toggling.
 */
import { useUpdateOrderScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { ServiceDialog } from './ServiceDialog';
import { ScreenSwitch, type ScreenTexts } from './serviceFields';
import { readOrderScreenForm } from './serviceForms';

/**
 * The `ScreenTexts` type makes the compiler check that this dialog supplies the wording
 * `ScreenSwitch` needs.
 */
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

/**
 * Lives outside the component because it describes the store slot, not one opening of the dialog.
 */
const settingsForm = integrationForm('intSOrderScreenModal');

/**
 * Leaves out `findProblems`, as a lone switch has no invalid value, and leaves out the size
 * limits, so `RecordDialog` gets none from here.
 */
export const OrderScreenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    // Its request shape matches `write` in `ServiceDialog`, so no wrapper is needed.
    const { mutateAsync } = useUpdateOrderScreenSettingsMutation();
    return (
      <ServiceDialog
        type="OrderScreen"
        title="Sipariş Takibi Ayarları"
        subtitle="Sipariş takibi ekranı yapılandırması"
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readOrderScreenForm}
        write={mutateAsync}
        texts={{
          success: 'Sipariş takibi ekranı ayarları kaydedildi',
          failure: 'Sipariş takibi ekranı ayarları kaydedilirken bir hata oluştu',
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
