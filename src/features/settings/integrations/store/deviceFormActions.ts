/*
 * Builds the store actions for the payment device dialogs. Simple setters come from
 * `memberSetters`, which maps an action name to a member of one modal field. The cash register
 * actions change the nested settings in place inside a `set` recipe, and the resets take fresh
 * defaults. The registers have no key of their own before a serial number is typed, so they are
 * addressed by position.
 */
import { fieldMerger } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import { CLOSED_BEKO_LOG, resetAction, type SetIntegrationSettings } from './integrationSettingsFields';

/** The dialogs of the payment devices. */
export const deviceFormActions = (set: SetIntegrationSettings) => ({
  ...memberSetters(set, ['intSettings/pavo', 'IntSettingsPavo'], 'intSPavoDevicesModal', {
    setIntSettingsPavoDevices: 'allPavoDevices',
    setIntSettingsPavoSelectedDevice: ['selectedDevice', 'setSelected'],
    setIntSettingsPavoSettingsModalOpen: ['settingsModalOpen', 'setModalOpen'],
    setIntSettingsPavoOpenMenuId: ['openMenuId', 'setMenuId'],
  }),

  ...memberSetters(set, ['intSettings/pavoSettings', 'IntSettingsPavoSettings'], 'intSPavoSettingsModal', {
    setIntSettingsPavoSettingsLoading: 'loading',
    setIntSettingsPavoSettingsActiveIndex: 'activeIndex',
    setIntSettingsPavoSettingsAllDevices: ['allPavoDevices', 'setDevices'],
    setIntSettingsPavoSettingsUpdatePavo: 'updatePavo',
    setIntSettingsPavoSettingsFormValid: 'formValid',
  }),
  resetIntSettingsPavoSettingsModal: resetAction(set, 'pavoSettings/reset', 'intSPavoSettingsModal'),

  ...memberSetters(set, ['intSettings/beko', 'IntSettingsBeko'], 'intSBekoModal', {
    setIntSettingsBekoLoading: 'loading',
    setIntSettingsBekoActiveIndex: 'activeIndex',
    setIntSettingsBekoSettings: 'settings',
    setIntSettingsBekoLogModalVisible: ['logModalVisible', 'setLogVisible'],
    setIntSettingsBekoLogContent: 'logContent',
    setIntSettingsBekoLogPath: 'logPath',
    setIntSettingsBekoLogLoading: 'logLoading',
  }),
  addIntSettingsBekoTsmCashRegister: () =>
    set(
      ({ intSBekoModal: { settings } }) => {
        // A new register starts with a null id and a blank serial number, and goes last, so
        // existing positions stay valid.
        settings.tsmCashRegisters.push({ id: null, serialNumber: '' });
      },
      false,
      'intSettings/beko/addCashRegister',
    ),
  removeIntSettingsBekoTsmCashRegister: (index: number) =>
    set(
      ({ intSBekoModal: { settings } }) => {
        // Later registers move down one position after a removal, so an index held from before may
        // then point at another register. An index outside the list, such as -1, removes nothing.
        settings.tsmCashRegisters = settings.tsmCashRegisters.filter((_, at) => at !== index);
      },
      false,
      'intSettings/beko/removeCashRegister',
    ),
  updateIntSettingsBekoTsmCashRegisterSerial: (index: number, serialNumber: string) =>
    set(
      ({ intSBekoModal: { settings } }) => {
        const register = settings.tsmCashRegisters[index];
        // A position that does not exist gives undefined and is ignored.
        if (register) register.serialNumber = serialNumber;
      },
      false,
      'intSettings/beko/updateCashRegisterSerial',
    ),
  // Merges only the log members, so the typed settings and the open tab survive closing the log.
  resetIntSettingsBekoLogModal: () =>
    fieldMerger(set, 'intSettings/beko/resetLogModal', 'intSBekoModal')(CLOSED_BEKO_LOG),
  resetIntSettingsBekoModal: resetAction(set, 'beko/reset', 'intSBekoModal'),
});
