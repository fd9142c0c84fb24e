/*
 * Draws one product of a combo group as a radio row and, below the chosen one, its portions and
 * properties as chips. It keeps no state of its own: `selection` decides what is marked and
 * unfolded, and presses go out through the callbacks. A press therefore changes nothing here until
 * the parent passes down a new selection.
 */
import { StyleSheet, View } from 'react-native';
import { formatAmount, formatLira } from '@/core/utils/amounts';
import type { ComboMenuDetail, Portion, Property, PropertyGroup } from '@/data/menu/menuTypes';
import type { ComboMenuSelection } from '@/data/tickets/ticketTypes';
import { AppText } from '@/ui/controls/AppText';
import { CheckChip, ChoiceChip } from '@/ui/controls/choices/chips';
import { ListRow } from '@/ui/layout/ListRow';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { PropertyGroupTitle } from '../properties/PropertyGroupTitle';

interface ComboDetailRowProps {
  detail: ComboMenuDetail;
  /** Set when this product is its group's choice. */
  selection: ComboMenuSelection | undefined;
  /**
   * Also runs when the row that is already chosen is pressed, since the row does not check for
   * that.
   */
  onSelect: () => void;
  /**
   * The portion chips appear under the chosen row alone, so the id belongs to a portion of the
   * group's present choice.
   */
  onPortionChange: (portionId: string) => void;
  /**
   * Reports the press and not the new state: it runs for a property that is already set as well as
   * for one that is not, and the receiver has to tell them apart.
   */
  onPropertyToggle: (property: Property, group: PropertyGroup) => void;
}

/** One product of a combo group. The chosen one also shows its portions and properties. */
export function ComboDetailRow({
  detail,
  selection,
  onSelect,
  onPortionChange,
  onPropertyToggle,
}: ComboDetailRowProps) {
  const theme = useThemeTokens();
  const portions = detail.portions ?? [];
  // A single portion leaves nothing to choose, so it gets neither a chip nor a mention in the
  // hint.
  const hasPortions = portions.length > 1;
  // A group without properties would show a title with nothing under it. The filter also lets the
  // chips below map over `properties` without a check.
  const groups = (detail.propertyGroups ?? []).filter(({ properties }) => properties?.length);
  const extraPrice = selection?.selectedExtraPrice ?? 0;
  // The chosen row shows its surcharge, such as +₺35,00 for 35, and another row the number of its
  // portions, such as "2 Porsiyon". Without a surcharge, or with fewer than two portions, the hint
  // is false and the row's end stays empty.
  const hint = selection
    ? extraPrice > 0 && `+${formatLira(extraPrice)}`
    : hasPortions && `${portions.length} Porsiyon`;
  // The padded block under the row is left out when the chosen product has nothing to configure,
  // as it would be an empty gap.
  return (
    <View style={[ns.borderT, theme.borderDefault]}>
      <ListRow
        role="radio"
        title={detail.productName ?? ''}
        isSelected={Boolean(selection)}
        leading={<View style={[styles.mark, selection ? styles.filled : theme.borderMedium]} />}
        trailing={
          hint ? (
            <AppText variant="label" tone={selection ? 'default' : 'secondary'}>
              {hint}
            </AppText>
          ) : null
        }
        hasDivider={false}
        style={ns.px3}
        onPress={onSelect}
      />
      {selection && (hasPortions || groups.length) ? (
        <View style={[ns.p3, ns.gap3]}>
          {hasPortions ? (
            <View style={[ns.rowWrap, ns.gap2]} role="radiogroup" aria-label="Porsiyon">
              {portions.map((portion) => (
                <ChoiceChip
                  key={portion.id}
                  text={portionText(portion)}
                  isSelected={portion.id === selection.selectedPortionId}
                  onPress={() => onPortionChange(portion.id)}
                />
              ))}
            </View>
          ) : null}
          {groups.map((group) => (
            <View key={group.id} style={ns.gap1h} role="group" aria-label={group.name}>
              <PropertyGroupTitle group={group} />
              <View style={[ns.rowWrap, ns.gap2]}>
                {group.properties.map((property) => (
                  <CheckChip
                    key={property.id}
                    text={propertyText(property)}
                    isSelected={Boolean(selection.selectedProperties?.some(({ id }) => id === property.id))}
                    onPress={() => onPropertyToggle(property, group)}
                  />
                ))}
              </View>
            </View>
          ))}
        </View>
      ) : null}
    </View>
  );
}

/**
 * A surcharge of 35 gives "Büyük (+₺35,00)"; with 0 or none the name stands alone.
 */
const portionText = ({ name, extraPrice = 0 }: Portion) =>
  extraPrice > 0 ? `${name} (+${formatLira(extraPrice)})` : name;

/**
 * Written without a plus sign, unlike a portion's surcharge. A property that costs nothing shows
 * just its name.
 */
const propertyText = ({ name, price = 0 }: Property) =>
  price > 0 ? `${name} (${formatAmount(price)} ₺)` : name;

/**
 * The radius is half the size, which makes the mark a circle. The filled mark brings its own
 * border colour, because it is used in place of the theme's border style.
 */
const styles = StyleSheet.create({
  mark: { width: 20, height: 20, borderWidth: 2, borderRadius: 10 },
  filled: { ...primaryFill, borderColor: primaryFill.backgroundColor },
});
