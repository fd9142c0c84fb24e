/*
 * Shows the ticket's lines as one list of headers and rows, or a notice when there are none. The
 * lines and the last order date are turned into flat entries, and EntryList picks a component by
 * entry type and adds what depends on the selection and on the invalid ids. The ticket's numbers
 * and note appear either way, as the list's header and footer or around the notice.
 */
import { memo, useCallback, useEffect, useMemo, useRef } from 'react';
import { FlatList, type ListRenderItem, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { sameLine } from '@/data/tickets/ticketTotals';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/atomicStyles';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useBasketLines, useTicketValue } from '../saleSelectors';
import { BasketItemRow } from './basket/BasketItemRow';
import { type BasketEntry, toBasketEntries } from './basket/basketEntries';
import { NewLinesHeader, RoundHeader, TicketNote, TicketNumbers } from './basket/basketHeaders';

export const SaleBasket = memo(SaleBasketInner);

function SaleBasketInner() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const lines = useBasketLines();
  const lastOrderDate = useTicketValue((ticket) => ticket.lastOrderDate);
  // Kept between renders, so a redraw for another reason does not hand the list a new array.
  const entries = useMemo(() => toBasketEntries(lines, lastOrderDate), [lines, lastOrderDate]);
  return (
    <View testID="basket" style={[ns.flex1, isTablet && ns.borderR, theme.borderDefault]}>
      {entries.length ? (
        <EntryList entries={entries} />
      ) : (
        <>
          <TicketNumbers />
          <EmptyState icon="ShoppingCart" title="Adisyon boş" text="Ürün eklemek için ürün seçin" />
          <TicketNote />
        </>
      )}
    </View>
  );
}

function EntryList({ entries }: { entries: BasketEntry[] }) {
  const integrationOrderId = useTicketValue((ticket) => ticket.integrationOrderId);
  // The array is compared item by item, so a new array with the same entries does not redraw the
  // list.
  const selection = useTicketProductSelectionStore(useShallow((state) => state.tktSelectedTicketItems));
  const invalidIds = useSaleStore((sale) => sale.saleInvalidPropertyTransactionIds);
  // The index grows with each added line, which appears at the top.
  const lastOrderIndex = useTicketProductSelectionStore((state) => state.tktLastOrderIndex);
  const list = useRef<FlatList<BasketEntry>>(null);
  // An index of 0 does not scroll. Another change does, even a drop from 5 to 2, so the list also
  // returns to the top then.
  useEffect(() => {
    if (lastOrderIndex) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [lastOrderIndex]);

  // Selecting a line leaves the entries unchanged, so it is the new function that makes FlatList
  // redraw the visible rows. Outside values a row uses must therefore be dependencies, or rows
  // would keep showing old ones.
  const renderItem: ListRenderItem<BasketEntry> = useCallback(
    ({ item }) => {
      if (item.type === 'newHeader') return <NewLinesHeader />;
      if (item.type === 'orderHeader') return <RoundHeader title={item.title} />;
      // A selected line is matched through sameLine, not by reference, while the invalid mark goes
      // by transactionId.
      return (
        <BasketItemRow
          line={item.line}
          isSelected={selection.some((entry) => sameLine(entry, item.line))}
          isInvalid={invalidIds.some((id) => id === item.line.transactionId)}
          integrationOrderId={integrationOrderId}
        />
      );
    },
    [selection, invalidIds, integrationOrderId],
  );

  // Not a FlashList: it measures and moves every row when a line is added at the top, which slows each tap.
  return (
    <FlatList
      ref={list}
      data={entries}
      keyExtractor={toKey}
      renderItem={renderItem}
      ListHeaderComponent={HEADER}
      ListFooterComponent={FOOTER}
      initialNumToRender={14}
      windowSize={3}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    />
  );
}

/**
 * Created once, so each render passes the list the same header element.
 */
const HEADER = <TicketNumbers />;
const FOOTER = <TicketNote />;

/**
 * Headers and rows share one list, so their keys must differ from each other as well.
 */
const toKey = (entry: BasketEntry) => entry.key;
