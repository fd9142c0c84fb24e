/*
 * Shows the products of the uploaded sheet as cards to be matched, as the second of the three
 * Yemeksepeti steps. The rows come from the Ys slice; pressing a card opens the editor for its
 * row. Removal is passed up through onRemove, because the dialog owns the runLoading function that
 * it needs.
 */
import { StyleSheet, View } from 'react-native';
import type { YemeksepetiProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { IconButton } from '@/ui/controls/IconButton';
import { Picture } from '@/ui/controls/Picture';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useMatchSlice } from '../frame/editorState';
import { ProductList } from '../frame/ProductList';
import { ProductMatchCard } from '../frame/ProductMatchCard';
import { StepIndicator } from './StepIndicator';
import { isRowMatched, openYemeksepetiEditor } from './yemeksepetiMatching';

type OnRemove = (row: YemeksepetiProductMatch) => void;

export function MatchStep({ onRemove }: { onRemove: OnRemove }) {
  const rows = useMatchSlice('Ys', (slice) => slice.productMatches);
  return (
    <ProductList
      rows={rows}
      idOf={(row) => row.integratorId}
      renderCard={(row) => <SheetProductCard row={row} onRemove={onRemove} />}
      header={<StepIndicator step={1} />}
      empty={<EmptyState icon="FileSpreadsheet" title="Henüz ürün yüklenmedi" />}
    />
  );
}

function SheetProductCard({ row, onRemove }: { row: YemeksepetiProductMatch; onRemove: OnRemove }) {
  // The remove button needs more than a matched row: the row must also have an id. A matched row
  // with an empty id shows as matched but offers no removal.
  const isMatched = isRowMatched(row);
  return (
    <ProductMatchCard
      name={row.yemeksepetiName}
      price={row.price}
      cloudName={row.cloudName}
      isMatched={isMatched}
      onPress={() => openYemeksepetiEditor(row)}
      picture={<PlatformPicture uri={row.imageUrl} />}
      action={
        isMatched && row.id ? <RemoveButton name={row.yemeksepetiName} onPress={() => onRemove(row)} /> : null
      }
    />
  );
}

/** The address comes from the file, so it must not reach local files or the page's own server. */
const WEB_ADDRESS = /^\s*https?:\/\//i;

/**
 * An address that does not start with http or https is replaced by null, for example a relative
 * path or a file address. Capital letters in the scheme and leading spaces are accepted, and the
 * text is then passed on unchanged.
 */
function PlatformPicture({ uri }: { uri: string }) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.picture, ns.wh40, ns.center, theme.bgSurfaceSecondary]}>
      <Picture uri={WEB_ADDRESS.test(uri) ? uri : null} icon="ImageOff" iconSize={18} />
    </View>
  );
}

function RemoveButton({ name, onPress }: { name: string; onPress: () => void }) {
  // Disabled while a run is going on, so a removal cannot be started from here during a save or
  // another removal. The label includes the product's name because the button shows only an icon,
  // and a list holds many of them.
  const isLoading = useMatchSlice('Ys', (slice) => slice.loading);
  return (
    <IconButton
      icon="Trash2"
      size={18}
      tone="danger"
      label={`${name} eşleşmesini kaldır`}
      disabled={isLoading}
      onPress={onPress}
    />
  );
}

/**
 * Hiding the overflow clips the picture to the rounded corners of its frame.
 */
const styles = StyleSheet.create({ picture: { borderRadius: radius.small, overflow: 'hidden' } });
