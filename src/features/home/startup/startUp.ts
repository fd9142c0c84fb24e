/*
 * Moves the results of the start-up reads into the stores that other screens use, and reports how
 * it went. The start-up is handed its data, while a refresh resets the home state and reads again;
 * both then go through `fillStores`, which copies the data, waits for rights and payment terminal
 * settings, and marks the home page as initialized. The user and branch are noted at the beginning
 * and compared after the waits, so a run that outlives its session stops without marking the page.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { getPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { ensurePermissions, loadPermissions } from '@/core/session/rights/loadPermissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { errorText } from '@/core/utils/errors';
import { useHomeStore } from '@/data/home/homeStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { holdMenu } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useReleaseNotesStore } from '../store/releaseNotesStore';
import { hasMenu, refetchAll, type StartUpData, type StartUpReads } from './useStartUpReads';

interface Session {
  user: AuthUser;
  branchId: string;
}

const home = useHomeStore.getState;

/** Fills the stores that the other screens read. Returns false after a failure, which it has reported. */
export async function runStartUp(data: StartUpData): Promise<boolean> {
  const session = findSession();
  if (!session) return false;
  try {
    home().setNativeHomePageError(null);
    log('HomePage', 'info', 'Home init started', { branchId: session.branchId, userId: session.user.id });
    // A missing day is announced but is no failure: the stores are still filled.
    if (!data.businessDate) getAlertService().error('Lütfen Gün Başı Yapınız');
    // Started in any case. If stored permissions exist, it continues in the background and the
    // page doesn't wait for it.
    const permissions = ensurePermissions(session.user, session.branchId);
    // After a restart the last known ones are there.
    const isDone = await fillStores(data, session, hasPermissions() ? undefined : permissions);
    // A user or branch change in the meantime is no failure either: the result is still true, just
    // without this entry.
    if (isDone) log('HomePage', 'info', 'Home init completed successfully');
    return true;
  } catch (error) {
    reportFailure('Home init failed', errorText(error, 'Sayfa yüklenirken bir hata oluştu.'));
    return false;
  }
}

/** Reads everything again and fills the stores. Returns false after a failure, which it has reported. */
export async function runRefresh(reads: StartUpReads): Promise<boolean> {
  const session = findSession();
  if (!session) return false;
  try {
    // Comes before the reads, so it can't wipe what `fillStores` writes afterwards.
    home().resetNativeHome();
    log('HomePage', 'info', 'Refresh all data started');
    const { data, error } = await refetchAll(reads);
    // `fillStores` writes to the stores straight away, so data read for an earlier user or branch
    // has to be stopped here.
    if (!isCurrent(session)) return false;
    // Unlike the start-up, a refresh waits for the permissions even if some are stored.
    if (!(await fillStores(data, session, loadPermissions(session.user, session.branchId)))) return false;
    // What could be read is in the stores by now, so an error replaces the success message but the
    // result stays true.
    if (error) {
      getAlertService().error(error.message);
    } else {
      getAlertService().toast('Veriler güncellendi.', 'success');
      log('HomePage', 'info', 'Refresh all data completed successfully');
    }
    return true;
  } catch (error) {
    reportFailure('Refresh all data failed', errorText(error, 'Yenileme sırasında hata oluştu.'));
    return false;
  }
}

/** Returns false if the user or the branch changed before the end. */
async function fillStores(
  data: StartUpData,
  session: Session,
  permissions?: Promise<void>,
): Promise<boolean> {
  // Runs before the first await, so the data is in the stores while the permissions are still
  // loading.
  copyToStores(data);
  // Not awaited, so the release notes can't delay the page.
  void useReleaseNotesStore.getState().fetchLatestReleaseNotes();
  // Without an adapter or an available terminal the second entry is undefined or false, which
  // `Promise.all` takes as done. If either wait fails, the error goes to the caller's catch and
  // the page isn't marked as initialized.
  await Promise.all([
    permissions,
    getPavoPlatformAdapter()?.isAvailable() && usePavoStore.getState().pavoFetchSettings(),
  ]);
  if (!isCurrent(session)) return false;
  home().setNativeHomeInitialized(true);
  return true;
}

/** Not for a user without a role in this branch: reading clears the flags until the main role's are there. */
function hasPermissions(): boolean {
  // An admin needs no list of actions; for others a role without actions counts as not loaded.
  const { roleUserRole, roleUser, roleActions } = useRoleStore.getState();
  return roleUserRole.isAdmin || (roleUser !== null && roleActions.length > 0);
}

function copyToStores({
  businessDate,
  currencies,
  paymentTypes,
  integrations,
  departments,
  menu,
}: StartUpData) {
  const config = useConfigStore.getState();
  // Null if the day was ended, possibly on another till. A failed read gives undefined and keeps the stored date.
  if (businessDate !== undefined) config.setConfigBusinessDate(businessDate);
  config.setConfigCreateStatus(!businessDate);
  // An empty date becomes null too, so the notices turn to the date in the config store.
  home().setNativeHomeBusinessDateStr(businessDate?.date || null);

  // A list that is undefined or null leaves the stored one in place, while an empty list replaces
  // it.
  const payment = usePaymentCartStore.getState();
  if (currencies) payment.setPaymentCurrencies(currencies);
  if (paymentTypes) payment.setPaymentTypes(paymentTypes);
  if (integrations) useIntegrationCoreStore.getState().setIntIntegrations(integrations);

  const categories = menu?.categories ?? [];
  const isEmptyMenu = !hasMenu({ menu, departments });
  // Departments and the empty-menu flag go in with one call, so they change together.
  useDepartmentStore.getState().deptSetDepartmentInitBatch({ departments, isEmptyMenu });
  // The categories are held under the first department's id. Without a department or categories
  // nothing is held.
  const [first] = departments ?? [];
  if (first && categories.length) holdMenu(first.id, categories);
}

/**
 * The same message goes to the page, the alert and the log.
 */
function reportFailure(entry: string, message: string): void {
  home().setNativeHomePageError(message);
  getAlertService().error(message);
  log('HomePage', 'error', entry, { error: message });
}

/**
 * Reads the stores anew at each call and gives null unless both parts are there, so a `Session` is
 * always complete.
 */
function findSession(): Session | null {
  const user = useAuthCoreStore.getState().authUser;
  const branchId = useBTMStore.getState().selectedBranch?.id;
  return user && branchId ? { user, branchId } : null;
}

/**
 * Compares ids, not objects, so a reloaded user record still counts as the same user. After a
 * sign-out `now` is null and the result is false.
 */
function isCurrent({ user, branchId }: Session): boolean {
  const now = findSession();
  return now?.user.id === user.id && now.branchId === branchId;
}
