/*
 * Lists the Pavo devices of a branch and lets the user add, edit, delete, pair or reset them and
 * choose the one this till uses. The list and the selection live in the settings store, filled
 * from allIntegrations and updated by the deviceList functions after each change. A change is
 * saved first, then shown if the branch is still the same, and then reported through onSave.
 * Adding and editing happen in a second dialog, which hands its saved list to afterEdit.
 */
import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSandboxMode } from '@/core/http/demoMode';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { useBranch } from '@/core/session/facadeHooks';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import { IntegrationType } from '@/data/integrations/integrationType';
import { useUpdatePavoDevicesMutation } from '@/data/integrations/mutations/settingsMutations';
import { usePavo } from '@/features/payment/terminal/hooks/usePavo';
import { pavoService } from '@/features/payment/terminal/pavoService';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import {
  confirmAndDelete,
  deleteAction,
  editAction,
  showActionSheet,
} from '@/features/settings/shared/cardActions';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { brandOf } from '../integrationKinds';
import { type SettingsDialogProps, toSummary } from '../integrationSummary';
import { usePavoDevicesModal } from '../store/formHooks';
import {
  chooseDevice,
  leaveDevice,
  showRemainingDevices,
  showSavedDevices,
  showStoredDevices,
} from './deviceList';
import { PavoSettingsModalInner } from './PavoSettingsModal';
import { pairDevice } from './pairDevice';
import { readPavoDevices, withoutDevice } from './pavoDeviceForm';
import { TestReceipt } from './TestReceipt';
import { runImagePrintTest, runPavoTest } from './testPrints';

interface PavoDevicesModalProps extends SettingsDialogProps {
  /** No control of the dialog starts the image print test. */
  ref?: Ref<{ runImagePrintTest: () => Promise<void> }>;
}

export const PavoDevicesModalInner = whileVisible(function PavoDevicesDialog({
  allIntegrations,
  onSave,
  onClose,
  ref,
}: PavoDevicesModalProps) {
  const { allPavoDevices, selectedDevice, settingsModalOpen, setSettingsModalOpen } = usePavoDevicesModal();
  const { pavoInfo } = usePavo();
  // The demo leaves pavoInfo untouched, so the tick has to follow the selection there. Otherwise
  // it marks the terminal that payments use.
  const activeDevice = isSandboxMode() ? selectedDevice : pavoInfo;
  // Fixed for the functions of this render: when a save ends, this is still the branch in which it
  // began, whereas isSameBranch reads the current one from the store.
  const branchId = useBranch().selectedBranch?.id ?? '';
  const saveDevices = useUpdatePavoDevicesMutation().mutateAsync;
  const [editedDevice, setEditedDevice] = useState<PavoSettings>();
  const receipt = useRef<View>(null);

  // The empty dependency list is enough because receipt is one lasting ref object, and its view is
  // looked up when the test runs.
  useImperativeHandle(ref, () => ({ runImagePrintTest: () => runImagePrintTest(receipt.current) }), []);
  // A layout effect fills the store before the screen is painted, so the list of an earlier
  // opening does not flash up. It runs again whenever new records arrive and then replaces the
  // displayed list.
  useLayoutEffect(() => showStoredDevices(readPavoDevices(allIntegrations)), [allIntegrations]);
  useEffect(() => {
    pavoService.setCallbacks({
      onPaymentError: (_code, message) => getAlertService().error(message),
      onLoadingChange: () => {},
    });
    // The callbacks belong to a shared service and would otherwise outlive the dialog.
    return () => pavoService.clearCallbacks();
  }, []);

  // A save that ends after a change of branch must not make its device the new branch's terminal.
  const isSameBranch = () => (useBTMStore.getState().selectedBranch?.id ?? '') === branchId;

  // Called without a device for a new entry. Setting undefined matters then, as the device edited
  // last would otherwise still be in the form.
  const edit = (device?: PavoSettings) => {
    setEditedDevice(device);
    setSettingsModalOpen(true);
  };

  // onSave runs even after a change of branch; just the update of list and terminal is skipped.
  const afterEdit = (devices: PavoSettings[]) => {
    if (isSameBranch()) showSavedDevices(devices);
    onSave();
  };

  async function remove(device: PavoSettings) {
    // Starts from freshly read records, not from the displayed list, which may lack devices that
    // another till has saved. The order counts: a failing read or save throws before
    // showRemainingDevices, so list and active terminal stay as they were.
    const saveWithoutIt = async () => {
      const stored = (await useIntegrationsQuery.read(branchId)).map(toSummary);
      const devices = withoutDevice(readPavoDevices(stored), device);
      await saveDevices({ devices: { devices }, branchId });
      if (isSameBranch()) showRemainingDevices(devices, device);
    };
    // The caller is told to reload only when confirmAndDelete reports a deletion.
    if (await confirmAndDelete(saveWithoutIt, DELETE_TEXTS)) onSave();
  }

  function showActions(device: PavoSettings) {
    const common = [editAction(() => edit(device)), deleteAction(() => remove(device))];
    const choose = () => {
      chooseDevice(device);
      getAlertService().success(`${device.SerialNumber} cihazı seçildi.`);
    };
    // Pairing, resetting and leaving take no device as argument and work on the current choice, so
    // they are offered on the selected row alone. Any other row offers to choose it instead.
    const actions = isSame(device, selectedDevice)
      ? [
          ...common,
          { text: 'Eşleştir', run: () => pairDevice('pair') },
          { text: 'Sıfırla', run: () => pairDevice('reset') },
          { text: 'Bu Cihazı Kullanma', run: leaveDevice },
        ]
      : [{ text: 'Bu Cihazı Kullan', run: choose }, ...common];
    void showActionSheet({ title: device.SerialNumber || 'Pavo Cihaz', message: 'İşlem seçin' }, actions);
  }

  // The form gets the displayed list as well as allIntegrations. A device saved a moment ago is in
  // the former, but reaches the latter only with the next refetch, and a second addition must not
  // lose it.
  return (
    <>
      <DialogWindow
        {...brandOf(IntegrationType.Pavo)}
        title="Pavo Cihazları"
        subtitle="Cihaz ekleyin, düzenleyin veya seçili cihazı değiştirin"
        maxWidth={540}
        onClose={onClose}
        footer={
          <View style={[ns.flex1, ns.rowBetween]}>
            <Button kind="secondary" icon="Zap" text="Pavo Testi" onPress={runPavoTest} />
            <Button text="Kapat" onPress={onClose} />
          </View>
        }
      >
        <Button
          kind="secondary"
          icon="Plus"
          text="Yeni Cihaz Ekle"
          onPress={() => edit()}
          style={styles.add}
        />
        {allPavoDevices.map((device) => (
          <DeviceRow
            key={device.DeviceId || device.SerialNumber}
            device={device}
            isSelected={isSame(device, selectedDevice)}
            isActive={isSame(device, activeDevice)}
            onPress={() => showActions(device)}
          />
        ))}
        {allPavoDevices.length === 0 ? (
          <EmptyState
            icon="Wifi"
            title={'Henüz Pavo cihazı eklenmedi. "Yeni Cihaz Ekle" butonuna tıklayarak başlayın.'}
          />
        ) : null}
        <TestReceipt ref={receipt} />
      </DialogWindow>
      <PavoSettingsModalInner
        visible={settingsModalOpen}
        allIntegrations={allIntegrations}
        listedDevices={allPavoDevices}
        device={editedDevice}
        onSave={afterEdit}
        onClose={() => setSettingsModalOpen(false)}
      />
    </>
  );
});

/**
 * isSelected draws the border and the accent colour, isActive the tick. They come from different
 * stores and can differ outside the demo.
 */
interface DeviceRowProps {
  device: PavoSettings;
  isSelected: boolean;
  isActive: boolean;
  onPress: () => void;
}

/** The whole row is the menu button. */
function DeviceRow({ device, isSelected, isActive, onPress }: DeviceRowProps) {
  const tones = useTones();
  const serial = device.SerialNumber || 'Seri No Yok';
  return (
    <Card
      label={`${serial} işlemleri`}
      isSelected={isSelected}
      onPress={onPress}
      style={[ns.rowCenter, ns.gap2, ns.p3, isSelected && styles.selected]}
    >
      <Icon name="Smartphone" size={22} color={isSelected ? tones.accent : tones.secondary} />
      <View style={ns.flex1}>
        <AppText weight="semibold">{serial}</AppText>
        <AppText variant="detail">{device.IpAddress || 'IP adresi yok'}</AppText>
      </View>
      {isActive ? <Icon name="CheckCircle" size={20} color={tones.success} /> : null}
      <Icon name="MoreVertical" size={20} color={tones.secondary} />
    </Card>
  );
}

/**
 * Compares ids alone, so a device stays the same one after its address or other settings were
 * edited. Without a selection no row matches.
 */
const isSame = (device: PavoSettings, other: PavoSettings | null) =>
  other !== null && device.DeviceId === other.DeviceId;

/**
 * Stands below the component that uses it, which works because it is read when a deletion starts,
 * long after the module was evaluated.
 */
const DELETE_TEXTS = {
  title: 'Cihaz Silme',
  question: 'Bu cihazı silmek istediğinize emin misiniz?',
  confirmText: 'Sil',
  success: 'Cihaz başarıyla silindi.',
  failure: 'Cihaz silinirken bir hata oluştu.',
};

const styles = StyleSheet.create({ add: { borderStyle: 'dashed' }, selected: { borderWidth: 2 } });
