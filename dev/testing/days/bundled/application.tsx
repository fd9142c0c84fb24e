/*
 * Boots the whole till in a test renderer and returns a handle by which it is driven and read.
 * `startApplication` first puts the device's storage, cloud, hub, printer and payment terminal
 * behind the application's ports, then waits for the stores, signs in and only then renders. The
 * route on top of the stack picks its screen from `SCREENS`, while the providers and recoveries
 * around it stay mounted. The handle reads the stores when it is asked, so its answers are
 * current. Ports and stores are shared by the module, so a second start would take them from the
 * first till.
 */
import '@/app/startup/startupStores';
import '@/features/delivery/actions/registerPlatformSteps';
import { QueryClientProvider } from '@tanstack/react-query';
import type { AxiosAdapter } from 'axios';
import { Component, type ReactNode, useSyncExternalStore } from 'react';
import { create } from 'react-test-renderer';
import { createDeferredStoreLoader } from '@/app/startup/loadDeferredStores';
import { httpService, setHttpServiceStore } from '@/core/http/httpService';
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { nativePrinterAdapter as browserAdapter } from '@/core/native/nativePrinterAdapter.web';
import { type AlertService, setAlertService } from '@/core/ports/alertService';
import { setNotificationSoundAdapter } from '@/core/ports/notificationSound';
import { type PavoPlatformAdapter, setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import { initializeStorage, type StorageAdapter } from '@/core/ports/storageAdapter';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { loadPermissions } from '@/core/session/rights/loadPermissions';
import { watchSession } from '@/core/session/sessionEvents';
import { allStoresHydrated } from '@/core/store/persistState';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { getWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { PackageOrderScreen } from '@/features/delivery/screen/PackageOrderScreen';
import { createMenuActions } from '@/features/home/screen/menuActions';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { RefundRecovery } from '@/features/payment/terminal/RefundRecovery';
import { findOpenCharges } from '@/features/payment/terminal/sale/openCharges';
import { IntegrationProvider } from '@/features/realtime/IntegrationProvider';
import { recallTicket } from '@/features/reports/tickets/recallTicket';
import { SlipRecovery } from '@/features/sale/printing/SlipRecovery';
import { SaleScreen } from '@/features/sale/screen/SaleScreen';
import { TableListScreen } from '@/features/tables/screen/TableListScreen';
import { useTableStore } from '@/features/tables/tableStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { TicketRecovery } from '@/features/ticket/TicketRecovery';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { ScreenBoundary } from '@/ui/layout/ScreenBoundary';
import { useUiStore } from '@/ui/store/uiStore';
import { type HubConnection, hubs } from './buildHubConnection';
import { printerSocket, RouteContext, systemAlert } from './native';
import { saleScreen } from './SaleWatchers';
import { createStack } from './stack';

/** What surrounds one till. */
export interface Device {
  storage: StorageAdapter;
  cloud: AxiosAdapter;
  /**
   * Called anew for each connection that is built, so it must return a fresh one or accept being
   * started again.
   */
  connectHub: () => HubConnection;
  paymentTerminal: PavoPlatformAdapter;
  /** The settings of the payment terminal, if the till has one. */
  pavo?: Partial<PavoSettings>;
  printerSocket: typeof printerSocket;
  /** Otherwise it is a browser that finds none. */
  hasPrintService: boolean;
  alerts: AlertService;
  showSystemAlert: (text: string) => void;
  user: string;
  /**
   * Must be among the branches that are fetched for the user, and `terminalId` among the terminals
   * of that branch, or the start fails.
   */
  branchId: string;
  terminalId: string;
  onCrash: (error: unknown) => void;
}

/**
 * Follows the returned object, so whatever is added to the handle is at once known to its callers.
 */
export type Application = Awaited<ReturnType<typeof startApplication>>;

/**
 * A name that is missing here draws nothing, as `MainTabs` does, because `App` falls back to an
 * empty component.
 */
const SCREENS: Record<string, () => ReactNode> = {
  MainTabs: () => null,
  PackageOrderScreen,
  SaleScreen,
  TableListScreen,
};

/**
 * The outermost error boundary, a class because React has no hook for it. It hears of errors in
 * rendering and effects that no boundary below has caught, but not of those in event handlers or
 * promises. Nothing resets `hasFailed`, so after a crash the tree stays empty.
 */
class Guard extends Component<{ onError: (error: unknown) => void; children: ReactNode }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });
  override state = { hasFailed: false };
  override componentDidCatch(error: unknown) {
    this.props.onError(error);
  }
  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

/** Starts the till as it is after its setup: signed in, with its branch and terminal chosen. */
export async function startApplication(device: Device) {
  hubs.connect = device.connectHub;
  // Copied into the existing object, because that very object is handed out as the native module.
  // A new one would not reach those who already hold it.
  Object.assign(printerSocket, device.printerSocket);
  systemAlert.show = device.showSystemAlert;
  initializeStorage(device.storage);
  setHttpServiceStore();
  Object.assign(httpService.getClientInstance()?.defaults ?? {}, { adapter: device.cloud });
  setPavoPlatformAdapter(device.paymentTerminal);
  setPrinterPlatformAdapter(device.hasPrintService ? nativePrinterAdapter : browserAdapter);
  setAlertService(device.alerts);
  setNotificationSoundAdapter({ play: async () => undefined });
  watchSession();
  const loadDeferredStores = createDeferredStoreLoader(() => import('@/app/startup/deferredStores'));
  // Sign-in waits for the stored state, which could otherwise arrive later and replace the user,
  // branch and terminal that were just chosen.
  await allStoresHydrated();
  await signIn(device);
  await loadDeferredStores();
  // Settings that are already enabled are kept. Otherwise `device.pavo` is spread last, so it can
  // override each of the values before it, even `IsEnabled`.
  if (device.pavo && !usePavoStore.getState().pavoInfo?.IsEnabled) {
    usePavoStore.getState().setPavoInfo({
      ...defaultPavoSettings,
      IsEnabled: true,
      IsTerminalEnable: true,
      IpAddress: 'http://terminal.test:4567',
      SerialNumber: 'PAV0001',
      ...device.pavo,
    });
  }

  const stack = createStack('MainTabs');
  function App() {
    // `top` must return the same object until the stack changes, or React would see a change at
    // each check and render again. The route's key mounts a screen anew for each new entry, while
    // new params for the same entry leave it mounted.
    const route = useSyncExternalStore(stack.subscribe, stack.top);
    const Screen = SCREENS[route.name] ?? (() => null);
    return (
      <QueryClientProvider client={queryClient}>
        <IntegrationProvider />
        <TicketRecovery />
        <RefundRecovery />
        <SlipRecovery />
        <RouteContext value={stack.contextOf(route)} key={route.key}>
          <ScreenBoundary name={route.name}>
            <Screen />
          </ScreenBoundary>
        </RouteContext>
      </QueryClientProvider>
    );
  }
  const view = create(
    <Guard onError={device.onCrash}>
      <App />
    </Guard>,
  );

  return {
    stack,
    /** From the home screen. */
    openSales: createMenuActions(stack as never).onSales,
    // The host elements as plain data: one node, an array if there are several at the root, or
    // null if nothing is drawn.
    drawn: () => view.toJSON(),
    ticket: () => useTicketProductSelectionStore.getState().tktCurrentTicket,
    selectedLines: () => useTicketProductSelectionStore.getState().tktSelectedTicketItems,
    /** Whose menu is on the screen. */
    departmentId: () => useDepartmentStore.getState().deptSelectedDepartment?.id,
    products: () => useSaleStore.getState().saleProducts,
    /** The operations of the open sale screen. */
    saleActions: () => saleScreen.actions,
    /** As from the report of all bills. */
    callBack: (bill: ReportTicket) =>
      recallTicket(bill, {
        // The recall is told that the report is still on the screen, whatever the stack shows.
        isShown: () => true,
        openSale: (params) => stack.navigate('SaleScreen', params),
      }),
    // Zero while there is no amount, whether it is null, undefined or an empty text.
    typedAmount: () => Number(usePaymentCartStore.getState().ppAmount ?? 0),
    isSaleLoading: () => useSaleStore.getState().saleLoading,
    isChangingTable: () => useTableStore.getState().tblIsChangeTableMode,
    isSplitting: () => useTableStore.getState().tblIsSplitMode,
    isBusy: () => isTicketBusy() || usePavoStore.getState().pavoShowLoading,
    /** What still waits for a response or for a tap. */
    leftOver: (): string[] => [
      ...(getWritesState().splits.length ? ['split lines'] : []),
      ...(findOpenCharges().some(({ refusal }) => !refusal) ? ['a pending payment'] : []),
      ...(useUiStore.getState().uiLoading ? ['a loading screen'] : []),
    ],
  };
}

/**
 * The order is fixed by what each step needs: the branches come after the login, the terminals
 * need the branch, and the permissions need both user and branch. An error thrown here rejects
 * `startApplication` before anything is rendered.
 */
async function signIn({ user, branchId, terminalId }: Device): Promise<void> {
  const login = await useAuthCoreStore.getState().authLogin({ username: user, password: 'sifre123' });
  const setup = useBTMStore.getState();
  await setup.fetchBranches();
  // Read again, because `setup` is a snapshot from before the fetch and would still show the old
  // branches. Its actions stay usable, so they are called on it.
  const branch = useBTMStore.getState().branches.find(({ id }) => id === branchId);
  if (!login || !branch) throw new Error(`${user} cannot sign in to ${branchId}`);
  setup.selectBranchAction(branch);
  await setup.fetchTerminals(branchId);
  const terminal = useBTMStore.getState().terminals.find(({ id }) => id === terminalId);
  if (!terminal) throw new Error(`${branchId} has no ${terminalId}`);
  setup.setSelectedTerminal(terminal);
  await loadPermissions(login.user, branchId);
}
