/*
 * Keeps the Yemeksepeti slice in step with the matches stored in the cloud and exports the rows as
 * a spreadsheet. Saving and removing both go through changeMatch, which sends the change, reads
 * the stored matches again and then updates the rows, so a refused change leaves them untouched.
 * Loads and changes check isCurrent after waiting, so late answers do not reach the slice.
 */
import { toList } from '@/core/http/toList';
import { getAlertService } from '@/core/ports/alertService';
import { menuService } from '@/data/catalogue/menuService';
import {
  deleteIntegrationMatches,
  getResetIntegrationMatch,
  type IntegrationMatch,
  readIntegrationMatches,
  setIntegrationMatches,
} from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type { YemeksepetiProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { showFailure } from '@/ui/feedback/showFailure';
import { hideEditor, matchState, showEditor } from '../frame/editorState';
import { findLinkedPortion, findMatch, labelOf } from '../frame/portions';
import type { IsCurrent, RunLoading } from '../frame/useRuns';
import { downloadMatchingExcelNative, toMatchingFileName } from './matchingExcel';

// The cloud spells the company differently in reads and in writes.
const COMPANY_TYPE = 'YemekSepeti';
const COMPANY = 'Yemeksepeti';

/**
 * Called anew at each use, because a copy taken before an await would lack the matches read since.
 */
const slice = () => matchState().intMYemeksepeti;

/**
 * The sheet may write a missing code as the text false, so '' and 'FALSE' both count as unmatched,
 * while '870' counts as matched.
 */
export const isRowMatched = ({ remoteCode }: YemeksepetiProductMatch) =>
  remoteCode !== '' && remoteCode.toLowerCase() !== 'false';

export const loadPortionsAndMatches = (runLoading: RunLoading) =>
  runLoading(async (isCurrent) => {
    try {
      // Both loaders handle a failed read themselves, so one failing does not stop the other.
      await Promise.all([loadPortions(isCurrent), loadMatches(isCurrent)]);
    } catch (error) {
      showFailure(error, 'Veriler yüklenirken bir hata oluştu');
    }
  });

export function openYemeksepetiEditor(row: YemeksepetiProductMatch) {
  // saveMatch later takes the row from the slice, so it has to be stored there.
  matchState().setIntMatchYsSelectedProduct(row);
  showEditor(
    'Ys',
    findLinkedPortion(row.integratorId, slice().integrationMatches, slice().branchMenuProducts),
  );
}

export async function saveMatch(runLoading: RunLoading): Promise<void> {
  // Taken before the request, so the row that is updated is the one that was sent, whatever is
  // opened meanwhile.
  const { selectedProduct: row, selectedCloudProduct: portion } = slice();
  if (!row || !portion) return getAlertService().warning('Lütfen bir ürün seçin');
  await changeMatch(runLoading, {
    send: () => setIntegrationMatches([toMatch(row, portion)], COMPANY),
    success: 'Eşleşme kaydedildi',
    refusal: 'Eşleşme kaydedilemedi',
    failure: 'Eşleşme kaydedilirken bir hata oluştu',
    // The matches have just been read again, so the id of a new match can be looked up;
    // removeMatch needs it. If that read failed, the row may keep its earlier id.
    onDone: () => {
      matchState().updateIntMatchYsProductMatch(row.integratorId, {
        remoteCode: portion.portionId,
        cloudName: labelOf(portion),
        name: labelOf(portion),
        id: findMatch(slice().integrationMatches, row.integratorId)?.id ?? row.id,
      });
      // The user may have opened another row meanwhile.
      if (slice().selectedProduct?.integratorId === row.integratorId) hideEditor('Ys');
    },
  });
}

export const removeMatch = (runLoading: RunLoading, { id, integratorId }: YemeksepetiProductMatch) =>
  changeMatch(runLoading, {
    send: () => deleteIntegrationMatches([id], COMPANY),
    success: 'Eşleşme kaldırıldı',
    refusal: 'Eşleşme kaldırılamadı',
    failure: 'Eşleşme kaldırılırken bir hata oluştu',
    // Clears the row by its integratorId, so rows that share it are unmatched together.
    onDone: () =>
      matchState().updateIntMatchYsProductMatch(integratorId, {
        remoteCode: '',
        cloudName: '',
        name: '',
        id: '',
      }),
  });

export async function downloadMatches(): Promise<void> {
  const { productMatches, originalExcelData, fileMeta } = slice();
  try {
    await downloadMatchingExcelNative(productMatches, originalExcelData, toMatchingFileName(fileMeta?.name));
    getAlertService().success('Excel dosyası paylaşıma hazır');
  } catch (error) {
    // Closing the share sheet rejects with this message. It is the user's choice, so no error is
    // shown.
    if (error instanceof Error && error.message === 'User did not share') return;
    showFailure(error, 'Excel dosyası oluşturulurken bir hata oluştu');
  }
}

async function loadPortions(isCurrent: IsCurrent) {
  try {
    const { success, data } = await menuService.getAllBranchMenuProducts(false, false);
    if (success && isCurrent()) matchState().setIntMatchYsBranchMenuProducts(toList<BranchMenuProduct>(data));
  } catch (error) {
    if (isCurrent()) showFailure(error, 'Menü ürünleri yüklenemedi');
  }
}

async function loadMatches(isCurrent: IsCurrent) {
  // A failed read becomes null and leaves the earlier matches in place. If it threw, changeMatch
  // would report a change that the cloud had accepted as failed.
  const matches = await readIntegrationMatches(COMPANY_TYPE).catch(() => null);
  if (matches && isCurrent()) matchState().setIntMatchYsIntegrationMatches(matches);
}

/** Without the stored matches the exported sheet would unlink the products that have one. */
export async function requireMatches(): Promise<IntegrationMatch[]> {
  // Reads afresh instead of using the slice, because loadMatches may have failed silently and left
  // an outdated list there.
  const matches = await readIntegrationMatches(COMPANY_TYPE);
  if (!matches) throw new Error('Kayıtlı eşleşmeler okunamadı. Lütfen dosyayı tekrar seçin.');
  matchState().setIntMatchYsIntegrationMatches(matches);
  return matches;
}

interface MatchChange {
  send: () => Promise<boolean>;
  success: string;
  /**
   * Shown when send resolves to false; failure is shown when something throws.
   */
  refusal: string;
  failure: string;
  /** Runs once the stored matches have been read again. */
  onDone: () => void;
}

async function changeMatch(runLoading: RunLoading, { send, success, refusal, failure, onDone }: MatchChange) {
  // A second press during a running change is dropped.
  if (slice().loading) return;
  await runLoading(async (isCurrent) => {
    try {
      if (!(await send())) return getAlertService().error(refusal);
      getAlertService().success(success);
      // Success is reported before this check because the cloud already holds the change; a run
      // that is no longer current just skips the slice.
      if (!isCurrent()) return;
      matchState().setIntMatchYsHasChanges(true);
      await loadMatches(isCurrent);
      // Checked again, since the run may have ended during the read.
      if (isCurrent()) onDone();
    } catch (error) {
      showFailure(error, failure);
    }
  });
}

/**
 * The fields below the spread override the reset record. Matching ticket 'a' to portion 'p1' gives
 * integratorId 'a' and objectId 'p1'.
 */
const toMatch = (row: YemeksepetiProductMatch, portion: BranchMenuProduct): IntegrationMatch => ({
  ...getResetIntegrationMatch(),
  integratorId: row.integratorId,
  integratorItemType: 'Product',
  objectType: 'MenuItems',
  objectId: portion.portionId,
  name: row.yemeksepetiName,
  integrationCompany: COMPANY,
});
