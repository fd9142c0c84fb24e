/*
 * Provides the hooks that change a branch's customer screen: its images, their order, the layout
 * and single fields. The image and layout hooks take an optional branch id together with the
 * variables, while the patch hook takes it as a hook argument. Each passes its log texts and
 * branch option to the REST call, and `createMutation` invalidates the cached settings after a
 * success.
 */
import { createMutation } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { forBranch, forGivenBranch, logged, restCalls, uri } from '../restCalls';
import type { CustomerScreenImage, CustomerScreenSettings } from './customerScreenTypes';

const { call } = restCalls('backoffice', 'CustomerScreen');
const branch = restCalls('backoffice', 'Branch');

interface OfBranch {
  /** Defaults to the current branch. */
  branchId?: string;
}

/**
 * Without a branch id the options stay empty, rather than naming an undefined branch.
 */
const texts = (success: string, failure: string, { branchId }: OfBranch) =>
  logged(success, failure, branchId ? forBranch(branchId) : {});

interface NewScreenImage extends Pick<CustomerScreenImage, 'imageName' | 'imageOrder' | 'isActive'> {
  /** Base64 without the data URI prefix. */
  image: string;
}

/**
 * Images are sent by reference here: the type asks for id, URL and position, not for the image
 * content or its name.
 */
interface ScreenLayout extends Omit<CustomerScreenSettings, 'images'> {
  images: Pick<CustomerScreenImage, 'id' | 'imageUrl' | 'imageOrder'>[];
}

/**
 * Built without a branch id, unlike the key of the patch hook below. `createMutation` uses it as a
 * key prefix.
 */
const refreshes = [queryKeys.customerScreenSettings()];

export const useUploadScreenImageMutation = createMutation({
  // `of` holds the branch id, which goes into the call options and stays out of the request body.
  write: ({ data, ...of }: OfBranch & { data: NewScreenImage }) =>
    call<CustomerScreenImage>(
      'post',
      'branches/screen/images',
      data,
      texts('Gorsel yuklendi', 'Gorsel yukleme basarisiz', of),
    ),
  refreshes,
  failureText: 'Gorsel yuklenemedi',
});

export const useDeleteScreenImageMutation = createMutation({
  write: ({ id, ...of }: OfBranch & { id: string }) =>
    call(
      'delete',
      uri`branches/screen/images/${id}`,
      undefined,
      texts('Gorsel silindi', 'Gorsel silme basarisiz', of),
    ),
  refreshes,
  failureText: 'Gorsel silinemedi',
});

export const useUpdateScreenImageOrderMutation = createMutation({
  // The branch id is used twice here: in the body next to the images, and in the call options
  // through `texts`.
  write: (order: OfBranch & { images: { imageId: string; order: number }[] }) =>
    call(
      'put',
      'branches/screen/images/reorder',
      { branchId: order.branchId, images: order.images },
      texts('Gorsel siralama guncellendi', 'Gorsel siralama guncelleme basarisiz', order),
    ),
  refreshes,
  failureText: 'Siralama guncellenemedi',
});

export const useUpdateScreenLayoutMutation = createMutation({
  // The fields other than the ids are required, so a caller has to start from complete settings
  // instead of sending only what changed.
  write: ({ data, ...of }: OfBranch & { data: ScreenLayout }) =>
    call(
      'put',
      'branches/screen',
      data,
      texts('Ekran ayarlari guncellendi', 'Ekran ayarlari guncelleme basarisiz', of),
    ),
  refreshes,
  failureText: 'Ekran ayarlari guncellenemedi',
});

/** Patches single fields; `useUpdateScreenLayoutMutation` replaces the whole record. */
export const useUpdateBranchScreenMutation = createMutation({
  write: (fields: Partial<CustomerScreenSettings>, branchId?: string) =>
    branch.call(
      'patch',
      'branches/screen',
      fields,
      logged(
        'Sube ekran ayarlari guncellendi',
        'Sube ekran ayarlari guncelleme basarisiz',
        forGivenBranch(branchId),
      ),
    ),
  // Receives the same bound branch id as `write`, so the key matches the branch that was written
  // to even if the hook is rendered for another one before the response arrives.
  refreshes: (_fields, branchId) => [queryKeys.customerScreenSettings(branchId)],
  failureText: 'Ekran ayarlari guncellenemedi',
});
