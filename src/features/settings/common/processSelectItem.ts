/*
 * Switches a definition on or off in a branch's used list and returns the resulting list without
 * changing the one passed in.
 */
import { paymentDefaults } from './paymentDefaults';

/** A payment type, a currency or a VAT rate. */
interface Definition {
  id: string;
  name: string;
  code?: number | string | null;
  mediator?: number | null;
  type?: number | null;
  order?: number | null;
  rate?: number;
}

const CODE_FIELDS = ['code', 'mediator', 'type'] as const;

/** Returns the branch's used list after `item` was switched on or off. */
export function processSelectItem<Used extends { id: string }>(
  isOn: boolean,
  item: Definition,
  used: Used[],
): Used[] {
  const isListed = used.some(({ id }) => id === item.id);
  if (!isOn) return isListed ? used.filter(({ id }) => id !== item.id) : used;

  // Only fields the item has are set. A code of 0, null or empty text falls back to the default
  // for the item's name, then to 0.
  const codes = Object.fromEntries(
    CODE_FIELDS.filter((field) => field in item).map((field) => [
      field,
      item[field] || (paymentDefaults[item.name]?.[field] ?? 0),
    ]),
  );
  // Switching on again refreshes the codes alone; name and order stay.
  if (isListed) return used.map((entry) => (entry.id === item.id ? { ...entry, ...codes } : entry));

  const added: Definition = { id: item.id, name: item.name, ...codes };
  // An unusable order puts the item last: with one entry listed, it gets 2.
  if ('order' in item) added.order = Number.isFinite(item.order) ? item.order : used.length + 1;
  if ('rate' in item) added.rate = item.rate;
  return [...used, added as Definition & Used];
}
