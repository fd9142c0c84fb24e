import { FlashList } from '@shopify/flash-list';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { hideEditor, MATCH_ACTIONS, type MatchPlatform, useMatchSlice } from './editorState';
import { labelOf, searchPortions } from './portions';

interface MatchEditorProps {
  platform: MatchPlatform;
  productName: string;
  portions: readonly BranchMenuProduct[];
  /** Hides the editor itself once the match is stored. */
  onConfirm: () => Promise<void>;
  removeButton?: ReactNode;
}

const ROW_HEIGHT = 48;
const LIST_HEIGHT = 300;
const KEEP_SCROLL_OFFSET = { disabled: true };

/** Picks the menu portion for one platform product. Mount it only while it is open. */
export function MatchEditor({ platform, productName, portions, onConfirm, removeButton }: MatchEditorProps) {
  const { choosePortion, setSearchQuery } = MATCH_ACTIONS[platform];
  const query = useMatchSlice(platform, (slice) => slice.searchQuery);
  const chosen = useMatchSlice(platform, (slice) => slice.selectedCloudProduct);
  const isLoading = useMatchSlice(platform, (slice) => slice.loading);
  const found = useMemo(() => searchPortions(portions, query), [portions, query]);
  // Sized for all portions, so that the buttons stay in place during a search.
  const height = Math.min(LIST_HEIGHT, Math.max(portions.length, 2) * ROW_HEIGHT);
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
            <PortionRow
              label={labelOf(item)}
              isChosen={item.portionId === chosen?.portionId}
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

function PortionRow({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <AppPressable
      role="radio"
      isSelected={isChosen}
      onPress={onPress}
      style={[styles.row, theme.borderDefault, isChosen && theme.bgPrimary50]}
    >
      <AppText style={ns.flex1}>{label}</AppText>
      {isChosen ? <Icon name="Check" size={18} color={theme.textAccent.color} /> : null}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: ROW_HEIGHT,
    paddingVertical: 4,
    paddingHorizontal: 20,
    borderTopWidth: 1,
  },
});
