/*
 * Keeps the product picture preference in the sale store and mirrors it to device storage.
 * Mounting loads the stored value, and toggling changes the store first and saves afterwards. The
 * functions that do this stand outside the hook and read the store when called, so they do not
 * depend on values from an earlier render.
 */
import { useEffect } from 'react';
import { storageService } from '@/core/session/storageService';
import { useSaleStore } from '@/features/ticket/saleStore';

/** The device's preference for pictures on product cards. */
export function useProductCardSettings() {
  const showProductImages = useSaleStore((sale) => sale.saleShowProductImages);
  const isLoading = useSaleStore((sale) => sale.saleProductCardSettingsLoading);
  // `void` discards the promise, because an effect may return nothing but a cleanup function.
  useEffect(() => void loadPreference(), []);
  return { showProductImages, toggleProductImages, isLoading };
}

async function loadPreference() {
  const sale = useSaleStore.getState();
  // A failed read is handled here and keeps the current value, so the loading flag is cleared in
  // either case.
  await storageService.getShowProductImages().then(sale.setSaleShowProductImages, keepCurrentValue);
  sale.setSaleProductCardSettingsLoading(false);
}

async function toggleProductImages() {
  const { saleShowProductImages, setSaleShowProductImages } = useSaleStore.getState();
  // Changed before the save is awaited, so a second quick toggle reads the new value. If saving
  // fails, the choice stays in the store.
  setSaleShowProductImages(!saleShowProductImages);
  await storageService.setShowProductImages(!saleShowProductImages).catch(keepCurrentValue);
}

const keepCurrentValue = () => {};
