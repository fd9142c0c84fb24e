/*
 * Collects what the home layouts need from the stores, queries and start-up into one props object.
 * State is read through hooks, so a change in it renders the screen again with new values, while
 * the handlers come from a module constant or a memo and stay the same. Rights are turned into
 * flags here, and the notices and their count are derived from the business date and the clock.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { ButtonRole } from '@/core/session/rights/permissions';
import { useRestaurantSettingsQuery } from '@/data/branches/restaurantSettingsQueries';
import { useHomeStore } from '@/data/home/homeStore';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useRoleControl } from '@/features/session/useRoleControl';
import { useNativeTheme } from '@/ui/theme/useNativeTheme';
import { loginToIletmen } from '../links/iletmenLogin';
import { isEndOfDayDue, shouldShowYearlySummaryButton } from '../notices';
import { useHomeInit } from '../startup/useHomeInit';
import { homeDialogActions as dialogs, useHomeModals } from '../store/facadeHooks';
import { useReleaseNotesStore } from '../store/releaseNotesStore';
import type { HomeViewProps } from '../views/homeViewProps';
import { loadWeather, useWeather } from '../weather/useWeather';
import { createMenuActions } from './menuActions';
import { useFormattedDate } from './useFormattedDate';
import { handleLock, handleLogout } from './useLogout';
import { useNetworkStatus } from './useNetworkStatus';

/**
 * Shown as the version until a release is known.
 */
const FALLBACK_VERSION = '2.4.0';

/**
 * Built once at module load: these handlers need nothing from a render, so their identity can't
 * change.
 */
const FIXED_ACTIONS = {
  onLock: handleLock,
  onLogout: handleLogout,
  onIletmenLogin: loginToIletmen,
  onBranchSelect: () => useHomeStore.getState().setHomeBranchSelectModalVisible(true),
  onNotificationPress: dialogs.openNotification,
  onNotificationClose: dialogs.closeNotification,
  onSupportPress: dialogs.openSupportSidebar,
  onSupportClose: dialogs.closeSupportSidebar,
  onVersionNotesPress: dialogs.openVersionNotes,
  onVersionNotesClose: dialogs.closeVersionNotes,
  onHalkbankDetails: dialogs.openHalkbank,
  onHalkbankClose: dialogs.closeHalkbank,
  onYearlySummaryPress: dialogs.openYearlySummary,
  onYearlySummaryClose: dialogs.closeYearlySummary,
};

/** Everything that the two layouts show and do. Handlers keep their identity, so the layouts can be memoized. */
export function useHomeViewProps(): HomeViewProps {
  // What is left in `page` goes into the props as it is; the three named values are used here
  // first.
  const { businessDateStr, retryInit, refreshAll, ...page } = useHomeInit();
  // `openSettings` is kept apart because it is passed on just to users with the settings right;
  // for others `onSettingsPress` is undefined.
  const { openSettings, ...navigationActions } = useNavigationActions(refreshAll);
  const { checkRole } = useRoleControl();
  const { theme, toggleTheme } = useNativeTheme();
  const branch = useBTMStore((btm) => btm.selectedBranch);
  // Undefined until the settings are loaded. The button then counts as visible, since `?? true`
  // lets just an explicit false hide it, and an empty image URL becomes undefined.
  const banner = useRestaurantSettingsQuery(branch?.id).data?.generalSettings?.homeBanner;
  // Without a release no new version is announced and the fallback version is displayed.
  const release = useReleaseNotesStore((notes) => notes.latestRelease);
  const modals = useHomeModals();

  // Several hooks are called inside this object, so it must be reached on each render: an early
  // return above it would break their order. Later keys win over equal ones from the spreads
  // before them.
  return {
    ...page,
    ...useNotices(businessDateStr),
    ...useNetworkStatus(),
    formattedDate: useFormattedDate(),
    weather: useWeather().weather,
    theme,
    branchName: branch?.name,
    terminalName: useBTMStore((btm) => btm.selectedTerminal?.name),
    userName: useAuthCoreStore(({ authUser }) => authUser?.name || authUser?.fullName || authUser?.email),
    canAccessSales: checkRole(ButtonRole.SalesPage),
    canAccessCase: checkRole(ButtonRole.CasePage),
    canAccessReports: checkRole(ButtonRole.ReportPage),
    canAccessEndOfDay: checkRole(ButtonRole.EndOfDayPage),
    showNewVersion: release?.isPublished ?? false,
    displayVersion: release?.version ?? FALLBACK_VERSION,
    iletmenEnabled: useIntegrationCoreStore((core) =>
      core.intIletmenIntegrations.some(({ isEnable }) => isEnable),
    ),
    halkbankVisible: banner?.buttonVisible ?? true,
    halkbankImageUrl: banner?.imageUrl || undefined,
    notificationModalVisible: modals.notificationModalVisible,
    supportDrawerVisible: modals.supportSidebarVisible,
    versionNotesModalVisible: modals.versionNotesModalVisible,
    halkbankModalVisible: modals.halkbankModalVisible,
    yearlySummaryModalVisible: modals.yearlySummaryModalVisible,
    ...FIXED_ACTIONS,
    ...navigationActions,
    onRetry: retryInit,
    onThemeToggle: toggleTheme,
    onSettingsPress: checkRole(ButtonRole.Settings) ? openSettings : undefined,
  };
}

function useNavigationActions(refreshAll: () => Promise<void>) {
  const navigation = useNavigation();
  // The handlers last until `navigation` or `refreshAll` changes, so `refreshAll` must itself be
  // stable for the memoized layouts to gain from it.
  return useMemo(
    () => ({
      ...createMenuActions(navigation),
      openSettings: () => navigation.navigate('Settings'),
      onRefresh: () => {
        // Not awaited: the returned promise covers `refreshAll` alone, so slow weather can't
        // prolong the refresh.
        void loadWeather();
        return refreshAll();
      },
    }),
    [navigation, refreshAll],
  );
}

function useNotices(businessDateStr: string | null) {
  const storedDate = useConfigStore((config) => config.configBusinessDate?.date);
  // Passed as an initializer, so it is asked once at mount and the button doesn't vanish while the
  // screen is in use.
  const [offersYearlySummary] = useState(shouldShowYearlySummaryButton);
  // `||` also skips an empty string. The date from the start-up comes first, then the one in the
  // config store.
  const businessDate = businessDateStr || storedDate || null;
  // Compared with the clock at each render: for "2026-03-10" it is true from 2026-03-11 at 00:00
  // UTC.
  const showEndOfDayWarning = isEndOfDayDue(businessDate);
  // The count runs from 0 to 2, one for each of the two notices.
  return {
    businessDate,
    showEndOfDayWarning,
    shouldShowYearlySummaryButton: offersYearlySummary,
    notificationCount: Number(showEndOfDayWarning) + Number(offersYearlySummary),
  };
}
