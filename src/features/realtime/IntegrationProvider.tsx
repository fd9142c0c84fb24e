/*
 * Links the eight realtime hubs to the session. Effects keyed by sign-in, branch and terminal
 * connect each hub and register what its messages do: raise alerts, refresh package orders or
 * print platform orders. The branch settings that are read here are also copied into the config
 * store. Disconnecting is separate from the component: a store subscription set up on import
 * closes all hubs at sign-out.
 */
import { useEffect } from 'react';
import { appVersion } from '@/core/native/appVersion';
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { useBranchConfigQuery } from '@/data/branches/branchSettingsQueries';
import { invalidatePackageOrders } from '@/data/invalidations';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import '@/features/platforms/yemeksepeti/registerMatcher';
import { useAutoPrintIntegrationOrders } from '@/features/printing/platformOrders/useAutoPrintIntegrationOrders';
import { isTillLocked } from '@/features/session/lock/lockScreenStore';
import { handlePlatformOrderEvent } from './handlePlatformOrderEvent';
import { credentialsSignalrService } from './hubs/credentialsSignalrService';
import { currentTableSignalrService } from './hubs/currentTableSignalrService';
import { externalSignalrService } from './hubs/externalSignalrService';
import { integrationSignalrService } from './hubs/integrationSignalrService';
import { kitchenScreenSignalrService } from './hubs/kitchenScreenSignalrService';
import { tableSignalrService } from './hubs/tableSignalrService';
import { terminalSignalrService } from './hubs/terminalSignalrService';
import { userSignalrService } from './hubs/userSignalrService';
import { useTerminalSignalr } from './useTerminalSignalr';
import { useUserSignalr } from './useUserSignalr';

/**
 * Connects the hubs for the current user, branch and terminal, and reacts to their messages. Renders nothing.
 * Unmounting (on lock, for example) removes its callbacks but leaves the connections open. Only the orders of the delivery
 * platforms are announced and printed on a locked till too.
 */
export function IntegrationProvider(): null {
  const isSignedIn = useAuthCoreStore((auth) => auth.authIsAuthenticated);
  // Signed out, branch and terminal read as absent, so the effects below return early even if the
  // store still holds a selection.
  const branchId = useBTMStore((btm) => (isSignedIn ? btm.selectedBranch?.id : undefined));
  const terminal = useBTMStore((btm) => (isSignedIn ? btm.selectedTerminal : null));
  // Effects that depend on the id do not run again when the store replaces the terminal object
  // with one of the same id.
  const terminalId = terminal?.id;
  const { triggerAutoPrint } = useAutoPrintIntegrationOrders();

  useEffect(() => {
    if (!terminal) return;
    void useIntegrationCoreStore.getState().fetchIntIntegrations();
  }, [terminal]);

  // The sale screen shares this read. The table plan takes its colours from the store, new orders their sound.
  const branchSettings = useBranchConfigQuery(branchId).data;
  useEffect(() => {
    // Until the query has data, the store keeps the settings it had.
    if (!branchSettings) return;
    const { setConfigBranchSettings, setConfigOnboardingStatus } = useConfigStore.getState();
    setConfigBranchSettings(branchSettings);
    setConfigOnboardingStatus({ isCompleted: branchSettings.isOnboardingCompleted });
  }, [branchSettings]);

  // The table plan registers this hub's callbacks itself.
  useEffect(() => {
    if (branchId) void tableSignalrService.initialize(branchId);
  }, [branchId]);

  useEffect(() => {
    if (!branchId || !terminalId) return;
    void terminalSignalrService.initialize(branchId);
    // The service is told which terminal is in use here, so it is updated on a change of terminal
    // as well as of branch.
    terminalSignalrService.setSelectedTerminalId(terminalId);
  }, [branchId, terminalId]);
  useTerminalSignalr();

  useEffect(() => {
    if (!isSignedIn) return;
    void credentialsSignalrService.initialize(appVersion);
    credentialsSignalrService.setCallbacks({
      onVersionUpdate: (version) =>
        getAlertService().info(
          `Yeni bir uygulama güncellemesi mevcut (v${version}). Lütfen uygulamayı güncelleyin.`,
        ),
    });
    // Clears the callbacks only; the connection stays open for the next mount.
    return () => credentialsSignalrService.clearCallbacks();
  }, [isSignedIn]);

  useUserSignalr(branchId);

  useEffect(() => {
    if (!branchId) return;
    void externalSignalrService.initialize(branchId);
    externalSignalrService.setCallbacks({
      onOrderReceived: (order) => {
        getAlertService().info(`Yeni sipariş: ${order.customerName || 'Müşteri'}`);
        // The alert alone would leave lists of package orders out of date, so their cached data is
        // invalidated too.
        invalidatePackageOrders();
      },
    });
    return () => externalSignalrService.clearCallbacks();
  }, [branchId]);

  // This hub is initialised with the terminal id, unlike the hubs that take the branch, and is
  // given the branch separately beforehand. A change of either runs the effect again and replaces
  // the callback.
  useEffect(() => {
    if (!terminalId) return;
    if (branchId) integrationSignalrService.setBranchId(branchId);
    void integrationSignalrService.initialize(terminalId);
    integrationSignalrService.setCallbacks({
      onBackendIntegrationEvent: (event) => handlePlatformOrderEvent(event, triggerAutoPrint),
    });
    // The lock is read when the cleanup runs, not when the effect starts. On a locked till the
    // last callback stays registered, so platform orders are still announced and printed; after
    // unlocking, the new mount sets its own.
    return () => (isTillLocked() ? undefined : integrationSignalrService.clearCallbacks());
  }, [terminalId, branchId, triggerAutoPrint]);

  useEffect(() => {
    if (!branchId) return;
    // No callbacks are registered for these two here; the provider connects them and clears
    // whatever callbacks they hold when the branch changes or it unmounts.
    const hubs = [currentTableSignalrService, kitchenScreenSignalrService];
    for (const hub of hubs) void hub.initialize(branchId);
    return () => {
      for (const hub of hubs) hub.clearCallbacks();
    };
  }, [branchId]);

  return null;
}

// Not an effect: signing out unmounts the provider before the session ends, and so does the lock screen.
useAuthCoreStore.subscribe(
  (auth) => auth.authIsAuthenticated,
  (isSignedIn) => {
    // The listener runs when the selected value changes, so signing in also reaches it and is
    // ignored.
    if (!isSignedIn) disconnectHubs();
  },
);

function disconnectHubs(): void {
  for (const hub of [
    tableSignalrService,
    terminalSignalrService,
    credentialsSignalrService,
    userSignalrService,
    externalSignalrService,
    integrationSignalrService,
    currentTableSignalrService,
    kitchenScreenSignalrService,
  ]) {
    // The calls are not awaited, so one slow hub does not hold up closing the others.
    void hub.disconnect();
  }
}
