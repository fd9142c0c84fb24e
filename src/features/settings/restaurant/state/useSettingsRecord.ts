import { useLayoutEffect, useRef, useState } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { deepClone } from '@/core/utils/objects';
import { useUpdateRestaurantSettingsMutation } from '@/data/branches/branchMutations';
import { useRestaurantSettingsQuery } from '@/data/branches/restaurantSettingsQueries';
import { validateRestaurantGeneralSettings } from '@/features/settings/common/validateRestaurantGeneralSettings';
import { RESTAURANT_FIELDS } from '@/features/settings/store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { useBusyAction } from '@/ui/useBusyAction';
import { sortPaymentTypes } from './definitionLists';
import { formSetters } from './formOperations';
import { toRestaurantSeed } from './restaurantSeed';
import { findEmptyList, toSettingsRequest } from './settingsRequest';
import type { Visit } from './useVisit';

const store = useRestaurantSettingsStore.getState;

/** Reads the branch's settings into the form and saves them. */
export function useSettingsRecord(visit: Visit) {
  const { isRead, isFetching, refetch } = useSeeding(visit);
  const { mutateAsync: update } = useUpdateRestaurantSettingsMutation(visit.branchId);

  const send = async (request: ReturnType<typeof toSettingsRequest>) => {
    try {
      await update(request);
    } catch (failure) {
      if (!visit.isShown) return;
      const error = (failure as Error).message;
      log('Restaurant', 'error', 'Restoran ayarları kaydedilirken hata', { error });
      return getAlertService().error(error || 'Ayarlar kaydedilirken bir hata oluştu');
    }
    if (!visit.isShown) return;
    getAlertService().success('Ayarlar başarıyla kaydedildi');
    log('Restaurant', 'info', 'Restoran ayarları kaydedildi');
    formSetters.setAllPaymentTypes(sortPaymentTypes);
    store().setRestSettCloneUsedPaymentTypes(deepClone(request.usedPaymentTypes));
  };

  const save = useBusyAction(() => {
    if (!isRead) {
      if (visit.branchId && !isFetching) void refetch();
      return getAlertService().error('Restaurant ayarlari yuklenemedi');
    }
    const request = toCheckedRequest();
    return request ? send(request) : undefined;
  });

  return { isLoadingSettings: !isRead && isFetching, isSaving: save.isBusy, saveSettings: save.run };
}

/** A save replaces the whole record, so a cached copy would undo what other terminals have changed since. */
function useSeeding(visit: Visit) {
  const { data, isSuccess, isFetchedAfterMount, isFetching, refetch } = useRestaurantSettingsQuery(
    visit.branchId,
  );
  const freshRecord = isSuccess && isFetchedAfterMount ? data : undefined;
  const [readVisit, setReadVisit] = useState<Visit>();
  const seededVisit = useRef<Visit>(undefined);

  useLayoutEffect(() => {
    if (freshRecord === undefined) return;
    setReadVisit(visit);
    if (freshRecord === null || seededVisit.current === visit) return;
    seededVisit.current = visit;
    store().initRestSettFromQuery(toRestaurantSeed(freshRecord));
    log('Restaurant', 'info', 'Restoran ayarları başlatıldı', { branchId: visit.branchId });
  }, [freshRecord, visit]);

  return { isRead: readVisit === visit, isFetching, refetch };
}

/** Shows the first problem of the form and returns null, or returns the request. */
function toCheckedRequest() {
  const problem = validateRestaurantGeneralSettings(store().restSettGeneralSettings);
  if (problem) {
    getAlertService().warning(problem.message);
    store().setRestSettEmptyError({ [problem.field]: true });
    return null;
  }
  store().setRestSettEmptyError(RESTAURANT_FIELDS.restSettEmptyError);
  const request = toSettingsRequest(store());
  const emptyList = findEmptyList(request);
  if (emptyList) getAlertService().error(emptyList);
  return emptyList ? null : request;
}
