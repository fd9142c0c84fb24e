import { roundMoney, toDecimals } from '@/core/utils/amounts';
import type { UnitConversion } from './menuTypes';

interface UnitFields {
  unitId?: string;
  unitConversionId?: string | null;
  unitConversion?: UnitConversion | null;
}

/** True for a line or portion that is weighed or measured, so it can have any quantity above 0. */
export const hasUnit = (line: UnitFields): boolean =>
  Boolean(line.unitId || line.unitConversionId || line.unitConversion);

/** 0 when no active conversion links the two units. */
export function convertUnit(
  value: number,
  fromUnitId: string,
  toUnitId: string,
  conversions: readonly UnitConversion[],
  decimals = 3,
): number {
  if (fromUnitId === toUnitId) return value;
  const factorOf = (from: string, to: string) =>
    conversions.find(
      (conversion) =>
        conversion.isActive &&
        conversion.factor &&
        conversion.fromUnitId === from &&
        conversion.toUnitId === to,
    )?.factor;
  const factor = factorOf(fromUnitId, toUnitId);
  if (factor) return toDecimals(value * factor, decimals);
  const reverseFactor = factorOf(toUnitId, fromUnitId);
  return reverseFactor ? toDecimals(value / reverseFactor, decimals) : 0;
}

/** The active units that one conversion links to the given unit, in either direction. */
export function getConvertibleUnits<Unit extends { id: string; isActive?: boolean }>(
  unitId: string,
  units: readonly Unit[],
  conversions: readonly UnitConversion[],
): Unit[] {
  const linked = new Set<string | undefined>();
  for (const { fromUnitId, toUnitId, isActive } of conversions) {
    if (isActive && fromUnitId === unitId) linked.add(toUnitId);
    if (isActive && toUnitId === unitId) linked.add(fromUnitId);
  }
  return units.filter(({ id, isActive }) => isActive && linked.has(id));
}

export const priceToQuantity = (amount: number, unitPrice: number, decimals = 0): number =>
  unitPrice > 0 ? toDecimals(amount / unitPrice, decimals) : 0;

export const quantityToPrice = (quantity: number, unitPrice: number): number =>
  roundMoney(quantity * unitPrice);

/** For example "2.5 kg". */
export function formatItemQuantity(
  quantity: number,
  unitShortName?: string | null,
  precision?: number | null,
): string {
  const amount = String(toDecimals(quantity, precision ?? 2));
  return unitShortName ? `${amount} ${unitShortName}` : amount;
}
