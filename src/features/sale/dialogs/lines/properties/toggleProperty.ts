import type { Property, PropertyGroup } from '@/data/menu/menuTypes';
import type { TicketItemProperty } from '@/data/tickets/ticketTypes';

/** Returns the list after a tap on a property, or null if its group is full. A maximum of 0 is no limit. */
export function toggleProperty(
  chosen: TicketItemProperty[],
  property: Property,
  group: PropertyGroup,
): TicketItemProperty[] | null {
  if (chosen.some(({ id }) => id === property.id)) return chosen.filter(({ id }) => id !== property.id);
  const entry: TicketItemProperty = {
    ...property,
    propertyId: property.id,
    propertyGroupId: group.id,
    propertyName: property.name,
    includeProductPrice: property.includeProductPrice ?? group.includeProductPrice,
    selected: true,
  };
  const ofOtherGroups = chosen.filter(({ propertyGroupId }) => propertyGroupId !== group.id);
  if (group.maxQuantity === 1) return [...ofOtherGroups, entry];
  if (group.maxQuantity && chosen.length - ofOtherGroups.length >= group.maxQuantity) return null;
  return [...chosen, entry];
}

export const groupFullWarning = ({ maxQuantity }: PropertyGroup): string =>
  `Bu gruptan en fazla ${maxQuantity} adet seçebilirsiniz`;
