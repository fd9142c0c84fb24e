/*
 * Turns the keyed number into the texts the quantity dialog shows and the quantity the line would
 * get. With units, readUnitAmount interprets the number by the active tab; without them, the
 * number is the quantity itself. The result depends only on the form and the line, and no state is
 * kept between calls.
 */
import { formatAmount } from '@/core/utils/amounts';
import { convertUnit, priceToQuantity, quantityToPrice } from '@/data/menu/unitConversion';
import type { Unit } from '@/data/units/unitService';
import type { LineUnits } from './lineUnits';
import type { KeyedAmount } from './quantityKeys';
import { QuantityTab } from './quantityTab';

interface QuantityForm extends KeyedAmount {
  activeTab: number;
  selectedConversionUnitId: string | null;
}

interface QuantityLine {
  units: LineUnits | null;
  unitPrice: number;
  decimals: number;
}

interface Reading {
  quantity: number;
  suffix?: string;
  hint?: string;
}

/** What the dialog shows for the keyed amount, and the quantity that saving would give the line. */
export function readQuantityForm(form: QuantityForm, line: QuantityLine) {
  const { amount, currentAmount, activeTab } = form;
  const { units, decimals } = line;
  const { quantity, suffix, hint }: Reading = units
    ? readUnitAmount(form, line, units)
    : { quantity: amount };
  // After "5." the amount is still 5, so the keyed text is shown instead, as "5,", and the
  // separator appears at once.
  const number = currentAmount.endsWith('.')
    ? currentAmount.replace('.', ',')
    : formatAmount(amount, units ? decimals : 2);
  // A quantity of 0 is returned as 1, although the value shown is still the keyed 0.
  return {
    caption: units && activeTab === QuantityTab.FromPrice ? 'Tutar' : 'Miktar',
    value: suffix ? `${number} ${suffix}` : number,
    hint,
    quantity: quantity || 1,
  };
}

/**
 * No selection means the first offered unit; an id that is not offered gives undefined, not the
 * first unit.
 */
export const chosenUnitOf = ({ offered }: LineUnits, selectedId: string | null): Unit | undefined =>
  selectedId ? offered.find(({ id }) => id === selectedId) : offered[0];

function readUnitAmount(
  form: QuantityForm,
  { unitPrice, decimals }: QuantityLine,
  units: LineUnits,
): Reading {
  const { amount, activeTab } = form;
  const { mainUnit, mainShortName } = units;
  const cost = (quantity: number) => `${formatAmount(quantityToPrice(quantity, unitPrice))} TL`;
  const equals = (quantity: number, unit = '') => `= ${formatAmount(quantity, decimals)} ${unit}`.trimEnd();

  if (activeTab === QuantityTab.Conversion) {
    const chosen = chosenUnitOf(units, form.selectedConversionUnitId);
    // Without both units nothing can be converted, so the keyed number passes through and no hint
    // is given.
    if (!chosen || !mainUnit) return { quantity: amount, suffix: chosen?.shortName };
    const quantity = convertUnit(amount, chosen.id, mainUnit.id, units.conversions, decimals);
    const hint = `${equals(quantity, mainUnit.shortName)} → ${cost(quantity)}`;
    return { quantity, suffix: chosen.shortName, hint };
  }
  if (activeTab === QuantityTab.FromPrice) {
    // Money cannot be turned into a quantity without a positive price: a keyed 50 stays 50.
    if (unitPrice <= 0) return { quantity: amount, suffix: 'TL' };
    const quantity = priceToQuantity(amount, unitPrice, decimals);
    return { quantity, suffix: 'TL', hint: equals(quantity, mainShortName) };
  }
  return {
    quantity: amount,
    suffix: mainShortName,
    hint: unitPrice > 0 ? `Toplam: ${cost(amount)}` : undefined,
  };
}
