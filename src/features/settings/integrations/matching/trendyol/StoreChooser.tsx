/*
 * Shows the Trendyol stores as a radio group and marks the selected one. The stores and the
 * selection are read from the Trendyol slice, while a press is only reported through onChoose. The
 * mark therefore moves once the caller has written the new selection to the slice, as chooseStore
 * in useTrendyolMatching does.
 */
import { StyleSheet, View } from 'react-native';
import type { TrendyolStoreChoice } from '@/features/platforms/matching/menuMatchFields';
import { IconTile } from '@/features/settings/shared/IconTile';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useMatchSlice } from '../frame/editorState';

export function StoreChooser({ onChoose }: { onChoose: (store: TrendyolStoreChoice) => void }) {
  const tones = useTones();
  const stores = useMatchSlice('Trendyol', (slice) => slice.stores);
  const selectedId = useMatchSlice('Trendyol', (slice) => slice.selectedStore?.storeId);
  // With no stores even the heading is left out; the dialog's empty state tells the user that none
  // were found.
  if (stores.length === 0) return null;
  return (
    <View style={[ns.gap2, ns.mb4]}>
      <View style={[ns.rowCenter, ns.gap1]}>
        <Icon name="ChevronDown" size={16} color={tones.secondary} />
        <AppText variant="label">Restoran Seçin</AppText>
      </View>
      <View role="radiogroup" aria-label="Restoran Seçin" style={ns.gap2}>
        {stores.map((store) => {
          const isSelected = store.storeId === selectedId;
          // The selected card can still be pressed. That calls onChoose again, and chooseStore
          // then empties the rows and loads the products anew, so it serves as a reload. The name
          // falls back to a general word when it is empty as well as when it is missing.
          return (
            <Card
              key={`${store.supplierId}-${store.storeId}`}
              role="radio"
              isSelected={isSelected}
              onPress={() => onChoose(store)}
              style={styles.store}
            >
              <IconTile icon="Store" isPassive={!isSelected} />
              <View style={ns.flex1}>
                <AppText weight="semibold">{store.restaurantName || 'Restoran'}</AppText>
                <AppText
                  variant="detail"
                  tone={isSelected ? 'default' : 'secondary'}
                >{`Mağaza: ${store.storeId}`}</AppText>
              </View>
              {isSelected ? <Icon name="Check" size={20} color={tones.accent} /> : null}
            </Card>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  store: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
});
