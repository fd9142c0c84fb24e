/*
 * Holds flags for the customer screen form, not its values: three empty-field errors that are
 * updated together under emptyError, and three busy states that each have a setter because they
 * start and end independently.
 */
import type { SliceTools } from '@/core/store/sliceTools';

export const CUSTOMER_SCREEN_FORM = {
  emptyError: { businessName: false, generalFontSize: false, productFontSize: false },
  loading: false,
  saving: false,
  imageLoading: false,
};

export const customerScreenFormActions = ({
  setters,
  mergeInto,
  reset,
}: SliceTools<typeof CUSTOMER_SCREEN_FORM>) => ({
  ...setters({
    setSu5CustomerScreenLoading: ['loading', 'setCsLoading'],
    setSu5CustomerScreenSaving: ['saving', 'setCsSaving'],
    setSu5CustomerScreenImageLoading: ['imageLoading', 'setCsImgLoading'],
  }),
  updateSu5CustomerScreenFormErrors: mergeInto('updateCsFormErrors', 'emptyError'),
  resetSu5CustomerScreenEditForm: reset('resetCsEdit'),
});
