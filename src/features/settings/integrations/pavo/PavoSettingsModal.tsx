/*
 * Edits the settings of one payment terminal in a dialog with two tabs, switches on the first and
 * typed fields on the second. The form values live in the integration settings store, which
 * `deviceForm` adapts for `RecordDialog`, and both tabs read and change them through the
 * `FormFields` they are given. The device list serves three purposes: finding the record to edit,
 * checking for clashes with other devices, and forming the list to write. A save merges the edited
 * device into that list, writes the whole list for the branch and then hands the same list to
 * `onSave`.
 */
import { useLayoutEffect, useMemo, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdatePavoDevicesMutation } from '@/data/integrations/mutations/settingsMutations';
import { queryKeys } from '@/data/queryKeys';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { type DialogForm, dialogForm } from '@/features/settings/shared/dialogForm';
import { type FormFields, firstProblem } from '@/features/settings/shared/formFields';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { brandOf } from '../integrationKinds';
import type { SettingsDialogProps } from '../integrationSummary';
import { usePavoSettingsModal } from '../store/formHooks';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { useIntegrationSave } from '../useIntegrationSave';
import {
  createDevice,
  findDevice,
  findDeviceProblems,
  findMobileConflict,
  readPavoDevices,
  toCardReadTimeout,
  toSavedDevice,
  withDevice,
} from './pavoDeviceForm';

/**
 * `onSave` is left out of the shared props because it is declared again below with the device list
 * as its argument.
 */
interface PavoSettingsModalProps extends Omit<SettingsDialogProps, 'onSave'> {
  /** The record to edit. Without it the dialog starts a new one. */
  device?: PavoSettings;
  /** Replaces the list in `allIntegrations`, which lags behind a save until it is refetched. */
  listedDevices?: PavoSettings[];
  /**
   * Gets the complete list as it was written, not just the edited device.
   */
  onSave: (devices: PavoSettings[]) => void;
}

const TABS = ['Ayarlar', 'Gelişmiş Ayarlar'];
/**
 * Index into `TABS`. `tabOf` returns it for any member, which works because `findDeviceProblems`
 * reports on the serial number, address, package name and read timeout alone, and their inputs are
 * all on this tab. A check on a switch would need another answer from `tabOf`.
 */
const FIELDS_TAB = 1;

/**
 * Setting name, title and description, in display order. `as const` keeps the names as literal
 * types, so `device[field]` is checked against `PavoSettings`.
 */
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

/**
 * Setting name and the props spread into its `TextField`. Numbers don't belong here, since the
 * field stores the typed text as it is; the read timeout therefore has its own `NumberField`.
 */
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

const store = useIntegrationSettingsStore.getState;
/**
 * The spread comes first so that the `reset` and `mark` below replace the members of the same name
 * from `dialogForm`.
 */
const deviceForm: DialogForm<PavoSettings> = {
  ...dialogForm(useIntegrationSettingsStore, (state) => state.intSPavoSettingsModal.updatePavo),
  reset: () => {
    // A member that only another device has must not stay.
    store().setIntSettingsPavoSettingsUpdatePavo(createDevice());
    // The tab index is kept in the store and outlives the dialog, so it has to go back to the
    // first tab here.
    store().setIntSettingsPavoSettingsActiveIndex(0);
    deviceForm.mark({});
  },
  // The store keeps a single valid flag, not the individual problems.
  mark: (problems) => store().setIntSettingsPavoSettingsFormValid(!firstProblem(problems)),
};
const toForm = (device: PavoSettings) => device;

export const PavoSettingsModalInner = whileVisible(function PavoSettingsDialog({
  allIntegrations,
  device,
  listedDevices: givenDevices,
  onSave,
  onClose,
}: PavoSettingsModalProps) {
  // `??` lets an empty `listedDevices` win, so a list whose last device was just deleted does not
  // bring back the older entries from `allIntegrations`.
  const listedDevices = useMemo(
    () => givenDevices ?? readPavoDevices(allIntegrations),
    [givenDevices, allIntegrations],
  );
  const { loading, activeIndex, setLoading, setActiveIndex, setAllPavoDevices } = usePavoSettingsModal();
  const saveAndReport = useIntegrationSave(setLoading);
  const saveDevices = useUpdatePavoDevicesMutation().mutateAsync;
  // The initializer runs once per mount. Calling `createDevice` during render would give the new
  // device another `DeviceId` each time and change the record under the form.
  const [newDevice] = useState(createDevice);
  // Copies the list to the store before the browser or device paints, and again whenever the list
  // changes.
  useLayoutEffect(() => setAllPavoDevices(listedDevices), [listedDevices, setAllPavoDevices]);

  // With devices A and B listed, editing B writes A and the new B, while a new device C writes A,
  // B and C. The entry passes through `toSavedDevice` first, so `IsWebEnable` may be turned on
  // although the user left it off.
  const save = (entered: PavoSettings) => {
    const devices = withDevice(listedDevices, toSavedDevice(entered));
    return saveAndReport({
      write: (branchId) => saveDevices({ devices: { devices }, branchId }),
      texts: {
        success: 'PAVO entegrasyon ayarları başarıyla kaydedildi.',
        failure: 'PAVO ayarları kaydedilirken bir hata oluştu.',
      },
      onSave: () => onSave(devices),
    });
  };
  // An existing device is looked up by `DeviceId` in the current list, so the form starts from the
  // list's entry and not from the possibly older `device` prop. If the list no longer has that id,
  // the record is undefined.
  return (
    <RecordDialog
      {...brandOf(IntegrationType.Pavo)}
      title="PAVO Entegrasyon Ayarları"
      subtitle="Cihaz yapılandırma ve ödeme ayarları"
      maxWidth={540}
      heightRatio={0.85}
      tabs={{ titles: TABS, activeTab: activeIndex, onOpen: setActiveIndex, tabOf: () => FIELDS_TAB }}
      confirmIcon="Save"
      busyText="Kaydet"
      dialogForm={deviceForm}
      record={device ? findDevice(listedDevices, device) : newDevice}
      toForm={toForm}
      queryKeys={[queryKeys.integrations()]}
      findProblems={(entered) => findDeviceProblems(entered, listedDevices)}
      isSaving={loading}
      onSave={save}
      onHide={onClose}
    >
      {(fields) =>
        activeIndex === FIELDS_TAB ? (
          <DeviceFields {...fields} />
        ) : (
          <DeviceSwitches {...fields} devices={listedDevices} />
        )
      }
    </RecordDialog>
  );
});

function DeviceSwitches({
  form: device,
  set,
  devices,
}: FormFields<PavoSettings> & { devices: PavoSettings[] }) {
  // Turning on `IsTerminalEnable` is the one change that can be refused. On a conflict the warning
  // appears and the form keeps its value, so the switch stays off; turning it off needs no check.
  const change = (field: keyof PavoSettings, isOn: boolean) => {
    const conflict = field === 'IsTerminalEnable' && isOn && findMobileConflict(devices, device);
    if (conflict) getAlertService().warning(conflict);
    else set({ [field]: isOn });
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

/**
 * Absent text is shown as an empty string to keep the inputs controlled. A timeout of 0 is hidden
 * by `hidesZero` and counts as not filled in for `findDeviceProblems`.
 */
const DeviceFields = ({ form: device, set, isWrong }: FormFields<PavoSettings>) => (
  <>
    {TEXT_FIELDS.map(([field, input]) => (
      <TextField
        key={field}
        {...input}
        autoCorrect={false}
        value={device[field] ?? ''}
        error={isWrong(field)}
        onChangeText={(text) => set({ [field]: text })}
      />
    ))}
    <NumberField
      label="Kart Okuma Süresi (saniye) *"
      placeholder="Süre girin"
      hidesZero
      number={device.CardReadTimeout}
      toNumber={toCardReadTimeout}
      error={isWrong('CardReadTimeout')}
      onChangeNumber={(CardReadTimeout) => set({ CardReadTimeout })}
    />
  </>
);
