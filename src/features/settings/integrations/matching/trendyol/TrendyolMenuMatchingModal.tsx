/*
 * Puts the Trendyol matching dialog together from the store chooser, the product list and the
 * match editor. The hook fills the Trendyol slice and returns the actions, and the components read
 * what they show from that slice. Choosing a store loads the rows, pressing a card opens the
 * editor for that row, and confirming there saves the match and loads the rows again.
 */
import type { TrendyolProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { useMatchSlice } from '../frame/editorState';
import { type BranchDialogProps, forOpenBranch } from '../frame/forOpenBranch';
import { MatchEditor } from '../frame/MatchEditor';
import { CancelAndSave, MatchingWindow } from '../frame/MatchingWindow';
import { ProductList } from '../frame/ProductList';
import { ProductMatchCard } from '../frame/ProductMatchCard';
import { findMatch } from '../frame/portions';
import { StoreChooser } from './StoreChooser';
import { openTrendyolEditor, useTrendyolMatching } from './useTrendyolMatching';

export const TrendyolMenuMatchingModal = forOpenBranch(TrendyolMatching);

function TrendyolMatching({ branchId, onClose, onSave }: BranchDialogProps) {
  const { isFirstLoad, chooseStore, confirmMatch } = useTrendyolMatching(branchId);
  const rows = useMatchSlice('Trendyol', (slice) => slice.productMatches);
  const portions = useMatchSlice('Trendyol', (slice) => slice.branchMenuProducts);
  // This flag covers the runs started by an action, while isFirstLoad covers the queries. The list
  // is busy while either is true.
  const isLoading = useMatchSlice('Trendyol', (slice) => slice.loading);
  // Gives the product only while the editor is meant to be visible, so the editor is not rendered
  // after it has been hidden, even if a product is still selected.
  const edited = useMatchSlice('Trendyol', (slice) =>
    slice.addMatchingVisible ? slice.selectedProduct : null,
  );
  return (
    <>
      <MatchingWindow
        title="Trendyol Menü Eşleştir"
        subtitle="Trendyol ürünlerinizi, sisteminizdeki ürünler ile eşleştirebilirsiniz."
        onClose={onClose}
        footer={<CancelAndSave onClose={onClose} onSave={onSave} />}
      >
        <ProductList
          rows={rows}
          idOf={(row) => row.trendyolId}
          renderCard={(row) => <TrendyolCard row={row} />}
          isBusy={isLoading || isFirstLoad}
          header={<StoreChooser onChoose={chooseStore} />}
          empty={<NoProducts />}
        />
      </MatchingWindow>
      {edited ? (
        <MatchEditor
          platform="Trendyol"
          productName={edited.trendyolName}
          portions={portions}
          onConfirm={confirmMatch}
        />
      ) : null}
    </>
  );
}

function TrendyolCard({ row }: { row: TrendyolProductMatch }) {
  // The row's own isMatched was fixed when the rows were built, whereas this follows the matches
  // now in the slice. Checking both marks a product whose match was loaded later. The id is turned
  // into text because matches store it that way.
  const hasStoredMatch = useMatchSlice(
    'Trendyol',
    (slice) => findMatch(slice.integrationMatches, String(row.trendyolId)) !== undefined,
  );
  return (
    <ProductMatchCard
      name={row.trendyolName}
      price={row.price}
      cloudName={row.cloudName}
      isMatched={row.isMatched || hasStoredMatch}
      onPress={() => openTrendyolEditor(row)}
    />
  );
}

function NoProducts() {
  const hasSelection = useMatchSlice('Trendyol', (slice) => slice.selectedStore !== null);
  const hasStores = useMatchSlice('Trendyol', (slice) => slice.stores.length > 0);
  // The selection is checked first, since a chosen store without products needs a different
  // message from no choice at all. Without a selection the text depends on whether there are
  // stores to choose from.
  if (hasSelection) return <EmptyState icon="Package" title="Seçili restoranda ürün bulunamadı." />;
  return (
    <EmptyState
      icon="Store"
      title={hasStores ? 'Lütfen bir restoran seçin.' : 'Trendyol restoranı bulunamadı.'}
    />
  );
}
