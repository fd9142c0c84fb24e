/*
 * Shows the support tickets in a side drawer, split into a current and a past tab, and hosts the
 * form for a new ticket. The query delivers raw tickets, which are sorted and converted once per
 * result and then passed to the list of the chosen tab. The tab, the expanded cards and the form's
 * visibility live in the drawer's store, so they are reset on reopening. A created ticket triggers
 * a reload, which brings it into the list.
 */
import { useEffect, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSupportTicketsQuery } from '@/data/support/supportQueries';
import { mapApiTicketToUI, type SupportTicketView } from '@/data/support/supportTicketView';
import type { SupportTicket } from '@/data/support/supportTypes';
import { Button } from '@/ui/controls/Button';
import { SwipeDrawer } from '@/ui/dialogs/drawer/SwipeDrawer';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { NewTicketModal } from '../newTicket/NewTicketModal';
import { SupportTabBar } from './SupportTabBar';
import { type SupportTab, useSupportDrawerStore } from './supportDrawerStore';
import { TicketCard } from './TicketCard';

const ANIMATION_DURATION = 300;
/**
 * Any other status, a missing one included, puts a ticket on the past tab.
 */
const ACTIVE_STATUSES = ['New', 'InProgress', 'Pending'];

/**
 * Reads the store at the moment of a call, without subscribing the component to it.
 */
const drawer = useSupportDrawerStore.getState;

export function SupportTicketDrawer({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { isTablet, screenWidth } = useDeviceType();
  const { data, isLoading, isError, error, refetch } = useSupportTicketsQuery(visible);
  const activeTab = useSupportDrawerStore((state) => state.activeTab);
  // Memoised so that the ticket objects keep their identity between renders; the memoised cards
  // rely on that to skip rendering.
  const lists = useMemo(() => splitByTab(data ?? []), [data]);
  // Joins a request that is under way, such as the one that a new ticket has caused.
  const reload = () => void refetch({ cancelRefetch: false });

  // Starts with the current value, so a drawer that is mounted open does not reload on top of the
  // query's first load. Only a change from hidden to visible reloads and resets.
  const wasVisible = useRef(visible);
  useEffect(() => {
    if (visible && !wasVisible.current) {
      reload();
      drawer().resetSupportDrawerState();
    }
    // Must come after the comparison, and in every run, or the next opening would go unnoticed.
    wasVisible.current = visible;
  });

  // Stands below the hooks, because React needs them to run in the same order on every render.
  // While hidden, the ticket form is unmounted too.
  if (!visible) return null;
  // The failure screen appears only when there is no data at all; after a failed reload the
  // earlier list stays. The key on the list remounts it on a change of tab, so scrolling starts at
  // the top.
  return (
    <>
      <SwipeDrawer
        title="Destek Kayıtları"
        titleSize={isTablet ? 18 : 16}
        width={isTablet ? screenWidth * 0.8 : screenWidth}
        closeMs={ANIMATION_DURATION}
        onClose={onClose}
        headerExtra={
          <Button
            icon="Plus"
            text="Yeni Kayıt"
            onPress={() => drawer().setShowNewTicketModal(true)}
            style={styles.newTicket}
          />
        }
      >
        <SupportTabBar
          activeTab={activeTab}
          onTabChange={drawer().setSupportActiveTab}
          activeCount={lists.active.length}
          completedCount={lists.completed.length}
          isTablet={isTablet}
        />
        {isLoading ? (
          <Spinner size="large" style={ns.flex1} />
        ) : isError && !data ? (
          <EmptyState
            isFailure
            icon="AlertTriangle"
            title={error?.message || 'Destek kayıtları yüklenemedi'}
          />
        ) : (
          <TicketList key={activeTab} tickets={lists[activeTab]} tab={activeTab} isTablet={isTablet} />
        )}
      </SwipeDrawer>
      <HostedForm onCreated={reload} />
    </>
  );
}

/**
 * Keeps the order of the input within each tab.
 */
function splitByTab(tickets: SupportTicket[]) {
  const lists: Record<SupportTab, SupportTicketView[]> = { active: [], completed: [] };
  for (const ticket of tickets) {
    const tab = ACTIVE_STATUSES.includes(ticket.status ?? '') ? 'active' : 'completed';
    lists[tab].push(mapApiTicketToUI(ticket));
  }
  return lists;
}

interface TicketListProps {
  tickets: SupportTicketView[];
  tab: SupportTab;
  isTablet: boolean;
}

/**
 * Subscribes to the expanded ids here and not in the drawer, so a toggle renders the list again
 * but not the frame around it.
 */
function TicketList({ tickets, tab, isTablet }: TicketListProps) {
  const expandedIds = useSupportDrawerStore((state) => state.expandedIds);
  if (tickets.length === 0) return <EmptyState {...EMPTY_STATES[tab]} />;
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[ns.px4, ns.pb4, ns.gap2]}>
      {tickets.map((ticket) => (
        <TicketCard
          key={ticket.id}
          ticket={ticket}
          expanded={expandedIds.includes(ticket.id)}
          onToggle={drawer().toggleTicketExpand}
          isCompleted={tab === 'completed'}
          isTablet={isTablet}
        />
      ))}
    </ScrollView>
  );
}

const EMPTY_STATES = {
  active: { icon: 'Inbox', title: 'Aktif destek kaydı bulunmamaktadır.' },
  completed: { icon: 'CircleCheck', title: 'Tamamlanmış destek kaydı bulunmamaktadır.' },
} as const;

/**
 * Has its own subscription, so opening or closing the form does not render the ticket list again.
 */
function HostedForm({ onCreated }: { onCreated: () => void }) {
  const isShown = useSupportDrawerStore((state) => state.showNewTicketModal);
  return (
    <NewTicketModal
      visible={isShown}
      onClose={() => drawer().setShowNewTicketModal(false)}
      onSubmitSuccess={onCreated}
    />
  );
}

const styles = StyleSheet.create({
  newTicket: { minHeight: 44, gap: 4, paddingHorizontal: 8 },
});
