/*
 * Puts the log viewer's page together from the toolbar, the list of entries and the password
 * prompt. `useLogViewer` supplies the filtered entries and the handlers, which are passed down as
 * props, while the children read the remaining state from the shared store themselves.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { shareText } from '@/core/native/files/shareText';
import { AppText } from '@/ui/controls/AppText';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/themeIndex';
import { CardGrid } from '../shared/CardGrid';
import { LogEntryCardInner } from './LogEntryCard';
import { LogPasswordModalInner } from './LogPasswordModal';
import { LogToolbarInner } from './LogToolbar';
import { useLogViewerStore } from './logViewerStore';
import { useLogViewer } from './useLogViewer';

export function LogSettingsPageInner() {
  // This arrow is new on each render, yet the handlers stay the same, because the hook calls the
  // latest function through a ref. That lets the memoized children skip renders.
  const viewer = useLogViewer((text) => shareText('Log Kayıtları', text));
  const isLoading = useLogViewerStore((store) => store.logLoading);
  // The spinner replaces the list alone. The toolbar and the prompt stay mounted during a reload,
  // so the search field is not torn down by a refresh.
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <LogToolbarInner
        filteredCount={viewer.filteredEntries.length}
        onCategorySelect={viewer.handleCategorySelect}
        onLevelSelect={viewer.handleLevelSelect}
        onSearchChange={viewer.handleSearchChange}
        onRefresh={viewer.handleRefresh}
        onCopyAll={viewer.handleCopyAllClick}
        onClearAll={viewer.handleClearLogsClick}
      />
      {isLoading ? (
        <View style={[ns.flex1, ns.center, ns.gap2]}>
          <Spinner size="small" />
          <AppText variant="label">Loglar yükleniyor...</AppText>
        </View>
      ) : (
        <CardGrid
          items={viewer.filteredEntries}
          columns={1}
          empty={<EmptyState icon="FileText" title="Henüz log kaydı bulunmuyor" />}
          renderCard={(entry) => <LogEntryCardInner entry={entry} onCopy={viewer.handleCopyEntry} />}
        />
      )}
      <LogPasswordModalInner
        onClose={viewer.handlePasswordClose}
        onConfirm={viewer.handlePasswordConfirm}
        onInputChange={viewer.handlePasswordInput}
      />
    </View>
  );
}

export default memo(LogSettingsPageInner);
