/** The public API for external callers and tests. Code in src/ imports the file it needs instead. */

export { invalidateBranchConfig } from '@/data/invalidations';
export * from './constants';
export * from './hooks';
export * from './kitchen';
export * from './queryCache';
export * from './services';
export * from './stores';
export * from './types';
export * from './utils';
