/*
 * Reads release notes from the back office, either the latest one or the list; both results may
 * hold null, so callers must handle that.
 */
import { QUIET, restCalls } from '../restCalls';

export interface VersionRelease {
  id: string;
  version: string;
  title?: string;
  body?: string;
  notes?: string;
  releaseDate?: string;
  isPublished?: boolean;
  isActive?: boolean;
  categories?: unknown[];
}

const { call } = restCalls('backoffice', 'ReleaseNotes', QUIET);

export const releaseService = {
  getLatest: () => call<VersionRelease | null>('get', 'versionreleases/latest'),
  getAll: () => call<VersionRelease[] | null>('get', 'versionreleases'),
};
