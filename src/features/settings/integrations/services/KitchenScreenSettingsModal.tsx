/*
 * Shows the kitchen screen dialog: a switch for the screen, a second one for a custom flow, and
 * the step editor while that flow is on. The two switches go through the fields that
 * `ServiceDialog` supplies. `KitchenStepEditor` gets no props and works on the steps through its
 * own store hook.
 */
import { useUpdateKitchenScreenSettingsMutation } from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { KitchenStepEditor } from './KitchenStepEditor';
import { ServiceDialog } from './ServiceDialog';
import { FramedSwitch, ScreenSwitch, type ScreenTexts } from './serviceFields';
import { readKitchenForm } from './serviceForms';

/**
 * `whenOn` and `whenOff` are the two status lines; `ScreenSwitch` also receives `isOn` to choose
 * between them.
 */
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

/**
 * The key must name the kitchen modal's slot, as the switches are read and written through this
 * object.
 */
const settingsForm = integrationForm('intSKitchenScreenModal');

/**
 * The custom flow switch does not depend on the first one, so steps can be prepared while the
 * screen is still off. Switching the flow off unmounts the editor. The larger size limits travel
 * through `ServiceDialog` to `RecordDialog` and leave room for the list.
 */
export const KitchenScreenSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    // Receives the whole form as `settings`, along with the branch id.
    const { mutateAsync } = useUpdateKitchenScreenSettingsMutation();
    return (
      <ServiceDialog
        type="KitchenScreen"
        title="Mutfak Ekranı Ayarları"
        subtitle="Sipariş görüntüleme ve yönetim ayarları"
        maxWidth={540}
        maxHeightRatio={0.85}
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readKitchenForm}
        write={mutateAsync}
        texts={{
          success: 'Mutfak ekranı ayarları kaydedildi',
          failure: 'Mutfak ekranı ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        {({ form, set, toggle }) => (
          <>
            <ScreenSwitch texts={TEXTS} isOn={form.isEnable} onChange={(isEnable) => set({ isEnable })} />
            <FramedSwitch title="Özel Akış Kullan" {...toggle('customFlowEnabled')} />
            {form.customFlowEnabled ? <KitchenStepEditor /> : null}
          </>
        )}
      </ServiceDialog>
    );
  },
);
