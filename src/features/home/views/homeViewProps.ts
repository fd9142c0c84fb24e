import type { WeatherInfo } from '@/ui/store/screenStateSlice';

type Action = () => void;

/** What the tablet and the phone layout both receive. */
export interface HomeViewProps {
  isLoading: boolean;
  isInitialized: boolean;
  pageError: string | null;
  /** No business day is open. */
  createStatus: boolean;
  isEmptyMenu: boolean;
  businessDate: string | null;
  showEndOfDayWarning: boolean;
  shouldShowYearlySummaryButton: boolean;
  notificationCount: number;

  formattedDate: string;
  weather: WeatherInfo | null;
  userName?: string;
  branchName?: string;
  terminalName?: string;
  theme?: 'light' | 'dark';
  isOnline: boolean;
  iletmenEnabled: boolean;
  showNewVersion: boolean;
  displayVersion: string;
  halkbankVisible: boolean;
  halkbankImageUrl?: string;

  canAccessSales: boolean;
  canAccessCase: boolean;
  canAccessReports: boolean;
  canAccessEndOfDay: boolean;

  notificationModalVisible: boolean;
  supportDrawerVisible: boolean;
  versionNotesModalVisible: boolean;
  halkbankModalVisible: boolean;
  yearlySummaryModalVisible: boolean;

  onSales: Action;
  onCase: Action;
  onReports: Action;
  onEndOfDay: Action;
  onLock: Action;
  onLogout: Action;
  onRetry?: Action;
  onRefresh: Action;
  onIletmenLogin: Action;
  onThemeToggle: Action;
  onBranchSelect: Action;
  /** Absent for a user without the right. */
  onSettingsPress?: Action;
  onNotificationPress: Action;
  onNotificationClose: Action;
  onSupportPress: Action;
  onSupportClose: Action;
  onVersionNotesPress: Action;
  onVersionNotesClose: Action;
  onHalkbankDetails?: Action;
  onHalkbankClose: Action;
  onYearlySummaryPress: Action;
  onYearlySummaryClose: Action;
}
