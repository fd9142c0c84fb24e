import { HalkbankModal } from '../campaign/HalkbankModal';
import type { HomeViewProps } from '../views/homeViewProps';
import NotificationModal from './NotificationModal';
import { VersionReleaseNotesModal } from './VersionReleaseNotesModal';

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
  </>
);
