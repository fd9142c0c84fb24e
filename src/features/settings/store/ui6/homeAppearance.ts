/*
 * Holds the state of a home page settings panel: a device type, a picked image, a banner button
 * and busy flags. The preview, data and name of an image are set in one action, so no update
 * leaves the name of one image beside the data of another. The button's three fields are likewise
 * patched together.
 */
import { patch } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';

/**
 * A reset returns to these values, including the visible button with its preset text.
 */
export const HOME_APPEARANCE = {
  selectedDeviceType: 'web',
  imagePreview: null as string | null,
  imageBase64: '',
  imageName: '',
  uploading: false,
  deleting: false,
  bannerButtonUrl: '',
  bannerButtonText: 'Detayları gör',
  bannerButtonVisible: true,
  savingSettings: false,
};

export const homeAppearanceActions = ({
  setters,
  setAll,
  reset,
  edit,
}: SliceTools<typeof HOME_APPEARANCE>) => ({
  ...setters({
    setSu6HomeAppearanceDeviceType: ['selectedDeviceType', 'setHomeDeviceType'],
    setSu6HomeAppearanceUploading: ['uploading', 'setHomeUploading'],
    setSu6HomeAppearanceDeleting: ['deleting', 'setHomeDeleting'],
    setSu6HomeAppearanceSavingSettings: ['savingSettings', 'setHomeSaving'],
  }),
  setSu6HomeAppearanceImage: setAll('setHomeImage', 'imagePreview', 'imageBase64', 'imageName'),
  setSu6HomeAppearanceBannerButton: edit(
    'setHomeBannerBtn',
    (home, { url, text, visible }: { url: string; text: string; visible: boolean }) =>
      patch(home, { bannerButtonUrl: url, bannerButtonText: text, bannerButtonVisible: visible }),
  ),
  resetSu6HomeAppearance: reset('resetHome'),
});
