// The administration of all companies. No screen uses it.
export * from '@/data/admin/adminQueries';
export { adminService } from '@/data/admin/adminService';
export type * from '@/data/admin/adminTypes';
export * from '@/data/admin/companyMutations';
export * from '@/data/admin/passwordDecryptionService';
export * from '@/data/admin/supportReleaseMutations';
export { useAdminState } from '@/features/admin/useAdminState';
