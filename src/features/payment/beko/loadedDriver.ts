import type { bekoService } from './bekoService';

let loaded: typeof bekoService | null = null;

export const registerBekoService = (service: typeof bekoService): void => {
  loaded = service;
};

/** Null until some code imports the driver to switch it on. Callers that use this do not load it. */
export const findBekoService = () => loaded;
