/*
 * Holds the state around card payments on a terminal: which terminal is active, the sale in
 * progress and the results of cloud requests. The fields form two groups, and membership in a
 * group decides whether a field survives a restart. Three factories add the actions for devices,
 * for the sale and for the cloud, and they share one state through the same set function. Cloud
 * actions pass through a common request wrapper, except for saving a log, and write their results
 * back into the fields that the other actions edit.
 */
import { CONNECTION_ERROR, type HttpResult } from '@/core/http/httpTypes';
import { RejectedResponseError, requestAction } from '@/core/http/requestAction';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldMerger, fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { registerCriticalStore } from '@/core/store/hydration';
import { newGuid } from '@/core/utils/text';
import { pavoCloud } from '@/data/integrations/providers/pavoCloud';
import {
  defaultPavoSyncInfo,
  defaultPingStatus,
  type IntegrationLog,
  type PartialPaymentItem,
  type PavoLoadingInfo,
  type PavoPaymentOption,
  type PavoPaymentTypeSelection,
  type PavoPendingPayment,
  type PavoPingStatusUI,
  type PavoSettings,
  type PavoSyncInfo,
} from './pavoTypes';

/**
 * Fields here are written to storage, because only the keys of NOT_PERSISTED are excluded. A
 * change of shape therefore also meets records that were stored earlier.
 */
const KEPT = {
  /** The payment terminal this till uses. */
  pavoInfo: null as PavoSettings | null,
  pavoPairingStatus: false,
  /** The sequence number of the next terminal request. */
  pavoDevicePairingCount: 1,
  pavoAllDevices: [] as PavoSettings[],
  /** Persisted, so a payment completed during a restart can be recovered. */
  pavoPendingPayment: null as PavoPendingPayment | null,
};

const NO_SELECTION: PavoPaymentTypeSelection = {
  isVisible: false,
  paymentTypes: [],
  ticketId: '',
  methodId: 0,
};

const HIDDEN_PING_STATUS: PavoPingStatusUI = {
  showModal: false,
  isReachable: false,
  responseTime: 0,
  message: '',
  messageType: 'warning',
};

/**
 * The keys of this object become excludedFields, so a field added here stays in memory only. The
 * integration log belongs here because it can hold a jwtToken.
 */
const NOT_PERSISTED = {
  pavoIntegrationLog: null as IntegrationLog | null,
  pavoTryCount: 0,
  pavoOrderNo: '',
  pavoDeviceTransactionId: '',
  pavoPingStatus: defaultPingStatus,
  pavoSyncInfo: defaultPavoSyncInfo,
  pavoTempAllDevices: [] as PavoSettings[],
  pavoPaymentTypeSelection: NO_SELECTION,
  pavoPartialPaymentItems: [] as PartialPaymentItem[],
  pavoShowLoading: false,
  pavoLoadingInfo: null as PavoLoadingInfo | null,
  pavoPingStatusUI: HIDDEN_PING_STATUS,
  pavoConnected: false,
  pavoIsLoading: false,
  pavoError: null as string | null,
};

/**
 * Serves as initial state, as the source of the PavoFields type and as the target of
 * pavoClearState. Clearing thus also covers the persisted fields: the pending payment becomes null
 * and the counter returns to 1.
 */
const EMPTY = { ...KEPT, ...NOT_PERSISTED };
type PavoFields = typeof EMPTY;

export const createPavoSlice = (set: StoreSet<PavoFields>) => ({
  ...EMPTY,
  ...deviceActions(set),
  ...saleActions(set),
  ...cloudActions(set),
  pavoClearState: fieldReset(set, 'pavo/clearState', EMPTY),
});

/** Not cleared on sign-out or on a branch change. */
export const usePavoStore = createZopStore('Pavo', createPavoSlice, {
  persistKey: 'zuvori-pavo',
  excludedFields: Object.keys(NOT_PERSISTED),
  storedShapes: { pavoInfo: {}, pavoAllDevices: [{}], pavoPendingPayment: {} },
});
registerCriticalStore(usePavoStore.persist, 'Pavo');

function deviceActions(set: StoreSet<PavoFields>) {
  // The updater edits the state it receives in place and returns nothing. The false asks for a
  // merge instead of a replacement of the state, and the label names the action.
  const change = (label: string, update: (pavo: PavoFields) => void) => set(update, false, `pavo/${label}`);

  return {
    ...fieldSetters(set, 'pavo', {
      setPavoInfo: ['pavoInfo', 'setPavoInfo'],
      setPavoPairingStatus: ['pavoPairingStatus', 'setPavoPairingStatus'],
      setPavoDevicePairingCount: ['pavoDevicePairingCount', 'setPavoDevicePairingCount'],
      setPavoAllDevices: 'pavoAllDevices',
      setPavoTempAllDevices: 'pavoTempAllDevices',
      setPavoPingStatusValue: ['pavoPingStatus', 'setPavoPingStatus'],
      setPavoConnected: 'pavoConnected',
    }),
    pavoIncrementPairingCount: () =>
      change('incrementPairingCount', (pavo) => {
        pavo.pavoDevicePairingCount += 1;
      }),
    pavoResetPairingCount: fieldReset(set, 'pavo/resetPairingCount', { pavoDevicePairingCount: 1 }),
    updatePavoPingStatusValue: fieldMerger(set, 'pavo/updatePavoPingStatus', 'pavoPingStatus'),
    // Appends without looking for the same serial number, so an existing entry stays beside the
    // new one. The void drops the new length that push returns, leaving the updater without a
    // result.
    pavoAddDevice: (device: PavoSettings) =>
      change('addDevice', (pavo) => void pavo.pavoAllDevices.push(device)),
    // Merges the given fields into the first entry with this serial number and does nothing if
    // there is none. Only the list changes; pavoInfo is set separately.
    pavoUpdateDevice: (serialNumber: string, part: Partial<PavoSettings>) =>
      change('updateDevice', ({ pavoAllDevices }) => {
        const device = pavoAllDevices.find(({ SerialNumber }) => SerialNumber === serialNumber);
        if (device) Object.assign(device, part);
      }),
    // Removes every entry with this serial number. The active terminal in pavoInfo stays as it is,
    // even if it is the one removed.
    pavoRemoveDevice: (serialNumber: string) =>
      change('removeDevice', (pavo) => {
        pavo.pavoAllDevices = pavo.pavoAllDevices.filter(({ SerialNumber }) => SerialNumber !== serialNumber);
      }),
  };
}

function saleActions(set: StoreSet<PavoFields>) {
  const change = (label: string, update: (pavo: PavoFields) => void) => set(update, false, `pavo/${label}`);

  return {
    ...fieldSetters(set, 'pavo', {
      setPavoIntegrationLog: 'pavoIntegrationLog',
      setPavoTryCount: 'pavoTryCount',
      setPavoDeviceTransactionId: ['pavoDeviceTransactionId', 'setPavoDeviceTransactionId'],
      setPavoSyncInfoValue: ['pavoSyncInfo', 'setPavoSyncInfo'],
      setPavoPartialPaymentItems: 'pavoPartialPaymentItems',
      setPavoShowLoading: 'pavoShowLoading',
      setPavoLoadingInfoValue: ['pavoLoadingInfo', 'setLoadingInfo'],
      setPavoPingStatusUI: 'pavoPingStatusUI',
      setPavoPendingPayment: 'pavoPendingPayment',
    }),
    clearPavoPendingPayment: fieldReset(set, 'pavo/clearPendingPayment', { pavoPendingPayment: null }),
    pavoIncrementTryCount: () =>
      change('incrementTryCount', (pavo) => {
        pavo.pavoTryCount += 1;
      }),
    pavoResetTryCount: fieldReset(set, 'pavo/resetTryCount', { pavoTryCount: 0 }),
    /** Generates an order number when none is given. */
    setPavoOrderNo: (orderNo?: string | null) =>
      set({ pavoOrderNo: orderNo || newGuid() }, false, 'pavo/setPavoOrderNo'),
    pavoResetOrderNo: fieldReset(set, 'pavo/resetPavoOrderNo', { pavoOrderNo: '' }),
    pavoClearSyncInfo: fieldReset(set, 'pavo/clearSyncInfo', { pavoSyncInfo: defaultPavoSyncInfo }),
    // Replaces the whole selection at once, so nothing from an earlier ticket remains. Hiding it
    // puts NO_SELECTION back.
    pavoShowPaymentTypeSelection: (paymentTypes: PavoPaymentOption[], ticketId: string, methodId: number) =>
      set(
        { pavoPaymentTypeSelection: { isVisible: true, paymentTypes, ticketId, methodId } },
        false,
        'pavo/showPaymentTypeSelection',
      ),
    pavoHidePaymentTypeSelection: fieldReset(set, 'pavo/hidePaymentTypeSelection', {
      pavoPaymentTypeSelection: NO_SELECTION,
    }),
    pavoAddPartialPaymentItem: (item: PartialPaymentItem) =>
      change('addPartialPaymentItem', (pavo) => void pavo.pavoPartialPaymentItems.push(item)),
    pavoClearPartialPaymentItems: fieldReset(set, 'pavo/clearPartialPaymentItems', {
      pavoPartialPaymentItems: [],
    }),
    updatePavoPingStatusUI: fieldMerger(set, 'pavo/updatePingStatusUI', 'pavoPingStatusUI'),
    pavoClearError: fieldReset(set, 'pavo/clearError', { pavoError: null }),
  };
}

function cloudActions(set: StoreSet<PavoFields>) {
  // Binds the loading and error fields that the cloud actions share. "read" turns the response
  // into the action's result and may throw to reject it; "store" then turns that result and the
  // current state into the fields to change. After a failure the caller gets null, pavoError holds
  // the text and the other data stays.
  const ask = <Output>(
    label: string,
    refused: string,
    send: () => Promise<HttpResult>,
    read: (response: unknown) => Output,
    store: (response: Output, pavo: PavoFields) => Partial<PavoFields>,
  ) =>
    requestAction(set, {
      label: `pavo/${label}`,
      loading: 'pavoIsLoading',
      error: 'pavoError',
      refused,
      send,
      read,
      store,
    });

  return {
    pavoFetchSettings: () =>
      ask('fetchSettings', 'Pavo ayarları alınamadı', pavoCloud.getDevices, readDevices, (devices, pavo) => {
        const enabled = devices.filter(({ IsEnabled }) => IsEnabled);
        // Searched among the enabled devices only, so an active terminal that was disabled in the
        // cloud is not found and gives way to another. The match yields the new record, which
        // brings in a changed address or serial number.
        const active = enabled.find((device) => keyOf(device) === keyOf(pavo.pavoInfo));
        // A till without a terminal has left those that it knows.
        const left = pavo.pavoInfo ? [] : pavo.pavoAllDevices.filter(({ IsEnabled }) => IsEnabled).map(keyOf);
        // With no active terminal, known list [A] and response [A, B], "left" is ['A'] and B is
        // chosen; a response of just [A] chooses none. While a terminal is active, "left" is
        // empty, so if that one is disabled the first enabled device takes over.
        const pavoInfo = active ?? enabled.find((device) => !left.includes(keyOf(device)));
        // The list is replaced even by an empty one. Without a choice the spread adds nothing, so
        // pavoInfo and the pairing status keep their values.
        return { pavoAllDevices: devices, ...(pavoInfo && { pavoInfo, pavoPairingStatus: true }) };
      }),
    // The record that the cloud returns takes precedence; a response without data falls back to
    // the settings that were sent. The result becomes the active terminal as well as an entry of
    // the list.
    pavoSaveSettings: (settings: PavoSettings) =>
      ask(
        'saveSettings',
        'Pavo ayarları kaydedilemedi',
        () => pavoCloud.saveDevice(settings),
        (response) => dataOf<PavoSettings>(response) ?? settings,
        (saved, { pavoAllDevices }) => ({
          pavoInfo: saved,
          pavoAllDevices: withDevice(pavoAllDevices, saved),
        }),
      ),
    pavoSyncInfoRequest: async ({ ticketId, number }: PavoSyncInfo): Promise<boolean> => {
      // Copies just the two known fields, so extra properties on the argument are neither sent nor
      // stored. The store receives this object only after the request succeeds.
      const pavoSyncInfo = { ticketId, number };
      const sent = await ask(
        'syncInfo',
        'Pavo senkronizasyonu başarısız',
        () => pavoCloud.sendSyncInfo(pavoSyncInfo),
        () => true,
        () => ({ pavoSyncInfo }),
      );
      // A failed request yields null, which becomes false here; the reason is then in pavoError.
      return sent === true;
    },
    // Bypasses the shared wrapper, so this action itself sets neither pavoIsLoading nor pavoError.
    // An unsuccessful save shows only in the null result, and the previous log stays in the state.
    pavoSaveIntegrationLog: async (log: IntegrationLog): Promise<IntegrationLog | null> => {
      const { success } = await pavoCloud.saveLog(log);
      if (!success) return null;
      set({ pavoIntegrationLog: log }, false, 'pavo/saveIntegrationLogFulfilled');
      return log;
    },
  };
}

/** The serial number may be corrected in the back office. */
const keyOf = (device: PavoSettings | null) => device?.DeviceId || device?.SerialNumber;

/**
 * The cast checks nothing. A null response or one without data gives undefined and "data: null"
 * gives null, so callers use ?? to cover both.
 */
const dataOf = <Data>(response: unknown) => (response as { data?: Data | null } | null)?.data;

function readDevices(response: unknown): PavoSettings[] {
  // Accepts both { data: [...] } and a bare array.
  const devices = dataOf<PavoSettings[]>(response) ?? response;
  // Throwing keeps a malformed response apart from an empty list, which is valid and would replace
  // the known terminals.
  if (!Array.isArray(devices)) throw new RejectedResponseError(CONNECTION_ERROR);
  return devices;
}

/**
 * Returns a new array and keeps the order. For [A, B], saving A gives [saved A, B], while saving C
 * gives [A, B, C]. Entries are matched by serial number, not by keyOf.
 */
function withDevice(devices: PavoSettings[], saved: PavoSettings): PavoSettings[] {
  const at = devices.findIndex(({ SerialNumber }) => SerialNumber === saved.SerialNumber);
  return at < 0 ? [...devices, saved] : devices.map((device, index) => (index === at ? saved : device));
}
