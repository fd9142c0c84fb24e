/*
 * Fills the form from the branch's settings and saves it back. A save checks the form, reads the
 * record again, checks the updated form and then sends it, so changes made elsewhere in the
 * meantime are not overwritten by old values. The `visit` object ties each step to one stay on one
 * branch: results that arrive after it has ended are not shown.
 */
import { useLayoutEffect, useMemo, useState } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { deepClone } from '@/core/utils/objects';
import { useUpdateRestaurantSettingsMutation } from '@/data/branches/branchMutations';
import type { RestaurantSettingsRecord } from '@/data/branches/branchSettingsTypes';
import { useRestaurantSettingsQuery } from '@/data/branches/restaurantSettingsQueries';
import { queryKeys } from '@/data/queryKeys';
import { findMissingFields } from '@/features/settings/common/validateRestaurantGeneralSettings';
import { useRecordForm } from '@/features/settings/shared/useRecordForm';
import { RESTAURANT_FIELDS, TAB } from '@/features/settings/store/restaurant/restaurantFields';
import {
  currentSeed,
  useRestaurantSettingsStore,
} from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { useBusyAction } from '@/ui/useBusyAction';
import { sortPaymentTypes } from './definitionLists';
import { formSetters } from './formOperations';
import { toRestaurantSeed } from './restaurantSeed';
import { findEmptyList, findWrongTimes, toSettingsRequest } from './settingsRequest';
import type { Visit } from './useVisit';

const store = useRestaurantSettingsStore.getState;

/** Reads the branch's settings into the form and saves them. */
export function useSettingsRecord(visit: Visit) {
  const query = useRestaurantSettingsQuery(visit.branchId);
  const { data, isFetching, isError, refetch } = query;
  // A cached record does not count, as it may be outdated; the read must have finished since the
  // mount. A successful read without data counts as an empty record.
  const freshRecord = query.isSuccess && query.isFetchedAfterMount ? (data ?? NO_SETTINGS) : undefined;
  const [readVisit, setReadVisit] = useState<Visit>();
  // Compared by identity, so a new visit is unread from its first render on, and a later failed
  // read does not undo the state.
  const isRead = readVisit === visit;
  useLayoutEffect(() => {
    if (!freshRecord || isRead) return;
    setReadVisit(visit);
    log('Restaurant', 'info', 'Restoran ayarları başlatıldı', { branchId: visit.branchId });
  }, [freshRecord, isRead, visit]);
  // Each visit fills the form anew.
  const form = useMemo(() => ({ get: currentSeed, set: store().initRestSettFromQuery, visit }), [visit]);
  const record = useRecordForm(form, freshRecord, toForm, [queryKeys.restaurantSettings(visit.branchId)]);
  const { mutateAsync: update } = useUpdateRestaurantSettingsMutation(visit.branchId);

  const send = async (request: ReturnType<typeof toSettingsRequest>) => {
    // Taken before the request starts, so that text entered while it runs is not marked as saved.
    const sent = currentSeed();
    try {
      await update(request);
    } catch (failure) {
      // The user has moved on, so an alert here would seem to concern the branch now on screen.
      if (!visit.isShown) return;
      const error = (failure as Error).message;
      log('Restaurant', 'error', 'Restoran ayarları kaydedilirken hata', { error });
      return getAlertService().error(error || 'Ayarlar kaydedilirken bir hata oluştu');
    }
    if (!visit.isShown) return;
    record.markSaved(sent);
    getAlertService().success('Ayarlar başarıyla kaydedildi');
    log('Restaurant', 'info', 'Restoran ayarları kaydedildi');
    formSetters.setAllPaymentTypes(sortPaymentTypes);
    // A separate copy, so that later changes to the list in use cannot reach it.
    store().setRestSettCloneUsedPaymentTypes(deepClone(request.usedPaymentTypes));
  };

  const readAndSend = async () => {
    try {
      await record.read();
    } catch (error) {
      return getAlertService().error((error as Error).message);
    }
    // The read may have changed the form, so the request is built and checked again instead of
    // reusing the first one.
    const request = visit.isShown && toCheckedRequest();
    return request ? send(request) : undefined;
  };

  const save = useBusyAction(() => {
    // Saving an unread form would replace the stored settings with defaults. The tap starts a new
    // read unless one is running, and the user has to save again afterwards.
    if (!isRead) {
      if (visit.branchId && !isFetching) void refetch();
      return getAlertService().error('Restaurant ayarlari yuklenemedi');
    }
    // The first check stops a form with problems before any network request.
    return toCheckedRequest() ? readAndSend() : undefined;
  });

  // Also after a failed read: what is entered before the record is known would be replaced by it.
  const isLoadingSettings = !isRead && visit.branchId !== '';
  return {
    isLoadingSettings,
    hasFailedToLoad: isLoadingSettings && isError && !isFetching,
    reloadSettings: refetch,
    isSaving: save.isBusy,
    saveSettings: save.run,
  };
}

/**
 * One shared object keeps its identity between renders; a new `{}` each time would look like a
 * newly read record.
 */
const NO_SETTINGS: RestaurantSettingsRecord = {};
/**
 * Reads the store at the time of conversion, so an operation that is off keeps the times now on
 * the page.
 */
const toForm = (record: RestaurantSettingsRecord) => toRestaurantSeed(record, store());

/** Shows the first problem of the form and returns null, or returns the request. */
function toCheckedRequest() {
  const request = toSettingsRequest(store());
  // The times are checked in the request, where they are already shortened and operations that are
  // off are gone. A half-typed time of such an operation therefore does not block a save.
  const problems = [...findMissingFields(store().restSettGeneralSettings), ...findWrongTimes(request)];
  // Starts from the default flags, so a field corrected since the last attempt loses its mark.
  store().setRestSettEmptyError({
    ...RESTAURANT_FIELDS.restSettEmptyError,
    ...Object.fromEntries(problems.map(({ field }) => [field, true])),
  });
  // All problems are marked, but just the first is announced. Its field picks the tab to open:
  // "automaticEnd" leads to the automatic tab, "dayStart" to the general one.
  if (problems[0]) {
    getAlertService().warning(problems[0].message);
    store().setRestSettActiveTabIndex(
      problems[0].field.startsWith('automatic') ? TAB.automatic : TAB.general,
    );
    return null;
  }
  const problemInRequest = findEmptyList(request);
  if (problemInRequest) getAlertService().error(problemInRequest);
  return problemInRequest ? null : request;
}
