export { invalidateBranchConfig } from '@/data/invalidations';
export * from '@/features/settings/common/processSelectItem';
export * from '@/features/settings/products/controls/formControls';
export * from '@/features/settings/products/controls/PortionRow';
export * from '@/features/settings/shared/MenuPicker';
export * from '@/features/settings/shared/sort/sortDialogs';
