import type { AlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { getirRestaurantService } from '@/features/platforms/getir/getirRestaurantService';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { updateTrendyolRestaurantStatus } from '@/features/platforms/trendyol/api/trendyolApi';
import type { TrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { changeRestaurantStatus } from '@/features/platforms/yemeksepeti/api/vendorCalls';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import { type OptionsSource, readOptions } from '@/features/ticket/useOperations';
import {
  GETIR_STATUS,
  type GetirRow,
  getRowId,
  getYemeksepetiRowId,
  type MarketplaceRestaurant,
  type TrendyolRow,
  type YemeksepetiRow,
} from './restaurantRows';

type Alerts = Pick<AlertService, 'error'>;

/** Pass `rows` as a function when other toggles may change the list meanwhile. */
type ToggleArgs<Row, Settings> = [
  row: Row,
  isOpen: boolean,
  settings: Settings | null | undefined,
  rows: OptionsSource<Row[]>,
  setRows: (rows: Row[]) => void,
];

interface RestaurantSwitch<Row, Settings> {
  getId: (row: Row) => string;
  /** The platform's own status field, kept in step with `isOpen`. */
  toStatus?: (isOpen: boolean) => Partial<Row>;
  /** The row after a failure; the opposite of the request by default. */
  restore?: (before: Row) => Partial<Row>;
  /** Resolves to whether the platform took the change. */
  send: (row: Row, isOpen: boolean, settings: Settings, branchId?: string) => Promise<boolean>;
  errorText: string;
}

const YEMEKSEPETI: RestaurantSwitch<YemeksepetiRow, YemeksepetiSettings> = {
  getId: getYemeksepetiRowId,
  // The call writes its token and the platform's ids into the record, so it gets a copy.
  send: (row, isOpen, { middlewareAddress, username, password }) =>
    changeRestaurantStatus({ ...row }, isOpen, middlewareAddress, username, password),
  errorText: 'Yemeksepeti restoran durumu değiştirilemedi',
};

const TRENDYOL: RestaurantSwitch<TrendyolRow, TrendyolSettings> = {
  getId: getRowId,
  toStatus: (isOpen) => ({ workingStatus: isOpen ? 'OPEN' : 'CLOSED' }),
  send: async (row, isOpen, settings, branchId) => {
    const body = { status: isOpen ? 'OPEN' : 'CLOSED' } as const;
    return (
      (await updateTrendyolRestaurantStatus(settings, String(row.id), body, branchId, row.supplierId)) != null
    );
  },
  errorText: 'Trendyol restoran durumu değiştirilemedi',
};

const GETIR: RestaurantSwitch<GetirRow, GetirSettings> = {
  getId: getRowId,
  toStatus: (isOpen) => ({ status: isOpen ? GETIR_STATUS.open : GETIR_STATUS.closed }),
  restore: ({ status }) => ({ status, isOpen: status === GETIR_STATUS.open }),
  send: (row, isOpen, settings) =>
    getirRestaurantService.changeRestaurantStatus(
      isOpen ? 'open' : 'close',
      settings,
      undefined,
      row.restaurantApiKey,
    ),
  errorText: 'Getir restoran durumu değiştirilemedi',
};

export const toggleYemeksepeti = (
  ...[row, isOpen, settings, rows, setRows, alerts]: [
    ...ToggleArgs<YemeksepetiRow, YemeksepetiSettings>,
    alerts: Alerts,
  ]
) => toggle(YEMEKSEPETI, [row, isOpen, settings, rows, setRows], alerts);

export const toggleTrendyol = (
  ...[row, isOpen, settings, rows, setRows, branchId, alerts]: [
    ...ToggleArgs<TrendyolRow, TrendyolSettings>,
    branchId: string | undefined,
    alerts: Alerts,
  ]
) => toggle(TRENDYOL, [row, isOpen, settings, rows, setRows], alerts, branchId);

export const toggleGetir = (
  ...[row, isOpen, settings, rows, setRows, alerts]: [...ToggleArgs<GetirRow, GetirSettings>, alerts: Alerts]
) => toggle(GETIR, [row, isOpen, settings, rows, setRows], alerts);

/** Shows the requested state at once and takes it back if the platform refuses. Never throws. */
async function toggle<Row extends MarketplaceRestaurant, Settings>(
  platform: RestaurantSwitch<Row, Settings>,
  [row, isOpen, settings, rows, setRows]: ToggleArgs<Row, Settings>,
  alerts: Alerts,
  branchId?: string,
): Promise<void> {
  const isThisRow = (other: Row) => platform.getId(other) === platform.getId(row);
  // After a quick second tap, `row` is still the copy from before the first.
  if (!settings || (readOptions(rows).find(isThisRow) ?? row).toggling) return;

  const update = (change: object, toggling: boolean) =>
    setRows(readOptions(rows).map((other) => (isThisRow(other) ? { ...other, ...change, toggling } : other)));
  const stateOf = (open: boolean) => ({ isOpen: open, ...platform.toStatus?.(open) });

  update(stateOf(isOpen), true);
  try {
    if (!(await platform.send(row, isOpen, settings, branchId))) throw new Error(platform.errorText);
    update(stateOf(isOpen), false);
  } catch (error) {
    update(platform.restore?.(row) ?? stateOf(!isOpen), false);
    alerts.error(errorText(error, platform.errorText));
  }
}
