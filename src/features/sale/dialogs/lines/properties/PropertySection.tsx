/*
 * Draws the property groups of a product and passes taps on to its owner, keeping no selection of
 * its own. Groups are split by their maximum: above 1 they become check chips, at exactly 1 a
 * radio row. What a tap does to the list is decided by the handlers, so a chip changes its look
 * only once the owner hands down a new `selectedProperties`.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatAmount } from '@/core/utils/amounts';
import type { Property, PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItemProperty } from '@/data/tickets/ticketTypes';
import { AppText } from '@/ui/controls/AppText';
import { CheckChip, ChoiceChip } from '@/ui/controls/choices/chips';
import { ns } from '@/ui/theme/themeIndex';
import { Stepper } from '../controls/Stepper';
import { PropertyGroupTitle } from './PropertyGroupTitle';

interface SelectionProps {
  selectedProperties: TicketItemProperty[];
  /**
   * The group goes along with the property because the limit that a toggle has to respect belongs
   * to the group.
   */
  onPropertyToggle: (property: Property, group: PropertyGroup) => void;
  onIncrementProperty: (propertyId: string) => void;
  onDecrementProperty: (propertyId: string) => void;
}

type GroupProps = SelectionProps & { group: PropertyGroup };

function PropertySectionInner({
  propertyGroups,
  ...selection
}: SelectionProps & { propertyGroups: PropertyGroup[] }) {
  // Groups without properties are dropped first, so no title stands above an empty row.
  const filled = propertyGroups.filter(({ properties }) => properties?.length);
  const multiple = filled.filter(({ maxQuantity = 0 }) => maxQuantity > 1);
  const single = filled.filter(({ maxQuantity }) => maxQuantity === 1);
  // Without this the section heading would be shown with nothing below it.
  if (!multiple.length && !single.length) return null;
  return (
    <View style={ns.gap3}>
      <AppText variant="subtitle">Ürün Özellikleri</AppText>
      {multiple.map((group) => (
        <MultipleChoice key={group.id} group={group} {...selection} />
      ))}
      {single.map((group) => (
        <SingleChoice key={group.id} group={group} {...selection} />
      ))}
    </View>
  );
}

/**
 * The memo pays off only while the owner passes the same list and handler references from one
 * render to the next.
 */
export const PropertySection = memo(PropertySectionInner);

function MultipleChoice({ group, selectedProperties, ...handlers }: GroupProps) {
  const renderProperty = (property: Property) => {
    // The entry in the selection, not the property, carries the quantity. It is undefined until
    // the property is chosen, and then the stepper is left out as well. An entry without a
    // quantity is shown as 1.
    const entry = selectedProperties.find(({ id }) => id === property.id);
    return (
      <View key={property.id} style={styles.property}>
        <CheckChip
          text={`${property.name} (${formatAmount(property.price)} ₺)`}
          isSelected={Boolean(entry)}
          onPress={() => handlers.onPropertyToggle(property, group)}
        />
        {entry && group.propertyQuantity ? (
          <Stepper
            subject={property.name}
            onDecrement={() => handlers.onDecrementProperty(property.id)}
            onIncrement={() => handlers.onIncrementProperty(property.id)}
          >
            <AppText variant="subtitle" align="center" style={styles.count}>
              {entry.quantity ?? 1}
            </AppText>
          </Stepper>
        ) : null}
      </View>
    );
  };
  return (
    <View style={ns.gap1h} role="group" aria-label={group.name}>
      <PropertyGroupTitle group={group} />
      <View style={[ns.rowWrap, ns.gap2]}>{group.properties.map(renderProperty)}</View>
    </View>
  );
}

/**
 * The chips look like radio buttons, but a tap on the chosen one is passed on too, so the handler
 * can clear the choice. The row scrolls sideways, and `keyboardShouldPersistTaps` lets a chip
 * receive its tap while the keyboard is open instead of the tap just closing it.
 */
function SingleChoice({ group, selectedProperties, onPropertyToggle }: GroupProps) {
  return (
    <View style={ns.gap1h} role="radiogroup" aria-label={group.name}>
      <PropertyGroupTitle group={group} />
      <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={ns.gap2}>
        {group.properties.map((property) => (
          <ChoiceChip
            key={property.id}
            text={`${property.name} - ${formatAmount(property.price)} ₺`}
            isSelected={selectedProperties.some(({ id }) => id === property.id)}
            onPress={() => onPropertyToggle(property, group)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  property: { alignItems: 'center', gap: 6, maxWidth: '100%' },
  count: { alignSelf: 'center', minWidth: 28 },
});
