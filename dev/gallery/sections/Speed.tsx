import { FlashList } from '@shopify/flash-list';
import { memo, useCallback, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { DIALOGS } from './dialogSamples';

const PRODUCTS = Array.from({ length: 1000 }, (_, index) => ({
  id: String(index),
  name: `${['Çay', 'Künefe', 'Adana Dürüm', 'Mercimek Çorbası'][index % 4]} ${index + 1}`,
  price: `${(index % 40) * 5 + 15},00 ₺`,
}));
const COLUMNS = [2, 3, 4, 5, 6].map((value) => ({ value, text: String(value) }));

/** As much as a sale screen shows. A tap on a cell opens a dialog over it, which must not draw the list again. */
export function Speed() {
  const [columns, setColumns] = useState(4);
  const [isOpen, setOpen] = useState(false);
  const open = useCallback(() => setOpen(true), []);
  const Dialog = DIALOGS.sheet;
  return (
    <View style={[ns.flex1, ns.p2, ns.gap2]}>
      <SegmentedControl options={COLUMNS} value={columns} onChange={setColumns} />
      <ProductList key={columns} columns={columns} onPress={open} />
      {isOpen && Dialog && <Dialog onClose={() => setOpen(false)} />}
    </View>
  );
}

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

const Product = memo(({ name, price, onPress }: ProductProps) => {
  const theme = useThemeTokens();
  return (
    <Pressable onPress={onPress} role="button" style={[styles.product, theme.bgSurface, theme.borderDefault]}>
      <Text numberOfLines={2} style={[ns.textSm, ns.fontMedium, theme.textPrimary]}>
        {name}
      </Text>
      <Text style={[ns.text13, theme.textAccent]}>{price}</Text>
    </Pressable>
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
