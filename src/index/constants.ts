export { countryCodes } from '@/core/constants/countryCodes';
export { CASE_MOVEMENTS, COMPANY_TYPES, DEPARTMENT_CARDS, TIME_FORMAT } from '@/core/constants/options';
export { CITIES, COUNTRIES, DEFAULT_PLATE_CODE, DEFAULT_REGION_CODE } from '@/core/constants/places';
export * from '@/features/settings/common/paymentDefaults';
export * from '@/features/settings/common/settingsOptions';
export * from '@/features/settings/common/tagGroupOptions';
