export * from '@/features/settings/common/buildCategoryHierarchy';
export * from '@/features/settings/common/generateProductCode';
export * from '@/features/settings/common/paymentDefaults';
export * from '@/features/settings/common/processSelectItem';
export * from '@/features/settings/common/settingsOptions';
export * from '@/features/settings/common/tagGroupOptions';
export * from '@/features/settings/common/validateRestaurantGeneralSettings';
export * from '@/features/settings/shared/sort/sortDialogs';
