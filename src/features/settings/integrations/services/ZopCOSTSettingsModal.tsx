/*
 * Shows the ZopCOST dialog with the address, two keys and the branch key, and a button that sends
 * the products. There are two separate paths out of the form: `ServiceDialog` saves the settings,
 * and `SendProductsButton` posts the products with the values as they stand in the store. Each has
 * its own mutation and its own busy state.
 */
import { useBranch } from '@/core/session/facadeHooks';
import {
  useSendZopCOSTProductsMutation,
  useUpdateZopCostSettingsMutation,
} from '@/data/integrations/mutations/settingsMutations';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { useDeviceType } from '@/ui/useDeviceType';
import { integrationForm } from '../integrationForm';
import type { SettingsDialogProps } from '../integrationSummary';
import { useZopCOSTSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { ServiceDialog } from './ServiceDialog';
import { BranchKeyField, FramedSwitch, Note } from './serviceFields';
import { readZopcostForm } from './serviceForms';

/**
 * Pairs of form field and label, from which the two secret inputs are built. `as const` keeps the
 * names as literals, so `text(key)` accepts them.
 */
const KEYS = [
  ['posCompanyKey', 'POS Company Key'],
  ['restaurantAppKey', 'Restaurant App Key'],
] as const;

/**
 * Refers to the same `intSZopcostModal` slot from which the send button reads its running mark.
 */
const settingsForm = integrationForm('intSZopcostModal');

/**
 * No `findProblems` is given, so incomplete settings can be saved; the send button alone insists
 * on the address and both keys. The keys are secret inputs without a reveal option.
 */
export const ZopCOSTSettingsModal = whileVisible(
  ({ allIntegrations, onSave, onClose }: SettingsDialogProps) => {
    const { isTablet } = useDeviceType();
    // The branch id is shown as the branch key and is not part of the form; without a branch the
    // field gets an empty string.
    const { selectedBranch } = useBranch();
    const { mutateAsync } = useUpdateZopCostSettingsMutation();
    return (
      <ServiceDialog
        type="ZopCOST"
        title="ZopCOST Ayarları"
        subtitle="Siparişler ve ürünler ZopCost tarafından otomatik çekilecektir"
        maxWidth={isTablet ? 600 : 520}
        maxHeightRatio={0.9}
        settingsForm={settingsForm}
        stored={allIntegrations}
        toForm={readZopcostForm}
        write={mutateAsync}
        texts={{
          success: 'ZopCOST entegrasyon ayarları başarıyla kaydedildi',
          failure: 'ZopCOST ayarları kaydedilirken bir hata oluştu',
        }}
        onSave={onSave}
        onClose={onClose}
      >
        {({ text, toggle }) => (
          <>
            <FramedSwitch title="ZopCOST Kullan" {...toggle('isEnable')} />
            <TextField
              label="API Adresi"
              placeholder="Api adresini girin..."
              keyboardType="url"
              autoCapitalize="none"
              {...text('apiAddress')}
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
                {...text(key)}
              />
            ))}
            <BranchKeyField label="Branch Key" branchKey={selectedBranch?.id ?? ''} />
            <Note>
              <AppText variant="detail" tone="default">
                Ürünleri göndermek için API Adresini, PosCompanyKey ve RestaurantAppKey bilgilerinizi girin.
              </AppText>
            </Note>
            <SendProductsButton />
          </>
        )}
      </ServiceDialog>
    );
  },
);

/** Uses the address and the keys as typed, saved or not. */
function SendProductsButton() {
  // Reads the live form from the store, which is why sending does not need a save first.
  const { settings, sendingProducts, setSendingProducts } = useZopCOSTSettingsModal();
  const { mutateAsync } = useSendZopCOSTProductsMutation();
  const send = async () => {
    // Asks the store directly, because `sendingProducts` from the render is still false in a
    // second press that arrives before the next render. That press finds true here and returns
    // without sending twice.
    if (useIntegrationSettingsStore.getState().intSZopcostModal.sendingProducts) return;
    // Set before the first `await`, so no other press can slip in between the check and the mark.
    setSendingProducts(true);
    // Sends just the settings, without the branch id that the saving path adds.
    await runWithToast(() => mutateAsync({ settings }), {
      success: 'Tüm ürünler başarıyla ZopCOST sistemine gönderildi',
      failure: 'Ürünler gönderilirken bir hata oluştu',
    });
    // Comes after the awaited run, so the button stays busy for the whole transfer.
    setSendingProducts(false);
  };
  // One empty value among the three is enough to disable the button: an address and a company key
  // without the app key still give a falsy result.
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
