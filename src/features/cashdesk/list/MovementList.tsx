/*
 * Merges desk and account movements into one sorted, virtualised list and draws it as table rows
 * or as cards. The rows come from buildCaseFlatListItems; each has a key, a type and the data for
 * its component. The type decides which component draws the row, and the variant decides between
 * the row and the card set.
 */
import { FlashList, type FlashListProps } from '@shopify/flash-list';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { CaseAccountTransaction, CaseTransaction } from '@/data/cashDesk/caseTypes';
import { AppText } from '@/ui/controls/AppText';
import { TransactionListSkeleton } from '@/ui/skeletons/cashDeskSkeletons';
import { buildCaseFlatListItems, type MergedCaseRow } from '../caseRows';
import { AccountTransactionCard, NormalTransactionCard } from './transactionCards';
import { AccountTransactionRow, NormalTransactionRow } from './transactionRows';

/**
 * Both lists arrive already filtered; here they are only merged and sorted.
 */
export interface MovementListData {
  filteredTransactions: CaseTransaction[];
  filteredAccountTransactions: CaseAccountTransaction[];
  sortColumn: string;
  isDesc: boolean;
  loading: boolean;
}

/**
 * The list options a caller may set. The rest, such as data and keys, is fixed below and wins
 * because the options are spread first.
 */
type ListOptions = Pick<
  FlashListProps<MergedCaseRow>,
  'ListHeaderComponent' | 'refreshControl' | 'contentContainerStyle'
>;

/**
 * Turns off FlashList's anchoring to the visible item, so a new sort order doesn't make the list
 * follow the row that was on top. It's kept outside the component so that the prop is the same
 * object at each render.
 */
const KEEP_SCROLL_OFFSET = { disabled: true };

/** The day's desk and account movements, as table rows or as cards. */
export function MovementList({
  filteredTransactions,
  filteredAccountTransactions,
  sortColumn,
  isDesc,
  loading,
  variant,
  ...list
}: MovementListData & ListOptions & { variant: 'table' | 'card' }) {
  // Merging and sorting run again only when a list or the sort changes, not when loading or the
  // variant does.
  const rows = useMemo(
    () => buildCaseFlatListItems(filteredTransactions, filteredAccountTransactions, sortColumn, isDesc),
    [filteredTransactions, filteredAccountTransactions, sortColumn, isDesc],
  );
  // The skeleton belongs to the empty state, so a reload with rows present leaves them on screen.
  // The empty text appears only once loading has ended without rows.
  return (
    <FlashList
      {...list}
      data={rows}
      keyExtractor={toKey}
      getItemType={toType}
      renderItem={variant === 'table' ? renderRow : renderCard}
      ListEmptyComponent={
        loading ? (
          <TransactionListSkeleton count={6} variant={variant} />
        ) : (
          <AppText variant="label" tone="subtle" weight="regular" align="center" style={styles.empty}>
            Kayıt bulunamadı
          </AppText>
        )
      }
      maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
      showsVerticalScrollIndicator={false}
      // The rows take no focus, so the list must, to be scrolled by keyboard.
      tabIndex={0}
    />
  );
}

const toKey = (row: MergedCaseRow) => row.key;
/**
 * FlashList reuses cells within a type, so a desk cell isn't recycled into an account one, which
 * has a different component.
 */
const toType = (row: MergedCaseRow) => row.type;

/**
 * The table belongs to the tablet layout, hence the fixed isTablet. Checking the type also narrows
 * the item, since only normal rows carry a payment and isPassive.
 */
const renderRow = ({ item }: { item: MergedCaseRow }) =>
  item.type === 'normal' ? (
    <NormalTransactionRow
      transaction={item.transaction}
      payment={item.payment}
      isPassive={item.isPassive}
      isTablet
    />
  ) : (
    <AccountTransactionRow accountTransaction={item.accountTransaction} isTablet />
  );

/**
 * Cards have a single size, so unlike the rows they get no isTablet.
 */
const renderCard = ({ item }: { item: MergedCaseRow }) =>
  item.type === 'normal' ? (
    <NormalTransactionCard transaction={item.transaction} payment={item.payment} isPassive={item.isPassive} />
  ) : (
    <AccountTransactionCard accountTransaction={item.accountTransaction} />
  );

const styles = StyleSheet.create({ empty: { paddingVertical: 60 } });
