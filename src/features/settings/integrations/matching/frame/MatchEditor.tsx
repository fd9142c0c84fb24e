/*
 * Draws a dialog with a search field and a radio list of menu portions for one platform product.
 * The query, the chosen portion and the loading flag live in the platform's store slice, not in
 * the component. Typing and tapping a row write there through `MATCH_ACTIONS`, and the list and
 * the confirm button follow from what is read back. Storing the match is left to the caller's
 * `onConfirm`.
 */
import { FlashList } from '@shopify/flash-list';
import { type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { Icon } from '@/ui/icons/Icon';
import { LIST_ROW_HEIGHT, ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { hideEditor, MATCH_ACTIONS, type MatchPlatform, useMatchSlice } from './editorState';
import { labelOf, searchPortions } from './portions';

interface MatchEditorProps {
  platform: MatchPlatform;
  productName: string;
  portions: readonly BranchMenuProduct[];
  /** Hides the editor itself once the match is stored. */
  onConfirm: () => Promise<void>;
  /**
   * Left out of the footer as soon as the query is not empty.
   */
  removeButton?: ReactNode;
}

/**
 * Upper limit of the list's height. Below it the height follows the number of portions, counted as
 * at least two, so that the empty text has room. With rows 50 high, 0 portions give 100, 3 give
 * 150 and 10 give 300.
 */
const LIST_HEIGHT = 300;
/**
 * Switches off FlashList's anchoring to the visible rows, which would move the offset when a
 * search changes the hits. It sits outside the component so that every render passes the same
 * object.
 */
const KEEP_SCROLL_OFFSET = { disabled: true };

/** Picks the menu portion for one platform product. Mount it only while it is open. */
export function MatchEditor({ platform, productName, portions, onConfirm, removeButton }: MatchEditorProps) {
  const { choosePortion, setSearchQuery } = MATCH_ACTIONS[platform];
  const { accent } = useTones();
  const query = useMatchSlice(platform, (slice) => slice.searchQuery);
  // Stays set when a search hides its row, so confirming can be possible while no visible row is
  // ticked.
  const chosen = useMatchSlice(platform, (slice) => slice.selectedCloudProduct);
  const isLoading = useMatchSlice(platform, (slice) => slice.loading);
  const found = useMemo(() => searchPortions(portions, query), [portions, query]);
  // Sized for all portions, so that the buttons stay in place during a search.
  const height = Math.min(LIST_HEIGHT, Math.max(portions.length, 2) * LIST_ROW_HEIGHT);
  return (
    <DialogFrame
      title="Ürün Eşleştir"
      subtitle={<AppText variant="detail" lines={1}>{`${productName} için eşleşecek ürünü seçin`}</AppText>}
      scrolls={false}
      toolbar={<SearchField placeholder="Ürün ara..." value={query} onChangeText={setSearchQuery} />}
      confirmText="Eşleştir"
      canConfirm={chosen !== null}
      isBusy={isLoading}
      closesWhileBusy
      cancelsWhileBusy
      // Above an open keyboard there is only room for the hits.
      footerExtra={query ? null : removeButton}
      onConfirm={onConfirm}
      onClose={() => hideEditor(platform)}
    >
      <View role="radiogroup" aria-label="Menü ürünleri" style={{ height, flexShrink: 1 }}>
        <FlashList
          data={found}
          keyExtractor={({ portionId }, index) => `${portionId}-${index}`}
          renderItem={({ item }) => (
            <ListRow
              role="radio"
              title={labelOf(item)}
              isSelected={item.portionId === chosen?.portionId}
              trailing={
                item.portionId === chosen?.portionId && <Icon name="Check" size={18} color={accent} />
              }
              style={ns.px5}
              onPress={() => choosePortion(item)}
            />
          )}
          ListEmptyComponent={
            <AppText tone="secondary" align="center" style={ns.p5}>
              Ürün bulunamadı
            </AppText>
          }
          maintainVisibleContentPosition={KEEP_SCROLL_OFFSET}
          keyboardShouldPersistTaps="handled"
        />
      </View>
    </DialogFrame>
  );
}
