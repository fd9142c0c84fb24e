/*
 * Builds the mutation hooks that create, change and delete gift and return reasons. One factory
 * sends the reason as the request body and fixes the lookup type in the path, while deletion needs
 * only an id. The hooks share the same list of query keys to refresh, so a change reaches both the
 * settings page and the dialogs.
 */
import { createMutation } from '../createMutation';
import { type CallOptions, logged, restCalls, uri } from '../restCalls';
import type { Reason } from './reasonTypes';

const { call } = restCalls('backoffice', 'Lookup');

type NewReason = Required<Pick<Reason, 'name' | 'value'>>;
type ChangedReason = NewReason & Pick<Reason, 'id'>;

/** Both the back-office lists and the sale dialogs' lists. */
const refreshes = [['lookups'], ['reasons']];

/**
 * For 'put' the path is the same as for 'post', so the record to change is identified only by the
 * `id` in the body; `ChangedReason` makes it required.
 */
const reasonMutation = <Written extends NewReason>(
  verb: 'post' | 'put',
  type: 'GiftReason' | 'ReturnReason',
  failureText: string,
  texts: CallOptions,
) =>
  createMutation({
    write: (reason: Written) => call(verb, `definitions/lookups/${type}`, reason, texts),
    refreshes,
    failureText,
  });

export const useCreateGiftReasonMutation = reasonMutation<NewReason>(
  'post',
  'GiftReason',
  'Ikram sebebi olusturulamadi',
  logged('Ikram sebebi olusturuldu', 'Ikram sebebi olusturma basarisiz'),
);

export const useCreateVoidReasonMutation = reasonMutation<NewReason>(
  'post',
  'ReturnReason',
  'Iade sebebi olusturulamadi',
  logged('Iade sebebi olusturuldu', 'Iade sebebi olusturma basarisiz'),
);

export const useUpdateGiftReasonMutation = reasonMutation<ChangedReason>(
  'put',
  'GiftReason',
  'Ikram sebebi guncellenemedi',
  logged('Ikram sebebi guncellendi', 'Ikram sebebi guncelleme basarisiz'),
);

export const useUpdateVoidReasonMutation = reasonMutation<ChangedReason>(
  'put',
  'ReturnReason',
  'Iade sebebi guncellenemedi',
  logged('Iade sebebi guncellendi', 'Iade sebebi guncelleme basarisiz'),
);

export const useDeleteLookupMutation = createMutation({
  // The `undefined` fills the body's place, so that the log texts stay the fourth argument.
  write: (id: string) =>
    call(
      'delete',
      uri`definitions/lookups/${id}`,
      undefined,
      logged('Sebep silindi', 'Sebep silme basarisiz'),
    ),
  refreshes,
  failureText: 'Sebep silinemedi',
});
