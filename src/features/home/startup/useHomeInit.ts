import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useConfigStore } from '@/core/session/configStore';
import { reloadGrants } from '@/core/session/rights/loadPermissions';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useHomeStore } from '@/data/home/homeStore';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { runRefresh, runStartUp } from './startUp';
import { hasMenu, refetchFailed, type StartUpData, toStartUpData, useStartUpReads } from './useStartUpReads';

/** Runs the start-up once per mount, as soon as its reads have ended, and returns the page's state. */
export function useHomeInit() {
  const branchId = useSelectedBranchId();
  const userId = useAuthCoreStore((auth) => auth.authUser?.id);
  const reads = useStartUpReads(branchId);
  const latestReads = useRef(reads);
  useLayoutEffect(() => {
    latestReads.current = reads;
  });

  const hasStarted = useRef(false);
  const [isRetrying, setIsRetrying] = useState(false);
  const isReady = !isRetrying && Object.values(reads).every((read) => !read.isLoading);
  const { businessDate, integrations, paymentTypes, currencies, departments, menu } = toStartUpData(reads);

  useEffect(() => {
    if (hasStarted.current || !isReady || !branchId || !userId) return;
    hasStarted.current = true;
    void runStartUp({ businessDate, integrations, paymentTypes, currencies, departments, menu }).then(
      (succeeded) => {
        if (!succeeded) hasStarted.current = false;
      },
    );
  }, [isReady, branchId, userId, businessDate, integrations, paymentTypes, currencies, departments, menu]);

  // Must follow the effect above, whose start-up clears the page error.
  // A failed repetition is no error: the page has its data.
  const readError = [reads.businessDate, reads.integrations].find((read) => read.isLoadingError)?.error;
  useEffect(() => {
    if (!readError) return;
    const { setNativeHomePageError } = useHomeStore.getState();
    setNativeHomePageError(readError.message || 'Veri yüklenirken hata oluştu.');
    return () => setNativeHomePageError(null);
  }, [readError]);

  useEffect(followBusinessDate, []);

  const isInitialized = useHomeStore((home) => home.nativeHomeIsInitialized);
  useLaterChanges(isInitialized, { businessDate, integrations, departments, menu });

  const retryInit = useCallback(() => {
    hasStarted.current = false;
    setIsRetrying(true);
    useHomeStore.getState().resetNativeHome();
    void refetchFailed(latestReads.current).finally(() => setIsRetrying(false));
  }, []);

  const refreshAll = useCallback(async () => {
    if (await runRefresh(latestReads.current)) hasStarted.current = true;
  }, []);

  const pageError = useHomeStore((home) => home.nativeHomePageError);
  return {
    isLoading: !isReady || (!isInitialized && pageError === null),
    isInitialized,
    pageError,
    createStatus: useConfigStore((config) => config.configOnboardingStatus.createStatus),
    isEmptyMenu: useDepartmentStore((departments) => departments.deptIsEmptyMenu),
    businessDateStr: useHomeStore((home) => home.nativeHomeBusinessDateStr),
    retryInit,
    refreshAll,
  };
}

type ChangingData = Pick<StartUpData, 'businessDate' | 'integrations' | 'departments' | 'menu'>;

/** The settings pages and other tills change these after the start-up, while the home screen stays mounted. */
function useLaterChanges(
  isInitialized: boolean,
  { businessDate, integrations, departments, menu }: ChangingData,
): void {
  // Another till may have started or ended the day, or this one, and its end-of-day screen was left before the answer.
  useEffect(() => {
    if (!isInitialized || businessDate === undefined) return;
    useConfigStore.getState().setConfigInitBatch({ businessDate, createStatus: !businessDate });
  }, [isInitialized, businessDate]);

  useEffect(() => {
    if (isInitialized && integrations) useIntegrationCoreStore.getState().setIntIntegrations(integrations);
  }, [isInitialized, integrations]);

  useEffect(() => {
    const { deptSetDepartments, deptSetIsEmptyMenu } = useDepartmentStore.getState();
    if (isInitialized && departments) deptSetDepartments(departments);
    if (isInitialized && hasMenu({ menu, departments })) deptSetIsEmptyMenu(false);
  }, [isInitialized, departments, menu]);
}

/** A day started on the end-of-day screen replaces the date that the start-up found. */
const followBusinessDate = () =>
  useConfigStore.subscribe(
    (config) => config.configBusinessDate?.date,
    (date) => {
      const { nativeHomeIsInitialized, setNativeHomeBusinessDateStr } = useHomeStore.getState();
      setNativeHomeBusinessDateStr(date || null);
      // A till stays on for days. Prices and rights changed elsewhere meanwhile apply from the new day's first sale.
      if (!date || !nativeHomeIsInitialized) return;
      useDepartmentStore.getState().deptSetIsMenuOutdated(true);
      void reloadGrants();
    },
  );
