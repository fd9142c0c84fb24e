import type { UnitConversion } from '@/data/menu/menuTypes';
import { getConvertibleUnits, hasUnit } from '@/data/menu/unitConversion';
import type { Unit } from '@/data/units/unitService';

export interface LineUnitFields {
  unitId?: string;
  unitShortName?: string;
  unitConversionId?: string | null;
  unitConversion?: UnitConversion | null;
}

export interface LineUnits {
  mainUnitId: string | undefined;
  mainShortName: string | undefined;
  /** Undefined when the main unit has no record, so nothing can be converted. */
  mainUnit: Unit | undefined;
  /** The other units in which the quantity can be keyed. */
  offered: Unit[];
  conversions: UnitConversion[];
}

/** Null for a line without a unit. A conversion that the line carries takes the place of the two lists. */
export function toLineUnits(
  line: LineUnitFields,
  units: Unit[],
  conversions: UnitConversion[],
): LineUnits | null {
  if (!hasUnit(line)) return null;
  const { unitConversion: embedded, unitConversionId } = line;
  const conversion = embedded ?? conversions.find(({ id }) => id && id === unitConversionId);
  const mainUnitId = line.unitId || conversion?.fromUnitId;
  const main = {
    mainUnitId,
    mainShortName: line.unitShortName || conversion?.fromUnitShortName,
    mainUnit:
      embedded && embedded.fromUnitId === mainUnitId
        ? toUnit(embedded.fromUnitId, embedded.fromUnitName, embedded.fromUnitShortName)
        : units.find(({ id }) => id === mainUnitId),
  };
  if (!mainUnitId) return { ...main, offered: [], conversions };
  if (!embedded)
    return { ...main, offered: getConvertibleUnits(mainUnitId, units, conversions), conversions };
  const { toUnitId, toUnitName, toUnitShortName } = embedded;
  return {
    ...main,
    offered: toUnitId ? [toUnit(toUnitId, toUnitName, toUnitShortName)] : [],
    conversions: [{ ...embedded, isActive: true }],
  };
}

const toUnit = (id: string, name = '', shortName = ''): Unit => ({ id, name, shortName });
