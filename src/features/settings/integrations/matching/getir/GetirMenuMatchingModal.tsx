/*
 * Shows the Getir matching dialog: a list of product cards, restaurant chips when there is a
 * choice, and an editor on top for the product being matched. The session hook supplies the
 * settings, restaurants and portions, whereas rows and editor state are read from two stores.
 * Pressing a card calls `openGetirEditor`, which fills the store and so makes the editor appear.
 * Confirming or removing goes through the operations in `getirMatching`, and their store writes
 * bring the result back to the screen.
 */
import { View } from 'react-native';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
import type { GetirRestaurantEntry } from '@/features/platforms/getir/getirSettings';
import type { GetirProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { Chip } from '@/features/settings/shared/ChipRow';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ns } from '@/ui/theme/themeIndex';
import { useMatchSlice } from '../frame/editorState';
import { type BranchDialogProps, forOpenBranch } from '../frame/forOpenBranch';
import { MatchEditor } from '../frame/MatchEditor';
import { CancelAndSave, MatchingWindow } from '../frame/MatchingWindow';
import { ProductList } from '../frame/ProductList';
import { ProductMatchCard } from '../frame/ProductMatchCard';
import { findMatch } from '../frame/portions';
import { confirmGetirMatch, type GetirSession, openGetirEditor, removeGetirMatch } from './getirMatching';
import { useGetirSession } from './useGetirSession';

/**
 * `GetirMatching` is a function declaration and therefore hoisted, so it can be wrapped above its
 * own definition.
 */
export const GetirMenuMatchingModal = forOpenBranch(GetirMatching);

function GetirMatching({ branchId, onClose, onSave }: BranchDialogProps) {
  const { session, restaurants, selectedKey, chooseRestaurant, portions, isFirstLoad } =
    useGetirSession(branchId);
  // Replaced as a whole by a menu load or a stored change, and emptied when another restaurant is
  // loaded.
  const rows = useOrderPackageStore((pkg) => pkg.pkgGetirProductMatches);
  const isLoading = useMatchSlice('Getir', (slice) => slice.loading);
  // Null while the editor is hidden, which unmounts `MatchEditor` as it requires. Otherwise it is
  // the copy of the row made on opening, so replacing the rows does not change the product under
  // edit.
  const edited = useMatchSlice('Getir', (slice) => (slice.addMatchingVisible ? slice.selectedProduct : null));
  // A single restaurant needs no chips. With several, the empty list asks for a choice until
  // `selectedKey` is set, and from then on an empty list means that no products were found.
  const hasChoice = restaurants.length > 1;
  return (
    <>
      <MatchingWindow
        title="Getir Menü Eşleştir"
        subtitle="Getir ürünlerinizi, sisteminizdeki ürünler ile eşleştirebilirsiniz."
        onClose={onClose}
        footer={<CancelAndSave onClose={onClose} onSave={onSave} />}
      >
        <ProductList
          rows={rows}
          idOf={(row) => row.getirId}
          renderCard={(row) => <GetirCard row={row} portions={portions} />}
          isBusy={isLoading || isFirstLoad}
          header={
            hasChoice ? (
              <RestaurantChips
                restaurants={restaurants}
                selectedKey={selectedKey}
                onChoose={chooseRestaurant}
              />
            ) : null
          }
          empty={
            hasChoice && selectedKey === null ? (
              <EmptyState icon="Info" title="Devam etmek icin bir restoran secin." />
            ) : (
              <EmptyState icon="Package" title="Getir restoranında ürün bulunamadı." />
            )
          }
        />
      </MatchingWindow>
      {edited ? (
        <MatchEditor
          platform="Getir"
          productName={edited.getirName}
          portions={portions}
          onConfirm={() => confirmGetirMatch(session)}
          removeButton={<RemoveButton row={edited} session={session} isLoading={isLoading} />}
        />
      ) : null}
    </>
  );
}

/** Also true for a stored match whose portion has left the menu. */
const useIsMatched = ({ isMatched, getirId }: GetirProductMatch) =>
  useOrderPackageStore(
    (pkg) => isMatched || findMatch(pkg.pkgGetirIntegrationMatches, getirId) !== undefined,
  );

/**
 * A component of its own because `useIsMatched` is a hook, which may not be called from the list's
 * render callback. It also lets a card follow the stored matches by itself.
 */
function GetirCard({ row, portions }: { row: GetirProductMatch; portions: BranchMenuProduct[] }) {
  return (
    <ProductMatchCard
      name={row.getirName}
      price={row.price}
      cloudName={row.cloudName}
      isMatched={useIsMatched(row)}
      onPress={() => openGetirEditor(row, portions)}
    />
  );
}

function RemoveButton({
  row,
  session,
  isLoading,
}: {
  /**
   * The row as it was when the editor opened.
   */
  row: GetirProductMatch;
  session: GetirSession;
  /**
   * Keeps a removal from being started while a load or another change is running.
   */
  isLoading: boolean;
}) {
  // Checks the stored matches too, so a match can be removed even though its portion has left the
  // menu and the card shows no link.
  const isMatched = useIsMatched(row);
  return (
    <Button
      kind="danger"
      icon="Trash2"
      text="Kaldır"
      disabled={!isMatched || isLoading}
      onPress={() => removeGetirMatch(session)}
    />
  );
}

interface RestaurantChipsProps {
  restaurants: GetirRestaurantEntry[];
  /**
   * Null until a restaurant is chosen. This differs from an empty string, which stands for an
   * entry without a key.
   */
  selectedKey: string | null;
  onChoose: (key: string) => void;
}

/**
 * Identifies a restaurant by its key, both for marking the chip and for reporting the choice. The
 * surrounding radio group tells assistive technology that one of them can be selected.
 */
const RestaurantChips = ({ restaurants, selectedKey, onChoose }: RestaurantChipsProps) => (
  <View style={[ns.gap2, ns.mb4]}>
    <AppText variant="label">Restoran Seç</AppText>
    <View role="radiogroup" aria-label="Restoran Seç" style={[ns.rowWrap, ns.gap2]}>
      {restaurants.map(({ name, restaurantApiKey }, index) => {
        // An entry without a name is labelled by the end of its key: 'abcd1234' is shown as
        // '••••1234'.
        const key = restaurantApiKey ?? '';
        return (
          <Chip
            // biome-ignore lint/suspicious/noArrayIndexKey: entries have no id until they are looked up.
            key={index}
            text={name || `••••${key.slice(-4)}`}
            isWide
            isSelected={key === selectedKey}
            onPress={() => onChoose(key)}
          />
        );
      })}
    </View>
  </View>
);
