import { filterCashDrawerPrinters } from '@/data/printers/printerRows';
import type { Printer } from '@/data/printers/printerTypes';
import type { PrintSetup } from '../printRequest';

/** The printers with a cash drawer. A house can have several cash desks: that of the department comes first. */
export function findCashDrawers({ printers, printerMaps }: PrintSetup, departmentId?: string): Printer[] {
  const isOwn = ({ id }: Printer) =>
    printerMaps.some((map) => map.printerId === id && map.departmentId === departmentId);
  return filterCashDrawerPrinters(printers).sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)));
}
