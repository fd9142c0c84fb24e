import type { BekoService } from './bekoService';

let loaded: BekoService | null = null;

export const registerBekoService = (service: BekoService): void => {
  loaded = service;
};

/** Null until `bekoService` is first used. Callers that use this do not load it. */
export const findBekoService = () => loaded;
