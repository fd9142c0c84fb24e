import { useBranch } from '@/core/session/facadeHooks';
import {
  useSendZopCOSTProductsMutation,
  useUpdateZopCostSettingsMutation,
} from '@/data/integrations/mutations/settingsMutations';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { useDeviceType } from '@/ui/useDeviceType';
import type { SettingsDialogProps } from '../integrationSummary';
import { useZopCOSTSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { ServiceDialog } from './ServiceDialog';
import { BranchKeyField, FramedSwitch, Note } from './serviceFields';
import { readZopcostForm } from './serviceForms';

const KEYS = [
  ['posCompanyKey', 'POS Company Key'],
  ['restaurantAppKey', 'Restaurant App Key'],
] as const;

const getSettings = () => useIntegrationSettingsStore.getState().intSZopcostModal.settings;

export const ZopCOSTSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const { isTablet } = useDeviceType();
    const { selectedBranch } = useBranch();
    const form = useZopCOSTSettingsModal();
    const { settings, setSettings } = form;
    const { mutateAsync } = useUpdateZopCostSettingsMutation();
    useIntegrationForm(allIntegrations, readZopcostForm, getSettings, setSettings);
    const change = (changes: Partial<typeof settings>) => setSettings({ ...settings, ...changes });
    return (
      <ServiceDialog
        type="ZopCOST"
        title="ZopCOST Ayarları"
        subtitle="Siparişler ve ürünler ZopCost tarafından otomatik çekilecektir"
        maxWidth={isTablet ? 600 : 520}
        maxHeightRatio={0.9}
        form={form}
        save={(forms, branchId) => mutateAsync({ settings: forms.intSZopcostModal.settings, branchId })}
        toasts={{
          success: 'ZopCOST entegrasyon ayarları başarıyla kaydedildi',
          failure: 'ZopCOST ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        <FramedSwitch
          title="ZopCOST Kullan"
          value={settings.isEnable}
          onValueChange={(isEnable) => change({ isEnable })}
        />
        <TextField
          label="API Adresi"
          placeholder="Api adresini girin..."
          keyboardType="url"
          autoCapitalize="none"
          value={settings.apiAddress}
          onChangeText={(apiAddress) => change({ apiAddress })}
        />
        {KEYS.map(([key, label]) => (
          <TextField
            key={key}
            label={label}
            placeholder={`${label} giriniz...`}
            isSecret
            canReveal={false}
            autoCapitalize="none"
            // Keeps the browser from filling in the user's sign-in password.
            autoComplete="new-password"
            value={settings[key]}
            onChangeText={(text) => change({ [key]: text })}
          />
        ))}
        <BranchKeyField label="Branch Key" branchKey={selectedBranch?.id ?? ''} />
        <Note>
          <AppText variant="detail" tone="default">
            Ürünleri göndermek için API Adresini, PosCompanyKey ve RestaurantAppKey bilgilerinizi girin.
          </AppText>
        </Note>
        <SendProductsButton />
      </ServiceDialog>
    );
  },
);

/** Uses the address and the keys as typed, saved or not. */
function SendProductsButton() {
  const { settings, sendingProducts, setSendingProducts } = useZopCOSTSettingsModal();
  const { mutateAsync } = useSendZopCOSTProductsMutation();
  const send = async () => {
    if (useIntegrationSettingsStore.getState().intSZopcostModal.sendingProducts) return;
    setSendingProducts(true);
    await runWithToast(() => mutateAsync({ settings }), {
      success: 'Tüm ürünler başarıyla ZopCOST sistemine gönderildi',
      failure: 'Ürünler gönderilirken bir hata oluştu',
    });
    setSendingProducts(false);
  };
  return (
    <Button
      kind="secondary"
      icon="Upload"
      text="Tüm Ürünleri Gönder"
      isBusy={sendingProducts}
      disabled={!(settings.apiAddress && settings.posCompanyKey && settings.restaurantAppKey)}
      onPress={send}
    />
  );
}
