/*
 * Gives plain snapshots of the terminal, login, branch and terminal selection stores under the
 * field names used outside them. The getters read the stores at the moment of the call and do not
 * subscribe, so a caller has to call again to see a change.
 */
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { usePavoStore } from '../pavoStore';

/**
 * Derived from the function, so a field added there appears in the type without an edit here.
 */
export type PavoState = ReturnType<typeof getPavoState>;
type PavoStoreState = ReturnType<typeof usePavoStore.getState>;

/**
 * Takes the state as an argument, so it works on any state passed in. It builds a new object each
 * time, so two results are never equal by reference even if no field has changed.
 */
export const toPavoView = (pavo: PavoStoreState) => ({
  pavoInfo: pavo.pavoInfo,
  pavoPairingStatus: pavo.pavoPairingStatus,
  pavoDevicePairingCount: pavo.pavoDevicePairingCount,
  integrationLog: pavo.pavoIntegrationLog,
  tryCount: pavo.pavoTryCount,
  pavoOrderNo: pavo.pavoOrderNo,
  pavoDeviceTransactionId: pavo.pavoDeviceTransactionId,
  pavoPingStatus: pavo.pavoPingStatus,
  pavoSyncInfo: pavo.pavoSyncInfo,
  allPavoDevices: pavo.pavoAllDevices,
  tempAllPavoDevices: pavo.pavoTempAllDevices,
  pavoPaymentTypeSelection: pavo.pavoPaymentTypeSelection,
  partialPaymentItems: pavo.pavoPartialPaymentItems,
  isLoading: pavo.pavoIsLoading,
  error: pavo.pavoError,
});

/**
 * Extends the view with further display fields. `showPavoLoading` and `isLoading` come from
 * separate store fields and can differ.
 */
export function getPavoState() {
  const pavo = usePavoStore.getState();
  return {
    ...toPavoView(pavo),
    showPavoLoading: pavo.pavoShowLoading,
    pavoLoadingInfo: pavo.pavoLoadingInfo,
    pavoPingStatusUI: pavo.pavoPingStatusUI,
    pavoConnected: pavo.pavoConnected,
  };
}

/**
 * `token` is the whole token object; the text for a request header is its `accessToken`.
 */
export function getAuthState() {
  const { authToken, authUser } = useAuthCoreStore.getState();
  return { token: authToken, user: authUser };
}

export const getBranchState = () => ({ selectedBranch: useBTMStore.getState().selectedBranch });

export const getTerminalState = () => ({ selectedTerminal: useBTMStore.getState().selectedTerminal });
