/*
 * Shows the page of the selected setting, or a refusal when the role lacks its right. The id picks
 * a component from SETTING_PAGES and a guard from SETTING_PAGE_MAP, and the guard decides which of
 * the two views is mounted.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useRoleControl } from '@/features/session/useRoleControl';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Card } from '@/ui/layout/Card';
import { ScreenBoundary } from '@/ui/layout/ScreenBoundary';
import { SETTING_PAGES } from './settingPages';
import { SETTING_PAGE_MAP, type SettingId } from './settingsMenu';

interface ContentAreaProps {
  selectedSettingId: SettingId;
  settingTitle: string;
}

export const ContentAreaInner = memo(function ContentArea({
  selectedSettingId,
  settingTitle,
}: ContentAreaProps) {
  const Page = SETTING_PAGES[selectedSettingId];
  const { checkPage } = useRoleControl();
  // The log page has no entry, so undefined means open. A plain truthiness test would treat a
  // guard of 0 the same way.
  const guard = SETTING_PAGE_MAP[selectedSettingId];
  // The guard of the user page is 0.
  const isAllowed = guard === undefined || checkPage(guard);
  // This only creates the element. Without the right it is never mounted, so the page itself does
  // not run.
  const content = Page ? <Page /> : <SettingsPlaceholderInner settingTitle={settingTitle} />;
  // The key gives each setting its own boundary, so nothing held inside it carries over to the
  // next page.
  return (
    <Card isPadded={false} style={styles.area} testID="settings-page">
      <ScreenBoundary key={selectedSettingId} name={selectedSettingId}>
        {isAllowed ? content : <NoAccessViewInner />}
      </ScreenBoundary>
    </Card>
  );
});

const NoAccessViewInner = () => (
  <EmptyState
    icon="Lock"
    title="Bu sayfaya erişim yetkiniz bulunmuyor"
    text="Lütfen yöneticinizle iletişime geçin"
  />
);

const SettingsPlaceholderInner = ({ settingTitle }: { settingTitle: string }) => (
  <EmptyState icon="Settings" title={`${settingTitle} sayfası yakında kullanıma sunulacak.`} />
);

const styles = StyleSheet.create({ area: { flex: 1, padding: 12 } });
