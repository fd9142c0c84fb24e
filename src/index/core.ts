/** Everything that screens and tests may use of the till, by name. */
export * from './constants';
export * from './hooks';
export * from './queryCache';
export * from './services';
export * from './stores';
export * from './types';
export * from './utils';
