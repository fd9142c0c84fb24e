import { usePavoStore } from '@/features/payment/terminal/pavoStore';

const pavo = usePavoStore.getState;

/** Shows the terminal's wait overlay with these progress texts. */
export function showOverlay(texts: readonly string[]): void {
  pavo().setPavoLoadingInfoValue({ title: '', keys: texts.map((name) => ({ name })) });
  pavo().setPavoShowLoading(true);
}

export function hideOverlay(): void {
  pavo().setPavoShowLoading(false);
  pavo().setPavoLoadingInfoValue(null);
}
