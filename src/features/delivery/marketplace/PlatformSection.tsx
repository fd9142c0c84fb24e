/*
 * Lists the restaurants of one platform under a badge with their count, each as a pressable
 * switch. The component keeps no state: a press reports the wanted value through onToggle, and the
 * new state comes back in the rows. While a row is toggling, a spinner takes the place of its
 * switch. Accessor functions hide how each platform names and identifies its rows.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ToggleMark } from '@/ui/controls/choices/Toggle';
import { Badge } from '@/ui/feedback/Badge';
import { Spinner } from '@/ui/feedback/Spinner';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { MarketplaceRestaurant } from './restaurantRows';

/**
 * The badge colours repeat those of the order badges in orderDisplay, so a change belongs in both
 * places.
 */
export const PLATFORM_COLORS = {
  yemeksepeti: { badge: '#D6145F', text: '#FFFFFF' },
  trendyol: { badge: '#FF6900', text: '#FFFFFF' },
  getir: { badge: '#5D3EBC', text: '#FFFFFF' },
};

/**
 * Generic over the row, so that the accessors and onToggle receive the platform's own type, while
 * the section itself relies only on the shared isOpen and toggling fields.
 */
interface PlatformSectionProps<Row> {
  platformKey: keyof typeof PLATFORM_COLORS;
  label: string;
  restaurants: Row[];
  /**
   * May return undefined. The accessible label then holds only the platform's name, and the name
   * line stays empty.
   */
  getName: (row: Row) => string | undefined;
  /**
   * Need not be unique, since the index is part of the React key. For the same reason, a row that
   * moves within the list is mounted anew.
   */
  getId: (row: Row) => string;
  /**
   * Receives the wanted state, not the present one. A row whose isOpen is undefined is shown as
   * closed, and pressing it asks for true.
   */
  onToggle: (row: Row, isOpen: boolean) => void;
}

/** One platform's restaurants, each a switch. Renders nothing without restaurants. */
export function PlatformSection<Row extends MarketplaceRestaurant>({
  platformKey,
  label,
  restaurants,
  getName,
  getId,
  onToggle,
}: PlatformSectionProps<Row>) {
  const theme = useThemeTokens();
  const { badge, text } = PLATFORM_COLORS[platformKey];
  // Stands after the hook, because returning earlier would change the number of hooks between
  // renders once the restaurants arrive.
  if (!restaurants.length) return null;
  return (
    <View style={ns.gap2}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Badge text={label} color={text} backgroundColor={badge} />
        <AppText variant="detail">{restaurants.length} restoran</AppText>
      </View>
      {restaurants.map((row, index) => (
        <AppPressable
          // biome-ignore lint/suspicious/noArrayIndexKey: stored settings can list one id twice
          key={`${platformKey}-${getId(row)}-${index}`}
          role="switch"
          label={`${label} ${getName(row) ?? ''}`}
          isSelected={Boolean(row.isOpen)}
          isBusy={row.toggling}
          onPress={() => onToggle(row, !row.isOpen)}
          style={[styles.card, theme.borderDefault]}
        >
          <View style={[styles.dot, { backgroundColor: badge }]} />
          <View style={ns.flex1}>
            <AppText variant="caption">{label}</AppText>
            <AppText weight="semibold" lines={1}>
              {getName(row)}
            </AppText>
          </View>
          <AppText variant="label" tone={row.isOpen ? 'success' : 'danger'}>
            {row.isOpen ? 'Açık' : 'Kapalı'}
          </AppText>
          {row.toggling ? (
            <Spinner size="small" style={styles.spinner} />
          ) : (
            <ToggleMark tone="success" value={Boolean(row.isOpen)} />
          )}
        </AppPressable>
      ))}
    </View>
  );
}

/**
 * The name column takes the free width, so the state text and the switch keep to the right edge.
 * The spinner's fixed width stops that text from shifting while a row is toggling.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: radius.card,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  // As wide as the switch that it replaces.
  spinner: { width: 46 },
});

/**
 * Exported so that others can draw the same frame. It has no border colour of its own, which the
 * section adds from the theme.
 */
export const restaurantCard = styles.card;
