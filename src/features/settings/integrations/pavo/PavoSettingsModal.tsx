import { useEffectEvent, useLayoutEffect, useMemo, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdatePavoDevicesMutation } from '@/data/integrations/mutations/settingsMutations';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { whileVisible } from '@/features/settings/shared/FormDialog';
import { TabbedFormDialog } from '@/features/settings/shared/TabbedFormDialog';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { brandOf } from '../integrationKinds';
import type { SettingsDialogProps } from '../integrationSummary';
import { usePavoSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationForm } from '../useIntegrationForm';
import { useIntegrationSave } from '../useIntegrationSave';
import {
  createDevice,
  findDevice,
  findMobileConflict,
  isComplete,
  isSerialTaken,
  readPavoDevices,
  toCardReadTimeout,
  toSavedDevice,
  withDevice,
} from './pavoDeviceForm';

interface PavoSettingsModalProps extends Omit<SettingsDialogProps, 'onSave'> {
  /** The record to edit. Without it the dialog starts a new one. */
  device?: PavoSettings;
  /** Replaces the list in `allIntegrations`, which lags behind a save until it is refetched. */
  listedDevices?: PavoSettings[];
  onSave: (devices: PavoSettings[]) => void;
}

const TABS = ['Ayarlar', 'Gelişmiş Ayarlar'];

const SWITCHES = [
  ['IsEnabled', 'Pavo Kullan', 'Ödeme cihazını aktifleştir'],
  ['IsWebEnable', 'Site Üzerinden Kullan', 'Web arayüzü üzerinden ödeme al'],
  ['IsTerminalEnable', 'Mobil Uygulama Üzerinden Kullan', 'Mobil uygulama ile ödeme al'],
  ['SendETicket', 'E-Fatura Gönder', 'Otomatik e-fatura gönderimi'],
  ['SkipAmountCash', 'Nakitte Tutarı Atla', 'Nakit ödemelerde tutarı atla'],
  ['ShowCreditCardMenu', 'Kredi Kartı Menüsünü Göster', 'Kredi kartı seçeneklerini göster'],
  [
    'TryAgainOnPaymentFailure',
    'Ödeme Başarısız Olunca Tekrar Dene',
    'Başarısız ödemelerde otomatik yeniden dene',
  ],
  ['IsPartial', 'Cihaz Üzerinden Parçalı Ödeme', 'Parçalı ödeme özelliğini etkinleştir'],
] as const;

const TEXT_FIELDS = [
  ['SerialNumber', { label: 'Seri Numarası *', placeholder: 'Cihaz seri numarasını girin', maxLength: 15 }],
  [
    'IpAddress',
    {
      label: 'Cihaz Adresi *',
      placeholder: 'Örn: 192.168.1.100',
      maxLength: 27,
      autoCapitalize: 'none',
      keyboardType: 'url',
    },
  ],
  [
    'PackageName',
    { label: 'Paket Adı *', placeholder: 'Paket adını girin', maxLength: 50, autoCapitalize: 'none' },
  ],
] as const;

const toForm = (device: PavoSettings) => device;
const getForm = () => useIntegrationSettingsStore.getState().intSPavoSettingsModal.updatePavo;

export const PavoSettingsModalInner = whileVisible(function PavoSettingsDialog({
  allIntegrations,
  device,
  listedDevices: givenDevices,
  onSave,
  onClose,
}: PavoSettingsModalProps) {
  const listedDevices = useMemo(
    () => givenDevices ?? readPavoDevices(allIntegrations),
    [givenDevices, allIntegrations],
  );
  const form = usePavoSettingsModal();
  const saveAndClose = useIntegrationSave(form.setLoading);
  const saveDevices = useUpdatePavoDevicesMutation().mutateAsync;

  const [newDevice] = useState(createDevice);
  const stored = device ? findDevice(listedDevices, device) : newDevice;
  useIntegrationForm(stored, toForm, getForm, form.setUpdatePavo);
  const open = useEffectEvent(() => {
    form.setActiveIndex(0);
    form.setFormValid(true);
  });
  useLayoutEffect(() => open(), []);
  const { setAllPavoDevices } = form;
  useLayoutEffect(() => setAllPavoDevices(listedDevices), [listedDevices, setAllPavoDevices]);

  async function save() {
    const edited = toSavedDevice(form.updatePavo);
    form.setUpdatePavo(edited);
    if (!isComplete(edited)) {
      form.setFormValid(false);
      form.setActiveIndex(TABS.indexOf('Gelişmiş Ayarlar'));
      return getAlertService().warning('Lütfen tüm zorunlu alanları doldurun.');
    }
    if (isSerialTaken(listedDevices, edited)) {
      return getAlertService().warning('Bu seri numarası başka bir cihazda kullanılıyor.');
    }
    const devices = withDevice(listedDevices, edited);
    return saveAndClose({
      write: (branchId) => saveDevices({ devices: { devices }, branchId }),
      texts: {
        success: 'PAVO entegrasyon ayarları başarıyla kaydedildi.',
        failure: 'PAVO ayarları kaydedilirken bir hata oluştu.',
      },
      onSave: () => onSave(devices),
      onClose,
    });
  }

  return (
    <TabbedFormDialog
      {...brandOf(IntegrationType.Pavo)}
      title="PAVO Entegrasyon Ayarları"
      subtitle="Cihaz yapılandırma ve ödeme ayarları"
      maxWidth={540}
      heightRatio={0.85}
      tabs={TABS}
      activeTab={form.activeIndex}
      onTabPress={form.setActiveIndex}
      confirmIcon="Save"
      busyText="Kaydet"
      isBusy={form.loading}
      cancelsWhileBusy
      onSave={save}
      onHide={onClose}
    >
      {form.activeIndex === 0 ? <DeviceSwitches /> : <DeviceFields />}
    </TabbedFormDialog>
  );
});

function DeviceSwitches() {
  const { updatePavo: device, allPavoDevices, setUpdatePavo } = usePavoSettingsModal();
  const change = (field: keyof PavoSettings, isOn: boolean) => {
    const conflict = field === 'IsTerminalEnable' && isOn && findMobileConflict(allPavoDevices, device);
    if (conflict) getAlertService().warning(conflict);
    else setUpdatePavo({ ...device, [field]: isOn });
  };
  return SWITCHES.map(([field, title, text]) => (
    <SwitchRow
      key={field}
      title={title}
      text={text}
      value={Boolean(device[field])}
      onValueChange={(isOn) => change(field, isOn)}
    />
  ));
}

function DeviceFields() {
  const { updatePavo: device, formValid, setUpdatePavo } = usePavoSettingsModal();
  return (
    <>
      {TEXT_FIELDS.map(([field, input]) => (
        <TextField
          key={field}
          {...input}
          autoCorrect={false}
          value={device[field] ?? ''}
          error={!formValid && !device[field]}
          onChangeText={(text) => setUpdatePavo({ ...device, [field]: text })}
        />
      ))}
      <NumberField
        label="Kart Okuma Süresi (saniye) *"
        placeholder="Süre girin"
        hidesZero
        number={device.CardReadTimeout}
        toNumber={toCardReadTimeout}
        error={!formValid && !device.CardReadTimeout}
        onChangeNumber={(CardReadTimeout) => setUpdatePavo({ ...device, CardReadTimeout })}
      />
    </>
  );
}
