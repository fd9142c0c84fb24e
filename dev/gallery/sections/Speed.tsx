/*
 * Puts a thousand products in a grid to judge scrolling, column changes and opening a dialog over
 * a long list. Speed holds the column count and the open flag, ProductList draws the grid and
 * Product one cell. A press travels from a cell through one shared callback to Speed, which mounts
 * the dialog beside the list.
 */
import { FlashList } from '@shopify/flash-list';
import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DIALOGS } from './dialogSamples';

/**
 * Index 5 gives Künefe 6 at 5 * 5 + 15 = 40,00 ₺. Prices run from 15 to 210 and repeat after 40
 * products.
 */
const PRODUCTS = Array.from({ length: 1000 }, (_, index) => ({
  id: String(index),
  name: `${['Çay', 'Künefe', 'Adana Dürüm', 'Mercimek Çorbası'][index % 4]} ${index + 1}`,
  price: `${(index % 40) * 5 + 15},00 ₺`,
}));
const COLUMNS = [2, 3, 4, 5, 6].map((value) => ({ value, text: String(value) }));

/** A grid the size of a large menu. Opening a dialog from a cell must not re-render the list. */
export function Speed() {
  const [columns, setColumns] = useState(4);
  const [isOpen, setOpen] = useState(false);
  // Keeps the same identity across renders. A new function each time would defeat the memo on
  // ProductList when the open flag changes.
  const open = useCallback(() => setOpen(true), []);
  // DIALOGS is keyed by any string, so a renamed entry is not a type error; the check below then
  // shows no dialog.
  const Dialog = DIALOGS.sheet;
  return (
    <View style={[ns.flex1, ns.p2, ns.gap2]}>
      <SegmentedControl options={COLUMNS} value={columns} onChange={setColumns} />
      <ProductList key={columns} columns={columns} onPress={open} />
      {isOpen && Dialog && <Dialog onClose={() => setOpen(false)} />}
    </View>
  );
}

/**
 * The key set by Speed mounts a new list for each column count, so the scroll position starts
 * over. The inline renderItem is harmless to the memo, as it is made again only when this list
 * renders.
 */
const ProductList = memo(({ columns, onPress }: { columns: number; onPress: () => void }) => (
  <FlashList
    data={PRODUCTS}
    numColumns={columns}
    keyExtractor={({ id }) => id}
    renderItem={({ item }) => <Product {...item} onPress={onPress} />}
  />
));

interface ProductProps {
  name: string;
  price: string;
  onPress: () => void;
}

/**
 * Takes strings and one stable callback, so the shallow comparison of memo holds. FlashList reuses
 * cells for other items, so state kept in here would carry over from one product to another.
 */
const Product = memo(({ name, price, onPress }: ProductProps) => {
  const theme = useThemeTokens();
  return (
    <AppPressable onPress={onPress} style={[styles.product, theme.bgSurface, theme.borderDefault]}>
      <AppText variant="label" tone="default" lines={2}>
        {name}
      </AppText>
      <AppText variant="detail" tone="accent">
        {price}
      </AppText>
    </AppPressable>
  );
});

const styles = StyleSheet.create({
  product: {
    minHeight: 80,
    margin: 4,
    padding: 10,
    justifyContent: 'space-between',
    borderWidth: 1,
    borderRadius: 10,
  },
});
