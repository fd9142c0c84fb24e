/*
 * Puts the home page's five dialogs side by side, each tied to its own flag and close callback in
 * the props. It holds no state, so the owner of the props decides what is open, and two set flags
 * mount two dialogs. Three dialogs are imported directly, while the two from the support feature
 * are loaded through a dynamic import.
 */
import { lateDialog } from '@/ui/dialogs/lateDialog';
import { HalkbankModal } from '../campaign/HalkbankModal';
import type { HomeViewProps } from '../views/homeViewProps';
import NotificationModal from './NotificationModal';
import { VersionReleaseNotesModal } from './VersionReleaseNotesModal';

/**
 * Created once at module level: a component type made during render would be new each time, and
 * React would remount the drawer.
 */
const SupportTicketDrawer = lateDialog(
  'Destek Kayıtları',
  async () => (await import('@/features/support/drawer/SupportTicketDrawer')).SupportTicketDrawer,
);
const YearlySummaryModal = lateDialog(
  'Yıllık Özet',
  async () => (await import('@/features/support/yearlySummary/YearlySummaryModal')).YearlySummaryModal,
);

/** Each dialog is mounted only while it is open, so it starts afresh every time. */
export const HomeDialogs = (home: HomeViewProps) => (
  <>
    {home.notificationModalVisible && (
      <NotificationModal
        visible
        businessDate={home.businessDate}
        onClose={home.onNotificationClose}
        onOpenYearlySummary={home.onYearlySummaryPress}
        onEndOfDay={home.onEndOfDay}
      />
    )}
    {home.versionNotesModalVisible && (
      <VersionReleaseNotesModal visible version={home.displayVersion} onClose={home.onVersionNotesClose} />
    )}
    {home.halkbankModalVisible && <HalkbankModal visible onClose={home.onHalkbankClose} />}
    {home.supportDrawerVisible && (
      <SupportTicketDrawer visible onClose={home.onSupportClose} onLeave={home.onSupportClose} />
    )}
    {home.yearlySummaryModalVisible && (
      <YearlySummaryModal visible onClose={home.onYearlySummaryClose} onLeave={home.onYearlySummaryClose} />
    )}
  </>
);
