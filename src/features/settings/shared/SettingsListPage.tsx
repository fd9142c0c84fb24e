import { type ReactElement, type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import { queryClient } from '@/core/query/queryClient';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { ErrorState } from '@/ui/feedback/ErrorState';
import type { IconName } from '@/ui/icons/iconNames';
import { SettingsGridSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { CardGrid, type CardGridProps } from './CardGrid';
import { ListHeader } from './ListHeader';
import { type SearchedTexts, searchItems } from './searchItems';

interface SettingsListPageProps<Item> extends Omit<CardGridProps<Item>, 'items'> {
  icon?: IconName;
  title: string;
  items: readonly Item[] | null | undefined;
  isLoading?: boolean;
  skeleton?: ReactElement;
  /** Shown in place of an empty list. */
  error?: Error | null;
  /** Shown for an error without a message. */
  errorText?: string;
  search?: {
    placeholder: string;
    text: string;
    onChange: (text: string) => void;
    /** Defaults to the item's `name`. */
    textsOf?: SearchedTexts<Item>;
    /** Applied to both sides of the comparison. Defaults to `foldForSearch`. */
    fold?: (text: string) => string;
    /** Ignores blanks around the search text. */
    trims?: boolean;
    /** Replaces the whole search rule. */
    filter?: (items: readonly Item[], text: string) => readonly Item[];
  };
  /** The header counts the matches of the search instead of the whole list. */
  countsMatches?: boolean;
  /** Buttons at the right end of the header. */
  actions?: ReactNode;
}

/** The page's list may need several reads. */
const retryFailedReads = () =>
  queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });

const NO_ITEMS: readonly never[] = [];
const nameOf = (item: object) => [(item as { name?: string }).name];

/**
 * A list of definitions: header, search and cards, or the loading or error view.
 * Render the page's dialogs beside it, so that the loading view does not close them.
 */
export function SettingsListPage<Item extends { id?: string | null }>({
  icon,
  title,
  items,
  isLoading,
  skeleton,
  error,
  errorText = 'Veriler yüklenemedi',
  search,
  countsMatches,
  actions,
  ...grid
}: SettingsListPageProps<Item>) {
  const all = items ?? NO_ITEMS;
  const searchText = (search?.trims ? search.text.trim() : search?.text) ?? '';
  const textsOf = search?.textsOf ?? nameOf;
  const fold = search?.fold;
  const filter = search?.filter;
  const matches = useMemo(
    () => filter?.(all, searchText) ?? searchItems(all, searchText, textsOf, fold),
    [all, searchText, textsOf, fold, filter],
  );

  if (isLoading) return skeleton ?? <SettingsGridSkeleton />;
  // A list that cannot be read again can still be used: a save reads its record itself.
  if (error && all.length === 0)
    return <ErrorState text={error.message || errorText} onRetry={retryFailedReads} />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon={icon} title={title} count={(countsMatches ? matches : all).length}>
        {actions}
      </ListHeader>
      {search ? (
        <SearchField placeholder={search.placeholder} value={search.text} onChangeText={search.onChange} />
      ) : null}
      <CardGrid {...grid} items={matches} />
    </View>
  );
}
