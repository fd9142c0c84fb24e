import type { SliceTools } from '@/core/store/sliceTools';

export const BRANCH_FORM = {
  name: '',
  address: '',
  phoneNumber: '',
  email: '',
  isMasterBranch: false,
  useMasterDepartment: false,
  errors: { branchName: false, mailValid: false },
  loading: false,
};
export type BranchForm = typeof BRANCH_FORM;

export const editBranchActions = ({ merge, mergeInto, initialize, reset }: SliceTools<BranchForm>) => ({
  setSu4EditBranchFormField: merge('setEditBranchField'),
  updateSu4EditBranchErrors: mergeInto('updateBranchErrors', 'errors'),
  resetSu4EditBranchErrors: reset('resetBranchErrors', 'errors'),
  initializeSu4EditBranchForm: initialize(
    'initEditBranch',
    'name',
    'address',
    'phoneNumber',
    'email',
    'isMasterBranch',
    'useMasterDepartment',
  ),
  resetSu4EditBranchForm: reset('resetEditBranch'),
});
