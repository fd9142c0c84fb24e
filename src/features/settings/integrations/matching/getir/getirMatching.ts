/*
 * Carries out the Getir dialog's work: logging in to a restaurant, loading its menu, opening the
 * editor, and storing or removing a match. The functions take a session and exchange data through
 * two stores, one holding the token and the editor's choice, the other the rows and matches. Login
 * must come before the menu, because `loadMenu` takes the token from the store. After an `await`,
 * `isCurrent` guards the store writes, so a run that has been replaced or whose dialog has closed
 * leaves no data behind.
 */
import { getAlertService } from '@/core/ports/alertService';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import { findPayload, type YemeksepetiPostIntegrationRequest } from '@/data/integrations/relay';
import { useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
import {
  type GetirMenuMatchContext,
  getirMenuMatchService,
} from '@/features/platforms/getir/getirMenuMatchService';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import { createMatchContext } from '@/features/platforms/matching/matchContext';
import type { GetirProductMatch } from '@/features/platforms/matching/productMatchTypes';
import { showFailure } from '@/ui/feedback/showFailure';
import { hideEditor, matchState, showEditor } from '../frame/editorState';
import { reloadMatches, settledLinks } from '../frame/platformData';
import { findLinkedPortion, findMatch, labelOf } from '../frame/portions';
import type { IsCurrent, RunLoading } from '../frame/useRuns';
import { toGetirRows, toLoginRequest, toMenuRequest } from './getirMenu';

/** What the operations need from the open dialog. */
export interface GetirSession {
  branchId: string;
  settings: Partial<GetirSettings> | null;
  relay: (request: YemeksepetiPostIntegrationRequest) => Promise<unknown>;
  runLoading: RunLoading;
}

/**
 * Fetches the state anew for each use, so code after an `await` sees the latest rows and matches.
 */
const pkg = () => useOrderPackageStore.getState();

export const clearGetirRows = () => pkg().pkgSetGetirProductMatches([]);

/**
 * Choosing restaurant B while A is still loading starts a newer run, and A's late replies are then
 * dropped.
 */
export const loadRestaurant = (session: GetirSession, restaurantKey: string) =>
  session.runLoading(async (isCurrent) => {
    // A token or row of the previous restaurant must not outlive a failed login.
    matchState().setIntMatchGetirToken(null);
    clearGetirRows();
    try {
      // Reports its own failures and does not throw them on. The token is then still null, and
      // `loadMenu` returns without a request.
      await logIn(session, restaurantKey, isCurrent);
      if (isCurrent()) await loadMenu(session, isCurrent);
    } catch (error) {
      if (isCurrent()) showFailure(error, 'Veriler yüklenirken bir hata oluştu');
    }
  });

export function openGetirEditor(row: GetirProductMatch, portions: readonly BranchMenuProduct[]) {
  matchState().setIntMatchGetirSelectedProduct({ ...row });
  // `currentContext` finds the row to change by this id, so it has to be set before a confirmation
  // or removal.
  pkg().pkgSetGetirSelectedIntegrator(row.getirId);
  showEditor('Getir', findLinkedPortion(row.getirId, pkg().pkgGetirIntegrationMatches, portions));
}

export async function confirmGetirMatch(session: GetirSession): Promise<void> {
  const { selectedProduct: row, selectedCloudProduct: portion } = matchState().intMGetir;
  // Both are read from the store at the time of the press, not from a render. The editor stays
  // open after the warning.
  if (!row || !portion) return getAlertService().warning('Lütfen bir ürün seçin');
  const chosen = { portionId: portion.portionId, fullName: labelOf(portion), name: portion.name };
  await changeMatch(session, {
    send: (context) =>
      getirMenuMatchService.confirmGetirProductMatch(row.getirName, chosen, session.branchId, context),
    success: 'Eşleşme kaydedildi',
    failure: 'Eşleşme kaydedilirken bir hata oluştu',
  });
}

export async function removeGetirMatch(session: GetirSession): Promise<void> {
  const row = matchState().intMGetir.selectedProduct;
  if (!row) return;
  await changeMatch(session, {
    send: (context) =>
      getirMenuMatchService.removeGetirProductMatch(row.getirName, session.branchId, context),
    success: 'Eşleşme kaldırıldı',
    failure: 'Eşleşme kaldırılırken bir hata oluştu',
    // Clears the choice that belonged to the removed match. It runs after the change is stored and
    // just before the editor is hidden.
    onDone: () => matchState().setIntMatchGetirSelectedCloudProduct(null),
  });
}

async function logIn({ settings, relay }: GetirSession, restaurantKey: string, isCurrent: IsCurrent) {
  // Without settings, API key or restaurant key nothing is sent, and the user gets a warning in
  // place of an error.
  if (!settings?.apiKey || !restaurantKey) {
    return getAlertService().warning('Getir API anahtarları eksik. Lütfen Getir ayarlarını kontrol edin.');
  }
  try {
    const reply = await relay(toLoginRequest(settings, restaurantKey));
    const token = findPayload<{ token: string }>(reply, 'token', { prefer: 'data' })?.token;
    // A reply without a token changes nothing, so the null set by `loadRestaurant` remains.
    if (token && isCurrent()) matchState().setIntMatchGetirToken(token);
  } catch (error) {
    if (isCurrent()) showFailure(error, 'Getir girişi yapılırken bir hata oluştu');
  }
}

/** Does nothing without a token. */
async function loadMenu({ branchId, settings, relay }: GetirSession, isCurrent: IsCurrent) {
  const token = matchState().intMGetir.getirToken;
  // Also the quiet end of a failed login, which has already shown its message.
  if (!settings || !token) return;
  try {
    const reply = await relay(toMenuRequest(settings, token));
    // Waits for matches and portions still being read, as rows built without them would look
    // unmatched. If no read of the matches has succeeded, those in the store are used; without
    // portions no row gets a link.
    const { matches = pkg().pkgGetirIntegrationMatches, portions = [] } = await settledLinks(
      'getir',
      branchId,
    );
    if (isCurrent()) pkg().pkgSetGetirProductMatches(toGetirRows(reply, matches, portions));
  } catch (error) {
    if (!isCurrent()) return;
    showFailure(error, 'Getir ürünleri alınırken bir hata oluştu');
    // Rows from before the failure are dropped, so the list does not show an outdated menu.
    clearGetirRows();
  }
}

interface MatchChange {
  send: (context: GetirMenuMatchContext) => Promise<GetirMenuMatchContext>;
  success: string;
  failure: string;
  /**
   * Runs after the reload, and not at all if the change failed or the run is outdated.
   */
  onDone?: () => void;
}

/**
 * The common course of a confirmation and a removal: send, take over the returned context, reload
 * the matches, rebuild the rows, hide the editor. If `send` fails, the editor stays open with its
 * choice and the user can try again.
 */
async function changeMatch(session: GetirSession, { send, success, failure, onDone }: MatchChange) {
  // Ignores a second press while a change or a menu load is running.
  if (matchState().intMGetir.loading) return;
  if (!session.branchId) return getAlertService().error('Şube seçimi bulunamadı');
  await session.runLoading(async (isCurrent) => {
    try {
      const changed = await send(currentContext());
      // Shows the result at once, before the reload that follows replaces it with what the server
      // holds.
      if (isCurrent()) {
        pkg().pkgSetGetirIntegrationMatches(changed.integrationMatches.getAll);
        pkg().pkgSetGetirProductMatches(changed.productMatches);
        pkg().pkgSetGetirHasChanges(changed.hasChanges);
      }
      // Not tied to `isCurrent`: the change has been made even if the dialog was closed meanwhile,
      // and the user should hear of it. The same goes for the failure message.
      getAlertService().success(success);
      // Must come before `loadMenu`, which joins the rows with the cached matches and would
      // otherwise use those from before the change.
      await reloadMatches('getir', session.branchId);
      if (isCurrent()) await loadMenu(session, isCurrent);
      if (!isCurrent()) return;
      onDone?.();
      hideEditor('Getir');
    } catch (error) {
      showFailure(error, failure);
    }
  });
}

/**
 * Packs the store's state into the form the match service works on. If the selected row 'g1' has
 * no id but the stored match for 'g1' does, the row is sent with the match's id; other rows go
 * unchanged.
 */
function currentContext(): GetirMenuMatchContext {
  const { pkgGetirIntegrationMatches: getAll, pkgGetirSelectedIntegrator: selectedIntegrator } = pkg();
  const context = createMatchContext<GetirProductMatch>({
    // The service deletes by the row's id, which is missing if the matches were read after the menu.
    productMatches: pkg().pkgGetirProductMatches.map((row) =>
      row.getirId === selectedIntegrator ? { ...row, id: findMatch(getAll, row.getirId)?.id ?? row.id } : row,
    ),
    selectedIntegrator,
    hasChanges: pkg().pkgGetirHasChanges,
  });
  // Puts the store's matches into the new context and keeps the other fields that
  // `createMatchContext` set there.
  return { ...context, integrationMatches: { ...context.integrationMatches, getAll } };
}
