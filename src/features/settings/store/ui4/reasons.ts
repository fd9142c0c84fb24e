import type { SliceTools } from '@/core/store/sliceTools';

export const REASON_FORM = { value: '', hasError: false, loading: false };
export type ReasonForm = typeof REASON_FORM;

export type ReasonFormName = `su4${'Add' | 'Edit'}${'Gift' | 'Void'}ReasonForm`;

export const reasonActions = (slice: (form: ReasonFormName) => SliceTools<ReasonForm>) => ({
  setSu4AddGiftReasonFormField: slice('su4AddGiftReasonForm').merge('setAddGiftField'),
  resetSu4AddGiftReasonForm: slice('su4AddGiftReasonForm').reset('resetAddGift'),
  setSu4EditGiftReasonFormField: slice('su4EditGiftReasonForm').merge('setEditGiftField'),
  resetSu4EditGiftReasonForm: slice('su4EditGiftReasonForm').reset('resetEditGift'),
  setSu4AddVoidReasonFormField: slice('su4AddVoidReasonForm').merge('setAddVoidField'),
  resetSu4AddVoidReasonForm: slice('su4AddVoidReasonForm').reset('resetAddVoid'),
  setSu4EditVoidReasonFormField: slice('su4EditVoidReasonForm').merge('setEditVoidField'),
  resetSu4EditVoidReasonForm: slice('su4EditVoidReasonForm').reset('resetEditVoid'),
});
