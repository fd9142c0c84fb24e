/*
 * Holds the form and the actions for editing a branch's customer screen: logo, campaign images and
 * layout. The edited settings live in the UI1 store and are reached through displayForm, the busy
 * flags live in the UI5 store, and mutations carry changes to the server. Results that arrive
 * after a wait pass through isOpen or change, because the user may have closed the dialog or
 * switched branch by then. Image uploads and deletions share one loading flag, while save has its
 * own.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import {
  useDeleteScreenImageMutation,
  useUpdateScreenImageOrderMutation,
  useUpdateScreenLayoutMutation,
  useUploadScreenImageMutation,
} from '@/data/customerScreen/customerScreenMutations';
import type { CustomerScreenImage, CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import type { DialogForm } from '../shared/dialogForm';
import { runWithToast } from '../shared/runWithToast';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import {
  MAX_CAMPAIGN_IMAGES,
  toLayoutRequest,
  toOrderPairs,
  withDefaults,
  withImageMoved,
  withoutImage,
} from './displayRules';
import { pickPicture } from './pickPicture';

export type DisplayEditor = ReturnType<typeof useDisplayEditor>;

const LOGO_SIDE = 512;
const CAMPAIGN_SIDE = 1024;

/**
 * Called at the moment of use, so a handler that resumes after an await reads the present state
 * and not that of its render.
 */
const flags = useSettingsUI5Store.getState;
const page = useSettingsUI1Store.getState;
/**
 * One shared object, so useForm returns the same reference on each render while the store holds
 * null.
 */
const NO_SETTINGS = withDefaults(null, '');

/** The form of the edit dialog. The store holds null while that is closed. */
export const displayForm: DialogForm<CustomerScreenSettings> = {
  // Writing while the store holds null would start from NO_SETTINGS and leave a non-null value,
  // which isOpen takes for an open dialog. That is why change tests isOpen before it calls set.
  get: () => page().su1CustomerScreen.updateSettings ?? NO_SETTINGS,
  set: (fields) => page().setCustScreenSettUpdateSettings({ ...displayForm.get(), ...fields }),
  useForm: () => useSettingsUI1Store((store) => store.su1CustomerScreen.updateSettings) ?? NO_SETTINGS,
  reset: () => page().setCustScreenSettUpdateSettings(null),
  mark: () => undefined,
};

/** Texts, sizes and the logo wait for the save; each change to the campaign images is sent at once. */
export function useDisplayEditor() {
  // Fixed for the handlers of one render, so isOpen can compare it with the branch selected when a
  // result arrives.
  const branchId = useBTMStore((btm) => btm.selectedBranch?.id ?? '');
  const upload = useUploadScreenImageMutation();
  const deletion = useDeleteScreenImageMutation();
  const reorder = useUpdateScreenImageOrderMutation();
  const layout = useUpdateScreenLayoutMutation();

  /** False once the dialog has closed or shows another branch, where a late result must not go. */
  const isOpen = () =>
    page().su1CustomerScreen.updateSettings !== null &&
    (useBTMStore.getState().selectedBranch?.id ?? '') === branchId;
  const change = (fields: Partial<CustomerScreenSettings>) => {
    if (isOpen()) displayForm.set(fields);
  };
  // Read again after each wait, since the list may change while a picker, a question or a request
  // is pending.
  const currentImages = () => displayForm.get().images;

  const pickLogo = () =>
    runWithToast(
      async () => {
        const picture = await pickPicture(LOGO_SIDE, 'Logo verisi okunamadı');
        // Checked here although change checks too: change would drop the logo silently and the
        // success message would still appear.
        if (!picture || !isOpen()) return;
        change({ logo: `data:${picture.mimeType || 'image/jpeg'};base64,${picture.base64}` });
        getAlertService().success('Logo başarıyla yüklendi');
      },
      { failure: 'Logo yüklenirken bir hata oluştu' },
    );

  const removeLogo = () => {
    change({ logo: '' });
    getAlertService().success('Logo başarıyla kaldırıldı');
  };

  const addImage = async () => {
    // Uploads and deletions set the same flag, so no addition starts while either is running.
    if (flags().su5CustomerScreenEditForm.imageLoading) return;
    // Fixed before the picker opens. With two images listed the new one gets order 3 and, if the
    // file has no name, the name "Kampanya 3".
    const imageOrder = currentImages().length + 1;
    if (imageOrder > MAX_CAMPAIGN_IMAGES) {
      return getAlertService().warning(`Maksimum ${MAX_CAMPAIGN_IMAGES} resim yükleyebilirsiniz`);
    }
    await whileImageLoading('Resim yüklenirken bir hata oluştu', async () => {
      const picture = await pickPicture(CAMPAIGN_SIDE, 'Resim verisi okunamadı');
      if (!picture || !isOpen()) return;
      const sent = { imageName: picture.fileName || `Kampanya ${imageOrder}`, imageOrder };
      const stored = await upload.mutateAsync({
        branchId,
        data: { image: picture.base64, ...sent, isActive: true },
      });
      // Without a stored image there is nothing to list, so neither the list nor the success
      // message follows.
      if (!stored) return;
      // A dialog that was reopened meanwhile may list the image already.
      const others = currentImages().filter(({ id }) => !id || id !== stored.id);
      change({ images: [...others, toListedImage(stored, sent)] });
      getAlertService().success('Resim başarıyla yüklendi');
    });
  };

  const deleteImage = async (image: CustomerScreenImage) => {
    const question = 'Bu resmi kaldırmak istediğinize emin misiniz?';
    // Asked before the loading flag is set, so declining leaves nothing to undo.
    if (!(await getAlertService().confirm(question, 'Resim Silme', undefined, undefined, { isDanger: true })))
      return;
    await whileImageLoading('Resim silinirken bir hata oluştu', async () => {
      // An image without an id is only taken off the list. If the request throws, the next line is
      // skipped and the image stays listed.
      if (image.id) await deletion.mutateAsync({ branchId, id: image.id });
      change({ images: withoutImage(currentImages(), image) });
      getAlertService().success('Resim başarıyla kaldırıldı');
    });
  };

  const moveImage = (from: number, step: 1 | -1) => {
    // Gives nothing when the move is not possible; then neither the form nor the server is
    // touched.
    const images = withImageMoved(currentImages(), from, step);
    if (!images) return;
    change({ images });
    const pairs = toOrderPairs(images);
    // A failure is not shown, because the save sends the order again.
    if (pairs.length > 0) reorder.mutate({ branchId, images: pairs });
  };

  const save = async (settings: CustomerScreenSettings) => {
    flags().setSu5CustomerScreenSaving(true);
    const isSaved = await runWithToast(
      () => layout.mutateAsync({ branchId, data: toLayoutRequest(settings) }),
      {
        success: 'Müşteri ekranı ayarları başarıyla güncellendi',
        failure: 'Ayarlar kaydedilirken bir hata oluştu',
      },
    );
    flags().setSu5CustomerScreenSaving(false);
    return isSaved;
  };

  return { pickLogo, removeLogo, addImage, deleteImage, moveImage, save };
}

/**
 * Sets the flag before the work and clears it once runWithToast has settled. The operation runs
 * inside runWithToast, so that its errors lead to the failure text.
 */
async function whileImageLoading(failure: string, operation: () => Promise<void>) {
  flags().setSu5CustomerScreenImageLoading(true);
  await runWithToast(operation, { failure });
  flags().setSu5CustomerScreenImageLoading(false);
}

/**
 * Fills gaps in the server's answer from what was sent: a missing name or an order of 0 is
 * replaced by the sent value, and isActive counts as true unless it is exactly false.
 */
const toListedImage = (
  { id, branchId, imageUrl, imageName, imageOrder, isActive }: CustomerScreenImage,
  sent: Pick<CustomerScreenImage, 'imageName' | 'imageOrder'>,
): CustomerScreenImage => ({
  id,
  branchId,
  imageUrl,
  imageName: imageName || sent.imageName,
  imageOrder: imageOrder || sent.imageOrder,
  isActive: isActive !== false,
});
