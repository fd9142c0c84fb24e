/*
 * Shows the open tickets in a swipe drawer: a notice with their number, a search field, and the
 * list or whatever stands in for it. Tickets, search text and note selection live in the UI store
 * and arrive through useOpenTicketsSidebar, while the variant supplies the cards, texts and
 * placeholder of the calling screen. Mounting starts the load and unmounting resets the store. A
 * press on a row reads that ticket again, and onOpenTicket gets it only if the read succeeds and
 * the drawer's close() returns true.
 */
import { FlashList } from '@shopify/flash-list';
import { type RefObject, useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { SwipeDrawer, type SwipeDrawerHandle } from '@/ui/dialogs/drawer/SwipeDrawer';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { Icon } from '@/ui/icons/Icon';
import { useUiStore } from '@/ui/store/uiStore';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import type { DrawerVariant } from './drawerVariants';
import { NoteModal } from './NoteModal';
import { useOpenTicketsSidebar } from './useOpenTicketsSidebar';

interface OpenTicketsDrawerProps {
  variant: DrawerVariant;
  /** Called as the drawer starts closing, with the chosen row and its ticket as just read from the server. */
  onOpenTicket: (row: OpenTicketSummary, ticket: Ticket) => void;
  onClose: () => void;
}

/** Lists and searches all open tickets of the branch. Mount it only while it is open. */
export function OpenTicketsDrawer({ variant, onOpenTicket, onClose }: OpenTicketsDrawerProps) {
  const sidebar = useOpenTicketsSidebar();
  const { initSidebar, resetSidebar, filterText, loading, loadFailed, selectedTicketForNote } = sidebar;
  const { isTablet } = useDeviceType();
  const drawer = useRef<SwipeDrawerHandle>(null);
  const openRow = useOpenRow(drawer, onOpenTicket);
  // Both functions must keep their identity between renders, since a changed one would run the
  // cleanup and then load everything again.
  useEffect(() => {
    void initSidebar();
    return resetSidebar;
  }, [initSidebar, resetSidebar]);

  function renderBody() {
    // Loading is tested before failure because a retry leaves loadFailed set until the new read
    // succeeds; the placeholder covers the old error meanwhile.
    if (loading) {
      return (
        <View style={[ns.flex1, ns.px5, ns.overflowHidden]}>
          <variant.Placeholder isTablet={isTablet} />
        </View>
      );
    }
    if (loadFailed) return <ErrorState text="Açık adisyonlar yüklenemedi." onRetry={initSidebar} />;
    if (sidebar.filteredOpenTickets.length === 0) {
      // Spaces alone do not count as a search. A variant without noMatchText, such as
      // END_OF_DAY_VARIANT, keeps the general text even while searching.
      const title = (filterText.trim() && variant.noMatchText) || 'Açık adisyon bulunmamaktadır.';
      return <EmptyState icon={variant.emptyIcon} title={title} />;
    }
    return (
      <FlashList
        data={sidebar.filteredOpenTickets}
        keyExtractor={({ id }) => id}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        // Otherwise clearing a search would leave the list scrolled to the ticket that was found.
        maintainVisibleContentPosition={{ disabled: true }}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <variant.Card
              ticket={item}
              isOpening={item.id === sidebar.loadingTicketId}
              onPress={openRow}
              onNotePress={sidebar.openNoteModal}
            />
          </View>
        )}
      />
    );
  }

  // The notice counts all open tickets rather than the filtered ones, so typing in the search
  // field does not change it. After a failed load it is left out, as there is no number to vouch
  // for.
  return (
    <SwipeDrawer ref={drawer} title="Açık Adisyonlar" closeMs={variant.closeMs} onClose={onClose}>
      <View style={[ns.px5, ns.py3, ns.gap3]}>
        {loadFailed ? null : (
          <CountNotice count={loading ? '…' : sidebar.openTickets.length} text={variant.notice} />
        )}
        <SearchField placeholder="Adisyon ara..." value={filterText} onChangeText={sidebar.setFilterText} />
      </View>
      {renderBody()}
      {sidebar.showNoteModal && selectedTicketForNote ? (
        <NoteModal
          ticket={selectedTicketForNote}
          subtitle={variant.toNoteSubtitle(selectedTicketForNote)}
          onClose={sidebar.closeNoteModal}
        />
      ) : null}
    </SwipeDrawer>
  );
}

/** Only the last row pressed is opened, and none once the drawer is closing. */
function useOpenRow(
  drawer: RefObject<SwipeDrawerHandle | null>,
  onOpenTicket: OpenTicketsDrawerProps['onOpenTicket'],
) {
  return useCallback(
    async (row: OpenTicketSummary) => {
      const { otsSetLoadingTicketId } = useUiStore.getState();
      // The id in the store marks the latest press and is read anew on each call. If B is pressed
      // while A is being read, the store holds B's id, so A's answer fails this test after the
      // await and is dropped. Pressing A again during its own read starts no second one.
      const isOpening = () => useUiStore.getState().otsLoadingTicketId === row.id;
      if (!row.id || isOpening()) return;
      otsSetLoadingTicketId(row.id);
      // A failed read becomes null, which ends the row's busy state below and leaves the drawer
      // open.
      const ticket = await ticketService.getTicketById(row.id).catch(() => null);
      // The ref is null once the drawer has unmounted; a late answer then leaves the store alone.
      if (!drawer.current || !isOpening()) return;
      otsSetLoadingTicketId(null);
      if (ticket && drawer.current.close()) onOpenTicket(row, ticket);
    },
    [drawer, onOpenTicket],
  );
}

function CountNotice({ count, text }: { count: number | string; text: string }) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={[ns.rowCenter, ns.gap2, ns.p3, ns.rounded10, theme.bgInfo50]}>
      <Icon name="Info" size={18} color={tones.info} />
      <AppText variant="detail" tone="info" style={ns.flex1}>
        <AppText variant="inherit" weight="bold">{`${count} `}</AppText>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: 20, paddingBottom: 12 } });
