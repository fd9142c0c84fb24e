/*
 * Keeps the delivery filters and dates on the device between visits. The start-up reads them back
 * into a batch for the order store, and a hook then watches that store and writes changes after a
 * short delay. Filters and dates are saved separately, each with its own subscription and timer.
 */
import { useEffect } from 'react';
import { shallow } from 'zustand/shallow';
import { type PackageFilters, type PackageRangeDates, storageService } from '@/core/session/storageService';
import { asList } from '@/core/utils/json';
import type { OrderStatus } from '../model/packageOrder';
import { datesOfPeriod, type PackageOrderPeriod } from '../model/periods';
import { type PackageInitBatch, useOrderPackageStore } from '../store/orderPackageStore';
import type { ScreenFields } from '../store/packageFields';

const SAVE_DELAY_MS = 500;

/** The filters and dates of the last visit. Saved dates hold only for a custom period. */
export async function readSavedFilters(): Promise<PackageInitBatch> {
  const { filters, rangeDates } = await storageService.getPackageState();
  const savedDates = { startDate: rangeDates?.startDate, finishDate: rangeDates?.finishDate };
  // Dates without filters are taken as a custom period; with neither, the list starts at today.
  if (!filters) return rangeDates ? { selectedPeriod: 'custom', ...savedDates } : datesOfPeriod('today');

  // Goes into both search fields, so the restored search does not wait for the debounce.
  const searchText = String(filters.searchText ?? '');
  const selectedPeriod = (filters.selectedPeriod || 'today') as PackageOrderPeriod;
  return {
    searchText,
    debouncedSearchText: searchText,
    selectedFilters: asList<OrderStatus>(filters.selectedFilters),
    selectedCourierFilter: asList<string>(filters.selectedCourierFilters),
    selectedPeriod,
    ...(selectedPeriod === 'custom' ? savedDates : datesOfPeriod(selectedPeriod)),
  };
}

/** Saves the filters and the dates on the device shortly after each change. */
export function useSavedFilters(): void {
  // `saveOnChange` returns its clean-up, which the effect passes on to React for when the screen
  // unmounts.
  useEffect(() => saveOnChange(toRangeDates, storageService.setPackageRangeDates), []);
  useEffect(() => saveOnChange(toFilters, storageService.setPackageFilters), []);
}

function saveOnChange<Saved>(
  select: (pkg: ScreenFields) => Saved | null,
  save: (saved: Saved) => Promise<void>,
) {
  // Until the start-up has restored them, the fields hold defaults that must not replace the saved values.
  const toSaved = (pkg: ScreenFields) => (pkg.pkgInitLoading ? null : select(pkg));
  // One timer per subscription: three letters typed within 500 ms restart it twice and lead to a
  // single save.
  let timer: ReturnType<typeof setTimeout> | undefined;
  const unsubscribe = useOrderPackageStore.subscribe((pkg, before) => {
    const saved = toSaved(pkg);
    // `toSaved` can build a new object at each call, so the fields are compared, not the objects.
    // Going from null to a value also counts as a change, so restored values are written once more
    // after the start-up.
    if (shallow(saved, toSaved(before))) return;
    clearTimeout(timer);
    if (saved) timer = setTimeout(() => void save(saved), SAVE_DELAY_MS);
  });
  return () => {
    unsubscribe();
    clearTimeout(timer);
  };
}

/**
 * Null when both dates are empty, which cancels a waiting save and starts no new one.
 */
const toRangeDates = ({ pkgStartDate, pkgFinishDate }: ScreenFields): PackageRangeDates | null =>
  pkgStartDate || pkgFinishDate ? { startDate: pkgStartDate, finishDate: pkgFinishDate, dates: null } : null;

const toFilters = (pkg: ScreenFields): PackageFilters => ({
  searchText: pkg.pkgSearchText,
  selectedFilters: pkg.pkgSelectedFilters,
  selectedCourierFilters: pkg.pkgSelectedCourierFilter,
  selectedPeriod: pkg.pkgSelectedPeriod,
});
