/*
 * Shows the integrations of the selected branch in an active and a passive section and opens the
 * dialog in which one is set up. The query's records become summaries, toSections splits them, and
 * each Section draws its share as cards. Pressing a card hands its summary to
 * showIntegrationActions, whose chosen dialog key comes back through opening.run. That step makes
 * sure the records were read and then sets the dialog's flag in the shared settings store. After a
 * save, DialogHost calls reload.
 */
import { useCallback, useLayoutEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useBranch } from '@/core/session/facadeHooks';
import { useIntegrationsQuery } from '@/data/integrations/integrationQueries';
import { ListHeader } from '@/features/settings/shared/ListHeader';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Card } from '@/ui/layout/Card';
import { SettingsIntegrationSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';
import { type IntegrationSummary, toSummary } from '../integrationSummary';
import type { IntegrationModalKey } from '../store/integrationSettingsFields';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { DialogHost, TerminalAssignment } from './DialogHost';
import { IntegrationCard } from './IntegrationCard';
import { showIntegrationActions } from './integrationActions';
import { toSections } from './toSections';

export default function IntegrationSettingsPage() {
  const { data: records, isLoading, refetch } = useIntegrationsQuery(useBranch().selectedBranch?.id);
  // After a failed load records stays undefined and this list is empty, so the page shows all
  // types in the display order as passive.
  const allIntegrations = useMemo(() => (records ?? []).map(toSummary), [records]);
  // A save has already started a refetch; this joins it.
  const reload = useCallback(() => void refetch({ cancelRefetch: false }), [refetch]);
  const isMounted = useIsMounted();
  // getState takes the two actions without subscribing, so a change in the store does not render
  // this page again.
  const { openIntSettingsModal, closeIntSettingsModals } = useIntegrationSettingsStore.getState();
  // A dialog whose code is still loading would otherwise open on the next visit.
  useLayoutEffect(() => closeIntSettingsModals, [closeIntSettingsModals]);
  const opening = useBusyAction(async (dialog: IntegrationModalKey) => {
    // Without the records the form would start empty, and saving it would erase the stored settings.
    const isRead = records !== undefined || (await refetch()).isSuccess;
    // The wait may end after the page was left. The cleanup above has run by then, and nothing
    // would clear a flag set now.
    if (!isMounted()) return;
    if (isRead) openIntSettingsModal(dialog);
    else getAlertService().error('Entegrasyon ayarları yüklenemedi. Lütfen tekrar deneyin.');
  });
  // Placed after the last hook, so that loading and loaded renders call the same hooks in the same
  // order.
  if (isLoading) return <SettingsIntegrationSkeleton />;

  const { active, passive } = toSections(allIntegrations);
  const showActions = (summary: IntegrationSummary) => void showIntegrationActions(summary, opening.run);
  return (
    <View style={[ns.flex1, ns.gap2]}>
      <ListHeader icon="Puzzle" title="Entegrasyon Yönetimi" />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Section
          title="Aktif Entegrasyonlar"
          emptyText="Aktif entegrasyon bulunamadı"
          summaries={active}
          onPress={showActions}
        />
        <Section
          title="Pasif Entegrasyonlar"
          emptyText="Tüm entegrasyonlar aktif"
          summaries={passive}
          onPress={showActions}
        />
      </ScrollView>
      <TerminalAssignment />
      {records ? <DialogHost onSave={reload} /> : null}
    </View>
  );
}

interface SectionProps {
  title: string;
  emptyText: string;
  summaries: IntegrationSummary[];
  onPress: (summary: IntegrationSummary) => void;
}

/**
 * The count in the badge and the empty text both follow from summaries. A card's key falls back on
 * the type because toSections makes up summaries without an id for types that have no record.
 */
function Section({ title, emptyText, summaries, onPress }: SectionProps) {
  return (
    <View role="group" aria-label={title} style={ns.gap2h}>
      <View style={ns.rowBetween}>
        <AppText weight="semibold" isHeading>
          {title}
        </AppText>
        <Badge text={summaries.length} />
      </View>
      {summaries.length === 0 ? (
        <Card>
          <AppText tone="secondary" align="center">
            {emptyText}
          </AppText>
        </Card>
      ) : (
        <View style={[ns.rowWrap, ns.gap2h]}>
          {summaries.map((summary) => (
            <IntegrationCard
              key={summary.id ?? summary.integrationCompanyType}
              summary={summary}
              onPress={() => onPress(summary)}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: 20, paddingHorizontal: 4, paddingBottom: 40 } });
