/*
 * Draws the restaurant tab of the Trendyol settings, where each entry has credentials, an optional
 * order filter and the stores loaded for it. Edits flow up through `onChange` into a new settings
 * object. The refresh button calls `reloadStores` with the entry's position, and `StoreList` reads
 * the loading flag at that same position from the store, so button, flag and entry depend on
 * sharing one index.
 */
import { StyleSheet, View } from 'react-native';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { TrendyolSettings, TrendyolStoreEntry } from '@/features/platforms/trendyol/trendyolSettings';
import { AppText } from '@/ui/controls/AppText';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { Spinner } from '@/ui/feedback/Spinner';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { kindOf } from '../integrationKinds';
import { useTrendyolSettingsModal } from '../store/formHooks';
import { usePlatformTextColor } from './PlatformDialog';
import { wholeNumberOr } from './platformForm';
import { PlainField, RestaurantTab, type TabProps } from './platformTabs';
import { NEW_TRENDYOL_RESTAURANT, reloadStores } from './trendyolForm';

/**
 * `field` selects the member of the entry, and the rest is spread into `PlainField`. The supplier
 * id is the one value shown in plain text.
 */
const CREDENTIALS = [
  { field: 'supplierId', label: 'Satıcı ID (Cari Id)', isSecret: false },
  { field: 'apiKey', label: 'API Key', isSecret: true },
  { field: 'apiSecret', label: 'API Secret', isSecret: true },
] as const;

/**
 * Values pass through `String` because the inputs need text, and an absent one becomes an empty
 * string instead of "undefined". The store id field appears only while filtering is on; its text
 * goes through `wholeNumberOr` with 0 as the fallback, and `hidesZero` shows that 0 as an empty
 * field.
 */
export const TrendyolRestaurantSettings = ({ settings, setSettings }: TabProps<TrendyolSettings>) => (
  <RestaurantTab
    entries={settings.trendyolYemekRestaurants}
    newEntry={NEW_TRENDYOL_RESTAURANT}
    onChange={(trendyolYemekRestaurants) => setSettings({ ...settings, trendyolYemekRestaurants })}
    renderAction={(position) => (
      <IconButton
        icon="RefreshCw"
        label={`Restoran ${position + 1} mağazalarını yenile`}
        size={18}
        onPress={() => void reloadStores(position)}
      />
    )}
    renderFields={(entry, change, position) => (
      <>
        {CREDENTIALS.map(({ field, ...input }) => (
          <PlainField
            key={field}
            {...input}
            value={String(entry[field] ?? '')}
            onChangeText={(text) => change({ [field]: text })}
          />
        ))}
        <SwitchRow
          title="Sipariş Filtreleme"
          value={Boolean(entry.filterOrdersEnable)}
          onValueChange={(filterOrdersEnable) => change({ filterOrdersEnable })}
        />
        {entry.filterOrdersEnable ? (
          <NumberField
            label="Filtre Mağaza ID"
            hidesZero
            number={entry.filteredStoreId}
            toNumber={(text) => wholeNumberOr(0, text)}
            onChangeNumber={(filteredStoreId) => change({ filteredStoreId })}
          />
        ) : null}
        <StoreList stores={entry.stores ?? []} position={position} />
      </>
    )}
  />
);

/**
 * Shows one of three states: a spinner while loading, a hint to press refresh when there are no
 * stores, or one card per store.
 */
function StoreList({ stores, position }: { stores: TrendyolStoreEntry[]; position: number }) {
  // An undefined flag, as for a position that was never loaded, counts as not loading.
  const isLoading = useTrendyolSettingsModal().loadingStores[position];
  const color = usePlatformTextColor(IntegrationType.Trendyol);
  // Appending "15" adds an alpha pair to the brand colour: "#rrggbb" becomes "#rrggbb15", about 8
  // percent opaque. This needs a six-digit hex colour, so a named or short one would break the
  // background.
  const highlight = { color, backgroundColor: `${kindOf(IntegrationType.Trendyol).color}15` };
  // The old cards are hidden during a reload, so stale stores never stand beside the spinner.
  // `storeId` is the key and has to be unique within an entry. The highlight is spread only for
  // the delivery type "GO"; for others the spread of `false` adds no props and the badge keeps its
  // default look.
  return (
    <View style={ns.gap2}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <AppText variant="label">Mağazalar</AppText>
        {isLoading ? <Spinner /> : null}
      </View>
      {!isLoading && stores.length === 0 ? (
        <AppText variant="detail" style={styles.hint}>
          Mağaza yüklemek için yenile butonuna basın
        </AppText>
      ) : null}
      {(isLoading ? [] : stores).map((store, at) => (
        <Card key={store.storeId} style={[ns.gap1, ns.p3]}>
          <AppText weight="medium">{`Mağaza ${at + 1}`}</AppText>
          <StoreField label="Satıcı ID" value={store.supplierId} />
          <StoreField label="Restoran Adı" value={store.restaurantName} />
          <StoreField label="Mağaza ID" value={store.storeId} />
          <View style={ns.rowCenter}>
            <AppText variant="caption" style={styles.label}>
              Teslimat:
            </AppText>
            {store.deliveryType ? (
              <Badge text={store.deliveryType} {...(store.deliveryType === 'GO' && highlight)} />
            ) : null}
          </View>
        </Card>
      ))}
    </View>
  );
}

/**
 * One line of a store card. The value is cut to a single line and takes the width that the label
 * leaves.
 */
const StoreField = ({ label, value }: { label: string; value: string | number }) => (
  <View style={ns.rowCenter}>
    <AppText variant="caption" style={styles.label}>{`${label}:`}</AppText>
    <AppText variant="detail" tone="default" lines={1} style={ns.flex1}>
      {value}
    </AppText>
  </View>
);

/**
 * The minimum label width lines up the values of a card in one column, including the delivery
 * badge.
 */
const styles = StyleSheet.create({ hint: { fontStyle: 'italic' }, label: { minWidth: 92 } });
