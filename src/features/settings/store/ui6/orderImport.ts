/*
 * Records the progress of an order import; nothing here performs the import. Starting clears the
 * previous run and sets the total, updates store the current order and percentage as given, and
 * completion or failure ends the run.
 */
import { patch } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';

/**
 * Starting an import spreads these defaults over the draft, so a field added here is also cleared
 * for each new run.
 */
export const ORDER_IMPORT = {
  isImporting: false,
  isComplete: false,
  hasError: false,
  errorMessage: '',
  currentOrder: 0,
  totalOrders: 0,
  progressPercentage: 0,
  successCount: 0,
  failedOrders: [] as unknown[],
};
type OrderImport = typeof ORDER_IMPORT;

/**
 * Shared by completion and failure, so isComplete means finished, not successful. Neither ending
 * clears what the other wrote: a failure followed by a completion keeps its error message beside
 * the successCount.
 */
const ENDED = { isImporting: false, isComplete: true };

export const orderImportActions = ({ setters, setAll, reset, edit }: SliceTools<OrderImport>) => ({
  ...setters({
    setSu6OrderImportIsImporting: ['isImporting', 'setOIImporting'],
    setSu6OrderImportIsComplete: ['isComplete', 'setOIComplete'],
    setSu6OrderImportHasError: ['hasError', 'setOIHasError'],
    setSu6OrderImportErrorMessage: ['errorMessage', 'setOIErrorMsg'],
    setSu6OrderImportCurrentOrder: ['currentOrder', 'setOICurrent'],
    setSu6OrderImportTotalOrders: ['totalOrders', 'setOITotal'],
    setSu6OrderImportProgressPercentage: ['progressPercentage', 'setOIPercentage'],
    setSu6OrderImportSuccessCount: ['successCount', 'setOISuccess'],
    setSu6OrderImportFailedOrders: ['failedOrders', 'setOIFailed'],
  }),
  startSu6OrderImport: edit('startOI', (progress, totalOrders: number) =>
    patch(progress, { ...ORDER_IMPORT, isImporting: true, totalOrders }),
  ),
  updateSu6OrderImportProgress: setAll('updateOIProgress', 'currentOrder', 'progressPercentage'),
  completeSu6OrderImport: edit(
    'completeOI',
    (progress, { successCount, failedOrders }: Pick<OrderImport, 'successCount' | 'failedOrders'>) =>
      patch(progress, { ...ENDED, successCount, failedOrders }),
  ),
  failSu6OrderImport: edit('failOI', (progress, errorMessage: string) =>
    patch(progress, { ...ENDED, hasError: true, errorMessage }),
  ),
  resetSu6OrderImportProgress: reset('resetOI'),
});
