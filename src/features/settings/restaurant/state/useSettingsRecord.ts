import { useLayoutEffect, useRef, useState } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { mergeEdits } from '@/core/utils/mergeEdits';
import { deepClone } from '@/core/utils/objects';
import { useUpdateRestaurantSettingsMutation } from '@/data/branches/branchMutations';
import { useRestaurantSettingsQuery } from '@/data/branches/restaurantSettingsQueries';
import { queryKeys } from '@/data/queryKeys';
import { findMissingFields } from '@/features/settings/common/validateRestaurantGeneralSettings';
import { useEditedRecord } from '@/features/settings/shared/editedRecord';
import { RESTAURANT_FIELDS, TAB } from '@/features/settings/store/restaurant/restaurantFields';
import {
  currentSeed,
  type RestaurantSeed,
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
  const { isRead, isFetching, isError, refetch, markSaved } = useSeeding(visit);
  const record = useEditedRecord(queryKeys.restaurantSettings(visit.branchId));
  const { mutateAsync: update } = useUpdateRestaurantSettingsMutation(visit.branchId);

  const send = async (request: ReturnType<typeof toSettingsRequest>) => {
    const sent = currentSeed();
    try {
      await update(request);
    } catch (failure) {
      if (!visit.isShown) return;
      const error = (failure as Error).message;
      log('Restaurant', 'error', 'Restoran ayarları kaydedilirken hata', { error });
      return getAlertService().error(error || 'Ayarlar kaydedilirken bir hata oluştu');
    }
    if (!visit.isShown) return;
    markSaved(sent);
    getAlertService().success('Ayarlar başarıyla kaydedildi');
    log('Restaurant', 'info', 'Restoran ayarları kaydedildi');
    formSetters.setAllPaymentTypes(sortPaymentTypes);
    store().setRestSettCloneUsedPaymentTypes(deepClone(request.usedPaymentTypes));
  };

  const readAndSend = async () => {
    try {
      await record.read();
    } catch (error) {
      return getAlertService().error((error as Error).message);
    }
    const request = visit.isShown && toCheckedRequest();
    return request ? send(request) : undefined;
  };

  const save = useBusyAction(() => {
    if (!isRead) {
      if (visit.branchId && !isFetching) void refetch();
      return getAlertService().error('Restaurant ayarlari yuklenemedi');
    }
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

/** The first record of a visit fills the form. The form follows later ones, but keeps what the user has edited. */
function useSeeding(visit: Visit) {
  const query = useRestaurantSettingsQuery(visit.branchId);
  const { data, isSuccess, isFetchedAfterMount, isFetching, isError, refetch } = query;
  const freshRecord = isSuccess && isFetchedAfterMount ? data : undefined;
  const [readVisit, setReadVisit] = useState<Visit>();
  const seeded = useRef<{ visit: Visit; seed: RestaurantSeed }>(undefined);

  useLayoutEffect(() => {
    if (freshRecord === undefined) return;
    setReadVisit(visit);
    if (freshRecord === null) return;
    const [before, edited] = [seeded.current, currentSeed()];
    store().initRestSettFromQuery(toRestaurantSeed(freshRecord, store()));
    seeded.current = { visit, seed: currentSeed() };
    if (before?.visit === visit) {
      return store().initRestSettFromQuery(mergeEdits(before.seed, edited, seeded.current.seed));
    }
    log('Restaurant', 'info', 'Restoran ayarları başlatıldı', { branchId: visit.branchId });
  }, [freshRecord, visit]);

  /** What is changed back while a save runs is an edit again. */
  const markSaved = (seed: RestaurantSeed) => {
    seeded.current = { visit, seed };
  };
  return { isRead: readVisit === visit, isFetching, isError, refetch, markSaved };
}

/** Shows the first problem of the form and returns null, or returns the request. */
function toCheckedRequest() {
  const request = toSettingsRequest(store());
  const problems = [...findMissingFields(store().restSettGeneralSettings), ...findWrongTimes(request)];
  store().setRestSettEmptyError({
    ...RESTAURANT_FIELDS.restSettEmptyError,
    ...Object.fromEntries(problems.flatMap(({ field }) => (field ? [[field, true]] : []))),
  });
  if (problems[0]) {
    getAlertService().warning(problems[0].message);
    store().setRestSettActiveTabIndex(problems[0].field ? TAB.general : TAB.automatic);
    return null;
  }
  const problemInRequest = findEmptyList(request);
  if (problemInRequest) getAlertService().error(problemInRequest);
  return problemInRequest ? null : request;
}
